import { Texture } from 'pixi.js';
import { frame, holds, loadLater } from '../../platform/loader.ts';

/** Milliseconds between the tries to get a file that did not come. */
const PAUSES = [2_000, 5_000, 15_000, 60_000];

/** What a sprite without a picture shows. */
export const NOTHING = new Texture({ source: Texture.EMPTY.source });

export const isAddress = (source: string): boolean => /^https?:\/\//.test(source);

/** A picture from a file or sheet that has not come yet. */
export async function fetchMissing(source: string): Promise<Texture> {
  const sheet = source.match(/^.+\.plist(?=\/)/);
  const file = sheet ? `res/resource/${sheet[0]}` : source;
  await loadLater([file], true);
  for (const pause of PAUSES) {
    if (holds(file)) break;
    await new Promise((resolve) => setTimeout(resolve, pause));
    await loadLater([file], true);
  }
  const texture = frame(source);
  if (!texture) throw new Error(`There is no picture ${source}`);
  return texture;
}
