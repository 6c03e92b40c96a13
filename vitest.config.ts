import { resolve } from 'node:path';
import { defineConfig } from 'vitest/config';

// In one file, PixiJS is read three times as fast as in its hundreds.
const pixi = { find: /^pixi\.js(\/.*)?$/, replacement: resolve('node_modules/pixi.js/dist/pixi.mjs') };

/** What takes a second alone takes up to a minute while the machine does other work. */
const patience = { testTimeout: 120_000, hookTimeout: 60_000 };

const inNode = { ...patience, restoreMocks: true, unstubGlobals: true };

export default defineConfig({
  test: {
    reporters: ['default', './tests/tally.ts'],
    silent: 'passed-only',
    projects: [
      {
        resolve: { alias: [pixi] },
        test: { ...inNode, name: 'game', include: ['src/**/*.test.ts'], setupFiles: ['tests/setup.ts'] },
      },
      {
        resolve: { alias: [pixi] },
        test: {
          ...inNode,
          name: 'robot',
          include: ['robot/**/*.test.ts'],
          setupFiles: ['tests/setup.ts', 'robot/page.ts'],
        },
      },
      {
        test: { ...patience, name: 'server', include: ['{server,tools}/**/*.test.ts'] },
      },
      {
        test: {
          ...patience,
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          // A browser without a graphics card takes a whole processor or two.
          maxWorkers: 3,
          sequence: { groupOrder: 1 },
          globalSetup: ['tests/build.ts'],
        },
      },
    ],
  },
});
