/*
 * Plays the lobby against a pretended session: messages are fed in with receive, and the tests
 * look at the view's objects, at what was sent, and at the popups, banners and windows that came
 * up. openLobby logs a player in and builds the scene, and settle lets time and promises go on.
 * The first half is about what the view shows; the rest is about what the lobby opens by itself,
 * and when a window, an awaited answer or another scene holds that back.
 */
import { expect, test, vi } from 'vitest';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { StorageKeys } from '../base/StorageKeys.ts';
import { columns } from '../base/testing/game.ts';
import { registerScreens } from '../kelo/core/screens.ts';
import {
  Application,
  destroyImmediate,
  GameObject,
  Parser,
  PlayerPrefs,
  Resource,
  thing,
} from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { openSession } from '../session/testing.ts';
import { hideBusy, showBusy } from '../vek/busy.ts';
import { Window } from '../vek/index.ts';
import { LoadingUI } from '../vek/ui/index.ts';
import { MainSceneUI } from './MainSceneUI.ts';
import { MainView } from './MainView.ts';
import { PopupWindowLogic } from './PopupWindowLogic.ts';

/**
 * The stored isHadShowGuid keeps the invitation to the lesson out of tests that are not about it.
 * The call of sent near the end throws away what login and start have sent, so that a test sees
 * its own commands alone.
 */
function openLobby(user: object = {}) {
  const game = openSession({ isHadShowGuid: 'true' });
  game.socket.onOpen();
  game.welcome({ user });
  const scene = new MainSceneUI().init();
  pass();
  game.sent();
  const leave = () => destroyImmediate(scene);
  const view = scene.getComponent(MainView) as MainView;
  const popups = scene.getComponent(PopupWindowLogic) as PopupWindowLogic;
  return { ...game, view, chain: popups, leave, opened: () => game.addWindow.mock.calls.map(([key]) => key) };
}

// Large amounts are cut off, not rounded: 19,999 is 1.9999万 and reads 1.9万, where rounding would
// give 2万. From 万 on the text has at most one decimal, and 123,456,789 goes over to 亿.
test.each([
  [9876, '9,876'],
  [19_999, '1.9万'],
  [50_000_000, '5,000万'],
  [123_456_789, '1.2亿'],
])('%i coins read %s', (coins, text) => {
  const { view, receive } = openLobby();
  receive('21,101', { Gold: coins, Score: 1, TaScore: 12_345 });
  expect([view.moneyLabel.text, view.ticketLabel.text]).toEqual([text, '1.2万']);
});

// The upload alone changes nothing yet: the lobby asks the server for face 9 and takes it over
// with the answer. The list of banners is compared as a whole, so a second one would fail here.
test('a photo that has arrived is the face from then on, which is told once', () => {
  const { view, receive, sent, banners, appData } = openLobby({ wFaceID: 3 });
  view.onPostAvaterSuccess();
  expect(sent('21,105')).toMatchObject([{ data: { dwUserID: 7, wFaceID: 9, bpsw: false } }]);
  receive('21,106', { code: 1, dwUserID: 7, wFaceID: 9, nGender: 1, szNickname: 'ace', lScore: 5000 });
  expect([appData.userData.avatar, banners]).toEqual([9, ['恭喜您头像上传成功']]);
});

// The request cannot go out while the line is cut, so it has to be kept. The new login still names
// face 3, and that must not make the game forget the photo.
test('a photo that arrives while the line is cut is the face after the next login', () => {
  const { view, socket, welcome, sent, banners } = openLobby({ wFaceID: 3 });
  socket.onClose();
  view.onPostAvaterSuccess();
  socket.onOpen();
  welcome({ user: { wFaceID: 3 } });
  expect(sent('21,105')).toMatchObject([{ data: { wFaceID: 9 } }]);
  expect(banners).toEqual(['恭喜您头像上传成功']);
});

// The list of rooms ends here without any login before it, so there is no user whose face could be
// sent.
test('nobody has a photo before the server has said who it is', () => {
  const game = openSession();
  game.socket.onOpen();
  game.receive('19,104');
  expect(game.sent('21,105')).toEqual([]);
});

// The number in the picture's name is not the category: the card with CateID 3 shows vipIcon2.
test('the VIP badge follows the cards that the player owns', () => {
  const { view, receive } = openLobby();
  expect(view.vipIcon.gameObject.active).toBe(false);
  receive('203,102', { CateID: [3], PropCount: [86_400] });
  expect([view.vipIcon.gameObject.active, view.vipIcon.source]).toEqual([true, 'public.plist/vipIcon2.png']);
});

// The marks are read in one fixed order: mail, free gift, task, first recharge. The last runs the
// other way: its button is there at first and gone at the end.
test('what is new is marked as soon as the game hears of it', () => {
  const { view, receive } = openLobby();
  const marks = () => [
    view.mailTipObj.active,
    view.freeGiftTipObj.active,
    view.taskButton.source.includes('hot_taskBtn2'),
    view.firstRechargeButton.gameObject.active,
  ];
  expect(marks()).toEqual([false, false, false, true]);
  receive('201,109', { tp: 255, TaskID: [20480], State: [3] });
  receive('207,102', columns([{ Mid: 5, isLook: 0 }]));
  receive('201,109', { tp: 4, TaskID: [1001], State: [2] });
  receive('201,109', { tp: 15, TaskID: [1002], State: [2] });
  expect(marks()).toEqual([true, true, true, false]);
});

// The view is kept after its scene has been destroyed, so that a listener left behind would show
// itself by switching the mail mark on.
test('a lobby that is gone is not told what is new', () => {
  const { globalBehaviour, leave, receive, view } = openLobby();
  leave();
  expect(globalBehaviour.currentScene).toBeNull();
  receive('207,102', columns([{ Mid: 5, isLook: 0 }]));
  expect(view.mailTipObj.active).toBe(false);
});

