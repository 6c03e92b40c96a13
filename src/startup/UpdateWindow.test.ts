/*
 * Plays both the player and the phone's shell against the update window. Each test opens the
 * window on an Android session and presses the update button; the first two then write
 * `NativeBridge.downLoadInfo` as the shell would. The window polls that text, so `run(200)` lets
 * it read the new state before texts and buttons are checked.
 */
import { expect, test } from 'vitest';
import { NativeBridge } from '../base/NativeBridge.ts';
import { RuntimePlatform } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { storage } from '../platform/storage.ts';
import { files } from '../platform/update.ts';
import { openSession } from '../session/testing.ts';
import { UpdateWindow } from './UpdateWindow.ts';
import { UpdateWindowUI } from './UpdateWindowUI.ts';

const PACKAGE = 'https://games.example/new.apk';

function openWindow(newUrl: string) {
  openSession({}, { platform: RuntimePlatform.Android, answers: {} });
  const window = new UpdateWindowUI().init().getComponent(UpdateWindow) as UpdateWindow;
  window.data = { msg: '更新', newUrl };
  pass();
  return window;
}

test('the player sees how far the new version is, which nothing of the old one will hide', () => {
  const window = openWindow(PACKAGE);
  files.searchPaths = ['./res/2/'];
  window.onUpdateBtn();
  expect(NativeBridge.prototype.callNative).toHaveBeenCalledWith('downLoad', `${PACKAGE},test,0`);
  expect(NativeBridge.prototype.callNative).toHaveBeenCalledWith('delFolder', './res');
  expect(storage.get('HotUpdateSearchPaths')).toBe('[]');
  // The text splits at its commas into state, an unused field and percent, so '2,,37' gives 37.
  // States 0 and 1 need no percent: they show 0 and 100.
  const steps = [
    ['0,,', '0/100'],
    ['2,,37', '37/100'],
    ['1,,', '100/100'],
  ];
  for (const [told, shown] of steps) {
    NativeBridge.downLoadInfo = told;
    run(200);
    expect([window.progressText.text, window.updateBtn.gameObject.active]).toEqual([shown, false]);
  }
});

test('a package that was not installed in the end can be fetched again', () => {
  const window = openWindow(PACKAGE);
  window.onUpdateBtn();
  NativeBridge.downLoadInfo = '1,,';
  run(200);
  NativeBridge.downLoadInfo = '3,,';
  run(200);
  expect(window.updateBtn.gameObject.active).toBe(true);
  // This press empties `downLoadInfo` first; otherwise the next poll would read the old '3,,' and
  // bring the button back.
  window.onUpdateBtn();
  run(200);
  expect(window.updateBtn.gameObject.active).toBe(false);
});

// The comma would add a field to what the shell is told, and the second address is not http.
test.each([`${PACKAGE},other`, 'javascript:alert(1)'])('a phone fetches nothing from %s', (newUrl) => {
  const window = openWindow(newUrl);
  window.onUpdateBtn();
  expect(NativeBridge.prototype.callNative).not.toHaveBeenCalledWith('downLoad', expect.anything());
  expect(window.updateBtn.gameObject.active).toBe(true);
});
