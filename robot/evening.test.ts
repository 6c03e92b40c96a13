/*
 * Lets one phone play among strangers and match partners, then balances the house's books. The
 * mocks below pass each call on to the real functions and note the coins given, charged and
 * mailed, along with the members created. During play the phone is cut off again and again while
 * the others carry on. Once all have left and the last matches have had time to end, three sums
 * must agree: total wealth, match fees against prizes, and coins sent by mail.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { COINS, WELCOME } from '../server/data/catalogue.ts';
import { type Attachment, FIRST_MAILS } from '../server/data/mail.ts';
import type { Member } from '../server/hall/member.ts';
import { Clock } from '../server/net/clock.ts';
import { Table } from '../server/table/table.ts';
import { Caller } from '../server/testing/caller.ts';
import { CMDConfig as CMD } from '../src/base/CMDConfig.ts';
import { Resource } from '../src/kelo/index.ts';
import { Newcomer } from './newcomer.ts';
import { Partner } from './partner.ts';
import { Phone } from './phone.ts';
import { ANN, callApi, type Evening, strangers } from './strangers.ts';

const { SEED = 1, ROUNDS = 2 } = process.env;
const EVERY = 5_000;
const A_WHILE = 20 * 60_000;
const LAST_MATCHES = 60 * 60_000;

const COIN_PACK = 7001;
const PREPAID_CARD = 24;
/**
 * Six fees make 30,000 coins, of which 18,000 + 9,000 = 27,000 come back as prizes.
 */
const MATCH = { port: 9102, fee: 5_000, players: 6, prizes: [18_000, 9_000] };

/** What the house has given and taken, by the file that did it; all accounts; and the coins sent by mail. */
const books = vi.hoisted(() => ({
  moved: [] as [by: string, coins: number][],
  members: [] as Member[],
  mailed: 0,
}));

/**
 * Anything attached that is not coins counts as 0.
 */
const coinsIn = (attached: Attachment) =>
  Array.isArray(attached) && attached[0] === COINS ? attached[1] : 0;

// Vitest lifts this call above the imports, which is why the books are made with vi.hoisted.
vi.mock(import('../server/hall/props.ts'), async (load) => {
  const real = await load();
  const book = (coins: number) => {
    const [, , , caller] = new Error().stack?.split('\n') ?? [];
    books.moved.push([caller.match(/(\w+)\.ts/)?.[1] ?? '', coins]);
  };
  return {
    ...real,
    give(player, reward, now) {
      book(coinsIn(reward));
      real.give(player, reward, now);
    },
    charge(player, price, now) {
      const isPaid = real.charge(player, price, now);
      // Booked only after the real charge went through; a refused price moves nothing.
      if (isPaid) book(-coinsIn(price));
      return isPaid;
    },
  };
});

vi.mock(import('../server/hall/member.ts'), async (load) => {
  const real = await load();
  return {
    ...real,
    createMember(...facts) {
      const member = real.createMember(...facts);
      books.members.push(member);
      return member;
    },
    sendMail(to, from, text, attached, now) {
      books.mailed += coinsIn(attached);
      real.sendMail(to, from, text, attached, now);
    },
  };
});

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);
const movedBy = (file: string) => books.moved.filter(([by]) => by === file).map(([, coins]) => coins);
/**
 * Chips count too, since coins taken to a table still belong to the player.
 */
const wealth = () => sum(books.members.map(({ coins, chips }) => coins + chips));

beforeAll(Resource.loadScreens);

