/*
 * Runs the profile's windows against a simulated game server and recorded HTTP requests, and
 * checks what is sent, shown and remembered for the next login. Each test starts with player 7
 * logged in, with gender 1 and face 3, and then alternates input with answers passed to `receive`.
 * Reading the sent messages takes them out of the log, so a check sees only what has come since
 * the last one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { expectLogin, lastLogin, rememberAccount } from '../base/lastLogin.ts';
import { MailStorage } from '../base/MailStorage.ts';
import { PersonalData } from '../base/module/PersonalData.ts';
import { requests } from '../base/testing/http.ts';
import { Utils } from '../base/Utils.ts';
import { ChangeEvent } from '../kelo/gui/index.ts';
import { pass, run } from '../kelo/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import { open } from '../vek/testing.ts';
import type { BlindPhoneWin } from './BlindPhoneWin.ts';
import { BlindPhoneWindowUI } from './BlindPhoneWindowUI.ts';
import type { ChangeNickNameWin } from './ChangeNickNameWin.ts';
import { ChangeNickNameWindowUI } from './ChangeNickNameWindowUI.ts';
import type { ChangePassWin } from './ChangePassWin.ts';
import { ChangePassWordWindowUI } from './ChangePassWordWindowUI.ts';
import type { ChooseAvaterWin } from './ChooseAvaterWin.ts';
import { ChooseAvaterWindowUI } from './ChooseAvaterWindowUI.ts';
import { password } from './testing.ts';
import type { UserInfoWin } from './UserInfoWin.ts';
import { UserInfoWindowUI } from './UserInfoWindowUI.ts';

// Replaces the platform's HTTP with a double whose `requests` the tests answer or fail by hand.
// Vitest lifts this call above the imports, so the windows load with the double in place.
vi.mock('../platform/http.ts', () => import('../base/testing/http.ts'));

const PHONE = '13812345678';
/**
 * An accepted change that leaves the player as before; the tests spread it and replace what they
 * need.
 */
const OWN = { code: 1, dwUserID: 7, szNickname: 'ace', nGender: 1, wFaceID: 3, bpsw: false, lScore: 5000 };

let game: ReturnType<typeof openSession>;
beforeEach(() => {
  game = openSession();
  game.socket.onOpen();
  game.welcome({ user: { cbGender: 1, wFaceID: 3 } });
  game.sent();
});

const asked = () => game.sent('21,105').map(({ data }) => data);

test('the profile shows the record of the player, not one that comes for another window, before it or later', () => {
  // Player 5 is asked for first, so the first record below answers that request, though the window
  // is open by then.
  game.socket.fetch('21,203', { dwFriendID: 5, kindID: 620 }, '21,204');
  const window = open<UserInfoWin>(UserInfoWindowUI);
  game.receive('21,204', { lScore: 6, lAllCount: 6, cbWinRate: 6 });
  // The label is still empty and the balance untouched: the record of player 5 was passed over.
  expect([window.allCountLabel.text, game.appData.userData.money]).toEqual(['', 5000]);
  game.receive('21,204', { lScore: 1234567, lAllCount: 1024, cbWinRate: 38, mCard: '0A1B2C3D01' });
  game.receive('21,204', { lScore: 5, lAllCount: 5, cbWinRate: 5, mCard: '0101010101' });
  const { idLabel, chipsNumLabel, winScoreLabel, allCountLabel, winRateLabel, cardList } = window;
  const texts = [idLabel, chipsNumLabel, winScoreLabel, allCountLabel, winRateLabel].map(({ text }) => text);
  // The record has no mWinScore, hence the '0'. The one with lScore 5 came after the player's own
  // and changed nothing.
  expect(texts).toEqual(['ID：7', '1,234,567', '0', '1,024', '38%']);
  const cards = cardList.map(({ source }) => source.match(/\d+/)?.[0]);
  expect(cards).toEqual(['10', '27', '44', '61', '1']);
});

