/*
 * Plays through the life of alerts, dialogs, banners and busy indicators as a player would meet
 * them, with taps, Back, changes of scene and time that the test moves on by hand. An `Opener`
 * asks for a popup and records which of its handlers ran. What is asked for loads asynchronously,
 * so a test calls `settle` before it looks at the stage, or `see` when a tap beside the window has
 * to count. `loading` is the promise on which the mocked files wait, and a test that holds it back
 * decides when a window arrives.
 */
import { Texture } from 'pixi.js';
import { beforeEach, expect, test, vi } from 'vitest';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { registerScreens } from '../kelo/core/screens.ts';
import { TextField } from '../kelo/gui/index.ts';
import { tapAt, touch } from '../kelo/gui/testing.ts';
import { Application, destroyImmediate, GameObject, type Transform } from '../kelo/index.ts';
import { freshStage, pass, run, sleep } from '../kelo/testing.ts';
import { shell } from '../platform/shell.ts';
import { BaseBehaviour, GlobalBehaviour, globals, Window } from './index.ts';
import { AlertUI, BannerUI, DialogUI, LoadingUI, WindowLoadingUI } from './ui/index.ts';

vi.mock(import('../platform/loader.ts'), async (importOriginal) => ({
  ...(await importOriginal()),
  // Reads the variable at each call, so that a test can put another promise in its place between
  // two requests.
  load: () => loading,
  frame: () => Texture.WHITE,
}));

/**
 * `beforeEach` does not restore this, so a test that holds it back has to resolve it or replace it
 * before it ends.
 */
let loading = Promise.resolve();

/**
 * The handlers are passed unbound and use `this`, so an answer is recorded only if the popup calls
 * them on the receiver it was given.
 */
class Opener extends BaseBehaviour {
  readonly answers: string[] = [];
  yes() {
    this.answers.push('yes');
  }
  no() {
    this.answers.push('no');
  }
}

registerScreens({
  'prefab/vek/AlertUI': AlertUI,
  'prefab/vek/BannerUI': BannerUI,
  'prefab/vek/DialogUI': DialogUI,
  'prefab/LoadingUI': LoadingUI,
  'prefab/WindowLoadingUI': WindowLoadingUI,
});

let opener: Opener;

beforeEach(() => {
  freshStage();
  globals.texts = LanguageConfig;
  vi.spyOn(shell, 'quit').mockReturnValue();
  new GameObject('global').addComponent(GlobalBehaviour);
  opener = new GameObject('opener').addComponent(Opener);
  // `busy.ts` keeps the indicator in a variable of the module, which outlasts the stage; this lets
  // go of it.
  opener.hideLoading();
});

const roots = (name: string) => Application.stage.roots.filter((root) => root.name === name);
/**
 * Walks down from the first root of that name. A missing step gives undefined, so a test can also
 * ask for what is not there.
 */
const find = (path: string) => {
  const [name, ...names] = path.split('/');
  let at: Transform | null | undefined = roots(name)[0];
  for (const name of names) at = at?.find(name);
  return at?.gameObject;
};
const text = (path: string) => find(path)?.getComponentInChildren(TextField)?.text;
const tap = (path: string) => touch(find(path) ?? expect.fail(path));
/**
 * A point near the left edge, which meets the mask and not the window.
 */
const tapBeside = () => tapAt(5, 600);

function changeScene() {
  // No scene is loaded and nothing is destroyed. A new promise is enough for earlier requests to
  // belong to another scene; a test that needs the old objects gone removes them itself.
  Application.levelReady = Promise.resolve();
}

function askInNextScene() {
  changeScene();
  opener.addWindow('prefab/vek/DialogUI');
}

/** Lets what was asked for load, and start. */
async function settle() {
  // `setImmediate` comes after all promise callbacks that are already due, so a chain of resolved
  // loads is through before the pass that starts the window.
  await new Promise((resolve) => setImmediate(resolve));
  pass();
}

/** Until the player has seen what has opened. */
async function see() {
  await settle();
  // The mask rests when a window starts, and a tap beside it would do nothing. 410 milliseconds
  // are enough to get past that.
  run(410);
}

