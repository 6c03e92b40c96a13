/*
 * Cuts the phone off at chosen moments of a match and checks that the player neither pays for
 * nothing nor misses the result. Each test gets its own phone, and signUp brings it from the
 * opening of the game to the tap on the paid match. Waiting is done in the phone's time through
 * until, which fails with the scene and the pieces in reach.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { Table } from '../server/table/table.ts';
import { Application, Resource } from '../src/kelo/index.ts';
import { Phone, pathOf } from './phone.ts';

const { SEED = 1 } = process.env;
const STEP = 200;
const COINS = 50_000;
const FEE = 5_000;
/** The first match is free, the second costs the fee. */
const SECOND_ROW = 1;

let phone: Phone;

const scene = () => Application.loadedLevelName;
const seen = (name: RegExp) => phone.reachable().filter((piece) => name.test(pathOf(piece)));

/**
 * Looks every 200 ms of game time. The limit is in game minutes as well, so an hour's match need
 * not take an hour.
 */
async function until(isSo: () => boolean, minutes = 1): Promise<void> {
  const end = phone.world.now() + minutes * 60_000;
  while (!isSo()) {
    if (phone.world.now() > end) throw new Error(`Still in ${scene()}: ${seen(/./).map(pathOf)}`);
    await phone.run(STEP, STEP);
  }
}

async function signUp(): Promise<void> {
  const buttons = () => seen(/SNGMatchItemUI\/报名按钮/);
  phone.open();
  await until(() => scene() === 'MainSceneUI');
  void Application.loadLevel('SNGSignUpSceneUI');
  await until(() => buttons().length > SECOND_ROW);
  // Sorted by height on the screen, because the order in which pieces are found need not be that
  // of the rows.
  const fromTop = buttons().sort((a, b) => a.transform.bounds.y - b.transform.bounds.y);
  await phone.tap(fromTop[SECOND_ROW]);
}

// Otherwise the lobby would do so, in the tests' own time.
beforeAll(Resource.loadScreens);
beforeEach(() => {
  phone = new Phone(Number(SEED));
});
afterEach(() => phone.finish());

// The fee is due only once the sign-up is done: the first two cuts leave 50,000 coins and no seat,
// the other three leave 45,000 and a place in the game.
test.each([
  ['the room is entered', '7,11', 'SNGSignUpSceneUI', COINS],
  ['the server hears of it', '43,1', 'SNGSignUpSceneUI', COINS],
  ['the player hears that it is done', '43,101', 'GameSceneUI', COINS - FEE],
  ['the player is given a chair', '8,101', 'GameSceneUI', COINS - FEE],
  ['the table is open', '23,1', 'GameSceneUI', COINS - FEE],
])('cut off before %s, a player who signs up pays for what they get', async (_, at, place, coins) => {
  // Must be set before signing up, since the message it waits for belongs to that exchange.
  phone.faults.add({ kind: 'cut', at });
  await signUp();
  await phone.run(40_000, STEP);
  expect([scene(), phone.account?.coins]).toEqual([place, coins]);
  const [player] = phone.hall.people();
  expect(player.room?.holds(player) ?? false).toBe(place === 'GameSceneUI');
  expect(phone.errors).toEqual([]);
});

test('whoever is cut off when a match has ended finds the place in the mailbox', async () => {
  await signUp();
  // Allows up to an hour of game time for the match to be played out.
  await until(() => seen(/SNGResultWindowUI/).length > 0, 60);
  phone.network.cut();
  await until(() => scene() === 'MainSceneUI');
  expect(phone.account?.mails.at(-1)?.text).toMatch(/“五千淘汰赛”已经结束，您获得第\d名/);
  expect(phone.errors).toEqual([]);
});

test.each([0, 1_200, 1_700, 3_000])(
  'whoever is out %i ms after opening the page again hears of it, however long the table takes to load',
  async (ms) => {
    let table: Table | undefined;
    const { sit } = Table.prototype;
    // Only listens: it keeps the table at which the phone's player sits down and passes the call
    // on to the real method.
    vi.spyOn(Table.prototype, 'sit').mockImplementation(function (this: Table, guest, chair) {
      if (guest === phone.hall.people()[0]) table = this;
      sit.call(this, guest, chair);
    });
    await signUp();
    await until(() => seen(/操作按钮组/).length > 0, 5);
    const seat = table?.seatOf(phone.hall.people()[0]) ?? expect.fail();
    // Nobody hears what comes between two scenes.
    const { loadResources } = Resource;
    // Adds a second of game time to each loading, which widens the gap between two scenes. It is
    // put in place before the page is opened again, so that this opening is slowed.
    vi.spyOn(Resource, 'loadResources').mockImplementation(async (...load) => {
      await new Promise<void>((resolve) => phone.world.after(1_000, resolve));
      await loadResources(...load);
    });
    phone.open();
    await phone.run(ms);
    seat.stack.chips = 0;
    // Tells the game that the seat had 1 chip before the hand; with the stack now at 0 the player
    // is out, on sixth place as the letter has it.
    table?.game.settled([{ seat, before: 1 }]);
    await phone.run(10_000, STEP);
    const letters = phone.account?.mails.filter(({ text }) => text.includes('您获得第6名')) ?? [];
    // Whoever is back at the table must see the result window; anywhere else the letter has to be
    // there.
    const news = scene() === 'GameSceneUI' ? seen(/SNGResultWindowUI/) : letters;
    expect(news.length).toBeGreaterThan(0);
    expect(phone.errors).toEqual([]);
  },
);
