/*
 * Plays rooms through the commands that clients send, and checks what visitors hear and what is
 * left in their accounts. Time moves when a test calls `world.pass`, so anything scheduled with
 * `world.after` waits for that. Most tests get a room from `open` and a seated person from
 * `arrive`, clear what was heard with `take`, act, and then look at the new messages. Tests that
 * have to steer the computer players themselves hire them and share them with `createRoom`.
 */
import { expect, test, vi } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Room } from '../contract.ts';
import { Accounts } from '../hall/accounts.ts';
import { balance } from '../hall/record.ts';
import { Regulars } from '../people/regulars.ts';
import { CONFIG, DrivenWorld, openRoom, Visitor } from '../testing/drivenWorld.ts';
import { createRoom } from './room.ts';

/**
 * Leaves the choice of table and chair to the room; real tables count from 1 and real chairs from
 * 0 to 8.
 */
const ANY = { wTableID: 0, wChairID: 65535 };
const ME = 100_001;

/** A person who behaves as the client does: opens the table, and is ready three seconds later. */
function arrive(room: Room, world: DrivenWorld, coins = 10_000, seat: object = ANY): Visitor {
  const me = new Visitor(ME, coins);
  room.enter(me);
  room.handle(me, CMD.SEND_SIT, seat);
  room.handle(me, CMD.SEND_SYNTABLE, { bAllowLookon: 1 });
  // Readiness comes at 3,000 and the dealer then waits another 300, which is why tests pass 4,000
  // to be in the middle of a hand.
  world.after(3_000, () => room.handle(me, CMD.SEND_READY, {}));
  return me;
}

function open(seed = 3) {
  const world = new DrivenWorld(seed);
  return { world, room: openRoom(CONFIG, world) };
}

/**
 * Reduces a player's own status changes to pairs of the status and whether a real chair came with
 * it. The order is kept, since clients depend on it.
 */
const ownStatuses = (me: Visitor) =>
  me
    .take(CMD.GET_STATUS_CHANGE)
    .filter(([, { dwUserID }]) => dwUserID === ME)
    .map(([, { cbUserStatus, wChairID }]) => [cbUserStatus, wChairID < 9]);

test('whoever sits down alone has company at once and cards within seconds', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  const heard = me.take();
  expect(heard.filter(([command]) => command === CMD.GET_PLAYER_ENTER).length).toBeGreaterThan(3);
  expect(heard[0]).toEqual([CMD.GET_ROOMCONFIG, { wChairCount: 9, wTableCountCount: 3, wGameGenre: 1 }]);
  world.pass(4_000);
  const [[, start]] = me.take(CMD.GET_GAMESTART);
  // Without a place the index is -1 and the line throws, so a missing seat cannot slip through.
  expect(start.cbCardData[room.placeOf(me)?.chair ?? -1].every((card: number) => card > 0)).toBe(true);
});

/**
 * A computer player's command goes to the room that it is in at that moment, and is dropped if it
 * is in none. Tests therefore set `room` before they let one act.
 */
const hire = (world: DrivenWorld) =>
  new Regulars(new Accounts(world), world, (player, command, data) =>
    player.room?.handle(player, command, data),
  );

test('whoever sits down has company although all computer players are at other tables', () => {
  const world = new DrivenWorld(3);
  const regulars = hire(world);
  const [busy, room] = [createRoom(CONFIG, world, regulars), createRoom(CONFIG, world, regulars)];
  // Marking them is enough to make them busy; none of them has to sit down in the other room.
  for (const player of regulars.players) player.room = busy;
  const me = arrive(room, world);
  world.pass(4_000);
  expect(me.take(CMD.GET_GAMESTART)).toHaveLength(1);
  // Read after the hand has begun, so that whoever has joined the list by then is checked for a
  // double name too.
  const names = regulars.players.map(({ account }) => account.nickName);
  expect(new Set(names).size).toBe(names.length);
});

