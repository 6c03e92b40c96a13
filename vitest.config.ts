import { resolve } from 'node:path';
import { defineConfig } from 'vitest/config';

// In one file, PixiJS is read three times as fast as in its hundreds.
const pixi = { find: /^pixi\.js(\/.*)?$/, replacement: resolve('node_modules/pixi.js/dist/pixi.mjs') };

/** What takes a second alone takes many while the machine does other work. */
const testTimeout = 20_000;

const inNode = { restoreMocks: true, unstubGlobals: true, testTimeout };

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
          testTimeout: 120_000,
          hookTimeout: 60_000,
        },
      },
      {
        test: { name: 'server', include: ['{server,tools}/**/*.test.ts'], testTimeout },
      },
      {
        test: {
          name: 'browser',
          include: ['tests/**/*.test.ts'],
          testTimeout: 120_000,
          hookTimeout: 60_000,
          // A browser without a graphics card takes a whole processor or two.
          maxWorkers: 3,
          sequence: { groupOrder: 1 },
          globalSetup: ['tests/build.ts'],
        },
      },
    ],
  },
});
