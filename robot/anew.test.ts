/*
 * Checks that a game which has lived through network troubles looks the same as one opened afresh.
 * The first test troubles the phone, photographs a list of scenes and windows, opens the game
 * again, photographs them once more and expects no difference. The server's time stands still
 * between the two passes, so both look at the same state. The second test keeps screens with daily
 * content open over midnight and compares each with itself reopened.
 */
import { beforeAll, expect, test } from 'vitest';
import { Clock } from '../server/net/clock.ts';
import { DrivenWorld } from '../server/testing/drivenWorld.ts';
import { Application, Resource } from '../src/kelo/index.ts';
import { globals, type QuietKey } from '../src/vek/index.ts';
import type { Weather } from './network.ts';
import { LATE, Newcomer } from './newcomer.ts';
import { Phone } from './phone.ts';
import { differences, type Picture, takePicture } from './picture.ts';
import { meetTroubles, troubles } from './troubles.ts';

const { SEED = 1, RUNS = 1, ROUNDS = 2 } = process.env;
const STEP = 50;
/** However the line was, a window has all it shows by then. */
const FILLED = 20_000;

const SCENES = ['MainSceneUI', 'RoomListSceneUI', 'SNGSignUpSceneUI'];
const WINDOWS: QuietKey[] = [
  'prefab/ShopWindowUI',
  'prefab/ShopGiftWindowUI',
  'prefab/UserInfoWindowUI',
  'prefab/OwnPropWindowUI',
  'prefab/AddressWindowUI',
  'prefab/ExchangeHistoryWindowUI',
  'prefab/TaskWindowUI',
  'prefab/ActiveWindowUI',
  'prefab/FreeGiftWindowUI',
  'prefab/LotteryWindowUI',
  'prefab/MailWindowUI',
  'prefab/FriendsWindowUI',
  'prefab/FeedBackWindowUI',
  'prefab/SettingWindowUI',
];
/** Where there is something new every day. */
const DAILY = [
  'MainSceneUI',
  'prefab/TaskWindowUI',
  'prefab/ActiveWindowUI',
  'prefab/FreeGiftWindowUI',
  'prefab/LotteryWindowUI',
];
/** What moves all the time, and the news that passes by. */
const FLEETING = /^(BroadcastWindowUI|礼包领取按钮|指针发光)$/;

const weathers: Partial<Weather>[] = [
  { isDown: true },
  { isDeaf: true },
  { loss: 1 },
  { delay: 1_500 },
  { cuts: 0.2 },
];
/** News that is lost while the line holds is told no second time. */
const passing = troubles.filter(([name]) => !/lost messages|no open room/.test(name));

/**
 * One test for each seed, counted up from SEED: SEED=5 and RUNS=3 give 5, 6 and 7.
 */
const seeds = Array.from({ length: Number(RUNS) }, (_, run) => Number(SEED) + run);

beforeAll(Resource.loadScreens);

/**
 * Only starts the opening; the load of a scene is not awaited, so callers must let the phone's
 * time run before they look.
 */
function show(key: string): void {
  if (key.startsWith('prefab')) globals.globalBehaviour.addWindow(key as QuietKey);
  else void Application.loadLevel(key);
}

test.for(seeds)(
  'after all troubles everything looks as to whoever opens the game anew, seed %i',
  {
    timeout: 600_000,
  },
  async (seed) => {
    const { random } = new Clock(1, seed);
    const server = new DrivenWorld(seed);
    const phone = new Phone(seed, server);
    const newcomer = new Newcomer(phone, random);
    /** While the server's time stands still, there is no news. */
    let isStill = false;
    // Drives the server from the phone's clock and sets itself up again after each step. While
    // isStill holds, the phone's time goes on alone.
    const goOn = () => {
      if (!isStill) server.pass(STEP);
      phone.world.after(STEP, goOn);
    };
    goOn();

    // Asks weatherOf anew before each screen, opens it in that weather, then gives it fair weather
    // and time to fill.
    async function lookAtAll(weatherOf: () => Partial<Weather>): Promise<Picture> {
      const all: Picture = new Map();
      await newcomer.goHome();
      // What opens by itself after the day's first login does so now, one after the other.
      phone.network.cut();
      await newcomer.wait(FILLED);
      void Application.loadLevel('MainSceneUI');
      do {
        await newcomer.wait(FILLED);
        await newcomer.goHome();
        await newcomer.wait(FILLED);
      } while (!newcomer.isHome);
      for (const key of [...SCENES, ...WINDOWS]) {
        await newcomer.goHome();
        phone.note(`--- to ${key}`);
        phone.network.change(weatherOf());
        show(key);
        // The trouble lasts from 0 to 4 seconds, so it can end before, during or after the
        // loading: a draw of 0.25 gives 1 second.
        await newcomer.wait(4_000 * random());
        phone.network.change({});
        await newcomer.wait(FILLED);
        // The screen's key goes in front, or pieces of the same name on two screens would
        // overwrite each other.
        for (const [piece, look] of takePicture(FLEETING)) all.set(`${key}: ${piece}`, look);
      }
      return all;
    }

    try {
      newcomer.open();
      for (let round = 0; round < Number(ROUNDS); round++) {
        await meetTroubles(newcomer, random, passing);
        isStill = true;
        // The mailbox opens its first mail, which is new only once.
        await newcomer.goHome();
        globals.globalBehaviour.addWindow('prefab/MailWindowUI');
        await newcomer.wait(FILLED);
        // A draw of 0.5 gives index 2 of the five, the weather in which all messages from the
        // server are lost.
        const before = await lookAtAll(() => weathers[Math.floor(random() * weathers.length)]);
        newcomer.open();
        const after = await lookAtAll(() => ({}));
        isStill = false;
        expect(differences(before, after)).toEqual([]);
      }
    } catch (error) {
      console.log(phone.log.join('\n'));
      throw error;
    } finally {
      // A failed comparison leaves the server standing still, so its time is released before the
      // phone finishes.
      isStill = false;
      await phone.finish();
    }
  },
);

test('what is open at midnight shows the new day', { timeout: 120_000 }, async () => {
  const server = new DrivenWorld(1);
  const phone = new Phone(1, server);
  const newcomer = new Newcomer(phone, server.random);
  newcomer.open();
  for (const key of DAILY) {
    await newcomer.goHome();
    newcomer.sleepTillMidnight();
    // Hands the server the phone's lead, since the sleep moved the phone's clock.
    server.skip(phone.world.now() - server.now());
    phone.claimAll();
    show(key);
    await newcomer.wait(LATE / 2);
    // The screen is already open when the server jumps ahead, so it has to renew itself without
    // being reopened.
    server.skip(LATE);
    await newcomer.wait(FILLED);
    const before = takePicture(FLEETING);
    await newcomer.goHome();
    show(key);
    await newcomer.wait(FILLED);
    expect(differences(before, takePicture(FLEETING)), key).toEqual([]);
  }
  await phone.finish();
});
