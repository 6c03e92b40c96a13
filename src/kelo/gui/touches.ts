import { now } from '../../platform/clock.ts';
import { root } from '../../platform/screen.ts';
import { type Finger, onTouch, type Point, type TouchHandler } from '../../platform/touch.ts';
import { Behaviour } from '../core/Behaviour.ts';
import { Debug } from '../core/Debug.ts';
import type { Rect } from '../core/Rect.ts';
import { stage } from '../core/Stage.ts';
import type { Transform } from '../core/Transform.ts';
import { Vector2 } from '../core/Vector2.ts';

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
  /** Where it is drawn, when a finger there touches it, be it beside its picture. */
  pictureAt?(place: Point): Rect | null;
  /** Moves by so much, as a mouse's wheel wants it. Answers whether it was meant. */
  roll?(place: Point, way: Point): boolean;
}

type Touchable = Behaviour & Taker;

interface Press {
  grips: Grip[];
  /** Where the stage stood then. */
  stageY: number;
  /** The scene or window that the finger came down on. */
  view?: Transform;
}

/** Two taps are a double tap when the second comes so soon, in milliseconds, and so near, in design pixels. */
const SOON = 300;
const NEAR = 30;

let lastTap: (Finger & { time: number; view?: Transform }) | null = null;

const presses = new Map<number, Press>();

/** Holds a finger that is being offered, wherever it goes. */
export function follow(finger: Finger, grip: Grip): void {
  presses.get(finger.id)?.grips.push(grip);
}

/** From now on the finger is that grip's alone: for all others it is gone. */
export function claim(finger: Finger, owner: Grip): void {
  const grips = presses.get(finger.id)?.grips ?? [];
  for (const grip of grips.splice(0)) {
    if (grip === owner) grips.push(grip);
    else guarded(() => grip.cancel(finger));
  }
}

/** Offers each finger to what is drawn, topmost first, until somebody keeps it. */
export const touches: Required<TouchHandler> = {
  down(finger) {
    const grips: Grip[] = [];
    const takers = meant(finger, takersIn(stage.roots, []));
    const view = takers.find((taker) => taker.pictureAt?.(finger))?.transform.root;
    presses.set(finger.id, { grips, stageY: root.y, view });
    if (isAstray(finger, view)) return;
    for (const taker of takers) {
      const grip = guarded(() => taker.take(finger));
      if (!grip) continue;
      grips.push(grip);
      if (!taker.mouseThrough) return;
    }
  },
  move: (finger) => tell('move', finger),
  up(finger) {
    tell('release', finger);
    lastTap = { time: now(), ...finger, view: presses.get(finger.id)?.view };
    presses.delete(finger.id);
  },
  cancel(finger) {
    tell('cancel', finger);
    presses.delete(finger.id);
  },
  roll(place, way) {
    for (const taker of takersIn(stage.roots, [])) {
      if (taker.roll?.(place, way) || (!taker.mouseThrough && taker.pictureAt?.(place))) return;
    }
  },
};
onTouch(touches);

/** The second half of a double tap whose first half has opened or closed a window: it meant what was there before. */
function isAstray({ time = now(), ...place }: Finger, view?: Transform): boolean {
  if (!lastTap?.view || lastTap.view === view) return false;
  return time - lastTap.time < SOON && Vector2.distance(place, lastTap) < NEAR;
}

/** All at once, since a taker may change the tree. Children are drawn over what their object draws itself. */
function takersIn(transforms: readonly Transform[], found: Touchable[]): Touchable[] {
  for (const { gameObject, children } of [...transforms].reverse()) {
    if (!gameObject.active || !gameObject.renderer.enabled) continue;
    takersIn(children, found);
    found.push(...gameObject.getComponents(Behaviour).filter(isTaker).reverse());
  }
  return found;
}

/**
 * Leaves out the small ones that the finger touches beside their pictures. It means the nearest of them, unless it is
 * on something else than the ground that one lies on.
 */
function meant(finger: Finger, takers: Touchable[]): Touchable[] {
  const hit: Rect[] = [];
  const beside = new Map<Taker, Rect>();
  for (const taker of takers) {
    const picture = taker.pictureAt?.(finger);
    if (!picture) continue;
    if (!picture.contains(finger)) {
      beside.set(taker, picture);
      continue;
    }
    hit.push(picture);
    if (!taker.mouseThrough) break;
  }
  if (beside.size === 0) return takers;
  const [[nearest, picture]] = [...beside].sort(([, a], [, b]) => a.distance(finger) - b.distance(finger));
  if (hit.every((ground) => ground.contains(picture.middle))) beside.delete(nearest);
  return takers.filter((taker) => !beside.has(taker));
}

const isTaker = (behaviour: Behaviour): behaviour is Touchable => 'take' in behaviour;

/** A press may close the soft keyboard, and the stage comes down under the finger: it still is where it pressed. */
function tell(what: keyof Grip, { id, x, y, time }: Finger): void {
  const press = presses.get(id);
  if (!press) return;
  const finger = { id, x, y: y + root.y - press.stageY, time };
  for (const grip of press.grips) if (!isGone(grip)) guarded(() => grip[what](finger));
}

const isGone = (grip: Grip) => grip instanceof Behaviour && grip.isDestroyed;

function guarded<T>(call: () => T): T | undefined {
  try {
    return call();
  } catch (error) {
    Debug.logError(error);
  }
}
