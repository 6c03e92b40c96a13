import { DOMAdapter, ImageSource, Texture } from 'pixi.js';
import { log } from './log.ts';
import { cutOut, readSheet } from './sheet.ts';

const ROOT = 'res/resource/';
const TIME_LIMIT = 20_000;

const frames = new Map<string, Texture>();
const pictures = new Map<string, Promise<ImageSource>>();
const files = new Map<string, Promise<void>>();
const held = new Set<string>();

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
  return new Texture({ source: await source(address, 1), label: address });
}

function file(path: string): Promise<void> {
  let loading = files.get(path);
  if (!loading) {
    loading = (path.endsWith('.plist') ? loadSheet(path) : loadPicture(path)).then(
      () => void held.add(path),
      (error) => {
        files.delete(path);
        log.warn(`No file ${path}`, error);
      },
    );
    files.set(path, loading);
  }
  return loading;
}

async function loadSheet(path: string): Promise<void> {
  const sheet = readSheet(await (await get(path)).text());
  const picture = await source(path.replace(/[^/]*$/, sheet.picture), sheet.scale);
  const folder = path.replace(ROOT, '');
  for (const [name, cut] of sheet.frames) addFrame(`${folder}/${name}`, cutOut(picture, cut, name));
}

async function loadPicture(path: string): Promise<void> {
  addFrame(path, new Texture({ source: await source(path, 2), label: path }));
}

/** `scale` is how many pixels of the picture make a design pixel. */
async function source(path: string, scale: number): Promise<ImageSource> {
  const blob = await (await get(twin(path))).blob();
  const resource = await createImageBitmap(blob);
  return new ImageSource({ resource, resolution: scale, alphaMode: 'premultiply-alpha-on-upload' });
}

// The game's own pictures have a smaller twin beside them.
const twin = (path: string) => (path.startsWith(ROOT) ? path.replace(/\.\w+$/, '.webp') : path);

async function get(path: string): Promise<Response> {
  const reply = await DOMAdapter.get().fetch(path, { signal: AbortSignal.timeout(TIME_LIMIT) });
  if (!reply.ok) throw new Error(`${reply.status} ${reply.statusText}`);
  return reply;
}
