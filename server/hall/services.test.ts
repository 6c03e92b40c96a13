/*
 * Plays the hall's services through from the outside, mainly against one server that starts before
 * the tests and closes after them. Clients either come over a real connection or, as a Caller,
 * speak to the hall directly. Accounts outlive the test that made them, so a new test needs
 * nicknames of its own. Only the test about the unread line builds its own hall, on a clock that
 * it moves by hand.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { HORN, RENAME_CARD } from '../data/catalogue.ts';
import { type GameServer, startServer } from '../main.ts';
import { Caller } from '../testing/caller.ts';
import { DrivenWorld } from '../testing/drivenWorld.ts';
import { md5, type Reply, TestClient } from '../testing/testClient.ts';
import { Hall } from './hall.ts';
import { webApi } from './webApi.ts';

let server: GameServer;
const log: string[] = [];
beforeAll(async () => {
  // The lines are kept because the test of the phone number reads its PIN from them.
  server = await startServer({ seed: 1, speed: 20, log: (line) => log.push(line) });
});
afterAll(() => server.close());

/**
 * A receiver of 0 means the buyer, so a purchase without the last argument is for oneself.
 */
const buy = (client: TestClient, CateID: number, dwCount: number, RcvUserID = 0) =>
  client.ask(CMD.SEND_BUY_GOODS, { CateID, dwCount, RcvUserID }, CMD.GET_BUY_RESULT);
const coins = async (client: TestClient) =>
  (await client.ask(CMD.SEND_REFRESH_USERINFO, {}, CMD.GET_REFRESH_USERINFO)).Gold;
/**
 * URLSearchParams turns numbers into text by itself; the cast only satisfies the type checker.
 */
const call = async (path: string, query: Record<string, string | number>) =>
  (await fetch(`${server.url}api/${path}?${new URLSearchParams(query as Record<string, string>)}`)).json();

test('props cost what the list says, and only whoever has them can use them', async () => {
  const client = await TestClient.guest(server.url, 'buyer');
  const rename = { szNickname: 'Ace', wFaceID: 3, nGender: 0, bpsw: false };
  // Without a rename card the same request is refused that goes through further down.
  const refused = await client.ask(CMD.SEND_CHANGEPERSONALDATA, rename, CMD.GET_CHANGEPERSONALDATA);
  expect(refused.code).toBe(1065);

  expect(await buy(client, RENAME_CARD, 1)).toEqual({ code: 1, CateID: RENAME_CARD });
  expect(await buy(client, HORN, 2)).toMatchObject({ code: 1 });
  const { Gold, Score } = await client.ask(CMD.SEND_REFRESH_USERINFO, {}, CMD.GET_REFRESH_USERINFO);
  // Two horns at 2,000 leave 46,000 coins, and the rename card takes 10 of the 20 diamonds.
  expect([Gold, Score]).toEqual([50_000 - 2 * 2_000, 20 - 10]);
  // 24 horns would cost 48,000, which is more than the 46,000 left; 23 would just have been
  // affordable.
  expect(await buy(client, HORN, 24)).toMatchObject({ code: 5 });

  const renamed = await client.ask(CMD.SEND_CHANGEPERSONALDATA, rename, CMD.GET_CHANGEPERSONALDATA);
  expect(renamed).toMatchObject({ code: 1, szNickname: 'Ace', wFaceID: 3, nGender: 0 });
  // The name in front of the colon is the client's claim. The hall drops it and puts the account's
  // own name there, which is Ace by now.
  await client.ask(CMD.SEND_USE_MYPROP, { PropID: HORN, num: 1, context: 'Boss:hello' }, CMD.GET_USE_MYPROP);
  expect(await client.next(CMD.GET_SYSMESSAGE)).toEqual({ wMessageType: 8, szContent: 'Ace:hello' });
  const left = await client.ask(CMD.SEND_PROPLIST, {}, CMD.GET_PROPRESOURCE);
  // The rename card is gone from the list altogether, because a prop with nothing left is deleted
  // and not kept at 0.
  expect(left).toEqual({ CateID: [HORN], PropCount: ['1'] });
});

