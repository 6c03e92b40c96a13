import type { Container } from 'pixi.js';
import { type Finger, onTouch, type TouchHandler } from '../../platform/touch.ts';
import { Debug } from '../core/Debug.ts';
import { stage } from '../core/Stage.ts';

/** The hold of one taker on one finger, from its press to its end. */
export interface Grip {
  move(finger: Finger): void;
  release(finger: Finger): void;
  /** The finger is gone without having been lifted. */
  cancel(finger: Finger): void;
}

export interface Taker {
  /** A finger it takes is offered to what lies beneath as well. */
  readonly mouseThrough: boolean;
  /** Answers nothing when the finger is none of its business. */
  take(finger: Finger): Grip | null;
}

const takers = new WeakMap<Container, Taker>();
const grips = new Map<number, Grip[]>();

/** From now on fingers are offered to `taker` when the turn of `drawn`, and all it holds, comes. */
export function offerTouches(drawn: Container, taker: Taker): void {
  takers.set(drawn, taker);
}

/** Holds a finger that is being offered, wherever it goes. */
export function follow(finger: Finger, grip: Grip): void {
  grips.get(finger.id)?.push(grip);
}

/** Offers each finger to what is drawn, topmost first, until somebody keeps it. */
export const touches: TouchHandler = {
  down(finger) {
    const held: Grip[] = [];
    grips.set(finger.id, held);
    for (const taker of takersIn(stage.node, [])) {
      const grip = guarded(() => taker.take(finger));
      if (!grip) continue;
      held.push(grip);
      if (!taker.mouseThrough) return;
    }
  },
  move(finger) {
    for (const grip of grips.get(finger.id) ?? []) guarded(() => grip.move(finger));
  },
  up(finger) {
    for (const grip of letGo(finger)) guarded(() => grip.release(finger));
  },
  cancel(finger) {
    for (const grip of letGo(finger)) guarded(() => grip.cancel(finger));
  },
};
onTouch(touches);

/** All at once, since a taker may change the tree. */
function takersIn(node: Container, found: Taker[]): Taker[] {
  if (!node.visible) return found;
  for (let i = node.children.length - 1; i >= 0; i--) takersIn(node.children[i], found);
  const taker = takers.get(node);
  if (taker) found.push(taker);
  return found;
}

function letGo(finger: Finger): Grip[] {
  const held = grips.get(finger.id) ?? [];
  grips.delete(finger.id);
  return held;
}

function guarded<T>(call: () => T): T | undefined {
  try {
    return call();
  } catch (error) {
    Debug.logError(error);
  }
}
