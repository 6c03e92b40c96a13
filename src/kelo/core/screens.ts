import type { Parser } from './Parser.ts';

export type ScreenType = new () => Parser;

const prefabs = new Map<string, ScreenType>();
const scenes = new Map<string, ScreenType>();

/** Makes known what can be loaded: windows and rows by their key, scenes by their name. */
export function registerPrefab(key: string, type: ScreenType): void {
  prefabs.set(key, type);
}

export function registerScene(name: string, type: ScreenType): void {
  scenes.set(name, type);
}

/** Whether the game has such a window (by its key) or scene (by its name). */
export function hasScreen(name: string): boolean {
  return prefabs.has(name) || scenes.has(name);
}

export function findPrefab(key: string): ScreenType {
  return found(prefabs.get(key), `预设 ${key} 不存在！`);
}

export function findScene(name: string): ScreenType {
  return found(scenes.get(name), `场景 ${name} 不存在！`);
}

function found(type: ScreenType | undefined, otherwise: string): ScreenType {
  if (!type) throw new Error(otherwise);
  return type;
}