test('a gender is chosen with either box, one change after the other, and shown as it was when refused', () => {
  const { boyCheck, girlCheck } = open<UserInfoWin>(UserInfoWindowUI);
  const boxes = () => [boyCheck.selected, girlCheck.selected];
  expect(boxes()).toEqual([true, false]);
  boyCheck.sendMessage(ChangeEvent.CHANGE, false);
  expect(boxes()).toEqual([false, true]);
  // Unticking the girl asks for gender 1 while the change to 0 is unanswered, so this second wish
  // waits and the log has one request.
  girlCheck.sendMessage(ChangeEvent.CHANGE, false);
  expect(asked()).toMatchObject([{ dwUserID: 7, szNickname: 'ace', wFaceID: 3, nGender: 0 }]);
  // Code 2 refuses the change, and the boxes go back to gender 1 from the store.
  game.receive('21,106', { ...OWN, code: 2 });
  expect(boxes()).toEqual([true, false]);
});

test('a phone that has been bound from here is named from then on', () => {
  const window = open<UserInfoWin>(UserInfoWindowUI);
  window.onBlindPhoneButton();
  expect(game.addWindow).toHaveBeenCalledWith('prefab/BlindPhoneWindowUI');
  game.appData.utilGlobalModule.blindInfo = { phoneNum: PHONE, userId: 7 };
  window.onBlindPhoneButton();
  expect(game.banners).toEqual([`你已绑定手机，绑定手机号为${PHONE}`]);
});

test('a name is sent without bad words, and what is wrong with it stands under it', () => {
  const window = open<ChangeNickNameWin>(ChangeNickNameWindowUI);
  const change = (name: string) => {
    window.nameInput.text = name;
    window.onChangeButton();
    return window.errorWaring.text;
  };
  // One character is short of the two required, and nothing is sent for it.
  expect(change('王')).toBe('昵称长度请保持在2-8个字符');
  expect(asked()).toEqual([]);
  expect(change('王八蛋大')).toBe('');
  // Three of the four characters became stars, which keeps the length, so the name is still within
  // 2 to 8.
  expect(asked()).toMatchObject([{ szNickname: '***大', bpsw: false }]);
  expect(window.nameInput.text).toBe('***大');
  game.receive('21,106', { ...OWN, code: 1064, szNickname: '***大' });
  expect([window.errorWaring.text, ...game.banners]).toEqual(['昵称已经存在请更换', '昵称已经存在请更换']);

  change('山间明月');
  // Accepted, but still with the old name 'ace': that does not confirm the new one, so the window
  // stays.
  game.receive('21,106', OWN);
  pass();
  expect(window.isDestroyed).toBe(false);
  // The server takes the colon away.
  change('山间明月:');
  game.receive('21,106', { ...OWN, szNickname: '山间明月' });
  pass();
  expect(window.isDestroyed).toBe(true);
  expect(game.appData.userData.nickName).toBe('山间明月');
  // It has cost a card.
  expect(game.sent('203,2')).toHaveLength(1);
});

test('whoever confirms another name before the first is answered keeps the window until that one is', () => {
  const window = open<ChangeNickNameWin>(ChangeNickNameWindowUI);
  for (const name of ['山间明月', '江上清风']) {
    window.nameInput.text = name;
    window.onChangeButton();
  }
  // Accepts the first name while the second still waits; a window closed at this point could not
  // show the refusal that follows.
  game.receive('21,106', { ...OWN, szNickname: '山间明月' });
  pass();
  expect(window.isDestroyed).toBe(false);
  game.receive('21,106', { ...OWN, code: 1064, szNickname: '江上清风' });
  expect(window.errorWaring.text).toBe('昵称已经存在请更换');
});

test('an unchanged name is confirmed like any other, also with a blank behind it', () => {
  const window = open<ChangeNickNameWin>(ChangeNickNameWindowUI);
  window.nameInput.text = 'ace ';
  window.onChangeButton();
  expect(asked()).toMatchObject([{ szNickname: 'ace ' }]);
  game.receive('21,106', OWN);
  pass();
  expect(window.isDestroyed).toBe(true);
});

