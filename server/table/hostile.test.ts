/*
 * Drives one room through 100,000 commands with random fields from two visitors, while an onlooker
 * at each of the two tables feeds a bookkeeper. During play a listener checks that no start of a
 * hand shows a visitor somebody else's cards. At the end the accounts must agree with the books,
 * and hands must go on without the two.
 */
import { expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { Bookkeeper } from '../testing/bookkeeper.ts';
import { CONFIG, DrivenWorld, openRoom, Visitor } from '../testing/drivenWorld.ts';

const FRAMES = 100_000;
const COINS = 20_000;

const AT_TABLE = ['17,1', '17,2', '17,6', '17,7', '17,52', '17,53', '23,1', '23,2', '23,200'];
const ANYWHERE = [...AT_TABLE, '8,1', '8,2', '8,4', '8,5', '17,100', '43,9', 'toString', '__proto__', ''];
const NAMES = [
  'lScore',
  'lTakeMoney',
  'wTableID',
  'wChairID',
  'wToChairID',
  'expId',
  'szChatMessage',
  'length',
];
const VALUES: unknown[] = [
  ...[0, 1, 2, 3, 5, 10, 20, 50, 500, 65535, -1, -500, 0.5, 1e15, Number.MAX_SAFE_INTEGER, Number.NaN],
  ...['7', '-20', '', '<b>', 'x'.repeat(5000), null, undefined, true, [], [10], {}, { valueOf: 5 }],
];

test('whatever two players send, hands go on, end by the rules, and show nobody a hidden card', () => {
  const world = new DrivenWorld(5);
  const room = openRoom({ ...CONFIG, tables: 2 }, world);
  const pick = <Value>(values: readonly Value[]) => values[Math.floor(world.random() * values.length)];

  const books = [1, 2].map((wTableID) => {
    const book = new Bookkeeper();
    const onlooker = new Visitor(100_000 + wTableID, 0);
    onlooker.onHear = (command, data) => book.hear(command, data);
    room.enter(onlooker);
    room.handle(onlooker, CMD.SEND_LOOK_SIDE, { wTableID });
    return book;
  });

  const [steady, wild] = [100_003, 100_004].map((userID) => {
    const visitor = new Visitor(userID, COINS);
    visitor.onHear = (command, data) => {
      // Emptied with each message, or what was heard would pile up over the whole run.
      visitor.heard.length = 0;
      if (command !== CMD.GET_GAMESTART) return;
      const shown = [...data.cbCardData.keys()].filter((chair) => data.cbCardData[chair][0] > 0);
      expect(shown.filter((chair) => chair !== room.placeOf(visitor)?.chair)).toEqual([]);
    };
    room.enter(visitor);
    room.handle(visitor, CMD.SEND_SIT, { wTableID: 1, wChairID: 65535 });
    return visitor;
  });

  for (let frame = 0; frame < FRAMES; frame++) {
    const fields = Object.fromEntries([pick(NAMES), pick(NAMES)].map((name) => [name, pick(VALUES)]));
    // Frames divisible by 50 are even, so bare values such as null in place of fields come from
    // the wild visitor.
    const data = frame % 50 ? fields : pick(VALUES);
    if (frame % 2) room.handle(steady, pick(AT_TABLE), data);
    else room.handle(wild, pick(ANYWHERE), data);
    // In all 2,500 seconds of the driven clock, enough for turns to run out and many hands to end.
    world.pass(25);
  }
  for (const visitor of [steady, wild]) room.leave(visitor);
  const hands = books[0].hands;
  world.pass(120_000);

  expect(hands).toBeGreaterThan(50);
  expect(books[0].hands).toBeGreaterThan(hands);
  for (const { account } of [steady, wild]) {
    const results = books.map((book) => book.results.get(account.userID) ?? 0);
    // A visitor may have changed tables, so the results of both books count. Leaving has moved the
    // chips back to the coins.
    expect([account.chips, account.coins]).toEqual([0, COINS + results[0] + results[1]]);
  }
}, 60_000);