test('whoever follows somebody to a large table sends nobody away', () => {
  const world = new DrivenWorld(3);
  const regulars = hire(world);
  const room = createRoom(CONFIG, world, regulars);
  const players = regulars.players.slice(0, 5);
  for (const player of players) {
    player.room = room;
    room.handle(player, CMD.SEND_SIT, ANY);
  }
  arrive(room, world);
  // Nobody comes or goes by chance.
  vi.spyOn(world, 'random').mockReturnValue(0.5);
  world.pass(60_000);
  // Filtering keeps the order, so the lists are equal only if all five still have a place.
  expect(players.filter((player) => room.placeOf(player))).toEqual(players);
});

test('a chair waits for a player who was cut off in the middle of a hand, and so do the cards', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  world.pass(4_000);
  const [[, start]] = me.take(CMD.GET_GAMESTART);
  const place = room.placeOf(me);

  // The connection is gone but the player has not left, so the seat and the cards have to stay.
  room.dropped(me);
  world.pass(1_000);
  expect(room.placeOf(me)).toEqual(place);
  me.take();
  room.enter(me);
  room.handle(me, CMD.SEND_SYNTABLE, { bAllowLookon: 1 });

  const heard = me.take();
  // The player's own entry has to carry the old place and status 5, that of somebody in a hand.
  const own = heard.find(([command, data]) => command === CMD.GET_PLAYER_ENTER && data.dwUserID === ME)?.[1];
  expect(own).toMatchObject({ wTableID: place?.table, wChairID: place?.chair, cbUserStatus: 5 });
  // The dealer describes a running hand with two messages, first the status 100 and then the
  // state, and nothing may follow them.
  const [[, config], [, state]] = heard.slice(-2);
  expect(config).toEqual({ bGameStatus: 100 });
  expect(state.cbHandCardData).toEqual(start.cbCardData[place?.chair ?? -1]);
  // Both messages add what is paid to what is left, so bets do not change the sum: 1,000 is still
  // 1,000 as 900 and 100.
  expect(state.lTakeMoney).toEqual(start.lTakeMoney);
  // For the chair on turn this field holds the seconds left, at least 2; for other chairs it is 0
  // or 1. A fresh turn starts at 13, the dealer's 15 less the 2 that clients do not see.
  expect(state.cbPlayStatus[state.wCurrentUser]).toBeGreaterThan(1);
});

test.each([
  {
    what: 'standing up',
    sent: [[CMD.SEND_LOOK_SIDE, { wTableID: 1, wChairID: 65535 }]],
    own: [
      [1, false],
      [4, false],
    ],
  },
  { what: 'another table', sent: [[CMD.SEND_SIT, { ...ANY, szTablePass: 0 }]], own: [[2, true]] },
  {
    what: 'leaving',
    sent: [
      [CMD.SEND_LEAVE_GAME, {}],
      [CMD.SEND_LEAVE_ROOM, {}],
    ],
    own: [[0, false]],
  },
] as const)('$what between two hands: statuses in the order that the client waits for', ({ sent, own }) => {
  const { room, world } = open();
  const me = arrive(room, world);
  me.take();
  for (const [command, data] of sent) room.handle(me, command, data);
  // Copied before `ownStatuses` calls `take`, because the order of all messages is needed below.
  const heard = [...me.heard];
  expect(ownStatuses(me)).toEqual(own);
  // Whoever still sees a table gets everybody at it before the last status.
  const last = heard.findLastIndex(([command]) => command === CMD.GET_STATUS_CHANGE);
  const people = heard.slice(0, last).filter(([command]) => command === CMD.GET_PLAYER_ENTER);
  // Somebody who leaves the room has 0 as first status and must not be sent the people of a table
  // any more.
  expect(people.length > 3).toBe(own[0][0] !== 0);
  expect(balance(me.account)).toBe(10_000);
  // Status 2 is that of a new seat, which comes with the usual buy-in. In the other cases the
  // chips have gone back to the coins.
  expect(me.account.chips).toBe(own[0][0] === 2 ? CONFIG.usualBuyIn : 0);
});

