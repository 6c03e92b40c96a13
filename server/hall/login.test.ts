/*
 * Checks how players register, log in, lose their line and come back, and how guessing at names,
 * passwords and codes is limited. Some tests share one server, partly over real sockets, and its
 * time runs a hundred times as fast; others build their own Hall on a DrivenWorld and move time on
 * with pass. Accounts on the shared server last from test to test, so each test there takes names
 * of its own.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { type GameServer, startServer } from '../main.ts';
import { Caller } from '../testing/caller.ts';
import { DrivenWorld } from '../testing/drivenWorld.ts';
import { md5, type Reply, TestClient } from '../testing/testClient.ts';
import { Accounts } from './accounts.ts';
import { Hall } from './hall.ts';
import { Pins } from './pins.ts';
import { webApi } from './webApi.ts';

let server: GameServer;
beforeAll(async () => {
  server = await startServer({ seed: 1, speed: 100 });
});
afterAll(() => server.close());

/**
 * The password is the name itself unless another is given. Accounts made by Caller.register and
 * TestClient.guest can be logged in to with it.
 */
const login = (name: string, password = name) => ({
  ChannelID: 110000,
  szAccounts: name,
  szPassWord: md5(password),
});

/**
 * Goes the whole way from the hall to a chair: pick a room, log in to it with the id and pass from
 * the hall login, then sit. The result joins the room's answer and the seat, so callers can read
 * port and sid as well as wTableID and wChairID.
 */
async function takeChair(client: TestClient, user: Reply, port = 0): Promise<Reply> {
  const room = await client.ask(CMD.SEND_CHANGESERVER, { addr: '', port }, CMD.GET_CHANGESERVER_SUCESS);
  const entry = { dwUserID: user.dwUserID, szPassWord: user.pass, dwProcessVersion: 0 };
  await client.ask(CMD.SEND_LOGIN_GAMESERVER, entry, CMD.GET_ENTERGAME_COMPLETE);
  client.send(CMD.SEND_SIT, { wTableID: 0, wChairID: 65535 });
  let seat: Reply;
  // Status messages can concern other players or an earlier state of this one, so it reads on
  // until this user has status 2, seated.
  do seat = await client.next(CMD.GET_STATUS_CHANGE);
  while (seat.dwUserID !== user.dwUserID || seat.cbUserStatus !== 2);
  return { ...room, ...seat };
}

test('a new guest registers, gets all lists in order and takes a chair', async () => {
  const client = await TestClient.open(server.url);
  expect(await client.ask(CMD.SEND_LOGIN, login('web_1'), CMD.GET_LOGINFAILURE)).toEqual({ lErrorCode: 1 });

  client.send(CMD.SEND_REGIST, { ...login('web_1'), szTrueName: 'Guest_web_1', cbGender: 255 });
  const user = await client.next(CMD.GET_LOGINSUCESS);
  // The name that the phone proposes would tell everybody half of what there is to know for a login.
  const nickname = `牌友${String(user.dwUserID).slice(-4)}`;
  expect(user).toMatchObject({ accounts: 'web_1', nickname, wChairID: 65535, isDayGet: 1 });
  await client.next(CMD.GET_TOOL_UPDATA);
  expect(await client.next(CMD.GET_LASTSERVERID)).toEqual({ ServerID: 0 });
  const rooms = await client.next(CMD.GET_ROOMDATA);
  await client.next(CMD.GET_ROOMDATA_COMPLETE);
  // A room is asked for by its port, so two rooms with the same port could not be told apart.
  expect(new Set(rooms.wServerPort).size).toBe(rooms.wServerID.length);
  expect(rooms.wServerID.length).toBeGreaterThanOrEqual(8);

  expect((await client.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID)).SessionID).toBeTruthy();
  const shop = await client.ask(CMD.SEND_SHOP_PROPLIST, { paytype: 18 }, CMD.GET_SHOP_PROPLIST);
  expect(shop.CateID).toContain(226);

  expect(rooms.wServerPort).toContain((await takeChair(client, user)).port);
});

test('the fifth wrong password ends the tries from that address for ten minutes, and nobody else is locked out', () => {
  new Caller(server.hall, 'home').register('web_2');
  const thief = new Caller(server.hall, 'elsewhere');
  // Four wrong passwords get 48 and the fifth gets 53. The sixth is the right one and still gets
  // 53, so a lucky hit after the limit tells nothing.
  const codes = ['a', 'b', 'c', 'd', 'e', 'web_2'].map(
    (password) => thief.ask(CMD.SEND_LOGIN, login('web_2', password), CMD.GET_LOGINFAILURE)?.lErrorCode,
  );
  expect(codes).toEqual([48, 48, 48, 48, 53, 53]);
  // The same account opens from another address, which shows that the limit does not lie on the
  // account.
  const owner = new Caller(server.hall, 'home');
  expect(owner.ask(CMD.SEND_LOGIN, login('web_2'), CMD.GET_LOGINSUCESS)).toBeDefined();
});

