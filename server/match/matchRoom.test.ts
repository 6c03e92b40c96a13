/*
 * Tests match rooms in two ways. The first three tests speak over real sockets to one server that
 * they share, so each uses a guest name of its own. The last two call a room directly in a driven
 * world, where the test itself lets time pass and long matches need no waiting.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { MATCHES } from '../data/matches.ts';
import { Accounts } from '../hall/accounts.ts';
import { type GameServer, startServer } from '../main.ts';
import { Regulars } from '../people/regulars.ts';
import { DrivenWorld, type Message, Visitor } from '../testing/drivenWorld.ts';
import { md5, type Reply, TestClient } from '../testing/testClient.ts';
import { createMatchRoom } from './matchRoom.ts';

const FEE = 5_000;
const PORT = 9_102;
const MATCH = { dwMatchID: 2 };

let server: GameServer;
beforeAll(async () => {
  server = await startServer({ seed: 1, speed: 30 });
});
afterAll(() => server.close());

const coins = async (client: TestClient) =>
  (await client.ask(CMD.SEND_REFRESH_USERINFO, {}, CMD.GET_REFRESH_USERINFO)).Gold;

/**
 * The order matters: the room takes its login only after the change of server, with the ID and
 * password from the hall's login. Waiting for the last answer makes sure that the player is inside
 * before the test goes on.
 */
async function enterRoom(client: TestClient, user: Reply): Promise<void> {
  await client.ask(CMD.SEND_CHANGESERVER, { port: PORT }, CMD.GET_CHANGESERVER_SUCESS);
  const entry = { dwUserID: user.dwUserID, szPassWord: user.pass };
  await client.ask(CMD.SEND_LOGIN_GAMESERVER, entry, CMD.GET_ENTERGAME_COMPLETE);
}

async function comeBack(name: string, first: TestClient): Promise<[TestClient, Reply]> {
  // The line is cut without any command to leave, and is closed before the same account logs in
  // again.
  first.socket.terminate();
  await first.closed();
  const client = await TestClient.open(server.url);
  const login = { szAccounts: name, szPassWord: md5(name) };
  return [client, await client.ask(CMD.SEND_LOGIN, login, CMD.GET_LOGINSUCESS)];
}

test('the fee is taken once and comes back with signing out, also by leaving', async () => {
  const client = await TestClient.guest(server.url, 'undecided');
  await enterRoom(client, client.user);
  for (let taps = 0; taps < 2; taps++) {
    const signedUp = await client.ask(CMD.SEND_MATCH_SIGNUP, MATCH, CMD.GET_SIGNUP_RESULT);
    expect(signedUp).toEqual({ code: 1, MatchID: 2, Operate: 1 });
  }
  // Two taps, one fee: 45,000 are left, where a second fee would leave 40,000.
  expect(await coins(client)).toBe(50_000 - FEE);
  const signedOut = await client.ask(CMD.SEND_MTT_CANCEL_SIGNUP, MATCH, CMD.GET_SIGNUP_RESULT);
  expect(signedOut).toEqual({ code: 1, MatchID: 2, Operate: 3 });
  expect(await coins(client)).toBe(50_000);

  await client.ask(CMD.SEND_MATCH_SIGNUP, MATCH, CMD.GET_SIGNUP_RESULT);
  // No signing out this time: changing the server without naming a port is what leaves the room.
  await client.ask(CMD.SEND_CHANGESERVER, {}, CMD.GET_CHANGESERVER_SUCESS);
  expect(await coins(client)).toBe(50_000);
});

test('a ticket pays in place of coins, and comes back too', async () => {
  const client = await TestClient.guest(server.url, 'bargain hunter');
  await client.ask(CMD.SEND_BUY_GOODS, { CateID: 505, dwCount: 1, RcvUserID: 0 }, CMD.GET_BUY_RESULT);
  // Read after the purchase, so that the price of the ticket is not mistaken for a fee.
  const before = await coins(client);
  const tickets = async () => (await client.ask(CMD.SEND_PROPLIST, {}, CMD.GET_PROPRESOURCE)).PropCount;
  await enterRoom(client, client.user);
  await client.ask(CMD.SEND_MATCH_SIGNUP, MATCH, CMD.GET_SIGNUP_RESULT);
  // The coins are untouched and the ticket is gone: without any, PropCount is missing from the
  // answer.
  expect([await coins(client), await tickets()]).toEqual([before, undefined]);
  await client.ask(CMD.SEND_MTT_CANCEL_SIGNUP, MATCH, CMD.GET_SIGNUP_RESULT);
  expect([await coins(client), await tickets()]).toEqual([before, ['1']]);
});

