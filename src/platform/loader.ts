import { DOMAdapter, ImageSource, Texture } from 'pixi.js';
import { log } from './log.ts';
import { readPieces } from './pieces.ts';
import { later } from './queue.ts';
import { longestSide, prepare } from './screen.ts';
import { cutOut, readSheet } from './sheet.ts';
import { read as readSound } from './sound.ts';
import { atMost, inTime } from './timeLimit.ts';

const ROOT = 'res/resource/';
/** All pictures come side by side, which takes a slow line its time; one that is cut off begins anew. */
const TIME_LIMIT = 120_000;
/** Milliseconds without a piece of any file. Whatever is still awaited then may have been lost on the way. */
const SILENCE = 5_000;
/** Milliseconds for a file of code, which says nothing while it comes. */
const CODE_LIMIT = 15_000;

const frames = new Map<string, Texture>();
const pictures = new Map<string, Promise<ImageSource>>();
const files = new Map<string, Promise<void>>();
const held = new Set<string>();
const listeners = new Set<() => void>();
const codes = new Map<() => Promise<object>, Promise<object>>();
let scales: Promise<Record<string, number>> | undefined;

/**
 * Loads files side by side and tells after each how many are through. One that is missing or too slow
 * stops nothing; it is tried again the next time someone asks for it.
 */
export async function load(
  paths: readonly string[],
  done: (finished: number, total: number) => void = () => {},
): Promise<void> {
  let finished = 0;
  await Promise.all(
    [...new Set(paths)].map(async (path, _, { length }) => {
      await file(path);
      done(++finished, length);
    }),
  );
}

/** Loads what nobody waits for yet, or what is missing in a picture that is up already. */
export async function loadLater(paths: readonly string[], isMissed = false): Promise<void> {
  await Promise.all([...new Set(paths)].map((path) => files.get(path) ?? later(() => file(path), isMissed)));
}

/** Calls back with each piece of any file that comes. The answer ends that. */
export function onArrival(callback: () => void): () => void {
  listeners.add(callback);
  return () => listeners.delete(callback);
}

/** Each is read again when somebody asks for it. */
export function forgetFiles(): void {
  for (const known of [frames, pictures, files, held]) known.clear();
}

export const holds = (path: string): boolean => held.has(path);

/** By the sheet and the name on it, "public.plist/windowBg2.png", or by the address of a single picture. */
export const frame = (name: string): Texture | null => frames.get(name) ?? null;
export const hasFrame = (name: string): boolean => frames.has(name);

/** The first picture of a name stays. */
export function addFrame(name: string, texture: Texture): void {
  if (!frames.has(name)) frames.set(name, texture);
}

/** A picture from any address whose host lets other pages use it. */
export async function fetchPicture(address: string): Promise<Texture> {
  return new Texture({ source: await decode(address), label: address });
}

/** Brings a file of code by its `import()`. One that does not come is asked for again, now and the next time. */
export function loadCode(get: () => Promise<object>): Promise<object> {
  let code = codes.get(get);
  if (!code) {
    code = atMost(CODE_LIMIT, get()).catch((error) => {
      // A browser sticks to what became of an address. As built, all code lies in one folder.
      const [, address] = /import\(\W*?(\.\/.+?\.js)/.exec(String(get)) ?? [];
      if (!address) throw error;
      return atMost(CODE_LIMIT, import(/* @vite-ignore */ `${address}?${Date.now()}`));
    });
    codes.set(get, code);
    code.catch(() => codes.delete(get));
  }
  return code;
}

function file(path: string): Promise<void> {
  let loading = files.get(path);
  if (!loading) {
    loading = loadAny(path).then(
      () => void held.add(path),
      (error) => {
        files.delete(path);
        log.info(`${path}不存在！`, error);
      },
    );
    files.set(path, loading);
  }
  return loading;
}

async function loadAny(path: string): Promise<void> {
  if (path.endsWith('.plist')) await loadSheet(path);
  else if (path.endsWith('.mp3')) await readSound(path);
  else await loadPicture(path);
}

async function loadSheet(path: string): Promise<void> {
  const sheet = readSheet(await (await get(path)).text());
  const source = await picture(path.replace(/[^/]*$/, sheet.picture));
  source.resolution *= sheet.scale;
  const folder = path.replace(ROOT, '');
  for (const [name, cut] of sheet.frames)
    addFrame(`${folder}/${name}`, cutOut(source, cut, `${folder}/${name}`));
}

async function loadPicture(path: string): Promise<void> {
  const [source, { [path.replace(ROOT, '')]: scale }] = await Promise.all([picture(path), imageScales()]);
  // The picture of a sheet is in no list of images; its sheet cuts it up.
  if (!scale) return;
  source.resolution *= scale;
  addFrame(path, new Texture({ source, label: path }));
}

/** Pixels per design pixel of each single image. */
function imageScales(): Promise<Record<string, number>> {
  scales ??= get(`${ROOT}images.json`).then(async (file) => JSON.parse(await file.text()));
  scales.catch(() => {
    scales = undefined;
  });
  return scales;
}

function picture(path: string): Promise<ImageSource> {
  let reading = pictures.get(path);
  if (!reading) {
    // The game's own pictures have a smaller twin beside them.
    reading = decode(path.replace(/\.\w+$/, '.webp'));
    pictures.set(path, reading);
    reading.catch(() => pictures.delete(path));
  }
  return reading;
}

async function decode(address: string): Promise<ImageSource> {
  let resource = await createImageBitmap(await get(address), { colorSpaceConversion: 'none' });
  const { width, height } = resource;
  // What would be too large for the graphics card is drawn from fewer pixels.
  const resolution = Math.min(1, longestSide() / Math.max(width, height));
  if (resolution < 1)
    resource = await createImageBitmap(resource, {
      resizeWidth: Math.floor(width * resolution),
      resizeHeight: Math.floor(height * resolution),
      resizeQuality: 'high',
    });
  const source = new ImageSource({ resource, resolution, alphaMode: 'premultiply-alpha-on-upload' });
  prepare(source);
  return source;
}

async function get(path: string): Promise<Blob> {
  const ask = (signal: AbortSignal) => fetchFile(path, signal);
  const { ok, status, file } = await inTime(SILENCE, (signal, renew) =>
    ask(signal).finally(onArrival(renew)),
  ).catch(() => inTime(TIME_LIMIT, ask));
  if (!ok) throw new Error(`${status}`);
  return file;
}

async function fetchFile(path: string, signal: AbortSignal) {
  const reply = await DOMAdapter.get().fetch(path, { signal });
  const file = await readPieces(reply, () => {
    for (const tell of listeners) tell();
  });
  return { ok: reply.ok, status: reply.status, file };
}