test('an evening among strangers: whoever plays notices nothing, and every coin is accounted for', {
  timeout: 600_000,
}, async () => {
  const { random } = new Clock(1, Number(SEED));
  const phone = new Phone(Number(SEED));
  const { hall, world, api } = phone;
  const newcomer = new Newcomer(phone, random);
  let taxes = 0;
  const tellEach = Table.prototype.tellEach;
  vi.spyOn(Table.prototype, 'tellEach').mockImplementation(function (this: Table, command, dataFor) {
    // The tax is read from the message that ends a hand. Its data is built once more for an empty
    // guest, so the tax list must not depend on who is told.
    if (command === CMD.GET_GAMEEND) taxes += sum((dataFor({} as never) as { lGameTax: number[] }).lGameTax);
    tellEach.call(this, command, dataFor);
  });

  const ann = new Caller(hall, 'home');
  ann.register(ANN, 'Ann');
  const evening: Evening = { world, hall, api, ann };
  const order = { propID: COIN_PACK, targetUserID: ann.user.dwUserID, payWay: PREPAID_CARD };
  const { OrderID: orderId } = callApi(evening, ann, 'createorder', order);
  const partners = ['partner1', 'partner2'].map((name) => new Partner(hall, world, name, MATCH.port));
  const others = Object.values(strangers).map((come) => come(evening));
  // Wealth is taken and the list of movements emptied with no time passing in between; a movement
  // counted on both sides would upset the balance.
  const start = { wealth: wealth(), members: books.members.length };
  books.moved.length = 0;

  let isOver = false;
  const goOn = () => {
    // Ends the chain of calls, or the strangers would go on acting during the last hour.
    if (isOver) return;
    for (const { act } of others) act();
    world.after(EVERY, goOn);
  };
  try {
    newcomer.open();
    for (const partner of partners) partner.playHands();
    goOn();
    for (let round = 0; round < Number(ROUNDS); round++) {
      await newcomer.provePlayable();
      for (let taps = 0; taps < 50; taps++) await newcomer.tapAnything();
      phone.network.cut();
      await newcomer.wait(A_WHILE, 1_000);
    }
    await newcomer.provePlayable();
    for (const { isCut } of partners) expect(isCut).toBe(false);

    // She was cut off, and pays while her phone logs in again.
    const { SessionID: sessionID } = ann.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID) ?? {};
    ann.comeBack(ANN);
    expect(ann.user).toMatchObject({ accounts: ANN, nickname: 'Ann' });
    // Pays the order made before the evening began, with the session number she got before coming
    // back.
    const card = new URLSearchParams({ sessionID, orderId, cardNum: '1', cardPass: '1' });
    expect(api('shengfutong', card)).toMatchObject({ ErrorCode: 0 });
  } catch (error) {
    console.log(phone.log.join('\n'));
    throw error;
  } finally {
    isOver = true;
    await phone.finish();
  }
  phone.network.cut();
  for (const partner of partners) partner.goHome();
  // Gives the tables an hour without the phone and the partners, so that what is still running can
  // be settled before the count.
  world.pass(LAST_MATCHES);

  for (const { check } of others) check?.();
  for (const { matches } of partners) expect(matches).toBeGreaterThan(0);

  const moved = sum(books.moved.map(([, coins]) => coins));
  // The coins a new member starts with are added here, as they are not among the booked movements.
  const welcome = (books.members.length - start.members) * WELCOME.coins;
  expect(wealth()).toBe(start.wealth + welcome + moved - taxes);

  // Fees are booked as negative, hence the sign: -60,000 makes 2 matches, which must have paid
  // 54,000 in prizes.
  const played = -sum(movedBy('signUps')) / (MATCH.fee * MATCH.players);
  const prizes = movedBy('match').filter((coins) => MATCH.prizes.includes(coins));
  expect(sum(prizes)).toBe(played * sum(MATCH.prizes));

  const waiting = sum(books.members.flatMap(({ mails }) => mails.map(({ attached }) => coinsIn(attached))));
  const firstMails = books.members.length * sum(FIRST_MAILS.map(({ attached }) => coinsIn(attached)));
  // Coins taken out of mails and coins still lying in them make up all that was ever attached.
  expect(sum(movedBy('mail')) + waiting).toBe(firstMails + books.mailed);
});
