import { ImageSource, Texture } from 'pixi.js';
import { expect, test, vi } from 'vitest';
import { fetchPicture } from './loader.ts';
import { Photo } from './photos.ts';

vi.mock(import('./loader.ts'), async (original) => ({ ...(await original()), fetchPicture: vi.fn() }));

test('a photo is fetched once for all who show it, and goes when many others have come after it', async () => {
  const fetched = vi.mocked(fetchPicture);
  fetched.mockImplementation(
    async () => new Texture({ source: new ImageSource({ width: 1000, height: 1000 }) }),
  );
  const [row, seat] = [{}, {}];
  const ann = Photo.hold('ann', row);
  expect(Photo.hold('ann', seat)).toBe(ann);
  const face = await ann.arrival;

  const showOthers = async () => {
    for (const name of ['bob', 'cat', 'dan', 'eve', 'fay', 'gus']) {
      const photo = Photo.hold(name, row);
      await photo.arrival;
      photo.letGo(row);
    }
  };
  ann.letGo(row);
  await showOthers();
  expect([face.destroyed, fetched.mock.calls.length]).toEqual([false, 7]);
  ann.letGo(seat);
  expect(Photo.hold('ann', row).texture).toBe(face);
  ann.letGo(row);
  await showOthers();
  expect(face.destroyed).toBe(true);
});

test('a photo that did not come is asked for again', async () => {
  vi.mocked(fetchPicture).mockRejectedValueOnce(new Error('404'));
  const missing = Photo.hold('hal', {});
  await expect(missing.arrival).rejects.toThrow('404');
  await expect(Photo.hold('hal', {}).arrival).resolves.toBeInstanceOf(Texture);
});
