import { shell } from './shell.ts';

export const BACK = 6;
export const ESCAPE = 27;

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
  const key = (what: keyof KeyHandler) => (event: KeyboardEvent) => {
    if (!event.isComposing) tell(what, event.keyCode);
  };
  addEventListener('keydown', key('down'));
  addEventListener('keyup', key('up'));

  if (shell.system === 'android' && shell.isWebPlayer) {
    // A phone's browser turns Back into a step through its history: there is always one to take.
    // It honours only steps added after a touch.
    const addStep = () => history.pushState('game', '');
    addEventListener('pointerup', addStep, { once: true });
    addEventListener('popstate', () => {
      addEventListener('pointerup', addStep, { once: true });
      tell('down', BACK);
      tell('up', BACK);
    });
  }
}
