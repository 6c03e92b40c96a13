import { createServer } from 'vite';

/** Serves the sources as they are, for pages that a test makes of parts of the game. */
export async function serveSources(): Promise<{ url: string; close(): Promise<void> }> {
  const vite = await createServer({
    configFile: false,
    logLevel: 'error',
    server: { port: 0, hmr: false, watch: null },
  });
  await vite.listen();
  return { url: vite.resolvedUrls?.local[0] as string, close: () => vite.close() };
}