test('an onlooker who asks for any chair gets one at another table', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  const first = room.placeOf(me)?.table;
  // Looking on at one's own table means getting up from the chair, but staying at the table.
  room.handle(me, CMD.SEND_LOOK_SIDE, { wTableID: first });
  room.handle(me, CMD.SEND_SIT, ANY);
  expect(room.placeOf(me)?.table).not.toBe(first);
});

test('whoever leaves in the middle of a hand folds, and takes the rest of the chips along', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  const other = new Visitor(ME + 1, 0);
  room.enter(other);
  // The onlooker has no coins and needs none. The test counts on the room having put the player at
  // table 1 as well.
  room.handle(other, CMD.SEND_LOOK_SIDE, { wTableID: 1 });
  world.pass(4_000);
  const chair = room.placeOf(me)?.chair;
  other.take();
  room.handle(me, CMD.SEND_LEAVE_ROOM, {});
  // The fold has to be heard before the status: the dealer gives up the hand while the seat still
  // exists, and the others follow the pot by that message.
  const [[fold, action], [left, status]] = other.take(CMD.GET_OPERATE, CMD.GET_STATUS_CHANGE);
  expect([fold, action.wAddScoreUser, action.bAddGiveUp]).toEqual([CMD.GET_OPERATE, chair, 1]);
  expect([left, status.dwUserID, status.cbUserStatus]).toEqual([CMD.GET_STATUS_CHANGE, ME, 0]);
  expect(me.account.chips).toBe(0);
  // The player has not acted in these four seconds, so no more than one big blind, twice the small
  // one, may be gone.
  expect(10_000 - me.account.coins).toBeLessThanOrEqual(2 * CONFIG.smallBlind);
});

test('a chair left in the middle of a hand is free at once, and its new owner has nothing to do with that hand', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  world.pass(4_000);
  // Fails the test here if there is no seat, and lets the lines below use the place without
  // checks.
  const place = room.placeOf(me) ?? expect.fail();
  const seat = { wTableID: place.table, wChairID: place.chair };
  room.handle(me, CMD.SEND_LEAVE_ROOM, {});
  const friend = new Visitor(ME + 1, 10_000);
  room.enter(friend);
  room.handle(friend, CMD.SEND_SIT, seat);
  expect(room.placeOf(friend)).toEqual(place);
  friend.take();
  room.handle(friend, CMD.SEND_SYNTABLE, {});
  const [[, state]] = friend.take(CMD.GET_GAMESTATUS);
  // The state adds what the chair has paid in this hand, here by the one who left, to the stack of
  // whoever sits there now. Taking the payment off again leaves the stack of the new owner.
  expect(state.lTakeMoney[place.chair] - state.lTotalScore[place.chair]).toBe(CONFIG.usualBuyIn);
  // The chair counts as folded, and the new owner gets two hidden cards instead of those of the
  // one who left.
  expect([state.cbPlayStatus[place.chair], ...state.cbHandCardData]).toEqual([0, 0, 0]);
  // Steps of one second cannot run into the next hand, because the settlement is shown for at
  // least 1,800.
  while (friend.heard.every(([command]) => command !== CMD.GET_GAMEEND)) world.pass(1_000);
  // The settlement writes stacks only to seats that were dealt in and have not left, so this one
  // stays as it was bought.
  expect(friend.account.chips).toBe(CONFIG.usualBuyIn);
});

test('at a full table a computer player makes room for a person, and people never do', () => {
  const world = new DrivenWorld(3);
  const room = openRoom({ ...CONFIG, seats: 5 }, world);
  const people = Array.from({ length: 6 }, (_, index) => {
    const person = new Visitor(ME + index, 10_000);
    room.enter(person);
    // They all ask for chair 0, and whoever finds it taken must get another chair at the same
    // table.
    room.handle(person, CMD.SEND_SIT, { wTableID: 1, wChairID: 0 });
    world.pass(10_000);
    return person;
  });
  // The five seats go to the first five people. The sixth has no place, which reads as undefined
  // here.
  expect(people.map((person) => room.placeOf(person)?.table)).toEqual([1, 1, 1, 1, 1, undefined]);
});

