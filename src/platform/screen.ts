import { Container, type TextureSource, Ticker, WebGLRenderer } from 'pixi.js';
import 'pixi.js/filters';
import 'pixi.js/graphics';
import 'pixi.js/sprite-nine-slice';
import 'pixi.js/text';
import { hasChanged } from './changes.ts';
import { log } from './log.ts';
import { shell } from './shell.ts';

const WIDEST = 1390;
const SHARPEST = 3;
/** Design pixels that screens leave free at their lower edge. Above a home bar, the system has left them already. */
const AIR = 8;
/** In the page's own pixels. */
const FINGERTIP = 44;
/** A keyboard leaves less of a page's height; nothing else that comes while a player types takes that much. */
const LEFT_BY_KEYBOARD = 0.75;
/** Milliseconds that a phone takes at most to turn its picture. */
const TURN = 500;
/** Then a picture leaves the graphics card. Coming back, it holds the game up: no sooner than after some hands. */
const LONGEST_UNUSED = 10 * 60_000;
/** Frames without a picture, after which the page begins anew: some phones never give the graphics card back. */
const LONGEST_DARK = 300;
/** Draws now and then even when nothing has changed, should the browser have lost the picture. */
const LONGEST_REST = 60;
/** Milliseconds by which a frame may come too early. */
const EARLY = 2;
/** Milliseconds. After so long a pass, as when a scene begins, the browser has a turn before the picture is drawn. */
const LONG_PASS = 10;

/** In design pixels, but for the window, which is in the page's own. */
export const screen = {
  width: 960,
  height: 640,
  windowWidth: 960,
  windowHeight: 640,
  /** What notch, round corners and home bar cover on each side. */
  insets: { left: 0, right: 0, top: 0, bottom: 0 },
  /** The least width and height that a finger hits without aiming. */
  fingertip: 0,
  /** What one pixel of the picture measures. */
  pixel: 1,
  /** The most pictures drawn in a second, however many the device can show. */
  frameRate: Number.POSITIVE_INFINITY,
};

/** Everything that is drawn hangs here. */
export const root = new Container({ label: 'screen' });
const frameCallbacks: (() => void)[] = [];
const changeListeners = new Set<() => void>();
let renderer: WebGLRenderer | undefined;
/** Frames since the last picture was drawn. */
let rest = LONGEST_REST;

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
  rest = LONGEST_REST;
}

/** Where a point of the page lies on the stage. */
export function toStage(pageX: number, pageY: number): { x: number; y: number } {
  const { left, top, scale } = place();
  return { x: (pageX - left) / scale, y: (pageY - top) / scale - root.y };
}

/** Where something drawn lies on the page. */
export function toPage({ x, y, width, height }: { x: number; y: number; width: number; height: number }) {
  const { left, top, scale } = place();
  return { x: left + x * scale, y: top + y * scale, width: width * scale, height: height * scale };
}

function place() {
  const { left, top, height } = renderer?.canvas.getBoundingClientRect() ?? {
    left: 0,
    top: 0,
    height: screen.height,
  };
  return { left, top, scale: height / screen.height };
}

/** The longest side of a picture, in pixels, that the graphics card takes. */
export function longestSide(): number {
  return renderer?.gl.getParameter(renderer.gl.MAX_TEXTURE_SIZE) ?? Number.POSITIVE_INFINITY;
}

/** Hands a picture to the graphics card before it is needed: the first frame that shows it is not held up. */
export function prepare(picture: TextureSource): void {
  renderer?.texture.initSource(picture);
}

/** What is seen now, as a PNG. */
export function capture(): Promise<Blob> {
  return new Promise((resolve, reject) => {
    // Only what was drawn at this moment can be read.
    renderer?.render(root);
    renderer?.canvas.toBlob?.((picture) => (picture ? resolve(picture) : reject(new Error('No picture'))));
  });
}

