import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { build } from 'vite';
import prepare from '../tests/build.ts';
import evening from './bench/game/evening.ts';
import opening from './bench/game/opening.ts';
import playing from './bench/game/playing.ts';
import slowLine from './bench/game/slowLine.ts';

const PARTS = 'tools/bench/parts';
const BUILT = 'node_modules/.cache/bench';

await prepare();
await opening();
await slowLine();
await playing();
await evening();

// Each file in there measures one room of the house, in a process of its own and as players get it built.
const files = readdirSync(PARTS);
await build({
  logLevel: 'warn',
  publicDir: false,
  build: {
    ssr: true,
    outDir: BUILT,
    emptyOutDir: true,
    rollupOptions: { input: ['tests/setup.ts', ...files.map((file) => `${PARTS}/${file}`)] },
  },
});
for (const file of files) {
  const script = `${BUILT}/${file.replace('.ts', '.js')}`;
  const flags = ['--expose-gc', '--single-threaded-gc', '--no-warnings', '--import', `./${BUILT}/setup.js`];
  execFileSync(process.execPath, [...flags, script], { stdio: 'inherit' });
}
