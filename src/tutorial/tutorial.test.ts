/*
 * Plays the lesson on its real screen, over a session whose server side the tests speak for.
 * Before each test `open` makes a new session, view and list of errors, which tests and helpers
 * share through the variables at the top. Time passes through `wait`; `follow` does what the
 * current step asks for, and `followTo` repeats it until a given step of the screenplay is
 * reached.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { CMDConfig } from '../base/CMDConfig.ts';
import { DataConfig } from '../base/DataConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import { RoomData } from '../base/RoomData.ts';
import { touch } from '../kelo/gui/testing.ts';
import { AudioTool, type Component, Debug, destroyImmediate, type GameObject, stage } from '../kelo/index.ts';
import { pass } from '../kelo/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import { PUPIL, RIVAL, showdown, THIRD } from './hand.ts';
import { SCREENPLAY } from './screenplay.ts';
import { TutorialSceneUI } from './TutorialSceneUI.ts';
import { TutorialSceneView } from './TutorialSceneView.ts';

const REWARD = '201,10';
const { tutorialEndRewardTip, readyExitTech, tutorialTipText } = LanguageConfig;

let game: ReturnType<typeof openSession>;
let view: TutorialSceneView;
let errors: string[];

function open(): void {
  game = openSession();
  game.enter();
  errors = [];
  // Errors are collected, so that a test can demand that there were none.
  vi.spyOn(Debug, 'logError').mockImplementation((error) => void errors.push(String(error)));
  const scripts = new TutorialSceneUI().init();
  view = scripts.getComponentInChildren(TutorialSceneView) as TutorialSceneView;
  // Outlasts the preview, whose delays come to 2.8 seconds even when added up.
  wait(3_000);
}
beforeEach(open);

const isShown = ({ gameObject }: Component) => gameObject.renderer.isVisible;
/**
 * Like a finger, it can't reach what is hidden: then nothing is touched and the answer is false.
 */
const tap = (control: Component) => isShown(control) && touch(control);

/** Lets time go by on a line that is alive. */
function wait(milliseconds: number): void {
  for (let left = milliseconds; left > 0; left -= 50) {
    pass(50);
    // Counted from the end: a wait of 3,000 hears from the server after 1,000 and 3,000. A time
    // that is no multiple of 50 would never hit zero here, and the line would stay silent.
    if ((left - 50) % 2_000 === 0) game.receive('0,1');
  }
}

/** Does what the pupil is asked for, and answers whether there was anything. */
function follow(): void {
  const { operatePanelView, tipButtons, bgArea } = view;
  const right = SCREENPLAY[view.touchBgIndex].asks?.findIndex(({ isRight }) => isRight) ?? 0;
  if (isShown(operatePanelView.genzhuButton)) tap(operatePanelView.genzhuButton);
  else if (isShown(tipButtons[right])) tap(tipButtons[right]);
  else tap(bgArea);
  wait(500);
}

function followTo(step: number): void {
  for (let tries = 0; view.touchBgIndex < step; tries++) {
    // 201 rounds of half a second are let through; after that a lesson that no longer moves fails
    // the test instead of hanging it.
    if (tries > 200) throw new Error(`The lesson stands still at step ${view.touchBgIndex}`);
    follow();
  }
}

const toEnd = () => {
  followTo(SCREENPLAY.length - 1);
  follow();
};