test('two players become friends, and a gift waits in the mailbox', async () => {
  const [ann, bob] = [await TestClient.guest(server.url, 'ann'), await TestClient.guest(server.url, 'bob')];
  const [annID, bobID] = [ann.user.dwUserID, bob.user.dwUserID];
  expect(await ann.ask(CMD.SEND_FRIEND_ADD, { dwFriendID: bobID }, CMD.GET_FRIEND_ADD)).toEqual({ code: 1 });
  expect(await bob.next(CMD.GET_FRIEND_REQUEST)).toEqual({ dwFriendID: annID, szNickname: 'ann' });
  await bob.ask(CMD.SEND_AGREE_ADD_FRIEND, { dwFriendID: annID }, CMD.GET_AGREE_ADD_FRIEND);
  await ann.next(CMD.GET_FRIEND_BE_FRIEND);
  const list = await ann.ask(CMD.SEND_FRIEND_LIST, { kindID: 620 }, CMD.GET_FRIEND_LIST);
  expect(list).toMatchObject({ FriendID: [bobID], NickName: ['bob'], Online: [1], Donated: [0] });

  const give = () => ann.ask(CMD.SEND_FRIEND_GAMEMONEY, { dwFriendID: bobID }, CMD.GET_FRIEND_GAMEMONEY);
  expect((await give()).code).toBe(1);
  // A second gift to the same friend right after the first is refused, so only one letter from ann
  // can be waiting.
  expect((await give()).code).toBe(1023);
  const mails = await bob.next(CMD.GET_MAIL_LIST);
  // Lists come as parallel columns, so the place of the sender among the names is also the place
  // of the letter's id.
  const mid = mails.Mid[mails.NickName.indexOf('ann')];
  const claim = () => bob.ask(CMD.SEND_MAIL_GETPROP, { mid }, CMD.GET_MAIL_GETPROP);
  expect((await claim()).code).toBe(1);
  // Any refusal will do here; what matters is that the balance below shows the 500 once.
  expect((await claim()).code).not.toBe(1);
  expect(await coins(bob)).toBe(50_500);
  // Whoever is in a match is busy.
  await bob.ask(CMD.SEND_CHANGESERVER, { port: 9_102 }, CMD.GET_CHANGESERVER_SUCESS);
  const busy = await ann.ask(CMD.SEND_FRIEND_LIST, {}, CMD.GET_FRIEND_LIST);
  expect(busy).toMatchObject({ Online: [1], ServerID: [102] });
});

test('two who ask each other are friends, until one of them ends it', async () => {
  const [ann, bob] = [await TestClient.guest(server.url, 'ann2'), await TestClient.guest(server.url, 'bob2')];
  const [annID, bobID] = [ann.user.dwUserID, bob.user.dwUserID];
  await ann.ask(CMD.SEND_FRIEND_ADD, { dwFriendID: bobID }, CMD.GET_FRIEND_ADD);
  // Bob never agrees to anything: his own request meets the one from ann that is waiting, and that
  // alone makes them friends.
  await bob.ask(CMD.SEND_FRIEND_ADD, { dwFriendID: annID }, CMD.GET_FRIEND_ADD);
  expect(await ann.next(CMD.GET_FRIEND_BE_FRIEND)).toEqual({ szNickname: 'bob2' });
  expect(await bob.next(CMD.GET_FRIEND_BE_FRIEND)).toEqual({ szNickname: 'ann2' });
  // An empty list arrives without its columns, so undefined stands for no friends and for no open
  // requests.
  const lists = async (client: TestClient) => [
    (await client.ask(CMD.SEND_FRIEND_LIST, {}, CMD.GET_FRIEND_LIST)).FriendID,
    (await client.ask(CMD.SEND_FRIEND_APPLYFOR_LIST, {}, CMD.GET_FRIEND_APPLYFOR_LIST)).UserID,
  ];
  expect([await lists(ann), await lists(bob)]).toEqual([
    [[bobID], undefined],
    [[annID], undefined],
  ]);
  await ann.ask(CMD.SEND_DELETE_FRIEND, { dwFriendID: bobID }, CMD.GET_DELETE_FRIEND);
  // It was ann who ended it, but the friendship must be gone from bob's side as well.
  expect(await lists(bob)).toEqual([undefined, undefined]);
});

