import { type Container, Container as Node, WebGLRenderer } from 'pixi.js';
import 'pixi.js/filters';
import 'pixi.js/graphics';
import 'pixi.js/sprite-nine-slice';
import 'pixi.js/text';
import { log } from './log.ts';

const WIDEST = 1390;
const SHARPEST = 3;

/** In design pixels, but for the window, which is in the page's own. */
export const screen = { width: 960, height: 640, windowWidth: 960, windowHeight: 640 };

const root: Container = new Node();
const frameCallbacks: (() => void)[] = [];
const changeListeners = new Set<() => void>();
let canvas: HTMLCanvasElement | undefined;

export function onScreenChange(listener: () => void): () => void {
  changeListeners.add(listener);
  return () => changeListeners.delete(listener);
}

/** Calls back once before each picture, and once a second in a hidden tab. */
export function everyFrame(callback: () => void): void {
  frameCallbacks.push(callback);
}

/** Moves everything up (a negative y) to make room for the soft keyboard. */
export function shiftStage(y: number): void {
  root.y = y;
}

/** Where a point of the page lies on the stage. */
export function toStage(pageX: number, pageY: number): { x: number; y: number } {
  const box = canvas?.getBoundingClientRect() ?? { left: 0, top: 0, height: screen.height };
  const scale = box.height / screen.height;
  return { x: (pageX - box.left) / scale, y: (pageY - box.top) / scale - root.y };
}

/** Where a box of the stage lies on the page. */
export function toPage(box: { x: number; y: number; width: number; height: number }) {
  const page = canvas?.getBoundingClientRect() ?? { left: 0, top: 0, height: screen.height };
  const scale = page.height / screen.height;
  return {
    x: page.left + box.x * scale,
    y: page.top + (box.y + root.y) * scale,
    width: box.width * scale,
    height: box.height * scale,
  };
}

export async function openScreen(
  host: HTMLElement,
  design: { width: number; height: number },
): Promise<{ root: Container }> {
  const renderer = new WebGLRenderer();
  await renderer.init({ antialias: false, background: 0x000000, skipExtensionImports: true });
  canvas = renderer.canvas;
  host.append(canvas);

  const refit = () => {
    screen.windowWidth = innerWidth;
    screen.windowHeight = innerHeight;
    const wished = (design.height * innerWidth) / innerHeight;
    screen.width = Math.round(Math.min(WIDEST, Math.max(design.width, wished)));
    screen.height = design.height;
    const scale = Math.min(innerWidth / screen.width, innerHeight / screen.height);
    renderer.resize(screen.width, screen.height, Math.min(SHARPEST, scale * devicePixelRatio));
    renderer.canvas.style.width = `${screen.width * scale}px`;
    renderer.canvas.style.height = `${screen.height * scale}px`;
    for (const listener of changeListeners) listener();
  };
  refit();
  addEventListener('resize', refit);

  const pass = () => {
    for (const callback of frameCallbacks) {
      try {
        callback();
      } catch (error) {
        log.error(error);
      }
    }
  };
  const draw = () => {
    requestAnimationFrame(draw);
    pass();
    renderer.render(root);
  };
  requestAnimationFrame(draw);
  everySecond(() => document.hidden && pass());
  return { root };
}

// A page's own timers nearly stop in a hidden tab; those of a worker go on.
function everySecond(callback: () => void): void {
  const code = 'setInterval(() => postMessage(0), 1000)';
  const address = URL.createObjectURL(new Blob([code], { type: 'text/javascript' }));
  new Worker(address).onmessage = callback;
}