test('a new password is checked line by line, and the one that was accepted is remembered', () => {
  game = openSession({ isGuest: '1', account: PHONE, password: Utils.md5('secret1') });
  game.enter();
  game.appData.userData.password = Utils.md5('secret1');
  const window = open<ChangePassWin>(ChangePassWordWindowUI);
  const change = (...texts: string[]) => {
    const fields = [window.oldPassInput, window.newPassInput, window.newPassRepeatInput];
    for (const [i, field] of fields.entries()) field.text = texts[i];
    window.onChangeButton();
    return [window.oldWaring.text, window.newWaring.text, window.repeatWaring.text];
  };
  // The lines are checked from the top, and the first mistake hides those below: with the old
  // password wrong, the empty new one goes unmentioned.
  expect(change('secret', '', '')).toEqual(['密码错误，请重新输入', '', '']);
  expect(change('secret1', '', '')).toEqual(['', '请输入密码', '']);
  expect(change('secret1', '12345', '')).toEqual(['', '密码长度请控制在6-12个字符', '']);
  expect(change('secret1', 'secret密', '')).toEqual(['', '密码中不能有中文字符', '']);
  // Six blanks are long enough and not Chinese, so only the repeat is found wrong: blanks count as
  // characters here, unlike in the form for the phone.
  expect(change('secret1', '      ', '')).toEqual(['', '', '两个密码不一致']);
  expect(change('secret1', 'secret2', 'secret3')).toEqual(['', '', '两个密码不一致']);
  expect(asked()).toEqual([]);
  expect(change('secret1', 'secret2', 'secret2')).toEqual(['', '', '']);
  // Typed after the confirmation, and the form is closed before the answer. What is remembered has
  // to be the password that was sent, secret2.
  window.newPassInput.text = 'another';
  window.close();
  pass();
  game.receive('21,202', { code: 1, dwUserID: 7, bpsw: true, szPassword: Utils.md5('secret2') });
  expect(lastLogin()).toMatchObject({ account: PHONE, password: Utils.md5('secret2') });
  expect(game.appData.userData.password).toBe(Utils.md5('secret2'));
});

test.each([
  ['that the server took without a word logs in as well', 48, ['secret1', 'secret2']],
  ['is not kept while the account is locked', 53, ['secret1']],
])('a new password %s', (_, lErrorCode, passwords) => {
  game = openSession({ isGuest: '1', account: PHONE, password: Utils.md5('secret1') });
  game.enter();
  game.appData.userData.password = Utils.md5('secret1');
  const personalData = PersonalData.getInstance();
  // The line is cut before the answer, so either password may be the valid one when it is back.
  personalData.change({ szPassword: Utils.md5('secret2') });
  game.socket.onClose();
  // Without a line this one goes nowhere.
  personalData.change({ szPassword: Utils.md5('secret3') });
  game.socket.onOpen();
  // The login with the old password is refused. Code 48 leads to a second one with the new
  // password, 53 to none, and secret3 is tried in neither case.
  game.receive('18,101', { lErrorCode });
  const digests = passwords.map(Utils.md5);
  expect(game.sent('18,11').map(({ data }) => (data as { szPassWord: string }).szPassWord)).toEqual(digests);
  if (passwords.length > 1) game.welcome();
  expect(lastLogin().password).toBe(digests.at(-1));
});

test('a new password is not sent before the player is logged in again', () => {
  const confirm = password();
  game.socket.onClose();
  game.socket.onOpen();
  game.banners.length = 0;
  confirm();
  expect([asked(), game.banners]).toEqual([[], [LanguageConfig.windowLoadFailTip]]);
  // The login sets the stored password again, and it has to match the old one typed in the form.
  game.welcome({ user: { pass: Utils.md5('secret') } });
  confirm();
  expect(asked()).toHaveLength(1);
});

test('a new password is not kept for somebody else who has logged in in another tab', () => {
  game = openSession({ isGuest: '1', account: PHONE, password: Utils.md5('secret1') });
  game.enter();
  // The last login now belongs to another account, as if a second tab had written it; the answer
  // for player 7 must leave it alone.
  rememberAccount('13900000000', Utils.md5('friend'));
  PersonalData.getInstance().change({ szPassword: Utils.md5('secret2') });
  game.receive('21,202', { code: 1, dwUserID: 7, bpsw: true });
  expect(lastLogin().password).toBe(Utils.md5('friend'));
});

test('a late answer to a new password is about that one, whatever was changed since', () => {
  game = openSession({ isGuest: '1', account: PHONE, password: Utils.md5('secret1') });
  game.enter();
  const personalData = PersonalData.getInstance();
  personalData.change({ szPassword: Utils.md5('secret2') });
  // The password gets no answer in time, a change of gender follows, and only then comes the
  // answer about the password.
  game.waitInVain();
  personalData.change({ nGender: 0 });
  game.receive('21,202', { code: 1, dwUserID: 7, bpsw: true });
  expect(lastLogin().password).toBe(Utils.md5('secret2'));
});

