/*
 * Plays the tutorial up to its last step, breaks the network right after the last tap, and checks
 * the reward. Each case breaks it in another way. The line is then mended, and after a while the
 * server's account and the game's own figure must both show exactly one reward.
 */
import { beforeAll, expect, test } from 'vitest';
import { TUTORIAL_REWARD } from '../server/data/catalogue.ts';
import { Application, Resource } from '../src/kelo/index.ts';
import { SCREENPLAY } from '../src/tutorial/screenplay.ts';
import type { TutorialSceneView } from '../src/tutorial/TutorialSceneView.ts';
import { globals } from '../src/vek/index.ts';
import { Phone } from './phone.ts';

const { SEED = 1 } = process.env;
const LAST = SCREENPLAY.length - 1;

beforeAll(Resource.loadScreens);

/** Does what the pupil is asked for. */
async function follow(phone: Phone, view: TutorialSceneView): Promise<void> {
  const { operatePanelView, tipButtons, bgArea, touchBgIndex } = view;
  // A step that asks nothing has no right answer; index 0 then serves only to name some button.
  const right = SCREENPLAY[touchBgIndex].asks?.findIndex(({ isRight }) => isRight) ?? 0;
  const answers = [operatePanelView.genzhuButton, tipButtons[right]].map(({ transform }) => transform);
  // Taps whichever of the two answers can be reached, and the background if neither can.
  await phone.tap(phone.reachable().find(({ transform }) => answers.includes(transform)) ?? bgArea);
}

test.each([
  ['the line is cut', (phone: Phone) => phone.network.cut()],
  ['the answer is lost', (phone: Phone) => phone.network.change({ loss: 1 })],
  ['nothing gets through', (phone: Phone) => phone.network.change({ isDeaf: true })],
  ['the way is very long', (phone: Phone) => phone.network.change({ delay: 6_000 })],
])(
  'when %s at its last tap, the lesson is paid all the same, and once',
  { timeout: 120_000 },
  async (_, fail) => {
    const phone = new Phone(Number(SEED));
    phone.open();
    while (Application.loadedLevelName !== 'MainSceneUI') await phone.run(1_000);
    const account = phone.account ?? expect.fail();
    // Copied as a number before the lesson starts, so later payments do not alter it.
    const { coins } = account;
    void Application.loadLevel('TutorialSceneUI');
    await phone.run(5_000);
    const view = globals.globalBehaviour.currentScene as unknown as TutorialSceneView;
    // Reaching the last step is not enough: the view must also accept a touch, or the final tap
    // would be lost.
    while (view.touchBgIndex < LAST || !view.isTouchBgFlag) {
      await follow(phone, view);
      await phone.run(500);
    }
    await follow(phone, view);
    // Comes after the tap, so it is the payment that meets the trouble and not the lesson.
    fail(phone);
    await phone.run(20_000);
    phone.network.change({});
    await phone.run(40_000);
    const paid = coins + TUTORIAL_REWARD[1];
    // A lost reward leaves the old sum and a double one exceeds it, so equality rules out both.
    expect([account.coins, globals.appData.userData.money, phone.errors]).toEqual([paid, paid, []]);
    await phone.finish();
  },
);
