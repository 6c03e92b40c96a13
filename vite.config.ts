import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { defineConfig, type Plugin } from 'vite';
import type { Config } from './src/platform/config.ts';
import type { Manifest } from './src/platform/update.ts';
import { practiceConfig } from './tools/practice.ts';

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
      response.end(practiceConfig(`${request.headers.host?.replace(/:\d+$/, '')}:${game.port}`));
    });
  },
};

const MANIFEST = 'res/project.manifest';
/** Folders, the list itself, pictures that have a smaller twin, and what comes from the update host each time. */
const LEFT_OUT = /^[^.]+$|\.manifest$|\.png$|^remote/;

/** Lists what a phone holds of the game. From a newer list on the update host it learns what has changed. */
const manifest: Plugin = {
  name: 'manifest',
  apply: 'build',
  writeBundle({ dir = 'dist' }, built) {
    const md5 = (content: string | Buffer) => createHash('md5').update(content).digest('hex');
    const drawn = (readdirSync('res', { recursive: true }) as string[]).filter(
      (name) => !LEFT_OUT.test(name),
    );
    const files = [
      ...Object.keys(built).map((path) => [path, join(dir, path)]),
      ...drawn.map((name) => [`res/${name.replaceAll('\\', '/')}`, join('res', name)]),
    ].sort();
    const assets = Object.fromEntries(files.map(([path, file]) => [path, { md5: md5(readFileSync(file)) }]));
    const config: Config = JSON.parse(readFileSync('res/config.json', 'utf8'));
    const { updateHost = '' } = { ...config, ...config.servers?.[config.server ?? 'production'] };
    const list: Manifest = {
      version: md5(JSON.stringify(assets)),
      remoteManifestUrl: `${updateHost}/${MANIFEST}`,
      packageUrl: `${updateHost}/`,
      assets,
    };
    writeFileSync(MANIFEST, JSON.stringify(list));
  },
};

/** No target changes regular expressions: a phone that does not know one of these does not even read the file. */
const readable: Plugin = {
  name: 'readable',
  generateBundle(_, files) {
    for (const file of Object.values(files)) {
      const [found] = (file.type === 'chunk' && /.{0,40}\(\?(<[=!]|[ims-]+:).{0,40}/.exec(file.code)) || [];
      if (found) this.error(`Old phones cannot read ${file.fileName}: ${found}`);
    }
  },
};

export default defineConfig({
  base: './',
  // `res/` is served as it is.
  publicDir: false,
  build: {
    target: ['chrome92', 'ios15'],
    // Where fields are written for old phones, this is their quick form: scenes are built in two thirds of the time.
    rolldownOptions: { transform: { assumptions: { setPublicClassFields: true } } },
    assetsInlineLimit: 0,
    chunkSizeWarningLimit: 2000,
  },
  plugins: [practiceServer, readable, manifest],
});