function typePhone(): BlindPhoneWin {
  const window = open<BlindPhoneWin>(BlindPhoneWindowUI);
  window.phoneNum.text = PHONE;
  window.verificationCode.text = '123456';
  // The blank in front is dropped before the digest is made: the tests below expect that of
  // 'secret1'.
  window.passWorld.text = ' secret1';
  return window;
}

// Each row goes on after a first try without an answer. That try may have reached the server, so
// its phone and password have to remain a candidate for the login, whatever becomes of the later
// tries.
test.each([
  ['is cut off before the answer', () => {}],
  [
    'got none, and was refused another password',
    (window: BlindPhoneWin) => {
      window.passWorld.text = 'secret2';
      window.onBlindButton();
      requests.at(-1)?.answer({ ErrorCode: 32 });
    },
  ],
  [
    'got none, and was refused another phone',
    (window: BlindPhoneWin) => {
      window.phoneNum.text = '13900000000';
      window.onBlindButton();
      requests.at(-1)?.answer({ ErrorCode: 32 });
    },
  ],
  [
    'got none, and was refused another phone at the second try',
    (window: BlindPhoneWin) => {
      window.phoneNum.text = '13900000000';
      window.onBlindButton();
      requests.at(-1)?.fail();
      window.onBlindButton();
      requests.at(-1)?.answer({ ErrorCode: 32 });
    },
  ],
  [
    'got none, nor one to the new password of a friend, and was refused at the third try',
    (window: BlindPhoneWin) => {
      expectLogin('13900000000', 'friend');
      window.onBlindButton();
      requests.at(-1)?.fail();
      window.onBlindButton();
      requests.at(-1)?.answer({ ErrorCode: 10 });
    },
  ],
])('whoever %s comes back with the phone all the same', (_, goOn) => {
  const window = typePhone();
  window.onBlindButton();
  requests.at(-1)?.fail();
  goOn(window);
  game.socket.onClose();
  game.socket.onOpen();
  // Takes the first login after the reconnect out of the log. Code 55 then refuses that one, and
  // the next has to use the phone.
  game.sent();
  game.receive('18,101', { lErrorCode: 55 });
  const login = { szAccounts: PHONE, szPassWord: Utils.md5('secret1') };
  expect(game.sent('18,11')).toMatchObject([{ data: login }]);
  game.welcome();
  expect(lastLogin()).toMatchObject({ isGuest: false, account: PHONE, password: login.szPassWord });
});

/**
 * Two gifts with the one for the phone second, so it has to be found by its number, 5100, and not
 * by its place.
 */
const gifts = (reward: string) => ({ ttp: 4, TaskID: [1, 5100], reward: ['1:20:5', reward], states: [1, 3] });

test('a bound phone is the login from then on, whatever has become of the form, and its reward is told', () => {
  const window = typePhone();
  const setBtn = vi.fn();
  window.setWin({ onSetBtnToChangePass: setBtn });
  // Lists that others have asked for tell nothing about this one.
  game.receive('201,103', gifts('2:购物卡:3'));
  game.receive('201,108', { code: 1, taskid: 1 });
  expect(game.popups).toEqual([]);

  window.onBlindButton();
  window.passWorld.text = 'another';
  const [binding] = requests.filter(({ call }) => call === 'mobileupgrade');
  const password = Utils.md5('secret1');
  expect(binding.data).toMatchObject({ sessionID: 'session', mobile: PHONE, password, pin: '123456' });
  binding.answer({ ErrorCode: 0 });
  expect(lastLogin()).toEqual({ isGuest: false, type: 0, account: PHONE, password });
  expect(setBtn).toHaveBeenCalledOnce();
  pass();
  expect(window.isDestroyed).toBe(true);
  // The window is gone by now, and the reward is told all the same, since PhoneBinding outlives
  // it.
  game.receive('201,103', gifts('2:购物卡:3'));
  const text = '手机绑定成功，系统送你3购物卡！';
  expect(game.popups.map((popup) => popup.text)).toEqual([text]);
  expect(MailStorage.onGetSysNoticeList().at(-1)?.msg).toBe(text);
});

