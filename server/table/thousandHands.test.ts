/*
 * Plays hands in driven time until a Bookkeeper has counted a thousand, fed by an onlooker without
 * coins who passes on what the table says. The accounts are checked inside Bookkeeper as each hand
 * closes; the test itself demands progress, showdowns and side pots.
 */
import { expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { Bookkeeper } from '../testing/bookkeeper.ts';
import { CONFIG, DrivenWorld, openRoom, Visitor } from '../testing/drivenWorld.ts';

const FIVE_MINUTES = 5 * 60_000;

test('a thousand hands between computer players end with every chip accounted for', () => {
  const world = new DrivenWorld(11);
  // Small stacks bring many all-ins.
  const stacks = { leastBuyIn: 50, usualBuyIn: 100, mostBuyIn: 200 };
  const room = openRoom({ ...CONFIG, ...stacks, ante: 1, tableFee: 2, rake: 0.02 }, world);
  const onlooker = new Visitor(100_001, 0);
  const books = new Bookkeeper();
  onlooker.onHear = (command, data) => books.hear(command, data);
  room.enter(onlooker);
  room.handle(onlooker, CMD.SEND_LOOK_SIDE, { wTableID: 1, wChairID: 65535 });

  while (books.hands < 1000) {
    const before = books.hands;
    world.pass(FIVE_MINUTES);
    // Without this a stalled table would loop forever, since a synchronous loop gives the time
    // limit no chance to fire.
    expect(books.hands).toBeGreaterThan(before);
  }
  expect(books.showdowns).toBeGreaterThan(200);
  expect(books.sidePots).toBeGreaterThan(0);
}, 60_000);
