import { build } from 'vite';
import { openBrowser } from '../tools/browser.ts';

/** Before the first browser test: the newest client, and a browser that starts. */
export default async function prepare(): Promise<void> {
  await build({ logLevel: 'warn', build: { emptyOutDir: false } });
  await (await openBrowser()).close();
}
