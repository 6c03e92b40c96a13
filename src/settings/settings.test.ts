/*
 * Tests the settings and feedback windows through their real layouts, with a session opened first
 * and HTTP replaced by a list of requests that the tests answer or fail by hand. Windows are
 * opened by their UI class, and their fields and handlers are then used directly. Since opening
 * the feedback window already asks for the history, the order of the requests matters in the tests
 * that pick one out.
 */
import { expect, test, vi } from 'vitest';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { StorageKeys } from '../base/StorageKeys.ts';
import { requests } from '../base/testing/http.ts';
import { PlayerPrefs } from '../kelo/index.ts';
import { pass } from '../kelo/testing.ts';
import { sound } from '../platform/sound.ts';
import { open } from '../vek/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import { applyLocalSettings } from '../startup/localSettings.ts';
import { FeedBackItem } from './FeedBackItem.ts';
import type { FeedBackWin } from './FeedBackWin.ts';
import { FeedBackWindowUI } from './FeedBackWindowUI.ts';
import type { SettingWin } from './SettingWin.ts';
import { SettingWindowUI } from './SettingWindowUI.ts';

// Vitest moves this above the imports, so the windows get the replaced module from the start.
vi.mock('../platform/http.ts', () => import('../base/testing/http.ts'));

test.each([
  ['true', 'false', 0],
  ['false', 'true', 1],
  // Whatever else is stored counts as on.
  ['', 'false', 0],
])('a switch that is stored as "%s" goes to %s, at once and for good', (stored, next, volume) => {
  openSession({ musicValue: stored, soundValue: stored, shakeValue: stored }).enter();
  PlayerPrefs.setString(StorageKeys.musicValue, stored);
  // Opens a new window at each call, so a later call shows what was stored and not what an earlier
  // window remembers.
  const faces = () => {
    const { musicImg, musicEffectImg, shakeImg } = open<SettingWin>(SettingWindowUI);
    return [musicImg, musicEffectImg, shakeImg];
  };
  const frame = (value: string) => `setting.plist/bg_${value === 'false' ? 'un' : ''}choosed.png`;
  const [music, effects] = faces();
  expect(music.source).toBe(frame(stored));
  music.sendMessage('onTouchTab');
  effects.sendMessage('onTouchTab');
  expect([sound.musicVolume, sound.effectVolume]).toEqual([volume, volume]);
  expect(PlayerPrefs.getString(StorageKeys.musicValue)).toBe(next);
  expect(faces()[0].source).toBe(frame(next));

  // Neither on nor off, so the check below passes only if applyLocalSettings sets both volumes
  // from what is stored.
  sound.musicVolume = sound.effectVolume = 0.5;
  applyLocalSettings();
  expect([sound.musicVolume, sound.effectVolume]).toEqual([volume, volume]);
});

test('a phone is bound first; from then on the same button changes the password', () => {
  const game = openSession();
  game.enter();
  const window = open<SettingWin>(SettingWindowUI);
  // Gives the button's text after the tap and the path of the window opened last.
  const tap = () => {
    window.onUpgradeBtn();
    return [window.upgradeBtn.text, game.addWindow.mock.lastCall?.[0]];
  };
  expect(tap()[1]).toBe('prefab/BlindPhoneWindowUI');
  const setWin = vi.fn();
  // Plays the part of the opener: it runs the callback that SettingWin passed along, with a mock
  // as the binding window.
  game.addWindow.mock.lastCall?.[1]?.(window.gameObject, { setWin } as never);
  expect(setWin).toHaveBeenCalledWith(window);
  // The number has to be there before the next tap, because the button's action follows from it
  // and not from its text.
  game.appData.utilGlobalModule.blindInfo.phoneNum = '13812345678';
  setWin.mock.lastCall?.[0].onSetBtnToChangePass();
  expect(tap()).toEqual(['修改密码', 'prefab/ChangePassWordWindowUI']);
  // A window opened afterwards has the new text from its start, without being told by the binding
  // window.
  expect(open<SettingWin>(SettingWindowUI).upgradeBtn.text).toBe('修改密码');
});

/**
 * The spaces in front are deliberate: they are left out when the length is checked, but sent as
 * typed.
 */
const QUESTION = '  我的奖券怎么不见了呢？';