test('whoever takes the chair of somebody who did not come back has time to think', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  world.pass(4_000);
  const place = room.placeOf(me) ?? expect.fail();
  room.dropped(me);
  world.pass(60_000);
  room.leave(me);
  const other = new Visitor(ME + 1, 10_000);
  room.enter(other);
  const turns: number[] = [];
  other.onHear = (command, data) => {
    if (command === CMD.GET_GAMEEND) world.after(4_000, () => room.handle(other, CMD.SEND_READY, {}));
    // The first time noted is when the turn reaches the chair, the next when the chair acts. The
    // new player never answers, so it is the server that acts, once the time is up.
    if (data.wCurrentUser === place.chair) turns.push(world.now());
    else if (data.wAddScoreUser === place.chair) turns.push(world.now());
  };
  room.handle(other, CMD.SEND_SIT, { wTableID: place.table, wChairID: place.chair });
  expect(room.placeOf(other)).toEqual(place);
  world.after(3_000, () => room.handle(other, CMD.SEND_READY, {}));
  while (turns.length < 2) world.pass(1_000);
  // This is the dealer's full turn. A chair still treated like that of the absent player would be
  // played after 1,000.
  expect(turns[1] - turns[0]).toBe(15_000);
});

test('an all-in holds the chair of a player who is cut off, until the hand is over', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  me.onHear = (_, data) => {
    const allIn = () => room.handle(me, CMD.SEND_CALL_CHIP, { lScore: data.lTurnMaxScore });
    // Answering 100 later and not from within the listener lets the dealer finish telling the
    // table and set the clock of the turn first.
    if (data.wCurrentUser === room.placeOf(me)?.chair) world.after(100, allIn);
  };
  // The room starts to hold the player once the all-in stands, and lets go when the hand is over.
  while (!room.holds(me)) world.pass(100);
  const chair = room.placeOf(me)?.chair;
  room.dropped(me);
  me.take();
  while (room.holds(me)) world.pass(100);
  const heard = me.take(CMD.GET_OPERATE, CMD.GET_GAMEEND);
  expect(heard.at(-1)?.[0]).toBe(CMD.GET_GAMEEND);
  // A player without chips has no more turns, so nothing may be heard of the chair after the cut,
  // not even a fold.
  expect(heard.filter(([, data]) => data.wAddScoreUser === chair)).toEqual([]);
});

test.each([
  ['talks', CMD.SEND_TALK_MESSAGE, CMD.SEND_TALK_MESSAGE],
  ['throws things', CMD.SEND_MAGIC_FACE, CMD.GET_MAGIC_FACE],
  ['tips', CMD.SEND_HEGUAN, CMD.GET_HEGUAN],
])('whoever %s without pause is seen a few times', (_, command, news) => {
  const { room, world } = open();
  const me = arrive(room, world);
  const wToChairID = room.placeOf(me)?.chair;
  // Holds the fields of all three commands at once, so that one object serves each case.
  const data = { szChatMessage: 'hi', wToChairID, expId: 1 };
  for (let times = 0; times < 20; times++) room.handle(me, command, data);
  // No time passes between the 20 tries, so this is what may be sent in one burst.
  expect(me.take(news)).toHaveLength(5);
});

test('whoever comes to a table again and again is announced a few times', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  const restless = new Visitor(ME + 1, 0);
  room.enter(restless);
  // Clears what the entry into the room has caused, so that only the visits to the table are
  // counted.
  me.take();
  const wTableID = room.placeOf(me)?.table;
  for (let times = 0; times < 20; times++) room.handle(restless, CMD.SEND_LOOK_SIDE, { wTableID });
  expect(me.take(CMD.GET_PLAYER_ENTER)).toHaveLength(3);
});

