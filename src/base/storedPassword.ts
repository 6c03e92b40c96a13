import { PlayerPrefs } from '../kelo/index.ts';
import { StorageKeys } from './StorageKeys.ts';
import { Utils } from './Utils.ts';

/** The digest of the last account's password. One that was kept in clear text is replaced by its digest. */
export function storedPassword(): string {
  const stored = PlayerPrefs.getString(StorageKeys.password, '');
  if (!stored || /^[0-9a-f]{32}$/i.test(stored)) return stored;
  const digest = Utils.md5(stored);
  PlayerPrefs.setString(StorageKeys.password, digest);
  return digest;
}
