import { execFileSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { build } from 'vite';

const SOURCE = 'tools/bench';
const BUILT = 'node_modules/.cache/bench';

// Each file in there measures one room of the house, in a process of its own and as players get it built.
const files = readdirSync(SOURCE);
await build({
  logLevel: 'warn',
  publicDir: false,
  build: {
    ssr: true,
    outDir: BUILT,
    emptyOutDir: true,
    rollupOptions: { input: ['tests/setup.ts', ...files.map((file) => `${SOURCE}/${file}`)] },
  },
});
for (const file of files) {
  const script = `${BUILT}/${file.replace('.ts', '.js')}`;
  const flags = ['--expose-gc', '--single-threaded-gc', '--import', `./${BUILT}/setup.js`];
  execFileSync(process.execPath, [...flags, script], { stdio: 'inherit' });
}
