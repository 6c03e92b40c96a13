import { Behaviour, Debug } from '../kelo/index.ts';

/** What a popup does for the one who opened it. */
export type Handler = () => void;

/** Runs a handler on its receiver, unless the receiver has gone since. What fails in it stops nothing else. */
export function callHandler(handler: Handler | null | undefined, receiver: unknown): void {
  if (!handler || (receiver instanceof Behaviour && receiver.isDestroyed)) return;
  try {
    handler.call(receiver);
  } catch (error) {
    Debug.logError(error);
  }
}