test('a crowd that wants to be friends does not fill the screen, and waits only up to a number', async () => {
  // Callers need no connection, which keeps a crowd of a hundred cheap.
  const star = new Caller(server.hall);
  star.register('star');
  const heard: string[] = [];
  star.onHear = (command) => heard.push(command);
  const sociable = server.hall.accounts.called('南风知意');
  // The fans ask and hang up at once, so their requests have to outlive their lines. Each of them
  // also asks a computer player, whose answers are checked at the end.
  const codes = Array.from({ length: 101 }, (_, i) => {
    const fan = new Caller(server.hall, `fan${i}`);
    fan.register(`fan${i}`);
    const answer = fan.ask(CMD.SEND_FRIEND_ADD, { dwFriendID: star.user.dwUserID }, CMD.GET_FRIEND_ADD);
    fan.say(CMD.SEND_FRIEND_ADD, { dwFriendID: sociable?.userID });
    fan.hangUp();
    return answer?.code;
  });
  // The first code 2 is at index 100: a hundred requests may wait, and the 101st is turned away.
  expect(codes.indexOf(2)).toBe(100);
  // Minutes are short here.
  expect(heard.filter((command) => command === CMD.GET_FRIEND_REQUEST).length).toBeLessThan(50);
  // A computer player has an answer for everybody.
  await expect.poll(() => sociable?.suitors.size, { timeout: 3_000 }).toBe(0);
  // 101 have asked and none is left waiting, yet the friends stop at 100.
  expect(sociable?.friends.size).toBe(100);
});

test('computer players are people: some become friends, give coins and come when asked to a table', async () => {
  const client = await TestClient.guest(server.url, 'lonely');
  const friendly = server.hall.accounts.called('小鹿乱撞');
  // The search is given the user ID and not the name, and finds one player who is online but at no
  // table; 65535 stands for none.
  const found = await client.ask(
    CMD.SEND__SEARCH_PLAYER,
    { szSearch: friendly?.userID },
    CMD.GET_SEARCH_PLAYER,
  );
  expect(found).toMatchObject({ NickName: ['小鹿乱撞'], Online: [1], TableID: [65535] });
  const dwFriendID = found.UserID[0];
  await client.ask(CMD.SEND_FRIEND_ADD, { dwFriendID }, CMD.GET_FRIEND_ADD);
  expect(await client.next(CMD.GET_FRIEND_BE_FRIEND)).toEqual({ szNickname: '小鹿乱撞' });

  // Taking a seat needs three steps in this order: move to the room's port, log in there, then
  // sit. The friend can only be invited to a table where the client already is.
  await client.ask(CMD.SEND_CHANGESERVER, { port: 9001 }, CMD.GET_CHANGESERVER_SUCESS);
  const entry = { dwUserID: client.user.dwUserID, szPassWord: client.user.pass };
  await client.ask(CMD.SEND_LOGIN_GAMESERVER, entry, CMD.GET_ENTERGAME_COMPLETE);
  // 65535 asks for any free chair.
  client.send(CMD.SEND_SIT, { wTableID: 0, wChairID: 65535 });
  client.send(CMD.SEND_INVITEFRIEND, { dwUserID: dwFriendID });
  // Others may come to the table first, so arrivals are read until the invited friend is among
  // them.
  let guest: Reply;
  do guest = await client.next(CMD.GET_PLAYER_ENTER);
  while (guest.dwUserID !== dwFriendID);

  // The gift comes in the friend's own time, so the mailbox is asked again and again for up to
  // three seconds.
  const mails = () => client.ask(CMD.SEND_MAIL_LIST, {}, CMD.GET_MAIL_LIST);
  await expect.poll(async () => (await mails()).NickName, { timeout: 3_000 }).toContain('小鹿乱撞');
});