test('what a phone says between its question for accounts and its login does not cut it off', () => {
  const phone = new Caller(server.hall, 'road');
  // This question admits nobody, but it marks the line as logging in. The hall then ignores the
  // next command instead of closing the line.
  phone.say(CMD.SEND_MAC_IMEI_LOGIN, { ac1: 'ios_1', ac2: '' });
  phone.say(CMD.SEND_CALL_CHIP, { lScore: 0 });
  expect(phone.isCut).toBe(false);
});

test('a party comes in behind one address, and comes back while a stranger there looks for accounts', () => {
  const hall = new Hall(new DrivenWorld(1), () => {});
  const api = webApi(hall);
  const known = (caller: Caller, ac1: string, ac2: string) =>
    caller.ask(CMD.SEND_MAC_IMEI_LOGIN, { ac1, ac2 }, CMD.GET_MAC_IMEI_LOGIN)?.Accounts;
  // Each of the thirty phones asks for two names, sixty in all, which stays below the hundred that
  // one address may name in a minute.
  const names = Array.from({ length: 30 }, (_, phone) => `android_${phone}`);
  for (const name of names) {
    const caller = new Caller(hall, 'party');
    expect(known(caller, name, `User_${name}`)).toEqual([]);
    caller.register(name);
    expect(caller.user).toMatchObject({ accounts: name });
  }

  new Caller(hall, 'elsewhere').register('android_ann');
  const stranger = new Caller(hall, 'party');
  // The party's sixty names leave room for at most forty more, so these hundred guesses use up
  // what the address may name.
  for (let guess = 0; guess < 100; guess++) known(stranger, `ios_${guess}`, '');
  // The account android_ann exists, but was never logged in to from here, so it stays hidden. For
  // android_1 the address is a known one, and the limit does not apply.
  expect(known(stranger, 'android_ann', 'android_1')).toEqual(['android_1']);
  const phone = new URLSearchParams({ mobile: '13912345678' });
  expect(api('requestmobilepin', phone, 'party')).toEqual({ ErrorCode: 21 });
  expect(api('requestmobilepin', phone, 'elsewhere')).toEqual({ ErrorCode: 0 });
  // All thirty come back although the address has no names left, because registering has already
  // made each account known there.
  for (const name of names) {
    const caller = new Caller(hall, 'party');
    expect(known(caller, name, `User_${name}`)).toEqual([name]);
    caller.comeBack(name);
    expect(caller.user).toMatchObject({ accounts: name });
  }
});

test('a code sent to a phone outlasts one stranger who guesses, and ends when many do', () => {
  // Spreads 200 guesses evenly over the addresses: with one, all come from the same place; with
  // forty, each makes five. Afterwards the right code is tried from an address that has not
  // guessed.
  const guessedAt = (addresses: number) => {
    let sms = '';
    // The log stands in for the phone: the message ends with the six characters of the code.
    const pins = new Pins(new DrivenWorld(1), (line) => {
      sms = line;
    });
    pins.send('13912345678');
    for (let guess = 0; guess < 200; guess++) pins.check('13912345678', '', `${guess % addresses}`);
    return pins.check('13912345678', sms.slice(-6), 'home');
  };
  expect([guessedAt(1), guessedAt(40)]).toEqual(['right', 'expired']);
});

test('a line on which nobody logs in is closed, and so is one that logs in without pause', () => {
  const world = new DrivenWorld(1);
  const hall = new Hall(world, () => {});
  const [idle, player, restless] = [new Caller(hall), new Caller(hall), new Caller(hall)];
  player.register('web_1');
  restless.register('web_2');
  // No time is passed between these logins, so they all count together and go beyond the pace of
  // five.
  for (let times = 0; times < 20; times++) restless.say(CMD.SEND_LOGIN, login('web_2'));
  expect([idle.isCut, player.isCut, restless.isCut]).toEqual([false, false, true]);
  // A minute is longer than the hall waits for a login. The timer runs out for the logged-in
  // player as well, but closes only a line without a player.
  world.pass(60_000);
  expect([idle.isCut, player.isCut]).toEqual([true, false]);
});

test("nobody takes somebody's phone number as the name of an account", () => {
  const thief = new Caller(server.hall);
  thief.register('13912345678');
  expect(thief.heard.get(CMD.GET_LOGINFAILURE)).toEqual({ lErrorCode: 48 });
  expect(server.hall.accounts.named('13912345678')).toBeUndefined();
});

test('a guest whose phone was bound without a word gets to a table all the same', () => {
  const hall = new Hall(new DrivenWorld(1), () => {});
  const guest = new Caller(hall);
  guest.register('web_1');
  const member = hall.accounts.named('web_1') ?? expect.fail();
  // Bound directly in the accounts, so the guest's side hears nothing and enters the room with
  // what it knew before.
  hall.accounts.bind(member, '13912345678', md5('secret1'));
  guest.enter(9001);
  expect(guest.heard.has(CMD.GET_ENTERGAME_COMPLETE)).toBe(true);
});

