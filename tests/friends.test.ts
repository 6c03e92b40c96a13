import { afterEach, expect, test } from 'vitest';
import { HORN } from '../server/data/catalogue.ts';
import { give } from '../server/hall/props.ts';
import { type Game, openGame } from './game.ts';

let ann: Game;
afterEach(() => ann?.close());

/** With a friend, even one who does not exist, a player is left alone by the computer players. */
const NOBODY = 0;

/** The player's phone in the lobby, and the player as the server knows them. */
async function arrive(beside?: Game) {
  // Two large pages would take a processor each to draw.
  const game = await openGame({ width: 480, height: 320, beside });
  const { hall } = game.server;
  const others = hall.people().map(({ account }) => account);
  await game.waitForScene('MainSceneUI');
  const player = hall.people().find(({ account }) => !others.includes(account)) ?? expect.fail();
  player.account.friends.add(NOBODY);
  return { game, player };
}

const reads = (game: Game, names: string) =>
  expect.poll(async () => (await game.find(names))?.text, { timeout: 60_000 });

test('two players become friends, one gives and the other calls out, and they meet at a table', async () => {
  const { game, player: her } = await arrive();
  ann = game;
  const { game: bob, player: him } = await arrive(ann);

  await ann.tap('好友按钮');
  await ann.type('id输入', String(him.account.userID));
  await ann.tap('搜索按钮');
  await ann.tap('FriendInfoWindowUI/内容/按钮');
  await bob.tap('好友按钮');
  await bob.tap('申请列表按钮');
  await bob.tap('FriendItemUI/按钮2');
  await ann.tap('FriendItemUI/按钮1');
  await reads(ann, '按钮1label').toBe('无法赠送');
  await ann.page.keyboard.press('Escape');
  await bob.page.keyboard.press('Escape');

  // It lies over the pencil.
  await bob.waitUntilGone('BannerUI');
  give(him, [HORN, 1], 0);
  await bob.tap('修改按钮');
  await bob.type('chat输入', 'See you at 20:30');
  await bob.tap('发送按钮');
  await reads(ann, '文本裁剪区/label').toBe(`【${him.account.nickName}】:See you at 20:30`);
  await bob.page.keyboard.press('Escape');

  await bob.tap('立即游戏');
  await bob.waitForScene('GameSceneUI');
  await ann.hurry(10);
  await ann.tap('加入按钮');
  await ann.waitForScene('GameSceneUI');
  const [first, second] = [her, him].map((player) => player.room?.placeOf(player)?.table);
  expect(first).toBe(second);
}, 240_000);
