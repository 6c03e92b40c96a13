import { loadCode } from '../../platform/loader.ts';
import type { Parser } from './Parser.ts';

export type ScreenType = new () => Parser;

/** A screen, or the way to the file that exports it by the last part of its key. */
export type ScreenSource = ScreenType | (() => Promise<object>);

const screens = new Map<string, ScreenSource>();

/** Makes known what can be built: windows and rows by their key, scenes by their name. */
export function registerScreens(sources: Record<string, ScreenSource>): void {
  for (const [key, source] of Object.entries(sources)) screens.set(key, source);
}

export const isKnown = (key: string): boolean => screens.has(key);

/** A screen whose code is there. */
export function findScreen(key: string): ScreenType {
  const source = screens.get(key);
  if (!source) throw new Error(`${key.includes('/') ? '预设' : '场景'} ${key} 不存在！`);
  if (!isType(source)) throw new Error(`The code of ${key} is not there yet.`);
  return source;
}

/** The same for one whose code may still have to come. */
export async function fetchScreen(key: string): Promise<ScreenType> {
  const source = screens.get(key);
  if (source && !isType(source)) {
    const file = (await loadCode(source)) as Record<string, ScreenType>;
    screens.set(key, file[key.slice(key.lastIndexOf('/') + 1)]);
  }
  return findScreen(key);
}

/** The code of all. What does not come is asked for again when somebody opens it. */
export async function fetchScreens(): Promise<void> {
  await Promise.allSettled([...screens.keys()].map(fetchScreen));
}

/** An arrow function makes no objects. */
const isType = (source: ScreenSource): source is ScreenType => 'prototype' in source;
