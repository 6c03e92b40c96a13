/*
 * Plays at a table with the server's own players and looks at the names and buttons that the page
 * shows. The tests of a group share one game, opened once by beforeAll, so each starts from the
 * table as the one before has left it, and their order matters. What depends on a turn is polled
 * with a long limit, because the player has to wait for the others.
 */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { TestClient } from '../server/testing/testClient.ts';
import { type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

const CALL = '操作按钮组/跟注按钮';
const RAISE = '操作按钮组/加注按钮';
const patiently = { timeout: 60_000 };

let game: Game;

/** The player's place, as the server knows it. */
function place() {
  // Null stands for a player who sits nowhere.
  const [player] = game.server.hall.people();
  return player.room?.placeOf(player) ?? null;
}

/** Where table and game go so many times as fast. */
async function openTable(speed: number): Promise<void> {
  game = await openGame({ server: { speed } });
  game.page.setDefaultTimeout(patiently.timeout);
  await ways.lobby(game);
  await game.tap('立即游戏');
  await game.waitForScene('GameSceneUI');
  // The server got its speed when it was opened; the page is brought to the same one here.
  await game.hurry(speed);
}

/** What stands under the player's face. */
const ownLine = async () => (await game.find('player0/玩家信息/昵称栏/昵称'))?.text;

describe('a player', { timeout: 120_000 }, () => {
  beforeAll(() => openTable(1));
  afterAll(() => game?.close());

  test('calls, raises and folds', async () => {
    await game.tap(CALL);
    await expect.poll(ownLine, patiently).toMatch(/让牌|跟注|Allin/);
    await game.tap(RAISE);
    await game.waitFor('加注面板');
    // The first tap opens the panel for the amount, and the second one on the same button confirms
    // it.
    await game.tap(RAISE);
    await expect.poll(ownLine, patiently).toMatch(/加注|Allin/);
    await game.tap('操作按钮组/弃牌按钮');
    await expect.poll(ownLine, patiently).toBe('弃牌');
  });

  test('sees who leaves in the middle of a hand', async () => {
    // A second player without a page, who speaks the protocol directly and sits down at the same
    // table.
    const rival = await TestClient.guest(game.server.url, 'rival');
    await rival.ask('100,1', { addr: '', port: 0 }, '100,100');
    await rival.ask('7,11', { dwUserID: rival.user.dwUserID, szPassWord: rival.user.pass }, '7,102');
    const { wChairID } = await rival.ask('8,1', { wTableID: place()?.table, wChairID: 65535 }, '8,101');
    // The page counts seats from its own player, who is 0. With the rival on chair 1 and the
    // player on 4, 1 - 4 + 9 gives seat 6. Adding 9 keeps the number from being negative.
    const seat = (wChairID - (place()?.chair ?? 0) + 9) % 9;
    const isTaken = async () => (await game.find(`player${seat}/玩家信息`))?.visible;
    await expect.poll(isTaken, patiently).toBe(true);
    rival.send('23,2');
    // The rival leaves only after this message has come, so that it happens during a hand.
    await rival.next('17,100', patiently.timeout);
    rival.send('8,5');
    await expect.poll(isTaken, patiently).toBe(false);
    rival.socket.close();
  });

  test('comes back into the same turn when the connection was cut in it', async () => {
    await game.waitFor(CALL);
    // Added just before the tap, so that the cut meets this very call.
    game.server.faults.add({ kind: 'cut', at: '17,1' });
    await game.tap(CALL);
    await game.waitUntilGone(CALL);
    // The button returns with the new connection, and the turn can still be played.
    await game.waitFor(CALL);
    await game.tap(CALL);
    await expect.poll(ownLine, patiently).toMatch(/让牌|跟注|Allin/);
  });

  test('goes all-in, and the hand is settled', async () => {
    await game.tap(RAISE);
    await game.tap('加注面板/allIn');
    // With more chips than any rival, the rest stays with the player.
    await expect.poll(ownLine, patiently).toMatch(/Allin|加注|跟注/);
    await game.waitFor('胜利框');
    expect(await game.errors()).toEqual([]);
  });
});

describe('a player who sleeps', { timeout: 120_000 }, () => {
  beforeAll(() => openTable(3));
  afterAll(() => game?.close());

  test('is played for in a match until a tap', async () => {
    // The room becomes one for matches.
    const [player] = game.server.hall.people();
    const wChairCount = player.room?.config.seats;
    // Sent to the page alone, with the room's real number of seats, so that its table keeps its
    // shape.
    player.send('9,100', { wChairCount, wTableCountCount: 9, wGameGenre: 4 });
    await game.waitFor('托管中');
    await game.tap('托管触摸层');
    await game.waitUntilGone('托管中');
    await game.waitFor(CALL);
    expect(await game.errors()).toEqual([]);
  });
});