test('a second login takes the account over and tells the first', async () => {
  const first = await TestClient.guest(server.url, 'web_3');
  const second = await TestClient.open(server.url);
  // Taken before the second login, so that the closing cannot slip by unnoticed.
  const closed = first.closed();
  await second.ask(CMD.SEND_LOGIN, login('web_3'), CMD.GET_LOGINSUCESS);
  expect(await first.next(CMD.GET_SYSMESSAGE)).toMatchObject({ wMessageType: 1000 });
  await closed;
  // An answer here shows that the player belongs to the second line, and that the end of the first
  // did not take the player away again.
  await second.ask(CMD.SEND_REFRESH_USERINFO, {}, CMD.GET_REFRESH_USERINFO);
});

test('after a cut the chair waits 90 seconds, then it is given up', async () => {
  const first = await TestClient.guest(server.url, 'web_4');
  const seat = await takeChair(first, first.user);
  // Cuts the socket without a closing handshake, as a lost network would.
  first.socket.terminate();
  await first.closed();

  const second = await TestClient.open(server.url);
  const back = await second.ask(CMD.SEND_LOGIN, login('web_4'), CMD.GET_LOGINSUCESS);
  expect(back).toMatchObject({ wTableID: seat.wTableID, wChairID: seat.wChairID });
  expect(await second.next(CMD.GET_LASTSERVERID)).toEqual({ ServerID: seat.sid });

  second.socket.terminate();
  // At a hundredfold speed the 90 seconds take 900 ms; the other 200 ms are slack for the timer.
  await new Promise((resolve) => setTimeout(resolve, 90_000 / 100 + 200));
  const third = await TestClient.open(server.url);
  await third.ask(CMD.SEND_LOGIN, login('web_4'), CMD.GET_LOGINSUCESS);
  expect(await third.next(CMD.GET_LASTSERVERID)).toEqual({ ServerID: 0 });
});

test('a phone that is awake has the whole time for its turn, also after it has slept through one', () => {
  const world = new DrivenWorld(1);
  const ann = new Caller(new Hall(world, () => {}));
  ann.register('ann');
  ann.enter(9001);
  let [chair, began] = [-1, 0];
  const turns: number[] = [];
  ann.onHear = (command, data) => {
    if (command === CMD.GET_STATUS_CHANGE && data.dwUserID === ann.user.dwUserID) chair = data.wChairID;
    // Ann never acts, so the operation reported for her chair is the one made when her time ran
    // out. The difference is the length of that turn.
    if (command === CMD.GET_OPERATE && data.wAddScoreUser === chair) turns.push(world.now() - began);
    // Ready again a second after each hand, so that the turns measured include those after a
    // missed one.
    if (command === CMD.GET_GAMEEND) world.after(1_000, () => ann.say(CMD.SEND_READY));
    if (data.wCurrentUser !== chair) return;
    began = world.now();
    // The heartbeat reaches the room through the hall and shows that the phone is awake, though
    // its player does nothing.
    world.after(100, () => ann.say(CMD.SEND_HEARTBEAT));
  };
  ann.say(CMD.SEND_SIT, { wTableID: 0, wChairID: 65535 });
  ann.say(CMD.SEND_READY);
  world.pass(20 * 60_000);
  // The shortest turn decides, so a single one below 15 seconds fails the test.
  expect(Math.min(...turns)).toBeGreaterThan(14_999);
});

test('whoever has played past midnight is greeted on the new day all the same, and once', async () => {
  const night = await TestClient.guest(server.url, 'web_owl');
  server.skip(24 * 60 * 60 * 1000);
  // This request uses the account's record for the new day before any login does. The greeting
  // must still be due afterwards.
  await night.ask(CMD.SEND_FRIEND_LIST, {}, CMD.GET_FRIEND_LIST);
  const greetings = [];
  // Both log in on the same new day, one after the other: the first gets isDayGet 1, the second 0.
  for (const client of [await TestClient.open(server.url), await TestClient.open(server.url)]) {
    greetings.push((await client.ask(CMD.SEND_LOGIN, login('web_owl'), CMD.GET_LOGINSUCESS)).isDayGet);
  }
  expect(greetings).toEqual([1, 0]);
});

test('a server that starts anew, a moment or many days later, gives nobody a number that was given before', () => {
  // The starts lie 0 ms, 3 seconds and about eleven and a half days after the same moment.
  const numbers = [0, 3_000, 1e9].flatMap((later) => {
    const world = Object.assign(new DrivenWorld(1), { now: () => Date.UTC(2027, 0) + later });
    // Each round begins with empty accounts and the same seed, so nothing but the clock can keep
    // the numbers apart. Two accounts from each of three starts must give six different ones.
    const accounts = new Accounts(world);
    return ['a', 'b'].map((name) => accounts.register(name, md5(name), '')?.userID);
  });
  expect(new Set(numbers).size).toBe(numbers.length);
});
