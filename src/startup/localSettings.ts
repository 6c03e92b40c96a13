import { StorageKeys } from '../base/StorageKeys.ts';
import { AudioTool, PlayerPrefs } from '../kelo/index.ts';

/** Gives the switches that were never touched their first position, and the sound its volume. */
export function applyLocalSettings(): void {
  AudioTool.setMusicVolume(read(StorageKeys.musicValue, 'true') === 'true' ? 1 : 0);
  AudioTool.setEffectsVolume(read(StorageKeys.soundValue, 'true') === 'true' ? 1 : 0);
  read(StorageKeys.shakeValue, 'false');
  read(StorageKeys.autoLogin, 'true');
}

function read(key: string, first: string): string {
  const value = PlayerPrefs.getString(key, '');
  if (!value) PlayerPrefs.setString(key, first);
  return value || first;
}
