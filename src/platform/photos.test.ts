/*
 * Checks with a mocked fetch how photos are shared, kept and dropped. The mock implementation set
 * in the first test also serves the second.
 */
import { ImageSource, Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { fetchPicture } from './loader.ts';
import { Photo } from './photos.ts';

vi.mock(import('./loader.ts'), async (original) => ({ ...(await original()), fetchPicture: vi.fn() }));

test('a photo is fetched once for all who show it, and goes when many others have come after it', async () => {
  const fetched = vi.mocked(fetchPicture);
  // One million pixels each, so four photos that nobody holds fit into the spare room.
  fetched.mockImplementation(
    async () => new Texture({ source: new ImageSource({ width: 1000, height: 1000 }) }),
  );
  const [row, seat] = [{}, {}];
  const ann = Photo.hold('ann', row);
  expect(Photo.hold('ann', seat)).toBe(ann);
  const face = await ann.arrival;
  const freed = vi.fn();
  face.source.on('unload', freed);

  const showOthers = async () => {
    for (const name of ['bob', 'cat', 'dan', 'eve', 'fay', 'gus']) {
      const photo = Photo.hold(name, row);
      await photo.arrival;
      photo.letGo(row);
    }
  };
  ann.letGo(row);
  await showOthers();
  // Seven fetches are ann and the six others; the seat still holds ann, so it takes none of the
  // spare room.
  expect([freed.mock.calls.length, fetched.mock.calls.length]).toEqual([0, 7]);
  ann.letGo(seat);
  expect(Photo.hold('ann', row).texture).toBe(face);
  ann.letGo(row);
  // Let go last, ann outlasts three others and goes with the fourth.
  await showOthers();
  // The picture on the screen may still list it.
  expect([freed.mock.calls.length, face.destroyed]).toEqual([1, false]);
  expect(Photo.hold('ann', row)).not.toBe(ann);
});

test('a photo that did not come is asked for again', async () => {
  vi.mocked(fetchPicture).mockRejectedValueOnce(new Error('404'));
  const missing = Photo.hold('hal', {});
  // Waiting out the failure matters: only then has the address been forgotten.
  await expect(missing.arrival).rejects.toThrow('404');
  await expect(Photo.hold('hal', {}).arrival).resolves.toBeInstanceOf(Texture);
});