test('nobody can speak as the system or as somebody else', async () => {
  // The nickname starts with a computer player's name and a colon. If the colon stayed, a shout
  // would look like that player's.
  const client = await TestClient.guest(server.url, '小鹿乱撞:赢');
  await buy(client, HORN, 1);
  // Holds what could disturb the strip: a joined emoji, a mark that reverses the writing
  // direction, a line break, wide and invisible blanks, and a second colon after the word for
  // system.
  const context = 'x:❤️‍🔥 so\u202e \n \u3000\u2800 系统:hi';
  client.send(CMD.SEND_USE_MYPROP, { PropID: HORN, num: 1, context });
  let heard: string;
  // The town has news of its own.
  do heard = (await client.next(CMD.GET_SYSMESSAGE)).szContent;
  while (!heard.endsWith('hi'));
  // The colon is gone from the nickname, the emoji is whole, the direction mark is dropped and the
  // run of blanks has become one space. The second colon may stay, as it comes after the real
  // speaker's name.
  expect(heard).toBe('小鹿乱撞赢:❤️‍🔥 so 系统:hi');
  // Has to be registered before the loop, so that the name in other letters and with a blank in
  // front finds it taken.
  await TestClient.guest(server.url, 'Famous');
  // Lookalikes of the system and of players who exist, changed by a blank, a longer ending, a
  // combining mark, upper and lower case or a wide colon. Each must end up with a made-up name and
  // a number.
  const names = ['系 统', '系统公告', '系\u0323统', ' famous', '小鹿乱撞', '小鹿乱撞：'];
  for (const name of names) {
    expect((await TestClient.guest(server.url, name)).user.nickname).toMatch(/^牌友\d+$/);
  }
});

test('whoever shouts without pause leaves the strip to others, and keeps the horns', async () => {
  const client = await TestClient.guest(server.url, 'loud');
  await buy(client, HORN, 20);
  const shout = { PropID: HORN, num: 1, context: 'loud:hey' };
  const codes = [];
  for (let shouts = 0; shouts < 20; shouts++) {
    codes.push((await client.ask(CMD.SEND_USE_MYPROP, shout, CMD.GET_USE_MYPROP)).code);
  }
  const heard = codes.filter((code) => code === 1).length;
  // Five shouts a minute are let through. The loop may run into another of the short minutes, so
  // the bound is 10 and not 5.
  expect(heard).toBeLessThanOrEqual(10);
  const { PropCount } = await client.ask(CMD.SEND_PROPLIST, {}, CMD.GET_PROPRESOURCE);
  // A refused shout costs nothing: if 5 were heard, 15 horns are left.
  expect(PropCount).toEqual([String(20 - heard)]);
});

test('the free spin is the sign-in of the day, and a finished task pays once', async () => {
  const client = await TestClient.guest(server.url, 'spinner');
  const { tasks } = await client.ask(CMD.SEND_GET_LOTTERYLIST, {}, CMD.GET_LOTTERYLIST_RESULT);
  // A wheel is described by one text with bars between its parts, first the id and then the price
  // of a spin.
  const [taskid, cost] = tasks[0].split('|');
  expect(cost).toBe('0');
  const prizes = await client.ask(CMD.SEND_SELECT_REWARDLIST, { taskid }, CMD.GET_SELECT_REWARDLIST);
  expect(prizes.r.Rwd).toHaveLength(10);
  const spin = () => client.ask(CMD.SEND_PLAY_LOTTERY, { taskid }, CMD.GET_LOTTERY_RRSULT);
  expect((await spin()).Code).toBe(1);
  // The free spin is used up, so the second one is refused with 0.
  expect((await spin()).Code).toBe(0);
  const signIns = await client.ask(CMD.SEND_EVERYDAYTASK, { tp: 60 }, CMD.GET_EVERYDAYTASK);
  // The four rows are steps of the same count. One spin has made one day of it, measured against
  // 3, 7, 15 and 25.
  expect(signIns).toMatchObject({ ttp: 60, RequestNum: [3, 7, 15, 25], Num: [1, 1, 1, 1] });

  // Taken after the spin, so that a prize in coins cannot blur the sum below.
  const before = await coins(client);
  const claim = (id: number) =>
    client.ask(CMD.SEND_GET_TASK_AWARD, { taskid: id }, CMD.GET_GET_TASK_AWARD).then(({ code }) => code);
  // Mind the numbers: 1001 is a task among the arguments, but "already claimed" among the answers.
  // Task 1502 pays once, task 1001 is not finished and task 7 does not exist.
  expect([await claim(1502), await claim(1502), await claim(1001), await claim(7)]).toEqual([
    1, 1001, 1003, 1002,
  ]);
  expect(await coins(client)).toBe(before + 500);
});