// Each row has the way of closing, the popup, the act and the answers expected. An alert has one
// handler, which runs however it is closed; in a dialog everything but the confirming button means
// no.
test.each([
  ['the button', 'AlertUI', () => tap('AlertUI/内容/确认按钮'), ['yes']],
  ['the cross', 'AlertUI', () => tap('AlertUI/内容/关闭按钮'), ['yes']],
  ['Back', 'AlertUI', () => Application.quit(), ['yes']],
  ['the button', 'DialogUI', () => tap('DialogUI/内容/确认按钮'), ['yes']],
  ['the other button', 'DialogUI', () => tap('DialogUI/内容/取消按钮'), ['no']],
  ['the cross', 'DialogUI', () => tap('DialogUI/内容/关闭按钮'), ['no']],
  ['a tap beside it', 'DialogUI', tapBeside, ['no']],
  ['Back', 'DialogUI', () => Application.quit(), ['no']],
  ['a change of table', 'DialogUI', () => Window.cleanAll(), ['no']],
])('%s closes %s, with one answer however often it is given', async (_, name, dismiss, answers) => {
  if (name === 'AlertUI') opener.showAlert(null, '?', null, null, opener.yes, opener);
  else opener.showDialog(null, '?', null, null, null, opener.yes, opener.no, opener);
  await see();
  dismiss();
  // The window is destroyed at the end of the pass, so the second act still finds it, and
  // `isClosing` must keep it from answering again. With Back it also still cancels the quit, or
  // the game would end.
  dismiss();
  expect(opener.answers).toEqual(answers);
  pass();
  expect([roots(name), Window.windowLists]).toEqual([[], []]);
  expect(shell.quit).not.toHaveBeenCalled();
});

test('Back closes one window at a time, until the player has chosen to leave', async () => {
  for (const message of ['1', '2', '3']) opener.showAlert(null, message);
  await settle();
  Application.quit();
  pass();
  // All three windows hear Back, but the closed one stays in the list, and so on top, until the
  // pass is over. That is why the next one does not take itself for the top one and close too.
  expect(Window.windowLists).toHaveLength(2);
  // With this set, the windows return before they cancel the quit, so it goes through although two
  // are still open.
  globals.globalBehaviour.forceExit = true;
  Application.quit();
  expect(shell.quit).toHaveBeenCalledOnce();
});

// A title of null shows the picture and hides the label, and a given title does the reverse. Each
// button label falls back by itself: here the confirming one is given and the other is not.
test('the usual title is a picture, and what the caller leaves out has its usual words', async () => {
  opener.showAlert(null, 'message');
  await settle();
  expect([find('AlertUI/内容/标题图片')?.active, find('AlertUI/内容/标题label')?.active]).toEqual([
    true,
    false,
  ]);
  expect(text('AlertUI/内容/确认按钮')).toBe('确   定');
  opener.showDialog(null, 'message', '房间', '进入', null);
  await settle();
  expect([find('DialogUI/内容/标题图片')?.active, text('DialogUI/内容/标题label')]).toEqual([false, '房间']);
  expect([text('DialogUI/内容/确认按钮'), text('DialogUI/内容/取消按钮')]).toEqual(['进入', '取   消']);
});

test('a popup outlives the one who opened it, and leaves it in peace', async () => {
  opener.showAlert(null, '?', null, null, opener.yes, opener, false);
  // The opener goes while the alert is still loading. The alert comes all the same, but
  // `callHandler` finds its receiver destroyed and calls nothing.
  destroyImmediate(opener.gameObject);
  await settle();
  tapBeside();
  expect(Window.windowLists).toHaveLength(1);
  tap('AlertUI/内容/确认按钮');
  pass();
  expect([opener.answers, Window.windowLists]).toEqual([[], []]);
});

