import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createCanvas, GlobalFonts, Image, loadImage } from '@napi-rs/canvas';
import { DOMParser } from '@xmldom/xmldom';
import { WebSocket } from 'ws';

const FONT = 'node_modules/@fontsource-variable/noto-sans-sc/files';

// PixiJS looks at the navigator while it is being imported.
Object.defineProperty(globalThis, 'navigator', { value: { userAgent: 'node' }, configurable: true });
const { DOMAdapter } = await import('pixi.js');
const canvas = createCanvas(1, 1);

/** What PixiJS asks of a page, so that scenes are built and measured in plain Node. */
DOMAdapter.set({
  createCanvas: (width = 1, height = 1) => createCanvas(width, height) as never,
  createImage: () => new Image() as never,
  getCanvasRenderingContext2D: () => canvas.getContext('2d').constructor as never,
  getWebGLRenderingContext: () => class {} as never,
  getNavigator: () => ({ userAgent: 'node', gpu: null }),
  getBaseUrl: () => 'http://localhost/',
  getFontFaceSet: () => null,
  // The game's own files are read from the disk.
  fetch: (url, options) => (String(url).startsWith('res/') ? readGameFile(String(url)) : fetch(url, options)),
  parseXML: (text) => new DOMParser().parseFromString(text, 'text/xml') as never,
});

async function readGameFile(path: string): Promise<Response> {
  const content = await readFile(path).catch(() => null);
  return new Response(content && new Uint8Array(content), { status: content ? 200 : 404 });
}

Object.assign(globalThis, {
  WebSocket,
  createImageBitmap: async (blob: Blob) => loadImage(await blob.arrayBuffer()),
});

// Newer versions of Node have one that keeps nothing and warns.
Reflect.deleteProperty(globalThis, 'localStorage');

// Texts are as wide on every machine.
for (const piece of readdirSync(FONT)) GlobalFonts.registerFromPath(`${FONT}/${piece}`, 'Noto Sans CJK SC');
