import { Texture } from 'pixi.js';
import { fetchPicture, frame, load } from '../../platform/loader.ts';

/** What a sprite without a picture shows. */
export const NOTHING = new Texture({ source: Texture.EMPTY.source });

export const isAddress = (source: string): boolean => /^https?:\/\//.test(source);

/** A picture that is not at hand: from its address, or from a file or sheet that has not come yet. */
export async function fetchMissing(source: string): Promise<Texture> {
  if (isAddress(source)) return fetchPicture(source);
  const sheet = source.match(/^.+\.plist(?=\/)/);
  await load([sheet ? `res/resource/${sheet[0]}` : source]);
  const texture = frame(source);
  if (!texture) throw new Error(`There is no picture ${source}`);
  return texture;
}
