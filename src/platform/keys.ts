import { watchHistory } from './history.ts';
import { shell } from './shell.ts';

export const BACK = 6;
export const ESCAPE = 27;
/** What a browser calls every key with which Chinese is being composed. */
const COMPOSING = 229;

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