test('a computer player without coins gets up once the end of a hand was seen, and nobody else is troubled', () => {
  const world = new DrivenWorld(4);
  const regulars = new Regulars(new Accounts(world), world, (player, command, data) =>
    player.room?.handle(player, command, data),
  );
  const room = createRoom(CONFIG, world, regulars);
  const me = arrive(room, world);
  world.pass(4_000);
  // Somebody who is in no room yet, so that the room has not seated this player by itself.
  const late = regulars.players.find((player) => player.room === null) ?? expect.fail();
  late.room = room;
  room.handle(late, CMD.SEND_SIT, { wTableID: room.placeOf(me)?.table, wChairID: 0 });
  // The player sat down while a hand was running and is not part of it, so the settlement of that
  // hand does not overwrite these zeros.
  Object.assign(late.account, { coins: 0, chips: 0 });
  while (me.take(CMD.GET_GAMEEND).length === 0) world.pass(100);
  // The end of the hand is seen first.
  world.pass(2_500);
  expect(room.placeOf(late)).not.toBeNull();
  world.pass(500);
  // The loop notices the end up to 100 late, so the chair has to be given up between 2,500 and
  // 3,100 after it.
  expect(room.placeOf(late)).toBeNull();
});

test('computer players talk about the hands that they played, and about no others', () => {
  const { room, world } = open();
  const me = new Visitor(ME, 0);
  const statuses = new Map<number, number>();
  const talked = new Set<boolean>();
  let players: number[] = [];
  me.onHear = (command, data) => {
    if (command === CMD.GET_STATUS_CHANGE) statuses.set(data.dwUserID, data.cbUserStatus);
    // The dealer tells the end before the new statuses, so at this moment 5 still marks those who
    // were in the hand.
    if (command === CMD.GET_GAMEEND) players = [...statuses.keys()].filter((id) => statuses.get(id) === 5);
    if (command === CMD.SEND_TALK_MESSAGE) talked.add(players.includes(data.dwSendUserID));
  };
  room.enter(me);
  room.handle(me, CMD.SEND_LOOK_SIDE, { wTableID: 1 });
  world.pass(30 * 60_000);
  // Demands two things: somebody has talked during the half hour, and nobody did who was not in
  // the last hand.
  expect([...talked]).toEqual([true]);
});

test('whoever is never ready is asked with the end of each hand, and makes room for others, told so', () => {
  const { room, world } = open();
  const me = new Visitor(ME, 10_000);
  room.enter(me);
  room.handle(me, CMD.SEND_SIT, ANY);
  const asked: number[] = [];
  // Set after sitting down, because the status 2 that comes with the chair belongs to no hand.
  me.onHear = (command, { dwUserID, cbUserStatus }) => {
    // Each end of a hand adds a 0, which turns into 1 if the player's own status 2 follows before
    // the next end.
    if (command === CMD.GET_GAMEEND) asked.push(0);
    else if (command === CMD.GET_STATUS_CHANGE && dwUserID === ME && cbUserStatus === 2)
      asked[asked.length - 1] = 1;
  };
  for (let minutes = 0; minutes < 10; minutes++) world.pass(60_000);
  // Three hands end with a reminder. After the fourth there is none, as the player has to get up
  // instead.
  expect(asked).toEqual([1, 1, 1, 0]);
  expect(me.take(CMD.GET_SYSMESSAGE)).toEqual([[CMD.GET_SYSMESSAGE, { wMessageType: 2, szContent: 39 }]]);
  expect(room.placeOf(me)).toBeNull();
  // Sitting out costs nothing, and the chips brought to the table go back in full.
  expect([me.account.coins, me.account.chips]).toEqual([10_000, 0]);
});

