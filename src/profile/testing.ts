/*
 * Opens a window of the profile, brings it to the point where one tap is left, and returns that
 * tap as a function, so the caller decides when it happens. `changed` makes the answer that goes
 * with these taps.
 */
import { Utils } from '../base/Utils.ts';
import { ChangeEvent } from '../kelo/gui/index.ts';
import type { openSession } from '../session/testing.ts';
import { globals } from '../vek/index.ts';
import { open } from '../vek/testing.ts';
import type { ChangeNickNameWin } from './ChangeNickNameWin.ts';
import { ChangeNickNameWindowUI } from './ChangeNickNameWindowUI.ts';
import type { ChangePassWin } from './ChangePassWin.ts';
import { ChangePassWordWindowUI } from './ChangePassWordWindowUI.ts';
import type { UserInfoWin } from './UserInfoWin.ts';
import { UserInfoWindowUI } from './UserInfoWindowUI.ts';

/** What a tap does in the profile. */
export function gender({ receive }: Pick<ReturnType<typeof openSession>, 'receive'>) {
  const { girlCheck } = open<UserInfoWin>(UserInfoWindowUI);
  // An empty record answers the request that opening the window has sent.
  receive('21,204', {});
  return () => girlCheck.sendMessage(ChangeEvent.CHANGE, true);
}

/** And in its forms, once they are filled in. */
export function name() {
  const window = open<ChangeNickNameWin>(ChangeNickNameWindowUI);
  window.nameInput.text = '山间明月';
  return () => window.onChangeButton();
}

export function password() {
  const window = open<ChangePassWin>(ChangePassWordWindowUI);
  // The store holds a digest, which has to match the old password typed below, or the form refuses
  // it.
  globals.appData.userData.password = Utils.md5('secret');
  window.oldPassInput.text = 'secret';
  window.newPassInput.text = window.newPassRepeatInput.text = 'secret1';
  return () => window.onChangeButton();
}

/** The answer to all of them. */
export function changed(code: number) {
  // Nickname and gender are those that `name` and `gender` ask for: a ticked girl is 0.
  return { code, dwUserID: 7, szNickname: '山间明月', nGender: 0, bpsw: true };
}
