import { type Finger, onTouch, type TouchHandler } from '../../platform/touch.ts';
import { Behaviour } from '../core/Behaviour.ts';
import { Debug } from '../core/Debug.ts';
import { stage } from '../core/Stage.ts';
import type { Transform } from '../core/Transform.ts';

/** The hold of one taker on one finger, from its press to its end. */
export interface Grip {
  move(finger: Finger): void;
  release(finger: Finger): void;
  /** The finger is gone without having been lifted. */
  cancel(finger: Finger): void;
}

/** A component with these members is offered every finger that comes down while it shows. */
export interface Taker {
  /** A finger it takes is offered to what lies beneath as well. */
  readonly mouseThrough: boolean;
  /** Answers nothing when the finger is none of its business. */
  take(finger: Finger): Grip | null;
}

const grips = new Map<number, Grip[]>();

/** Holds a finger that is being offered, wherever it goes. */
export function follow(finger: Finger, grip: Grip): void {
  grips.get(finger.id)?.push(grip);
}

/** Offers each finger to what is drawn, topmost first, until somebody keeps it. */
export const touches: TouchHandler = {
  down(finger) {
    const held: Grip[] = [];
    grips.set(finger.id, held);
    for (const taker of takersIn(stage.roots, [])) {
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

/** All at once, since a taker may change the tree. Children are drawn over what their object draws itself. */
function takersIn(transforms: readonly Transform[], found: Taker[]): Taker[] {
  for (const { gameObject, children } of [...transforms].reverse()) {
    if (!gameObject.active || !gameObject.renderer.enabled) continue;
    takersIn(children, found);
    found.push(...gameObject.getComponents(Behaviour).filter(isTaker).reverse());
  }
  return found;
}

const isTaker = (behaviour: Behaviour): behaviour is Behaviour & Taker => 'take' in behaviour;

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
