import type { Component } from './Component.ts';
import { Debug } from './Debug.ts';
import type { GameObject } from './GameObject.ts';
import { setTimeout } from './timers.ts';

/** Destroys an object with all below it, or a component alone, a moment later. */
export function destroy(target: GameObject | Component, delay = 0): void {
  setTimeout(() => destroyImmediate(target), null, delay);
}

export function destroyImmediate(target: GameObject | Component): void {
  if ('gameObject' in target) destroyComponent(target);
  else destroyObject(target);
}

/** Keeps the object, when it is a root, through changes of scene. */
export function dontDestroyOnLoad(target: GameObject | Component): void {
  const object = 'gameObject' in target ? target.gameObject : target;
  object.isGlobal = true;
}

function destroyObject(object: GameObject): void {
  if (object.isDestroyed) {
    Debug.log(`${object.name}已经销毁过一次了！`);
    return;
  }
  object.transform.leave();
  teardownSubtree(object);
}

/** Descendants go before their ancestor. */
function teardownSubtree(object: GameObject): void {
  for (const child of [...object.transform.children]) teardownSubtree(child.gameObject);
  if (!object.isDestroyed) object.teardown();
}

function destroyComponent(component: Component): void {
  if (!component.gameObject.detach(component)) return;
  component.call('onReadyDestroy');
  component.call('onDestroy');
  component.call('onDestroyComplete');
}