// The second question has 11 characters as typed but 9 when trimmed, so it is too short; the last
// has exactly 10 and passes. A phone of one space counts as none.
test.each([
  ['   ', '', LanguageConfig.noAdvice],
  [' 一二三四五六七八九 ', '2', LanguageConfig.adviceLengthWrong],
  ['问'.repeat(301), '', LanguageConfig.adviceLengthWrong],
  [QUESTION, '1381234567', LanguageConfig.accountPhoneError],
  [QUESTION, ' ', QUESTION],
  ['一二三四五六七八九十', '13812345678', '一二三四五六七八九十,电话：13812345678'],
])('of the question "%s" and the phone "%s" becomes: %s', (advice, phone, result) => {
  const game = openSession();
  game.enter();
  const window = open<FeedBackWin>(FeedBackWindowUI);
  window.adviceInput.text = advice;
  window.phoneInput.text = phone;
  window.onFeedBtn();
  // The first match is the history asked for on opening, the second the submission, if there was
  // one.
  const [, sent] = requests.filter(({ call }) => call.endsWith('feedback'));
  expect(sent?.data.content ?? game.banners[0]).toBe(result);
  expect(window.adviceInput.text).toBe(sent ? '' : advice);
  if (!sent) return;
  // Sending has emptied the field, and the text is checked before the pending request, so a second
  // tap complains of a missing question.
  window.onFeedBtn();
  expect(game.banners).toEqual([LanguageConfig.noAdvice]);
});

test('a question that is lost can be sent again, unless the player has written another', () => {
  const game = openSession();
  game.enter();
  const window = open<FeedBackWin>(FeedBackWindowUI);
  const send = () => {
    window.adviceInput.text = QUESTION;
    window.phoneInput.text = '13812345678';
    window.onFeedBtn();
    return requests[requests.length - 1];
  };
  const typed = () => [window.adviceInput.text, window.phoneInput.text];
  // An answer with an error code other than 0 counts as a lost question too, so both fields are
  // filled again.
  send().answer({ ErrorCode: 10 });
  expect([...typed(), ...game.banners]).toEqual([QUESTION, '13812345678', LanguageConfig.windowLoadFailTip]);
  const second = send();
  // Typed while the request is under way. The phone field is still empty then, so the old phone
  // comes back beside the new question: each field is judged by itself.
  window.adviceInput.text = '另一个问题';
  second.fail();
  expect(typed()).toEqual(['另一个问题', '13812345678']);
});

test('a new question is listed, even if the list before it never came', () => {
  openSession().enter();
  const window = open<FeedBackWin>(FeedBackWindowUI);
  window.adviceInput.text = QUESTION;
  window.onFeedBtn();
  // Answers the submission. Its success starts a new history request, so the last request on the
  // next line is a different one; the history asked for on opening stays unanswered.
  requests.at(-1)?.answer({ ErrorCode: 0 });
  requests.at(-1)?.answer({ ErrorCode: 0, Data: [{ reqTime: '2026/12/30', c: QUESTION, re: '' }] });
  pass();
  expect(window.listView.transform.childCount).toBe(1);
});

test('an answer stands right below its question, however long that is', () => {
  openSession().enter();
  const window = open<FeedBackWin>(FeedBackWindowUI);
  // The "$&" would be replaced by the matched text if the question were used as a plain
  // replacement string; it has to come out unchanged.
  const Data = [
    { reqTime: '2026/12/30 09:05:03', c: '问'.repeat(100), re: '答' },
    { reqTime: '2026/12/29 09:05:03', c: '$&问', re: '' },
  ];
  requests[requests.length - 1].answer({ ErrorCode: 0, Data });
  pass();
  const [long, short] = window.listView.transform.children.map(
    (row) => row.getComponent(FeedBackItem) as FeedBackItem,
  );
  expect(long.answerLabel.transform.y).toBe(long.askLabel.height);
  // A hundred characters of size 18 take about 1800, so in a width of 700 they need three lines
  // against one.
  expect(long.askLabel.height).toBeGreaterThan(2 * short.askLabel.height);
  // The 7 is the gap that FeedBackWindowUI gives the list.
  expect(short.transform.y).toBe(long.askLabel.height + long.answerLabel.height + 7);
  expect(short.askLabel.text).toBe('（2026.12.29）$&问 ');
  expect([long.answerLabel.text, short.answerLabel.text]).toEqual(['客服反馈: 答', '请等待客服回复']);
});