test('whoever was cut off is back among the waiting, and in the running match at the same chair', async () => {
  const first = await TestClient.guest(server.url, 'unlucky');
  await enterRoom(first, first.user);
  await first.ask(CMD.SEND_MATCH_SIGNUP, MATCH, CMD.GET_SIGNUP_RESULT);

  const [second, waiting] = await comeBack('unlucky', first);
  // Signed up but without a chair: the room's placeOf answers with NOWHERE and Status.Waiting,
  // seen here as 65535 and 16.
  expect(waiting).toMatchObject({ wChairID: 65535, cbUserStatus: 16 });
  expect(await second.next(CMD.GET_LASTSERVERID)).toEqual({ ServerID: 102 });
  await enterRoom(second, waiting);
  // Nobody has signed up again: on entering, the room reminds the player of the place already
  // held.
  expect(await second.next(CMD.GET_SIGNUP_RESULT, 5_000)).toMatchObject({ code: 1, MatchID: 2 });

  // Just when the match is full.
  while ((await second.next(CMD.GETSNGPLAYER_IN, 5_000)).MatchUserCount < 6);
  second.socket.terminate();
  // Two seconds here are a minute at the tables, which play 30 times as fast, so the match begins
  // while the player is away.
  await new Promise((resolve) => setTimeout(resolve, 2_000));
  const [third, seated] = await comeBack('unlucky', second);
  // A real chair, from 0 to 8, in place of the 65535 from before.
  expect(seated.wChairID).toBeLessThan(9);

  await enterRoom(third, seated);
  // Cut off once more, now from inside the match: table and chair must stay the same.
  const [fourth, playing] = await comeBack('unlucky', third);
  expect(playing).toMatchObject({ wTableID: seated.wTableID, wChairID: seated.wChairID });
  await enterRoom(fourth, playing);
  fourth.send(CMD.SEND_SYNTABLE, { bAllowLookon: 1 });
  // Empty chairs count as 0 and are filtered out, which leaves the six who play.
  expect((await fourth.next(CMD.GET_GAMESTATUS)).lTakeMoney.filter(Boolean)).toHaveLength(6);
  // Three returns have cost no further fee.
  expect(await coins(fourth)).toBe(50_000 - FEE);
});

test('how a match has ended is shown to whoever comes to the table only then, or told by letter', () => {
  const world = new DrivenWorld(3);
  const regulars = new Regulars(new Accounts(world), world, () => {});
  const room = createMatchRoom(MATCHES[0], world, regulars);
  const players = Array.from({ length: MATCHES[0].players }, (_, i) => new Visitor(100_001 + i, 1_000_000));
  for (const player of players) {
    // Set before the player enters, so that no message is missed. Each player reports ready at a
    // change of status and bets the most that the turn allows, which soon brings the match to its
    // end.
    player.onHear = (command, data: Message) => {
      const chair = room.placeOf(player)?.chair;
      if (command === CMD.GET_STATUS_CHANGE) room.handle(player, CMD.SEND_READY, {});
      if (data.wCurrentUser !== chair) return;
      // Put off by a moment, so that the bet is not handled while the table is still sending out
      // the news of the turn.
      world.after(1, () => room.handle(player, CMD.SEND_CALL_CHIP, { lScore: data.lTurnMaxScore }));
    };
    room.enter(player);
    room.handle(player, CMD.SEND_MATCH_SIGNUP, {});
  }
  // Ten minutes in one go. The match has to end within them, or there is no result to take below.
  world.pass(600_000);

  const [late, hasty, asksLate] = players;
  // Sent when the match ended, though this player had not opened the table. Taking it here leaves
  // only the repeated one for the check below.
  const [[, result]] = late.take(CMD.GET_MATCH_RESULT);
  // Opening the table shows the stored result again, and the question about the place is answered
  // from it too, no longer from the table.
  room.handle(late, CMD.SEND_SYNTABLE, {});
  room.handle(late, CMD.SEND_SELECT_MATCH_INFO, {});
  expect(late.take(CMD.GET_MATCH_RESULT, CMD.GET_SELECT_MATCH_INFO)).toEqual([
    [CMD.GET_MATCH_RESULT, result],
    [CMD.GET_SELECT_MATCH_INFO, { rank: result.wRank, userCount: players.length }],
  ]);
  for (const player of [late, hasty, asksLate]) room.handle(player, CMD.SEND_LEAVE_ROOM, {});
  // The first has opened the table and seen the result, so no letter comes. The second leaves
  // without having opened it and gets one.
  expect([late, hasty].map(({ letters }) => letters.length)).toEqual([0, 1]);

  // Clears what was heard so far, so that only the answers to the next two commands remain.
  asksLate.take();
  room.handle(asksLate, CMD.SEND_SYNTABLE, {});
  room.handle(asksLate, CMD.SEND_LOOK_SIDE, {});
  // After leaving, the room knows this player neither from the table nor from the sign-ups.
  // Opening the table tells that it is dissolved, and looking on tells that the player has left.
  expect(asksLate.take()).toMatchObject([
    [CMD.GET_SYSMESSAGE, { szContent: 14 }],
    [CMD.GET_STATUS_CHANGE, { cbUserStatus: 0 }],
  ]);
});

test('whoever signs up and out again and again keeps nobody from the match', () => {
  const world = new DrivenWorld(3);
  const regulars = new Regulars(new Accounts(world), world, () => {});
  const room = createMatchRoom(MATCHES[1], world, regulars);
  const [player, wavering] = [100_001, 100_002].map((userID) => new Visitor(userID, 1_000_000));
  room.handle(player, CMD.SEND_MATCH_SIGNUP, {});
  for (let seconds = 0; seconds < 60; seconds++) {
    // In on even seconds, out on odd ones, for a minute: the second entrant never stays longer
    // than a second.
    room.handle(wavering, seconds % 2 ? CMD.SEND_MTT_CANCEL_SIGNUP : CMD.SEND_MATCH_SIGNUP, {});
    world.pass(1_000);
  }
  // Status 2 is a seat at the table; somebody still waiting would have 16.
  expect(room.placeOf(player)?.status).toBe(2);
});