test('what comes late in the lobby lies under a window that has opened meanwhile', async () => {
  class Friends extends Parser {
    readonly root = thing('friends');
  }
  // Registered before the lobby opens, since the lobby asks for this screen by itself. It arrives
  // only after the window below has been made, and yet the window must stay the last root.
  registerScreens({ 'prefab/FriendsListWindowUI': Friends });
  openLobby();
  const window = new GameObject('window');
  window.transform.parent = null;
  await vi.waitFor(() => expect(Application.stage.roots.map(({ name }) => name)).toContain('friends'));
  expect(Application.stage.roots.at(-1)).toBe(window.transform);
});

/** By the player, who closes it with what comes back. */
function openWindow() {
  const window = new GameObject('window');
  window.addComponent(Window);
  window.transform.parent = null;
  return () => destroyImmediate(window);
}

/** The player waits for an answer until that is called off. */
function waitForAnswer() {
  registerScreens({ 'prefab/LoadingUI': LoadingUI });
  showBusy(null, null, null);
  return hideBusy;
}

/** The bar is in its place, and the files of the wheel are there. */
async function settle() {
  // Timers come first, then one turn of the promise queue for files that have been prepared, and
  // then a pass in which the lobby can act on both.
  run(1100);
  await Promise.resolve();
  pass();
}

// A window whose renderer is off does not count as open, so Back asks. Once it can be seen, Back
// is meant for the window, and the number of popups stays at one.
test('Back asks whether to leave, unless it is meant for a window that can be seen', () => {
  const { view, popups } = openLobby();
  const { gameObject } = new GameObject().addComponent(Window);
  gameObject.complete(true);
  gameObject.renderer.enabled = false;
  pass();
  view.onApplicationQuit();
  expect(popups).toMatchObject([{ text: LanguageConfig.readyExit }]);
  gameObject.renderer.enabled = true;
  view.onApplicationQuit();
  expect(popups).toHaveLength(1);
});

// The wheel comes first, and the activities are asked for when the chain is called again. Their
// list arrives while a window is open, so the guide has to wait until that is closed. A second
// lobby in the same login adds nothing, and the count stays at two.
test('the wheel opens once a login, and after it the recommended activity, when nothing else is open', async () => {
  const { chain, opened, receive, sent } = openLobby({ isDayGet: 1 });
  await settle();
  expect(opened()).toEqual(['prefab/LotteryWindowUI']);
  chain.onShowWindow();
  expect(sent('201,3')).toMatchObject([{ data: { tp: 3 } }]);
  const close = openWindow();
  const activity = (TaskID: number, PID: number, Title: string) => ({ TaskID, PID, Title });
  // Only the third has both PID 0 and 9527 in its title; each of the others fails one of the two.
  const list = [activity(1, 0, '周末'), activity(2, 1, '9527'), activity(3, 0, '9527新人')];
  receive('201,103', { ttp: 3, ...columns(list) });
  await settle();
  expect(opened()).toEqual(['prefab/LotteryWindowUI']);
  close();
  await settle();
  expect(opened()).toEqual(['prefab/LotteryWindowUI', 'prefab/ActiveGuidWindowUI']);

  new MainSceneUI().init();
  await settle();
  expect(opened()).toHaveLength(2);
});

test.each([
  ['reads', openWindow],
  ['waits for an answer', waitForAnswer],
])('whoever %s when the wheel is there at last gets it afterwards, also after a cut', async (_, begin) => {
  const { opened, receive } = openLobby({ isDayGet: 1 });
  // The promise below runs its function at once, so arrive is the real resolver long before it is
  // called.
  let arrive = () => {};
  vi.spyOn(Resource, 'prepare').mockReturnValue(
    new Promise((resolve) => {
      arrive = resolve;
    }),
  );
  await settle();
  const end = begin();
  // A new login says that there is no wheel today, while the files for the earlier one are still
  // on their way. The wheel that was already due must open all the same.
  receive('18,100', { dwUserID: 7, isDayGet: 0 });
  arrive();
  await settle();
  expect(opened()).toEqual([]);
  end();
  await settle();
  expect(opened()).toEqual(['prefab/LotteryWindowUI']);
});

// Three calls under an open window bring no invitation, nor does the time spent after leaving for
// the list of rooms. Back in the lobby it comes exactly once.
test('a newcomer is invited to the lesson once, neither over a window nor on the way elsewhere', async () => {
  const { chain, popups, loadLevel } = openLobby();
  PlayerPrefs.setString(StorageKeys.isHadShowGuid, '');
  const close = openWindow();
  for (let step = 0; step < 3; step++) chain.onShowWindow();
  await settle();
  expect(popups).toEqual([]);
  close();
  loadLevel('RoomListSceneUI');
  run(2_000);
  expect(popups).toEqual([]);
  loadLevel('MainSceneUI');
  run(3_000);
  expect(popups.map(({ text }) => text)).toEqual([LanguageConfig.tutorialTip]);
});

// The chain is called once with another scene loaded and once after its own scene is destroyed.
// Neither call may ask for activities, so 201,3 is never sent.
test('what the lobby opens by itself ends with it', async () => {
  const { chain, leave, loadLevel, opened, sent } = openLobby({ isDayGet: 1 });
  await settle();
  loadLevel('RoomListSceneUI');
  chain.onShowWindow();
  leave();
  loadLevel('MainSceneUI');
  chain.onShowWindow();
  expect([opened(), sent('201,3')]).toEqual([['prefab/LotteryWindowUI'], []]);
});
