/*
 * Plays one long session in a browser page while a second guest, driven straight from the test by
 * protocol messages, sits at the same table. What the player taps is proved by the messages that
 * reach the friend, and what the friend sends by what the page draws. The steps build on one
 * another: chat and throwing need the friend seated, and the change of room comes last because it
 * leaves that table.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { expect, onTestFinished, test } from 'vitest';
import { TestClient } from '../server/testing/testClient.ts';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

/** How much of the newest bubble is drawn where it stands, from 0 to 1: all of it is light, but for the words. */
async function shareOfBubble({ page, findAll }: Game): Promise<number> {
  const clip = (await findAll('PaopaoTextUI/背景')).findLast(({ visible }) => visible);
  const picture = await loadImage(await page.screenshot({ clip }));
  const pen = createCanvas(picture.width, picture.height).getContext('2d');
  pen.drawImage(picture, 0, 0);
  const { data } = pen.getImageData(0, 0, picture.width, picture.height);
  // Alpha counts too: an opaque black picture already gives 0.25, so 0.7 means that 0.6 of the
  // colour values are bright.
  return data.filter((value) => value > 200).length / data.length;
}

test('a player brings chips, talks, throws something, and moves on to another room', {
  timeout: 120_000,
}, async () => {
  const game = await openGame();
  onTestFinished(game.close);
  const texts = async (names: string) => (await game.findAll(names)).map(({ text }) => text);
  const patiently = { timeout: 20_000 };

  await ways['add chips'](game);
  await game.tap('增加筹码按钮');
  await expect.poll(() => texts('BannerUI/内容label1'), patiently).toContain('筹码增加成功,下局生效!');

  // Picked before the friend connects, who would pass this filter too.
  const [player] = game.server.hall.everyone().filter(({ connection }) => connection);
  const place = () => player.room?.placeOf(player);
  const friend = await TestClient.guest(game.server.url, 'friend');
  await friend.ask('100,1', { addr: '', port: player.room?.config.port }, '100,100');
  await friend.ask('7,11', { dwUserID: friend.user.dwUserID, szPassWord: friend.user.pass }, '7,102');
  const { wChairID } = await friend.ask('8,1', { wTableID: place()?.table, wChairID: 65535 }, '8,101');

  await game.tap('按钮组/聊天按钮');
  await game.tap('左边工具栏/文字消息');
  await game.tap('快速聊天列表面板/列表/ChatLanguageListItemUI/TextField');
  expect(await friend.next('23,200', 10_000)).toMatchObject({ szChatMessage: '快点吧，当小说看呢？！' });
  // The words stay for as long as a picture of them takes.
  await game.hurry(0.01);
  friend.send('23,200', { szChatMessage: '888' });
  await expect.poll(() => texts('PaopaoTextUI/消息'), patiently).toContain('888');
  expect(await shareOfBubble(game)).toBeGreaterThan(0.7);
  // `hurry` wraps the clock it finds, so the factors multiply: 0.01 times 100 brings back the
  // normal speed.
  await game.hurry(100);

  // Seats are numbered from the player's own: with the friend on chair 2 and the player on 5, (2 -
  // 5 + 9) % 9 gives `player6`.
  await game.tap(`player${(wChairID - (place()?.chair ?? 0) + 9) % 9}/背景`);
  await game.tap('魔法表情列表/DeskPlayerMagicFaceItemUI/魔法表情');
  expect(await friend.next('17,152', 10_000)).toMatchObject({ wToChairID: wChairID, expId: 1 });

  await game.tap('按钮组/更换房间');
  await game.tap('GameSceneRoomListItemUI/背景');
  // Whoever has cards is asked first.
  const confirm = 'DialogUI/内容/确认按钮';
  const hasMoved = async () => {
    // The question may come late or not at all, so each poll looks for it again.
    if ((await game.find(confirm))?.visible) await game.tap(confirm);
    return (await texts('当前盲注'))[0];
  };
  await expect.poll(hasMoved, patiently).toBe('盲注：10/20');
  expect(await game.errors()).toEqual([]);
});
