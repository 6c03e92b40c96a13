import { shell } from './shell.ts';

export const BACK = 6;
export const ESCAPE = 27;
/** What a browser calls every key with which Chinese is being composed. */
const COMPOSING = 229;
/** How often Back can be pressed before a slow phone has gone forward again. */
const STEPS = 5;

/** Whether a key belongs to a word that is being composed. Of the one that ends it, Safari tells only by its number. */
export const composes = ({ isComposing, keyCode }: KeyboardEvent): boolean =>
  isComposing || keyCode === COMPOSING;

export interface KeyHandler {
  down(code: number): void;
  up(code: number): void;
}

const handlers = new Set<KeyHandler>();

export function onKey(handler: KeyHandler): () => void {
  handlers.add(handler);
  return () => handlers.delete(handler);
}

export function watchKeys(): void {
  const tell = (what: keyof KeyHandler, code: number) => {
    for (const handler of [...handlers]) handler[what](code);
  };
  const held = new Set<number>();
  const release = (code: number) => {
    if (held.delete(code)) tell('up', code);
  };
  addEventListener('keydown', (event) => {
    if (composes(event)) return;
    held.add(event.keyCode);
    tell('down', event.keyCode);
  });
  addEventListener('keyup', ({ keyCode }) => release(keyCode));
  // Whoever changes to another window lets go of the keys there.
  addEventListener('blur', () => held.forEach(release));

  const goBack = () => {
    tell('down', BACK);
    tell('up', BACK);
  };
  shell.on('back', goBack);
  if (shell.system === 'android' && shell.isWebPlayer) watchHistory(goBack);
}

/** Where the player is among the steps that `watchHistory` has added. */
let step = 0;
let leave: (() => void) | null = null;

/**
 * A phone's browser turns Back into a step back through its history. There are always some to take, numbered, and the game
 * goes forward again after each: at the table Back may do nothing, and is pressed once more. The browser honours only
 * steps added after a touch; whoever has not touched the game may walk out.
 */
function watchHistory(goBack: () => void): void {
  const place = () => Number(history.state) || 0;
  const turn = document.getElementById('turn');
  step = place();
  addEventListener('pointerup', () => {
    while (step < STEPS) history.pushState(++step, '');
  });
  addEventListener('popstate', () => {
    const last = step;
    step = place();
    if (leave) return leaveHistory(leave);
    // Held upright, the phone shows nothing of the game: the second press leads out.
    if (turn?.offsetWidth) {
      if (step > 0) history.back();
      return;
    }
    if (step < last) goBack();
    if (step < STEPS) history.forward();
  });
}

/** Takes all steps back first, so that Back leads on from the farewell, and not into the game again. */
export function leaveHistory(andThen: () => void): void {
  leave = andThen;
  if (step > 0) history.go(-step);
  else leave();
}
