/*
 * Checks that reading a clear-text password replaces it in the store by its digest.
 */
import { expect, test } from 'vitest';
import { PlayerPrefs } from '../kelo/index.ts';
import { StorageKeys } from './StorageKeys.ts';
import { storedPassword } from './storedPassword.ts';

test('keeps no password in clear text', () => {
  PlayerPrefs.setString(StorageKeys.password, 'secret');
  const digest = '5ebe2294ecd0e0f08eab7690d2a6ee69';
  expect(storedPassword()).toBe(digest);
  expect(PlayerPrefs.getString(StorageKeys.password)).toBe(digest);
  // 32 hex digits count as a digest, so it is not hashed twice.
  expect(storedPassword()).toBe(digest);
});
