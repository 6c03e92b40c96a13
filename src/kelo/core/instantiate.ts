import type { Point } from '../../platform/touch.ts';
import { Component } from './Component.ts';
import type { GameObject } from './GameObject.ts';
import type { Prefab } from './Resource.ts';

/**
 * Builds a prefab, or once more the whole screen that an object or component belongs to, and answers
 * the new root, or on it the first component of the given one's class. Its files must be there already.
 */
export function instantiate<T extends Component>(source: T, position?: Point): T;
export function instantiate(source: Prefab | GameObject, position?: Point): GameObject;
export function instantiate(source: Prefab | GameObject | Component, position?: Point) {
  const origin = source instanceof Component ? source.gameObject : source;
  if (!origin.type) throw new Error(`${(origin as GameObject).name}非编辑器导出，禁止克隆！`);
  const root = new origin.type().init();
  if (position) {
    root.transform.x = position.x;
    root.transform.y = position.y;
  }
  return source instanceof Component ? root.getComponent(source.constructor as new () => Component) : root;
}