// Six blanks count as no password here, because blanks at the ends are dropped, while Chinese
// characters pass, which the form for a new password refuses.
test.each([
  ['12345', '密码长度请控制在6-12个字符'],
  ['      ', '请输入密码'],
  ['密码密码密码', ''],
])('to a phone belongs a password of any characters, such as "%s"', (password, warning) => {
  const window = typePhone();
  window.passWorld.text = password;
  window.onBlindButton();
  expect(window.passWorldWaring.text).toBe(warning);
});

test('only the number that has got a code waits for the next, also when it came late, and only as long as its form is open', () => {
  const window = typePhone();
  const { getCodeButton, phoneNum } = window;
  const type = (phone: string) => {
    phoneNum.text = phone;
    phoneNum.sendMessage('onChange');
    run(500);
    return [getCodeButton.enabled, getCodeButton.text];
  };
  window.onGetCodeButton();
  // After 5,100 ms without an answer the button is free again, though the request can still
  // succeed, as it does next.
  run(5_100);
  expect(getCodeButton.enabled).toBe(true);
  requests.at(-1)?.answer({ ErrorCode: 0 });
  run(9_000);
  expect(type('13812345679')).toEqual([true, '获取验证码']);
  // 9,000 + 500 + 500 ms have passed since the answer, so 50 of 60 seconds are left; counted from
  // the tap it would be fewer. The blank behind the number does not make it another one.
  expect(type(`${PHONE} `)).toEqual([false, '(50s)重新获取']);
  window.close();
  expect(typePhone().getCodeButton.enabled).toBe(true);
});

test('a face is chosen by a tap, unless the player has it already; a photo is none of them', () => {
  const window = open<ChooseAvaterWin>(ChooseAvaterWindowUI);
  const marked = () => window.itemList.map(({ choosedObg }) => choosedObg.active).indexOf(true);
  const tap = (face: number) => window.itemList[face].itemBtn.sendMessage('onTouchTab');
  expect(marked()).toBe(3);
  // Face 3 is the player's own and sends nothing, so the one request below is for 5.
  tap(3);
  tap(5);
  expect(asked()).toMatchObject([{ wFaceID: 5 }]);
  game.receive('21,106', { ...OWN, wFaceID: 5 });
  expect(marked()).toBe(5);
  game.receive('21,106', { ...OWN, wFaceID: 9 });
  expect(marked()).toBe(-1);
  // 9 % 7 is 2, the very face tapped, so without the check for a photo this request would be
  // missing.
  tap(2);
  expect(asked()).toMatchObject([{ wFaceID: 2 }]);
});

test('of the faces tapped during a change the last one stays, and a name confirmed meanwhile is heard', () => {
  const { itemList } = open<ChooseAvaterWin>(ChooseAvaterWindowUI);
  const tap = (face: number) => itemList[face].itemBtn.sendMessage('onTouchTab');
  const { nameInput, changeButton } = open<ChangeNickNameWin>(ChangeNickNameWindowUI);
  // Face 5 goes out at once, 4 takes the place of 2 while waiting, and the name waits as a change
  // of its own behind the face.
  for (const face of [5, 2, 4]) tap(face);
  nameInput.text = '山间明月';
  changeButton.sendMessage('onTouchTab');
  expect(asked()).toMatchObject([{ szNickname: 'ace', wFaceID: 5 }]);
  game.receive('21,106', { ...OWN, wFaceID: 5 });
  expect(asked()).toMatchObject([{ szNickname: 'ace', wFaceID: 4 }]);
  // Taken back, and thought better of.
  for (const face of [5, 4]) tap(face);
  // With 4 under way, the taps on 5 and then 4 cancel out, so the name is what goes next.
  game.receive('21,106', { ...OWN, wFaceID: 4 });
  expect(asked()).toMatchObject([{ szNickname: '山间明月', wFaceID: 4 }]);
  game.receive('21,106', { ...OWN, wFaceID: 4, szNickname: '山间明月' });
  expect(asked()).toEqual([]);
  // Back to the own one.
  for (const face of [2, 4]) tap(face);
  game.receive('21,106', { ...OWN, wFaceID: 2 });
  // Face 4 was still the stored one when it was tapped, so only the check for a running change let
  // that tap through.
  expect(asked()).toMatchObject([{ wFaceID: 2 }, { wFaceID: 4 }]);
});
