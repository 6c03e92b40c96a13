import { readFileSync } from 'node:fs';
import { defineConfig, type Plugin } from 'vite';

/** `npm run dev` plays against a practice server of its own. */
const practiceServer: Plugin = {
  name: 'practice-server',
  apply: 'serve',
  async configureServer(vite) {
    const { startServer } = (await vite.ssrLoadModule(
      '/server/main.ts',
    )) as typeof import('./server/main.ts');
    const game = await startServer();
    vite.httpServer?.once('close', () => game.close());
    vite.middlewares.use('/res/config.json', (request, response) => {
      const host = `//${request.headers.host?.replace(/:\d+$/, '')}:${game.port}`;
      const addresses = { gameServer: `ws:${host}`, webApi: `http:${host}`, updateHost: `http:${host}` };
      response.end(JSON.stringify({ ...JSON.parse(readFileSync('res/config.json', 'utf8')), ...addresses }));
    });
  },
};

export default defineConfig({
  base: './',
  // `res/` is served as it is.
  publicDir: false,
  build: { target: ['chrome92', 'ios15'], assetsInlineLimit: 0, chunkSizeWarningLimit: 2000 },
  plugins: [practiceServer],
});
