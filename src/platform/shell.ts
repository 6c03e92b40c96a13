export type System = 'ios' | 'android' | 'mac' | 'windows';

/**
 * The folder in which a phone keeps files, and the places where it looks for them, the first one first. The
 * shell remembers these places: the next start takes the page itself from there.
 */
export interface PhoneFiles {
  writablePath: string;
  searchPaths: string[];
  read(path: string): string | null;
  write(path: string, content: Uint8Array): void;
}

/** What the native shell of a phone puts on the page as `nativeShell`, before any script runs. */
interface Bridge {
  system: System;
  call(operation: string, text: string): string;
  quit(): void;
  files: PhoneFiles;
  /** Set by the page; the shell calls them. */
  answer?(expression: string): void;
  pause?(): void;
  resume?(): void;
}

const bridge = (globalThis as { nativeShell?: Bridge }).nativeShell;

function browserSystem(): System | null {
  const agent = globalThis.navigator?.userAgent ?? '';
  if (/iPhone|iPad|iPod/.test(agent)) return 'ios';
  if (/Android/.test(agent)) return 'android';
  // An iPad calls itself a Mac; no Mac has a touch screen.
  if (/Macintosh/.test(agent)) return navigator.maxTouchPoints > 1 ? 'ios' : 'mac';
  return /Windows/.test(agent) ? 'windows' : null;
}

/** The program around the page: a phone's native shell, or just a browser, which answers every call with "". */
export const shell = {
  system: bridge?.system ?? browserSystem(),
  isWebPlayer: !bridge,
  files: bridge?.files ?? null,

  call: (operation: string, text: string): string => bridge?.call(operation, text) ?? '',

  /** Answers that come later arrive as an expression to carry out. */
  onAnswer(callback: (expression: string) => void): void {
    if (bridge) bridge.answer = (expression) => setTimeout(callback, 0, expression);
  },
  onPause(callback: () => void): void {
    if (bridge) bridge.pause = () => setTimeout(callback);
  },
  onResume(callback: () => void): void {
    if (bridge) bridge.resume = () => setTimeout(callback);
  },

  quit(): void {
    if (bridge) {
      bridge.quit();
      return;
    }
    // A browser closes only what a script has opened; everyone else gets a farewell.
    close();
    location.replace('res/bye.html');
  },
};
