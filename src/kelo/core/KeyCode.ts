import { BACK, ESCAPE } from '../../platform/keys.ts';

/** The keys that the game listens to; any other goes by its browser's `keyCode`. */
export const KeyCode = { back: BACK, escape: ESCAPE } as const;
