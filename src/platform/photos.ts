import type { Texture } from 'pixi.js';
import { fetchPicture } from './loader.ts';

/** Pixels of pictures that nobody shows just now: they stay for whoever scrolls back. */
const SPARE = 4_000_000;

/** The one that was let go last stands last. */
const photos = new Map<string, Photo>();

/** A picture from an address: fetched once, the same for all who show it, and gone when nobody does. */
export class Photo {
  /** Null until it has come. */
  texture: Texture | null = null;
  readonly arrival: Promise<Texture>;
  private readonly holders = new Set<object>();

  private constructor(private readonly address: string) {
    photos.set(address, this);
    this.arrival = fetchPicture(address);
    this.arrival.then(
      (texture) => {
        this.texture = texture;
        tidyUp();
      },
      // Whoever asks next tries again.
      () => photos.delete(address),
    );
  }

  /** Keeps the picture until the holder lets it go. */
  static hold(address: string, holder: object): Photo {
    const photo = photos.get(address) ?? new Photo(address);
    photo.holders.add(holder);
    return photo;
  }

  letGo(holder: object): void {
    this.holders.delete(holder);
    if (this.isHeld || photos.get(this.address) !== this) return;
    photos.delete(this.address);
    photos.set(this.address, this);
    tidyUp();
  }

  get isHeld(): boolean {
    return this.holders.size > 0;
  }
}

function tidyUp(): void {
  let room = SPARE;
  for (const [address, { texture, isHeld }] of [...photos].reverse()) {
    if (!texture || isHeld) continue;
    room -= texture.source.pixelWidth * texture.source.pixelHeight;
    if (room >= 0) continue;
    photos.delete(address);
    texture.source.unload();
  }
}