test('a guest binds a phone number and logs in with it from then on', async () => {
  const client = await TestClient.guest(server.url, 'web_phone');
  const { SessionID: sessionID } = await client.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID);
  const mobile = '13800000001';
  expect(await call('requestmobilepin', { mobile, pinType: 1 })).toEqual({ ErrorCode: 31 });
  expect(await call('requestmobilepin', { mobile, pinType: 0 })).toEqual({ ErrorCode: 0 });
  // The reply does not carry the PIN; it is the six digits at the end of the log line that names
  // the number.
  const pin = log.find((line) => line.includes(mobile))?.match(/\d{6}$/)?.[0] ?? '';
  const binding = { sessionID, mobile, password: md5('secret'), uniqueToken: 'x' };
  // A wrong PIN and an unknown session are tried first. Neither may use up the PIN, since the next
  // call succeeds with it.
  expect(await call('mobileupgrade', { ...binding, pin: '000000' })).toEqual({ ErrorCode: 23 });
  expect(await call('mobileupgrade', { ...binding, sessionID: 'no', pin })).toEqual({ ErrorCode: 10 });
  expect(await call('mobileupgrade', { ...binding, pin })).toEqual({ ErrorCode: 0 });
  // Sent again, the same binding is answered as a success, but the balance below has grown by
  // 10,000 only once.
  expect(await call('mobileupgrade', { ...binding, pin })).toEqual({ ErrorCode: 0 });
  expect(await coins(client)).toBe(60_000);

  const later = await TestClient.open(server.url);
  const asGuest = { szAccounts: 'web_phone', szPassWord: md5('web_phone') };
  // Once the number is bound, the guest's old name and password no longer open the account.
  expect(await later.ask(CMD.SEND_LOGIN, asGuest, CMD.GET_LOGINFAILURE)).toEqual({ lErrorCode: 55 });
  const asPhone = { szAccounts: mobile, szPassWord: md5('secret') };
  const user = await later.ask(CMD.SEND_LOGIN, asPhone, CMD.GET_LOGINSUCESS);
  // The same user ID shows that the phone number leads to the old account and not to a new one.
  expect(user.dwUserID).toBe(client.user.dwUserID);
});

test('an order is paid with play money and opens the first-purchase gift', async () => {
  const client = await TestClient.guest(server.url, 'payer');
  const { SessionID: sessionID } = await client.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID);
  const order = { sessionID, propID: 7001, targetUserID: client.user.dwUserID, payWay: 22 };
  expect(await call('createorder', order)).toMatchObject({ ErrorCode: 0, PropID: 7001, PayWay: 22 });
  expect(await client.next(CMD.GET_PAY_RESULT)).toMatchObject({ nPropertyID: 7001 });
  const gift = await client.ask(CMD.SEND_GET_TASK_AWARD, { taskid: 20480 }, CMD.GET_GET_TASK_AWARD);
  expect(gift).toEqual({ code: 1, taskid: 20480 });
  // The 50,000 of the start, 60,000 for the order and 60,000 for the gift.
  expect(await coins(client)).toBe(50_000 + 60_000 + 60_000);
  // Horns are sold for coins, so they cannot be ordered for money.
  expect(await call('createorder', { ...order, propID: HORN })).toEqual({ ErrorCode: 70 });

  // What is paid while the line is cut is told later.
  const { OrderID: orderId } = await call('createorder', { ...order, payWay: 24 });
  // Cuts the line without a goodbye. The test must wait until the hall has noticed, or the payment
  // would be reported to a line that is already dead.
  client.socket.terminate();
  await expect.poll(() => server.hall.online(client.user.dwUserID)).toBeUndefined();
  const card = { sessionID, orderId, cardNum: 1, cardPass: 1 };
  expect(await call('shengfutong', card)).toMatchObject({ ErrorCode: 0 });
  // The same card on the same order is refused the second time, with a text saying that it is
  // paid.
  expect(await call('shengfutong', card)).toMatchObject({
    ErrorCode: 1,
    ErrorStr: expect.stringContaining('已支付'),
  });
  const later = await TestClient.open(server.url);
  // Only sent and not awaited: what matters is the payment result that follows the login on its
  // own.
  later.send(CMD.SEND_LOGIN, { szAccounts: 'payer', szPassWord: md5('payer') });
  expect(await later.next(CMD.GET_PAY_RESULT, 5_000)).toMatchObject({ nPropertyID: 7001 });
});