test('the pupil plays a hand, hears what it is worth, wins it, and is paid once', () => {
  const lines: Record<number, string[]> = { [PUPIL]: [], [RIVAL]: [], [THIRD]: [] };
  for (let tries = 0; tries < 80 && game.popups.length === 0 && !game.busy.isUp; tries++) {
    follow();
    // The winner is named when the cards have turned.
    if (SCREENPLAY[view.touchBgIndex].news?.includes(showdown)) wait(2_000);
    for (const [chair, said] of Object.entries(lines)) {
      const { text } = view.players[Number(chair)].nickNameLabel;
      // Only a change is noted. The rival's two raises are both found because the label showed
      // something else between them.
      if (said.at(-1) !== text) said.push(text);
    }
  }
  const acted = (said: string[]) => said.filter((text) => /注$|让牌|弃牌|Allin|赢/.test(text));
  expect([PUPIL, RIVAL, THIRD].map((chair) => acted(lines[chair]))).toEqual([
    ['跟注', '让牌', '跟注', 'Allin', '葫芦赢'],
    ['小盲注', '跟注', '让牌', '加注', '加注', 'Allin'],
    ['大盲注', '让牌', '让牌', '弃牌'],
  ]);
  // 400 + 400 + 10 for the pupil, nothing left of 400 for the rival, and 400 - 10 for the third,
  // who folded after paying the big blind.
  expect([PUPIL, RIVAL, THIRD].map((chair) => view.players[chair].moneyLabel.text)).toEqual([
    '810',
    '0',
    '390',
  ]);

  tap(view.bgArea);
  expect(game.popups).toEqual([]);
  game.receive('21,101', { Gold: 7000 });
  expect(game.popups.map(({ text }) => text)).toEqual([tutorialEndRewardTip]);
  // On a slow line the question is still on its way.
  wait(1_000);
  tap(view.bgArea);
  expect(game.popups).toHaveLength(1);
  expect([game.sent(REWARD).length, errors]).toEqual([1, []]);

  // Whoever plays on comes back to the lobby, also after an earlier match.
  const { gameData } = game.appData;
  // Stands for what an earlier match left behind; the player must not be sent there.
  gameData.backScene = 'SNGSignUpSceneUI';
  game.popups[0].ok?.();
  expect(gameData.backScene).toBe('MainSceneUI');

  // Nothing has come of it.
  wait(1_000);
  tap(view.bgArea);
  expect(game.popups.map(({ text }) => text)).toEqual([tutorialEndRewardTip, tutorialTipText.step13]);
});

test('a wrong answer is explained, a right one praised, and no tap counts for two steps', () => {
  for (const [number, { asks = [] }] of SCREENPLAY.entries()) {
    if (asks.length === 0) continue;
    followTo(number);
    for (const [i, { reply, isRight }] of asks.entries()) {
      // The right answer ends the question, so the wrong ones are tried first, and must leave the
      // step where it was.
      if (isRight) continue;
      tap(view.tipButtons[i]);
      expect([view.cardTypeTipLabel.text, view.touchBgIndex]).toEqual([reply, number]);
    }
    const right = asks.findIndex(({ isRight }) => isRight);
    // The finger reaches the table before the answer.
    for (const control of [view.bgArea, view.tipButtons[right], view.bgArea]) tap(control);
    expect([view.setTipText.text, view.touchBgIndex]).toEqual([asks[right].reply, number]);
    expect([isShown(view.tipButtons[0]), view.continueTip.visible]).toEqual([false, true]);
  }
});

test('whatever comes to the board is heard', () => {
  let heard: string[] = [];
  vi.spyOn(AudioTool.prototype, 'playEffect').mockImplementation((source) => void heard.push(source));
  vi.spyOn(AudioTool, 'stopAllEffects').mockImplementation(() => {
    // What is cut off at once is not heard, so stopping empties the list.
    heard = [];
  });
  for (const [step, { news }] of SCREENPLAY.entries()) {
    if (!news?.some(([command]) => command === CMDConfig.GET_CARDS)) continue;
    followTo(step);
    expect(heard).toContain(DataConfig.sound.effect_fapai2);
  }
});

test('whoever taps everything, or nothing, comes to the end all the same', () => {
  const { operatePanelView, tipButtons, bgArea, players, shopButton, chatButtton, cardTypeButton } = view;
  const { qipaiButton, genzhuButton, jiazhuButton } = operatePanelView;
  const seats = players.map(({ playerBg }) => playerBg);
  const all = [
    jiazhuButton,
    qipaiButton,
    shopButton,
    chatButtton,
    cardTypeButton,
    ...seats,
    bgArea,
    ...tipButtons,
  ];
  wait(60_000);
  expect(view.touchBgIndex).toBe(0);
  for (let second = 0; game.sent(REWARD).length === 0; second++) {
    expect(second).toBeLessThan(120);
    for (let tick = 0; tick < 10; tick++) {
      // Twice each and without a pause, to catch a tap that is taken for two. The call comes last,
      // after raise and fold have had their chance.
      for (const control of [...all, ...all, genzhuButton, genzhuButton]) tap(control);
      wait(100);
    }
  }
  expect([game.sent('17,1', '17,2', '17,7', '23,1', '23,2'), errors]).toEqual([[], []]);
  expect(game.addWindow).not.toHaveBeenCalled();
});