test.each([
  ['the whole game comes again in the next scene, until it is read', true, undefined],
  ['a scene goes with it', false, undefined],
  ['the whole game, but asks for more than reading, goes with the scene', true, 'yes'],
] as const)('an alert that concerns %s', async (_, isGlobal, handler) => {
  // Whether a popup concerns the whole game is taken from the object of the one who opens it.
  opener.gameObject.isGlobal = isGlobal;
  opener.showAlert(null, '!', null, null, handler && opener[handler], opener);
  const changeSceneAgain = async () => {
    await settle();
    changeScene();
    // Stands in for the scene taking its alert along: destroyed without `close`, it has not been
    // read. The spare object gives the call something to destroy when no alert is there.
    destroyImmediate(roots('AlertUI')[0]?.gameObject ?? new GameObject('nothing'));
    await settle();
    return roots('AlertUI').length;
  };
  const comesAgain = isGlobal && !handler ? 1 : 0;
  // Two changes in a row, because an unread alert has to come again each time and not just once.
  expect([await changeSceneAgain(), await changeSceneAgain()]).toEqual([comesAgain, comesAgain]);
  // Closing it counts as reading, so after this it must stay away.
  Window.cleanAll();
  pass();
  expect(await changeSceneAgain()).toBe(0);
  expect(opener.answers).toEqual([]);
});

test('the second half of a double tap touches neither what the first has opened nor what it has laid bare', async () => {
  opener.showDialog(null, '1', null, null, null, opener.yes, opener.no, opener);
  await settle();
  opener.showDialog(null, '2', null, null, null, opener.yes, opener.no, opener);
  await see();
  const answersAfter = (milliseconds: number) => {
    run(milliseconds);
    tapBeside();
    return opener.answers.length;
  };
  // The waits add up to 0, 100 and 200 milliseconds after the upper dialog was seen. The first tap
  // closes it, the second comes too soon for the dialog laid bare, and the third closes that one.
  expect([0, 100, 100].map(answersAfter)).toEqual([1, 1, 2]);
});

test('a window that does not come is told', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  // This key is not among the screens registered above, so the window cannot be built.
  opener.addWindow('prefab/MailWindowUI');
  await settle();
  // A second time, because the banner that reports the failure has to load as well.
  await settle();
  expect(text('BannerUI/内容label1')).toContain('加载失败');
});

test('while a window is on its way nothing can be touched, and then all of it', async () => {
  opener.showAlert(null, 'below');
  await settle();
  let arrive = () => {};
  loading = new Promise((resolve) => {
    arrive = resolve;
  });
  opener.addWindow('prefab/vek/DialogUI');
  await settle();
  // The tap lands on the cover, so the alert beneath stays open.
  tapBeside();
  expect([Window.windowLists.length, roots('LoadingUI').length]).toEqual([1, 1]);
  arrive();
  await see();
  // A tap inside the window must not pass for one on the mask; the tap beside it that follows
  // closes the dialog alone.
  tap('DialogUI/内容/消息label');
  expect(Window.windowLists).toHaveLength(2);
  tapBeside();
  pass();
  expect([Window.windowLists.length, roots('LoadingUI').length]).toEqual([1, 0]);
});

// Each row has what happens while the dialog loads, and the windows that are there in the end, the
// lowest first.
test.each([
  ['lies beneath an alert that came meanwhile', () => opener.showAlert(null, '!'), ['DialogUI', 'AlertUI']],
  ['comes once, however often it is asked for', () => opener.addWindow('prefab/vek/DialogUI'), ['DialogUI']],
  ['does not come into another scene', changeScene, []],
  ['comes into another scene that asks for it too', askInNextScene, ['DialogUI']],
])('a window whose files take long %s', async (_, happen, windows) => {
  let arrive = () => {};
  loading = new Promise((resolve) => {
    arrive = resolve;
  });
  opener.addWindow('prefab/vek/DialogUI');
  await settle();
  // The dialog already waits for the held promise. What is asked for from here on loads at once
  // and can overtake it.
  loading = Promise.resolve();
  happen();
  await settle();
  arrive();
  await settle();
  expect(Window.windowLists.map(({ name }) => name)).toEqual(windows);
  // The drawing order is checked as well as the list, since Back goes by the list and the player
  // by what lies on top.
  expect(
    Application.stage.roots.filter(({ name }) => /Dialog|Alert/.test(name)).map(({ name }) => name),
  ).toEqual(windows);
});

