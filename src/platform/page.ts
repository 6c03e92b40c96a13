import { capture } from './screen.ts';
import { shell } from './shell.ts';

/** Tells when something else covers the game, and when the game is in front again. */
export function onCover(callback: (isCovered: boolean) => void): void {
  shell.on('pause', () => callback(true));
  shell.on('resume', () => callback(false));
  if (!shell.isWebPlayer) return;
  globalThis.document?.addEventListener('visibilitychange', () => callback(document.hidden));
}

/** The page that the game runs in. */
export const page = {
  restart: (): void => location.reload(),

  get language(): string {
    return navigator.language;
  },

  /** A phone's shell shows no other page. */
  open(address: string): void {
    if (shell.isWebPlayer) open(address, '_blank', 'noopener');
  },

  /** Calls a function that the page itself has, or an operation of the shell. */
  call(name: string, values: unknown[]): unknown {
    if (!shell.isWebPlayer)
      return shell.call(name as Parameters<typeof shell.call>[0], JSON.stringify(values));
    const called = (globalThis as Record<string, unknown>)[name];
    return typeof called === 'function' ? called(...values) : undefined;
  },

  /** Offers what is seen now as a file, or keeps it with the game's own on a phone. */
  async saveScreenshot(name: string): Promise<void> {
    const picture = await capture();
    if (shell.files) {
      const content = new Uint8Array(await picture.arrayBuffer());
      shell.files.write(shell.files.writablePath + name, content);
      return;
    }
    const link = document.createElement('a');
    link.href = URL.createObjectURL(picture);
    link.download = name;
    link.click();
    URL.revokeObjectURL(link.href);
  },
};