test('it can be left at every step, and nobody of it is left behind', () => {
  for (let step = 0; step < SCREENPLAY.length; step++) {
    if (step > 0) open();
    followTo(step);
    tap(view.macthBackButton);
    expect(game.popups.map(({ text }) => text)).toEqual([readyExitTech]);
    game.popups[0].ok?.();
    expect(game.loadLevel).toHaveBeenCalledWith('MainSceneUI');
    // The scene change is only recorded here, so the test clears the stage itself. It goes through
    // a copy, as destroying may change the roots.
    for (const { gameObject } of [...stage.roots]) if (!gameObject.isGlobal) destroyImmediate(gameObject);
    wait(5_000);
    const { userData, gameData } = game.appData;
    expect([userData.chairID, gameData.playerList, errors]).toEqual([NOWHERE, [], []]);
  }
});

test('whoever follows an invitation comes to a table as it is', () => {
  followTo(5);
  const { userData, gameData } = game.appData;
  game.appData.currentRoom = new RoomData();
  game.receive('9,100', { wChairCount: 5, wTableCountCount: 9, wGameGenre: 1 });
  // The index serves as the chair: the user gets 0 and player 9 gets 1, both at table 2.
  for (const [wChairID, dwUserID] of [userData.id, 9].entries()) {
    game.receive('8,100', {
      dwUserID,
      wTableID: 2,
      wChairID,
      cbUserStatus: 2,
      UserScoreInfo: { lScore: 50 },
    });
  }
  // The lesson's screen goes only after the real players are known, and its end must not clear
  // their list.
  destroyImmediate(view.transform.parent?.gameObject as GameObject);
  expect(gameData.playerList.map(({ id }) => id)).toEqual([userData.id, 9]);
  expect([userData.tableID, userData.chairID, errors]).toEqual([2, 0, []]);
});

// The rows hold functions because `game` is set anew before each test, after this table is built.
// The silent line is still alive: `wait` keeps sending its sign of life, and only the coins stay
// away.
test.each([
  ['is cut', () => game.socket.onClose()],
  ['is silent', () => wait(11_000)],
  ['brings no more coins', () => game.receive('21,101', { Gold: 5000 })],
])('no reward is announced when the line %s, and it can still be earned', (_, fail) => {
  toEnd();
  expect(game.sent(REWARD)).toHaveLength(1);
  fail();
  expect(game.popups.map(({ text }) => text)).toEqual([tutorialTipText.step13]);
  expect(game.appData.utilGlobalModule.isShowGuide).toBe(true);
});

test.each([
  ['the same player', 7, 1],
  ['nobody else', 8, 0],
])('coins that the line has cut off come to %s after the next login', (_, dwUserID, times) => {
  toEnd();
  game.socket.onClose();
  game.socket.onOpen();
  // Reads off what was sent so far: the request made before the cut must not count, or player 8
  // could not give 0.
  game.sent();
  game.welcome({ user: { dwUserID } });
  expect(game.sent(REWARD)).toHaveLength(times);
});

test('the lesson goes on over a new connection', () => {
  // Step 8 is the rival's pause for thought. At step 10 it is the pupil's turn, so both buttons
  // must be up again, although the connection changed in between.
  followTo(8);
  game.socket.onClose();
  game.socket.onOpen();
  game.welcome();
  followTo(10);
  const { genzhuButton, jiazhuButton } = view.operatePanelView;
  expect([genzhuButton, jiazhuButton].map(isShown)).toEqual([true, true]);
  toEnd();
  expect([game.sent(REWARD).length, errors]).toEqual([1, []]);
});