test('what is said is not covered by a window that opens after it', async () => {
  opener.showBanner(null, 'why');
  opener.showAlert(null, 'logged in elsewhere');
  opener.addWindow('prefab/vek/DialogUI');
  await settle();
  const names = Application.stage.roots.slice(-3).map(({ name }) => name);
  // The reverse of the order in which they were asked for: a plain window goes beneath an alert,
  // and a banner lies over both.
  expect(names).toEqual(['DialogUI', 'AlertUI', 'BannerUI']);
  // The banner is on top but is no window, so Back closes the alert.
  Application.quit();
  pass();
  expect(Window.windowLists.map(({ name }) => name)).toEqual(['DialogUI']);
});

test('what a busy indicator was waiting for can be read, and so can a banner that was there before', async () => {
  opener.showBanner(null, 'news');
  await settle();
  const [banner] = roots('BannerUI');
  // An arbitrary place. Bringing the banner to the front again must not move it back to where it
  // began.
  banner.x = 215;
  opener.showLoading();
  opener.showAlert(null, '?');
  await settle();
  const names = Application.stage.roots.slice(-3).map(({ name }) => name);
  expect([names, banner.x]).toEqual([['LoadingUI', 'AlertUI', 'BannerUI'], 215]);
});

test('a window that is asked for twice while it loads hears both', async () => {
  const heard: string[] = [];
  opener.addWindow('prefab/vek/DialogUI', () => heard.push('first'));
  opener.addWindow('prefab/vek/DialogUI', () => heard.push('second'));
  await settle();
  expect([heard, Window.windowLists.length]).toEqual([['first', 'second'], 1]);
});

// The two differ in their handlers alone. The first would answer no to the confirming button, so a
// yes proves that the later handlers have replaced the earlier ones.
test('a question that is asked twice while it loads comes once, with what was to follow last', async () => {
  opener.showDialog(null, 'go there?', null, null, null, opener.no, null, opener);
  opener.showDialog(null, 'go there?', null, null, null, opener.yes, null, opener);
  await see();
  expect(Window.windowLists).toHaveLength(1);
  tap('DialogUI/内容/确认按钮');
  expect(opener.answers).toEqual(['yes']);
});

test.each([
  ['of a scene does not come into another', false, 0],
  ['that concerns the whole game does', true, 1],
])('a question %s', async (_, isGlobal, times) => {
  opener.gameObject.isGlobal = isGlobal;
  opener.showDialog(null, 'leave?');
  // The scene changes before the question has loaded, so it is decided on arrival whether it still
  // belongs here.
  changeScene();
  await settle();
  expect(Window.windowLists).toHaveLength(times);
});

test('whoever leaves with the old scene opens nothing in the new one', async () => {
  Application.isLoadingLevel = true;
  opener.addWindow('prefab/vek/DialogUI');
  await settle();
  expect(Window.windowLists).toEqual([]);
  // The flag belongs to `Application` and not to an object on the stage, so it is put back by
  // hand.
  Application.isLoadingLevel = false;
});

test('a banner stays as long as its text takes to read, and a question until it is answered', async () => {
  opener.showBanner(null, '十个字十个字十个字十');
  await settle();
  // Ten characters keep the banner in place for 3.1 seconds, and by 3.5 it has gone.
  run(3_100);
  expect(roots('BannerUI')[0].y).toBe(0);
  run(400);
  expect(roots('BannerUI')).toEqual([]);

  // With a time of 0 and handlers the banner is a question: it has buttons, uses the second label
  // and does not leave by itself.
  opener.showBanner(null, '?', 0, opener.yes, opener.no, opener);
  await settle();
  expect([text('BannerUI/内容label1'), text('BannerUI/内容label2')]).toEqual(['', '?']);
  expect([text('BannerUI/确认按钮'), text('BannerUI/取消按钮')]).toEqual(['确   定', '取   消']);
  run(250);
  // This finger meant what the banner has covered.
  tap('BannerUI/取消按钮');
  // Longer than the plain banner lasted. The early tap on the cancelling button has not counted,
  // or the question would be gone by now.
  run(5_000);
  tap('BannerUI/确认按钮');
  tap('BannerUI/取消按钮');
  run(300);
  expect([opener.answers, roots('BannerUI')]).toEqual([['yes'], []]);
});

