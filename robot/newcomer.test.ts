import { beforeAll, test } from 'vitest';
import { Clock } from '../server/net/clock.ts';
import { Resource } from '../src/kelo/index.ts';
import { Newcomer } from './newcomer.ts';
import { Phone } from './phone.ts';
import { meetTroubles } from './troubles.ts';

const { SEED = 1, RUNS = 4, ROUNDS = 5 } = process.env;

const seeds = Array.from({ length: Number(RUNS) }, (_, run) => Number(SEED) + run);

// Their code takes a busy machine longer than the phone's fast clock allows.
beforeAll(Resource.loadScreens);

test('a server that sends its numbers as text can be played against', { timeout: 600_000 }, async () => {
  const phone = new Phone(1);
  const newcomer = new Newcomer(phone, new Clock(1, 1).random);
  phone.network.change({ isWordy: true });
  newcomer.open();
  await newcomer.provePlayable();
  await phone.finish();
});

test.for(seeds)('whatever the network does, seed %i can play on', { timeout: 600_000 }, async (seed) => {
  const { random } = new Clock(1, seed);
  const phone = new Phone(seed);
  const newcomer = new Newcomer(phone, random);
  try {
    newcomer.open();
    for (let round = 0; round < Number(ROUNDS); round++) {
      await meetTroubles(newcomer, random);
      await newcomer.provePlayable();
    }
  } catch (error) {
    console.log(phone.log.join('\n'));
    throw error;
  } finally {
    await phone.finish();
  }
});
