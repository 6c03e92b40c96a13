import { Texture } from 'pixi.js';
import { fetchPicture, frame, load } from '../../platform/loader.ts';

/** What a sprite without a picture shows. */
export const NOTHING = new Texture({ source: Texture.EMPTY.source });

export const isAddress = (source: string): boolean => /^https?:\/\//.test(source);

/** A picture that is not at hand: from its address, or a file that came with no screen. */
export async function fetchMissing(source: string): Promise<Texture> {
  if (isAddress(source)) return fetchPicture(source);
  if (!source.includes('.plist/')) await load([source]);
  const texture = frame(source);
  if (!texture) throw new Error(`There is no picture ${source}`);
  return texture;
}
