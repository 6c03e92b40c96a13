import { createCanvas, Image } from '@napi-rs/canvas';
import { DOMParser } from '@xmldom/xmldom';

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
  fetch: (url, options) => fetch(url, options),
  parseXML: (text) => new DOMParser().parseFromString(text, 'text/xml') as never,
});