export async function openScreen(
  host: HTMLElement,
  design: { width: number; height: number },
): Promise<{ root: Container }> {
  // PixiJS tidies up now and then. It need not look at the clock in every frame for that.
  Ticker.system.autoStart = false;
  const opened = new WebGLRenderer();
  await opened.init({ backgroundAlpha: 0, skipExtensionImports: true, gcMaxUnusedTime: LONGEST_UNUSED });
  renderer = opened;
  host.append(opened.canvas);
  fill(opened, design);
  // PixiJS brings the pictures back, but takes some for bound that were bound before.
  opened.canvas.addEventListener('webglcontextrestored', () => {
    opened.resetState();
    rest = LONGEST_REST;
  });
  const refill = () => fill(opened, design);
  // Turned upside down, the notch changes sides in a window of the same size. Some phones tell before they have turned.
  for (const change of ['resize', 'orientationchange']) addEventListener(change, refill);
  addEventListener('orientationchange', () => setTimeout(refill, TURN));

  let dark = 0;
  let drawnAt = 0;
  let isPutOff = false;
  const draw = (time: number) => {
    requestAnimationFrame(draw);
    if (time - drawnAt < 1000 / screen.frameRate - EARLY) return;
    drawnAt = time;
    const start = performance.now();
    pass();
    isPutOff = !isPutOff && performance.now() - start > LONG_PASS;
    if (isPutOff) return;
    dark = opened.context.isLost ? dark + 1 : 0;
    if (dark > LONGEST_DARK) location.reload();
    if (++rest < LONGEST_REST && !hasChanged(root)) return;
    rest = 0;
    opened.render(root);
  };
  requestAnimationFrame(draw);
  everySecond(() => {
    Ticker.system.update();
    if (document.hidden) pass();
  });
  return { root };
}

// The height is given, the width follows the window as far as the screens can stretch.
function fill(renderer: WebGLRenderer, { width, height }: { width: number; height: number }): void {
  // A page that opens in the background may have no size yet. It hears when it gets one.
  if (!innerWidth || !innerHeight || isLowForKeyboard()) return;
  const wished = Math.round((height * innerWidth) / innerHeight);
  const stageWidth = Math.min(WIDEST, Math.max(width, wished));
  const scale = Math.min(innerWidth / stageWidth, innerHeight / height);
  Object.assign(screen, {
    width: stageWidth,
    height,
    windowWidth: innerWidth,
    windowHeight: innerHeight,
    fingertip: FINGERTIP / scale,
    insets: insetsOf(innerWidth / scale - stageWidth, innerHeight / scale - height, scale),
  });
  const resolution = Math.min(SHARPEST, scale * devicePixelRatio);
  screen.pixel = 1 / resolution;
  renderer.resize(screen.width, height, resolution);
  const host = renderer.canvas.parentElement as HTMLElement;
  host.style.height = `${innerHeight}px`;
  renderer.canvas.style.width = `${screen.width * scale}px`;
  renderer.canvas.style.height = `${height * scale}px`;
  rest = LONGEST_REST;
  for (const listener of changeListeners) listener();
}

/** Older Androids make the whole page lower for the soft keyboard. The stage keeps its size, as on all others. */
function isLowForKeyboard(): boolean {
  return (
    shell.system === 'android' &&
    document.activeElement instanceof HTMLInputElement &&
    innerWidth === screen.windowWidth &&
    innerHeight < screen.windowHeight * LEFT_BY_KEYBOARD
  );
}

/** The page's own insets, as far as they reach over the bars that are left beside the stage. */
function insetsOf(barsAcross: number, barsDown: number, scale: number): typeof screen.insets {
  const style = getComputedStyle(document.documentElement);
  const inset = (side: string, bars: number) =>
    Math.max(0, (Number.parseFloat(style.getPropertyValue(`--inset-${side}`)) || 0) / scale - bars / 2);
  return {
    left: inset('left', barsAcross),
    right: inset('right', barsAcross),
    top: inset('top', barsDown),
    bottom: Math.max(0, inset('bottom', barsDown) - AIR),
  };
}

function pass(): void {
  for (const callback of frameCallbacks) {
    try {
      callback();
    } catch (error) {
      log.error(error);
    }
  }
}

// A page's own timers nearly stop in a hidden tab; those of a worker go on.
function everySecond(callback: () => void): void {
  const code = 'setInterval(() => postMessage(0), 1000)';
  const address = URL.createObjectURL(new Blob([code], { type: 'text/javascript' }));
  new Worker(address).onmessage = callback;
}