test('a newcomer at a table where others play pays a big blind before the first cards', () => {
  const { room, world } = open();
  const other = new Visitor(ME + 1, 0);
  room.enter(other);
  room.handle(other, CMD.SEND_LOOK_SIDE, { wTableID: 1 });
  // After a minute the others have played hands here, which is what makes the player a newcomer
  // who has to pay.
  world.pass(60_000);
  const me = arrive(room, world, 10_000, { wTableID: 1, wChairID: 65535 });
  const chair = room.placeOf(me)?.chair ?? -1;
  let posted = 0;
  me.onHear = (command, data) => {
    // The start lists 0 for chairs that are not dealt in, as when a newcomer right behind the big
    // blind waits one hand for it.
    const isDealt = command === CMD.GET_GAMESTART && data.lTakeMoney[chair] > 0;
    // On the big blind itself nothing extra is posted, so the amount comes from the start: twice
    // the small blind.
    if (isDealt && data.wMaxChipInUser === chair) posted = 2 * data.lCellScore;
    // Elsewhere the dealer announces the payment right after the start, before anybody acts. The
    // first amount is kept, and later bets do not replace it.
    if (command === CMD.GET_OPERATE && data.wAddScoreUser === chair) posted ||= data.lAddScoreCount;
  };
  for (let seconds = 0; seconds < 300 && posted === 0; seconds++) world.pass(1_000);
  expect(posted).toBeGreaterThanOrEqual(CONFIG.smallBlind);
});

test('computer players let the cards be dealt before they act, also where a newcomer pays', () => {
  const { room, world } = open();
  const me = new Visitor(ME, 0);
  let began = 0;
  const pauses: number[] = [];
  me.onHear = (command) => {
    if (command === CMD.GET_GAMESTART) began = world.now();
    // What newcomers pay comes with the cards.
    else if (command === CMD.GET_OPERATE && world.now() > began) pauses.push(world.now() - began);
  };
  room.enter(me);
  room.handle(me, CMD.SEND_LOOK_SIDE, { wTableID: 1 });
  world.pass(10 * 60_000);
  // Times run from the start of the hand, so the smallest belongs to the first action of some
  // hand. Later ones can only be longer.
  expect(Math.min(...pauses)).toBeGreaterThan(3_000);
});

test('chips asked for during a hand are there in the next one, never more than the room allows', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  room.handle(me, CMD.SEND_BUY_CHIP, { lTakeMoney: 200 });
  // No hand is running yet, so the wish is met at once.
  expect(me.account.chips).toBe(200);
  world.pass(4_000);
  // More than the player owns and more than the room allows. During the hand it is only noted, so
  // the chips stay at 200 until the next one.
  room.handle(me, CMD.SEND_BUY_CHIP, { lTakeMoney: 50_000 });
  expect(me.account.chips).toBe(200);
  me.onHear = (command) => {
    if (command === CMD.GET_GAMEEND) world.after(3_600, () => room.handle(me, CMD.SEND_READY, {}));
  };
  me.take();
  while (me.heard.filter(([command]) => command === CMD.GET_GAMESTART).length === 0) world.pass(1_000);
  const [[, start]] = me.take(CMD.GET_GAMESTART);
  // The wish of 50,000 is cut down to the most that the room allows, not refused.
  expect(start.lTakeMoney[room.placeOf(me)?.chair ?? -1]).toBe(CONFIG.mostBuyIn);
});

test('whoever comes back between two hands sees the chips bought since', () => {
  const { room, world } = open();
  const me = arrive(room, world);
  // Stops at most 100 after the end, while the settlement is still shown. Later the dealer would
  // describe an empty table and send no end.
  while (me.heard.every(([command]) => command !== CMD.GET_GAMEEND)) world.pass(100);
  room.handle(me, CMD.SEND_BUY_CHIP, { lTakeMoney: 1_000 });
  me.take();
  room.dropped(me);
  room.enter(me);
  room.handle(me, CMD.SEND_SYNTABLE, { bAllowLookon: 1 });
  const [[, end]] = me.take(CMD.GET_GAMEEND);
  // The results are kept from the end of the hand, but the stacks are read anew when the message
  // is sent. Kept stacks would show the amount before the purchase.
  expect(end.lTakeMoney[room.placeOf(me)?.chair ?? -1]).toBe(1_000);
});

