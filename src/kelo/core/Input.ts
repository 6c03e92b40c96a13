import { onKey } from '../../platform/keys.ts';
import { type Finger, onTouch } from '../../platform/touch.ts';
import { codeOf, type KeyCode } from './KeyCode.ts';
import { stage } from './Stage.ts';
import { Vector2 } from './Vector2.ts';

const POINTER = 0;

/** Which buttons are held, and which have just gone down or up, for a number of passes. */
class Buttons {
  readonly held = new Set<number>();
  readonly down = new Set<number>();
  readonly up = new Set<number>();

  constructor(private readonly passes: number) {}

  press(button: number, isNew = true): void {
    if (isNew) this.show(this.down, button);
    this.held.add(button);
  }

  release(button: number): void {
    this.held.delete(button);
    this.show(this.up, button);
  }

  private show(state: Set<number>, button: number, passes = this.passes): void {
    state.add(button);
    stage.callLater(() => {
      if (passes > 1) this.show(state, button, passes - 1);
      else state.delete(button);
    });
  }
}

const keys = new Buttons(1);
/** A key that repeats itself, or joins another, has not just gone down. */
let isKeyDown = false;
const pointer = new Buttons(2);
let position = new Vector2();

function follow({ x, y }: Finger): void {
  position = new Vector2(x, stage.height - y);
}

function press(finger: Finger): void {
  follow(finger);
  pointer.press(POINTER);
}

function release(finger: Finger): void {
  follow(finger);
  pointer.release(POINTER);
}

onKey({
  down(code) {
    keys.press(code, !isKeyDown);
    isKeyDown = true;
  },
  up(code) {
    keys.release(code);
    isKeyDown = false;
  },
});
onTouch({ down: press, move: follow, up: release, cancel: release });

let customKeys: Record<string, KeyCode> = {};

/** A key goes by its number, or by a name that `setCustomKey` has given it. */
const has = (codes: Set<number>, key: KeyCode | string) =>
  codes.has(codeOf(typeof key === 'string' ? customKeys[key] : key));

/** Keys and the finger, to be asked for in `update`. */
export const Input = {
  /** On the screen, in design pixels: from the left, and from the bottom upwards. */
  get mousePosition(): Vector2 {
    return position;
  },
  /** The same in parts: "Mouse X" and "Mouse Y". */
  getAxis: (name: string): number | null => ({ 'Mouse X': position.x, 'Mouse Y': position.y })[name] ?? null,

  /** Names for keys, which a player may want to choose; they replace the former ones. */
  setCustomKey(keys: Record<string, KeyCode>): void {
    customKeys = keys;
  },
  getKey: (key: KeyCode | string): boolean => has(keys.held, key),
  getKeyDown: (key: KeyCode | string): boolean => has(keys.down, key),
  getKeyUp: (key: KeyCode | string): boolean => has(keys.up, key),

  /** Fingers are heard anyway. What else points at the stage is told here. */
  onMouseDown: press,
  onMouseMove: follow,
  onMouseUp: release,

  /** A finger is the left button, number 0. Nothing presses another. */
  getMouseButton: (button = POINTER): boolean => pointer.held.has(button),
  getMouseButtonDown: (button = POINTER): boolean => pointer.down.has(button),
  getMouseButtonUp: (button = POINTER): boolean => pointer.up.has(button),

  /** Any key, or the finger. */
  get anyKey(): boolean {
    return keys.held.size + pointer.held.size > 0;
  },
  get anyKeyDown(): boolean {
    return keys.down.size + pointer.down.size > 0;
  },
};
