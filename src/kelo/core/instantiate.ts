import type { Point } from '../../platform/touch.ts';
import type { Component } from './Component.ts';
import { Debug } from './Debug.ts';
import type { GameObject } from './GameObject.ts';
import type { Prefab } from './Resource.ts';

/**
 * Builds a prefab, or once more the whole screen that an object or component belongs to, and answers
 * the new root, or on it the first component of the given one's class. Its files must be there already.
 * An object that no screen has built cannot be copied.
 */
export function instantiate(source: Prefab, position?: Point): GameObject;
export function instantiate(source: GameObject, position?: Point): GameObject | null;
export function instantiate<T extends Component>(source: T, position?: Point): T | null;
export function instantiate(source: Prefab | GameObject | Component, position?: Point) {
  const origin = 'gameObject' in source ? source.gameObject : source;
  if (!origin.type) {
    Debug.logError(`${(origin as GameObject).name}非编辑器导出，禁止克隆！`);
    return null;
  }
  const root = new origin.type().init();
  if (position) {
    root.transform.x = position.x;
    root.transform.y = position.y;
  }
  return 'gameObject' in source ? root.getComponent(source.constructor as new () => Component) : root;
}