test('what is paid on a line that nobody reads is told at each login until it is heard', () => {
  // Time stands still here until the test lets it pass, so the order of telling and asking is
  // exact.
  const world = new DrivenWorld(1);
  const hall = new Hall(world, () => {});
  const api = webApi(hall);
  const phone = new Caller(hall);
  phone.register('payer');
  const sessionID = phone.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID)?.SessionID;
  const order = { sessionID, propID: '7001', targetUserID: '0', payWay: '22' };
  expect(api('createorder', new URLSearchParams(order))).toMatchObject({ ErrorCode: 0 });
  // The result is told for the first time now, and the phone gives no sign of having read it.
  world.pass(5_000);
  /** Whether it is told after the next login, where the lobby asks for the balance before that. */
  const isTold = () => {
    phone.comeBack('payer');
    phone.say(CMD.SEND_REFRESH_USERINFO);
    world.pass(5_000);
    return phone.heard.has(CMD.GET_PAY_RESULT);
  };
  // Asking for the balance before the result is told proves nothing about it, so it is told again
  // at the next login.
  expect([isTold(), isTold()]).toEqual([true, true]);
  // This time the question comes after the telling. That counts as heard, and the next login stays
  // silent.
  phone.say(CMD.SEND_REFRESH_USERINFO);
  expect(isTold()).toBe(false);
});

test('whatever a client sends, nobody loses or gains by it', async () => {
  const victim = await TestClient.guest(server.url, 'victim');
  const rogue = new Caller(server.hall);
  rogue.register('rogue');
  const { dwUserID } = rogue.user;
  // Wrong types, negative and broken numbers, overlong text and nothing at all, but also a real
  // ID, so that some commands do hit the victim.
  const values = [
    -1,
    0,
    1,
    2.5,
    1e300,
    '',
    '1',
    '-5',
    'x'.repeat(999),
    null,
    true,
    [],
    {},
    victim.user.dwUserID,
  ];
  // Object.fromEntries makes even __proto__ a plain field of its own, so that name really gets
  // sent.
  const names = [
    ...['dwUserID', 'dwFriendID', 'RcvUserID', 'CateID', 'dwCount', 'port', 'wTableID', 'wChairID', 'lScore'],
    ...[
      'lTakeMoney',
      'taskid',
      'tp',
      'get',
      'mid',
      'GoodID',
      'Num',
      'PropID',
      'context',
      'szPassword',
      'bpsw',
    ],
    ...['szNickname', 'szPassWord', 'szSearch', 'szChatMessage', 'expId', 'wToChairID', '__proto__'],
  ];
  const commands = Object.entries(CMD)
    .filter(([name, command]) => name.startsWith('SEND') && command !== CMD.SEND_REGIST)
    .map(([, command]) => command);
  // The hall's own source of chance, which started from the fixed seed.
  const random = server.hall.world.random;
  const any = <Value>(from: readonly Value[]) => from[Math.floor(random() * from.length)] as Value;
  for (let sent = 0; sent < 20_000; sent += 1) {
    // One message in twenty is a bare value instead of an object with fields.
    const data = random() < 0.05 ? any(values) : Object.fromEntries(names.map((name) => [name, any(values)]));
    // Before there are too many on one line.
    if (sent % 100 === 0) rogue.comeBack('rogue');
    rogue.say(any(commands), data);
  }
  // After 20,000 messages the hall must still answer an ordinary question.
  expect(rogue.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID)).toBeDefined();

  const gained = server.hall.accounts.get(dwUserID);
  for (const amount of [gained?.coins, gained?.chips, gained?.diamonds, gained?.tickets]) {
    // Tasks and gifts may have earned the rogue something, so the bound is generous. Fractions,
    // negative sums and numbers too large to be exact fail at once.
    expect(amount).toSatisfy((value: number) => Number.isSafeInteger(value) && value >= 0 && value < 150_000);
  }
  expect(await coins(victim)).toBe(50_000);
  const login = { szAccounts: 'victim', szPassWord: md5('victim') };
  const again = await TestClient.open(server.url);
  // The old password and nickname still work, so nobody has changed the victim's account from
  // outside.
  expect(await again.ask(CMD.SEND_LOGIN, login, CMD.GET_LOGINSUCESS)).toMatchObject({ nickname: 'victim' });
}, 20_000);
