import { storage } from '../../platform/storage.ts';

function getString(key: string): string | undefined;
function getString(key: string, otherwise: string): string;
function getString(key: string, otherwise?: string) {
  return storage.get(key) ?? otherwise;
}

function getNumber(key: string): number | undefined;
function getNumber(key: string, otherwise: number): number;
function getNumber(key: string, otherwise?: number) {
  const text = storage.get(key);
  return text === null ? otherwise : Number(text);
}

/** What outlives a run on this device. A key never written gives the default, or undefined. */
export const PlayerPrefs = {
  getString,
  setString: (key: string, value: string): void => storage.set(key, value),
  getNumber,
  setNumber: (key: string, value: number): void => storage.set(key, String(value)),
};
