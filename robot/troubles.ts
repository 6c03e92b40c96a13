import type { Newcomer } from './newcomer.ts';

type Strike = (newcomer: Newcomer, random: () => number) => Promise<void> | void;

const LONGEST_OUTAGE = 40_000;
/** The rooms are open again when the robot has to prove that it can play. */
const LONGEST_CLOSURE = 10_000;
const LONGEST_ABSENCE = 200_000;
const DAY = 24 * 60 * 60 * 1000;
const TROUBLES_A_ROUND = 3;
const MOST_TAPS = 20;
/** What the way to a table takes on a slow line. */
const LONGEST_WAY = 3_000;

/** What players meet. What a trouble does to the network lasts until the next one does something to it. */
export const troubles: [name: string, strike: Strike][] = [
  ['a long way', ({ phone }) => phone.network.change({ delay: 300 })],
  ['a very long way', ({ phone }) => phone.network.change({ delay: 1_400 })],
  ['lost messages', ({ phone }, random) => phone.network.change({ loss: 0.02 + 0.08 * random() })],
  ['a long way, and lost messages', ({ phone }) => phone.network.change({ delay: 300, loss: 0.02 })],
  ['everything twice', ({ phone }) => phone.network.change({ delay: 300, echoes: 0.5 })],
  ['one cut after the other', ({ phone }, random) => phone.network.change({ cuts: 0.03 + 0.09 * random() })],
  ['late and missing files', ({ phone }) => phone.network.change({ missing: 0.1 })],
  ['a cut', ({ phone }) => phone.network.cut()],
  ['a cut on the way to a table', cutOnTheWay],
  ['no server', (newcomer, random) => outage(newcomer, { isDown: true }, random)],
  ['a dead spot', (newcomer, random) => outage(newcomer, { isDeaf: true }, random)],
  ['a server that starts anew', ({ phone }) => phone.restartServer()],
  ['another phone with the same account', ({ phone }) => phone.logInElsewhere()],
  ['closed rooms', ({ phone }) => phone.closeRooms(LONGEST_CLOSURE)],
  ['no open room', ({ phone }) => phone.closeAllRooms()],
  ['a page opened again', (newcomer) => newcomer.open()],
  ['a night', (newcomer, random) => newcomer.sleep(DAY * random())],
  ['midnight', (newcomer) => newcomer.sleepTillMidnight()],
  ['a clock set ahead, or right again', ({ phone }, random) => phone.setClock(DAY * Math.round(random()))],
  ['a hidden tab', hide],
];

async function cutOnTheWay(newcomer: Newcomer, random: () => number): Promise<void> {
  const { phone } = newcomer;
  phone.network.change({ delay: 300 });
  await newcomer.goHome();
  await newcomer.setOut();
  await newcomer.wait(LONGEST_WAY * random());
  phone.network.cut();
}

async function hide(newcomer: Newcomer, random: () => number): Promise<void> {
  newcomer.phone.hide(true);
  await newcomer.wait(LONGEST_ABSENCE * random(), 1000);
  newcomer.phone.hide(false);
}

async function outage(newcomer: Newcomer, how: object, random: () => number): Promise<void> {
  newcomer.phone.network.change(how);
  await newcomer.wait(LONGEST_OUTAGE * random());
  newcomer.phone.network.change({});
}

/** Some of them, one after the other, while the newcomer taps on. In the end all is well. */
export async function meetTroubles(
  newcomer: Newcomer,
  random: () => number,
  choice = troubles,
): Promise<void> {
  const { phone } = newcomer;
  for (let i = 0; i < TROUBLES_A_ROUND; i++) {
    const [name, strike] = choice[Math.floor(random() * choice.length)];
    phone.note(`--- ${name}`);
    await strike(newcomer, random);
    for (let taps = MOST_TAPS * random(); taps > 0; taps--) await newcomer.tapAnything();
  }
  phone.note('--- all is well');
  phone.network.change({});
}
