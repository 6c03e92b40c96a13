import { cpSync } from 'node:fs';
import { defineConfig } from 'vite';

export default defineConfig({
  base: './',
  publicDir: false,
  build: { target: 'es2022', assetsInlineLimit: 0, chunkSizeWarningLimit: 1000 },
  plugins: [
    {
      name: 'game-files',
      apply: 'build',
      closeBundle: () => cpSync('res', 'dist/res', { recursive: true }),
    },
  ],
});
