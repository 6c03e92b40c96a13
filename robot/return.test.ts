import { beforeAll, expect, test } from 'vitest';
import { DrivenWorld } from '../server/testing/drivenWorld.ts';
import { joinTable } from '../src/base/joinTable.ts';
import { Application, Resource } from '../src/kelo/index.ts';
import { globals } from '../src/vek/index.ts';
import { Phone, pathOf } from './phone.ts';
import { differences, takePicture } from './picture.ts';

const { SEED = 1 } = process.env;
const STEP = 50;
/** Until all cards are dealt, and until the winners were shown. */
const SETTLED = 6_000;
const BACK = 9_000;
/** Nobody has to act within that. */
const MOMENT = 1_000;

/** What passes by, and what nobody can tell who was away: whose turn was last, and what some have done. */
const FLEETING = /^(动画层|.*UI|灯泡组|昵称)$/;
/** Whoever has folded waits for the next hand, when that is the only one still to come. */
const UNTOLD_AT_END = /玩家信息.(牌.手牌|玩家自己的牌型)/;

beforeAll(Resource.loadScreens);

test.each([
  ['the connection was lost', (phone: Phone) => phone.network.cut(), BACK],
  ['the page was opened again', (phone: Phone) => phone.open(), BACK],
  ['the clock was set ahead', (phone: Phone) => phone.setClock(phone.world.now()), MOMENT],
])('after %s, the table looks as to those who stayed', { timeout: 120_000 }, async (_, leave, ms) => {
  // While the server's time stands still, nobody else does anything.
  const server = new DrivenWorld(Number(SEED));
  const phone = new Phone(Number(SEED), server);
  const heard: string[] = [];
  const until = async (isSo: () => boolean) => {
    while (!isSo()) {
      server.pass(STEP);
      await phone.run(STEP);
      if (server.random() < 0.9) continue;
      // The offer of a better room lies over the buttons.
      const wanted = server.random() < 0.05 ? /操作按钮组.弃牌按钮/ : /操作按钮组.跟注按钮|UI.*关闭按钮/;
      const button = phone.reachable().find((piece) => wanted.test(pathOf(piece)));
      if (button) await phone.tap(button);
    }
  };
  phone.open();
  await until(() => Application.loadedLevelName === 'MainSceneUI');
  joinTable(globals.appData.normalRoomList[0], 0);
  await until(() => Application.loadedLevelName === 'GameSceneUI');
  const [player] = phone.hall.people();
  const send = player.send.bind(player);
  player.send = (command, data) => {
    if (command.startsWith('17,10')) heard.push(command);
    send(command, data);
  };

  for (let news = 1; news <= 16; news++) {
    heard.length = 0;
    // Without chips nobody keeps a chair.
    globals.appData.gameData.autoBuyScoreFlag = 1;
    await until(() => heard.includes('17,100'));
    const start = heard.indexOf('17,100');
    await until(() => heard.length >= start + news || heard.lastIndexOf('17,104') > start);
    await phone.run(SETTLED);
    const before = takePicture(FLEETING);
    leave(phone);
    await phone.run(ms);
    const changes = differences(before, takePicture(FLEETING));
    const isOver = heard.at(-1) === '17,104';
    expect(
      changes.filter((change) => !isOver || !UNTOLD_AT_END.test(change)),
      heard.slice(start).join(' '),
    ).toEqual([]);
  }
  expect(phone.errors).toEqual([]);
  await phone.finish();
});
