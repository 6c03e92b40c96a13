import type { Parser } from './Parser.ts';

export type ScreenType = new () => Parser;

const screens = new Map<string, ScreenType>();

/** Makes known what can be loaded: windows and rows by their key, scenes by their name. */
export function registerScreens(types: Record<string, ScreenType>): void {
  for (const [key, type] of Object.entries(types)) screens.set(key, type);
}

export function hasScreen(key: string): boolean {
  return screens.has(key);
}

export function findScreen(key: string): ScreenType {
  const type = screens.get(key);
  if (!type) throw new Error(`${key.includes('/') ? '预设' : '场景'} ${key} 不存在！`);
  return type;
}
