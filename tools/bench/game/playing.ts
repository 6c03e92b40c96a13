import { openGame } from '../../../tests/game.ts';
import { ways } from '../../../tests/ways.ts';
import { report } from '../report.ts';
import { atRest } from './frames.ts';
import { longestHalt } from './work.ts';

const HANDS = 10;
/** Five seconds each. */
const NEWS = 5;
const SPEED = 5;
const HAND_OVER = '"m":17,"s":104';
const CALL = '操作按钮组/跟注按钮';
/** How many times as long a cheap phone needs for the same. */
const CHEAP_PHONE = 6;

/** The lobby at rest, the way to a table, and a player who calls everything for ten hands. */
export default async function playing(): Promise<void> {
  const game = await openGame({ server: { speed: SPEED } });
  const { page } = game;
  let hands = 0;
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => {
      if (String(payload).includes(HAND_OVER)) hands++;
    }),
  );
  await ways.lobby(game);
  // First the ticker tells what there is to tell.
  for (let i = 0; i < NEWS; i++) await atRest(page);
  const lobby = await atRest(page);
  report('Script in a frame of the lobby at rest', lobby.script, 'ms', { most: 0.3 });
  report('Pictures drawn in a second of it', lobby.pictures, '', { most: 40 });

  const entering = await longestHalt(page, async () => {
    await game.tap('立即游戏');
    await game.waitFor('player0/玩家信息/牌/亮牌2');
  });
  report('Longest halt of a cheap phone on the way to a table', entering * CHEAP_PHONE, 'ms', { most: 200 });

  await game.waitFor(CALL);
  const turn = await atRest(page);
  report('Script in a frame of a turn at the table', turn.script, 'ms', { most: 0.3 });
  report('Pictures drawn in a second of it', turn.pictures, '', { most: 25 });

  await game.hurry(SPEED);
  const table = await longestHalt(page, async () => {
    const last = hands + HANDS;
    while (hands < last) {
      if ((await game.find(CALL))?.visible) await game.tap(CALL);
      await page.waitForTimeout(200);
    }
  });
  report(`Its longest halt in ${HANDS} hands`, table * CHEAP_PHONE, 'ms', { most: 200 });
  await game.close();
}