test('the busy indicator covers the game at once, and shows itself when the wait gets long', () => {
  opener.showLoading();
  opener.showLoading();
  expect(roots('LoadingUI')).toHaveLength(1);
  run(400);
  expect(find('LoadingUI/加载动画组')?.active).toBe(false);
  run(200);
  expect(find('LoadingUI/加载动画组')?.active).toBe(true);
  // Hiding destroys the old indicator a moment later but forgets it at once. The next call
  // therefore builds a new one, and the delayed removal must hit the old one alone.
  opener.hideLoading();
  opener.showLoading();
  pass();
  expect(roots('LoadingUI')).toHaveLength(1);
});

test('a busy indicator hidden on the way to another scene stays until that is there', () => {
  Application.isLoadingLevel = true;
  opener.showLoading();
  opener.hideLoading();
  // Twice the time after which an indicator gives up. Hiding also tells it to keep, so it does not
  // vanish before the scene is there.
  run(20_000);
  expect(roots('LoadingUI')).toHaveLength(1);
  Application.isLoadingLevel = false;
});

test.each([
  ['given up', () => run(10_100)],
  ['gone with its scene', () => freshStage()],
])('a busy indicator that has %s makes room for the next', (_, end) => {
  opener.showLoading(null, opener.no, opener);
  end();
  expect(roots('LoadingUI')).toEqual([]);
  // A fresh stage takes the opener along too. The new one starts with no answers, so the `no` of
  // the first indicator does not show up below.
  opener = new GameObject('opener').addComponent(Opener);
  opener.showLoading(null, opener.yes, opener);
  run(10_100);
  expect([opener.answers, roots('LoadingUI')]).toEqual([['yes'], []]);
});

test('a busy indicator over which an answer is read gives up no more', () => {
  opener.showLoading(null, opener.no, opener);
  opener.keepLoading();
  run(10_100);
  expect([opener.answers, roots('LoadingUI').length]).toEqual([[], 1]);
});

test('a busy indicator gives up when nothing more comes', () => {
  opener.showLoading(null, opener.no, opener);
  run(8_000);
  // Starts the time anew: 16 seconds pass in all without an answer, and it gives up 10.1 seconds
  // after this call.
  opener.renewLoading();
  run(8_000);
  expect(opener.answers).toEqual([]);
  run(2_100);
  expect(opener.answers).toEqual(['no']);
});

test('a window that gets its data in the last moment says nothing', async () => {
  opener.showAlert(null, 'message');
  await settle();
  const [window] = Window.windowLists;
  window.showWindowLoading();
  pass();
  // The time is up, but no pass has noticed it yet. If hiding merely marked the spinner for
  // removal, the next pass could still let it give up and show a banner.
  sleep(10_100);
  window.hideWindowLoading();
  pass();
  await settle();
  expect(roots('BannerUI')).toEqual([]);
});

test('a window that waits in vain says so, and can wait again', async () => {
  opener.showAlert(null, 'message');
  await settle();
  const [window] = Window.windowLists;
  window.showWindowLoading();
  run(10_100);
  await settle();
  expect(text('BannerUI/内容label1')).toBe(LanguageConfig.windowLoadFailTip);
  // Giving up has cleared the spinner, so `isWaiting` is false and a new one may come.
  window.showWindowLoading();
  expect(roots('WindowLoadingUI')).toHaveLength(1);
  // The spinner is a root of its own and does not go with the window's object; `close` has to
  // remove it.
  window.close();
  pass();
  expect(roots('WindowLoadingUI')).toEqual([]);
});