// The first case is one coin short: with 100 a player gets a seat, as the next test shows.
test.each([
  ['too few coins', 99, ANY, 5],
  ['no such table', 10_000, { wTableID: 9, wChairID: 0 }, 58],
])('a chair is refused: %s', (_, coins, seat, wOperatorValue) => {
  const { room, world } = open();
  const me = arrive(room, world, coins, seat);
  expect(me.take(CMD.GET_SIT_ERROR)).toEqual([[CMD.GET_SIT_ERROR, { wOperatorValue }]]);
  expect(room.placeOf(me)).toBeNull();
});

test('without coins for another buy-in a broke player is told so and looks on', () => {
  const { room, world } = open(4);
  const me = arrive(room, world, 100);
  me.onHear = (command, data) => {
    const allIn = () => room.handle(me, CMD.SEND_CALL_CHIP, { lScore: data.lTurnMaxScore });
    if (data.wCurrentUser === room.placeOf(me)?.chair) world.after(100, allIn);
    if (command === CMD.GET_GAMEEND) world.after(4_000, () => room.handle(me, CMD.SEND_READY, {}));
  };
  // Going all-in at each turn loses the 100 sooner or later. The limit of 100 minutes keeps the
  // loop from running forever.
  for (let minutes = 0; minutes < 100 && room.placeOf(me); minutes++) world.pass(60_000);
  const last = me.take(CMD.GET_SYSMESSAGE, CMD.GET_GAMEEND, CMD.GET_STATUS_CHANGE);
  const told = last.findIndex(([command]) => command === CMD.GET_SYSMESSAGE);
  expect(last[told][1]).toEqual({ wMessageType: 2, szContent: 5 });
  // The very next messages of these kinds have to be the player's way out: first up from the
  // chair, then looking on.
  expect(last.slice(told + 1, told + 3).map(([, { cbUserStatus }]) => cbUserStatus)).toEqual([1, 4]);
  expect(me.account.chips).toBe(0);
});

test.each([
  ['asked for are there with the next hand', 300, 300],
  ['nobody asked for stay with the coins: the player is told, and looks on', 0, null],
])('after the last chip, others that %s', (_, lTakeMoney, stack) => {
  const { room, world } = open();
  const me = arrive(room, world);
  const chair = room.placeOf(me)?.chair ?? -1;
  let coins = 0;
  let next: number | null = null;
  me.onHear = (command, data) => {
    const allIn = () => room.handle(me, CMD.SEND_CALL_CHIP, { lScore: data.lTurnMaxScore });
    if (data.wCurrentUser === chair) world.after(100, allIn);
    // Counts starts from the moment the player was seen without chips. A hand that leaves the
    // player out lists 0, which becomes null, so the wait goes on until chips are dealt in.
    if (command === CMD.GET_GAMESTART && coins > 0) next ??= data.lTakeMoney[chair] || null;
    if (command !== CMD.GET_GAMEEND) return;
    world.after(4_000, () => {
      room.handle(me, CMD.SEND_READY, {});
      if (me.account.chips > 0) return;
      // Keeps the coins as they were when the chips first ran out, for the comparison at the end.
      coins ||= me.account.coins;
      if (lTakeMoney) room.handle(me, CMD.SEND_BUY_CHIP, { lTakeMoney });
    });
  };
  for (let minutes = 0; minutes < 100 && room.placeOf(me) && next === null; minutes++) world.pass(60_000);
  const told = me.take(CMD.GET_SYSMESSAGE);
  // Whoever asked for chips plays on with exactly that stack and hears no warning; whoever did not
  // is told once and never dealt in again.
  expect([next, told.length]).toEqual(stack ? [stack, 0] : [null, 1]);
  // No coin may have been moved to the table without being asked for.
  if (!stack) expect([me.account.coins, me.account.chips]).toEqual([coins, 0]);
});
