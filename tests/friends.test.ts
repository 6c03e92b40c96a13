import { afterEach, expect, test } from 'vitest';
import { give } from '../server/hall/props.ts';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

let ann: Game;
afterEach(() => ann?.close());

const HORN = 224;

async function type(game: Game, field: string, text: string): Promise<void> {
  await game.tap(field);
  await game.page.keyboard.type(text);
}

async function told(game: Game, text: string): Promise<void> {
  const banners = async () => (await game.findAll('BannerUI/内容label1')).map(({ text }) => text).join();
  await expect.poll(banners, { timeout: 10_000 }).toContain(text);
}

test('two players become friends, one gives and the other calls out, and they meet at a table', async () => {
  ann = await openGame();
  await ways.lobby(ann);
  const bob = await openGame({ beside: ann });
  await ways.lobby(bob);
  const { hall } = ann.server;
  const [, other] = hall.people();
  const { account } = other;
  // Who has a friend is left alone by the others.
  const stranger = 10_001;
  for (const { account } of hall.people()) account.friends.add(stranger);

  await ann.tap('好友按钮');
  await type(ann, 'id输入', String(account.userID));
  await ann.tap('搜索按钮');
  await ann.tap('FriendInfoWindowUI/内容/按钮');
  await bob.tap('好友按钮');
  await bob.tap('申请列表按钮');
  await bob.tap('FriendItemUI/按钮2');
  await told(ann, '已同意添加您为好友');
  for (const { account } of hall.people()) account.friends.delete(stranger);
  await ann.tap('FriendItemUI/按钮1');
  await told(ann, '免费游戏币赠送成功');
  expect((await ann.waitFor('按钮1label')).text).toBe('无法赠送');
  await ann.page.keyboard.press('Escape');
  await bob.page.keyboard.press('Escape');

  give(other, [HORN, 1], 0);
  await bob.tap('修改按钮');
  await type(bob, 'chat输入', 'See you at 20:30');
  await bob.tap('发送按钮');
  await ann.tap('修改按钮');
  await ann.waitFor('chatLabel');
  const read = (await ann.findAll('chatLabel')).map(({ text }) => text);
  expect(read).toContain(`【${account.nickName}】  See you at 20:30`);
  await ann.page.keyboard.press('Escape');
  await bob.page.keyboard.press('Escape');

  await bob.tap('立即游戏');
  await bob.waitForScene('GameSceneUI');
  await ann.hurry(10);
  await ann.tap('加入按钮');
  await ann.waitForScene('GameSceneUI');
  const [first, second] = hall.people().map((player) => player.room?.placeOf(player)?.table);
  expect(first).toBe(second);
}, 240_000);
