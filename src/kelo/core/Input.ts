import { onKey } from '../../platform/keys.ts';
import { type Finger, onTouch } from '../../platform/touch.ts';
import { stage } from './Stage.ts';
import { Vector2 } from './Vector2.ts';

const POINTER = 0;

/** Which buttons are held, and which have just gone down or up, for a number of passes. */
class Buttons {
  readonly held = new Set<number>();
  readonly down = new Set<number>();
  readonly up = new Set<number>();

  /** A button that repeats itself, or joins another, has not just gone down. */
  private isAnyDown = false;

  constructor(private readonly passes: number) {}

  press(button: number): void {
    if (!this.isAnyDown) this.show(this.down, button);
    this.isAnyDown = true;
    this.held.add(button);
  }

  release(button: number): void {
    this.isAnyDown = false;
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
const pointer = new Buttons(2);
let position = new Vector2();

function follow({ x, y }: Finger): void {
  position = new Vector2(x, y);
}

function release(finger: Finger): void {
  follow(finger);
  pointer.release(POINTER);
}

onKey({ down: (code) => keys.press(code), up: (code) => keys.release(code) });
onTouch({
  down(finger) {
    follow(finger);
    pointer.press(POINTER);
  },
  move: follow,
  up: release,
  cancel: release,
});

/** Keys and the finger, to be asked for in `update`. */
export const Input = {
  /** In stage coordinates. */
  get mousePosition(): Vector2 {
    return position;
  },
  getKey: (code: number): boolean => keys.held.has(code),
  getKeyDown: (code: number): boolean => keys.down.has(code),
  getKeyUp: (code: number): boolean => keys.up.has(code),
  getMouseButton: (): boolean => pointer.held.has(POINTER),
  getMouseButtonDown: (): boolean => pointer.down.has(POINTER),
  getMouseButtonUp: (): boolean => pointer.up.has(POINTER),
};
