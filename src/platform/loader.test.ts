/*
 * Runs the loader on files held in a map, which a replaced fetch of PixiJS' adapter serves, with
 * real WebP pictures made on a canvas. Each test puts its files into the map, loads them and looks
 * at what results. What the loader has read stays from test to test, so each test uses picture
 * paths of its own.
 */
import { createCanvas, loadImage } from '@napi-rs/canvas';
import { DOMAdapter } from 'pixi.js';
import { expect, onTestFinished, test, vi } from 'vitest';
import { fetchPicture, frame, hasFrame, holds, load } from './loader.ts';

// Pictures up to 500 pixels keep theirs; only the wheel of 1000 below is scaled down.
vi.mock('./screen.ts', async (original) => ({ ...(await original<object>()), longestSide: () => 500 }));

const files = new Map<string, string | Uint8Array<ArrayBuffer>>([
  ['res/resource/images.json', '{"gameBg.png": 2, "npc.png": 2, "wheel.png": 2}'],
]);
const fetched: string[] = [];
// A path that is not in the map answers 404, which the loader treats as a failure.
DOMAdapter.get().fetch = async (url) => {
  fetched.push(String(url));
  const content = files.get(String(url));
  return new Response(content, { status: content ? 200 : 404 });
};

const picture = (width: number, height: number) =>
  new Uint8Array(createCanvas(width, height).toBuffer('image/webp'));

const sheet = (scale: number, frames: string) => `<?xml version="1.0"?><plist version="1.0"><dict>
  <key>frames</key><dict>${frames}</dict>
  <key>metadata</key><dict><key>scale</key><integer>${scale}</integer>
    <key>textureFileName</key><string>cards.png</string></dict>
  </dict></plist>`;

test('frames of a sheet have their design size, with the margins that were cut off', async () => {
  files.set('res/resource/cards.webp', picture(200, 100));
  // At scale 2 the ace's source of 100×80 becomes 50×40. Its cut of 40×60 is centred, then moved
  // by the offset, whose y points up: (100−40)/2−10 = 20 pixels from the left and (80−60)/2−5 = 5
  // from the top, halved to 10 and 2.5. The turned king takes 40×20 pixels on the sheet, hence its
  // frame of 20×10.
  files.set(
    'res/resource/cards.plist',
    sheet(
      2,
      `<key>ace.png</key><dict>
        <key>frame</key><string>{{20,10},{40,60}}</string><key>offset</key><string>{-10,5}</string>
        <key>rotated</key><false/><key>sourceSize</key><string>{100,80}</string></dict>
      <key>king.png</key><dict>
        <key>textureRect</key><string>{{80,0},{20,40}}</string><key>spriteOffset</key><string>{0,0}</string>
        <key>textureRotated</key><true/><key>spriteSourceSize</key><string>{20,40}</string></dict>`,
    ),
  );
  await load(['res/resource/cards.png', 'res/resource/cards.plist']);

  const ace = frame('cards.plist/ace.png');
  expect([ace?.width, ace?.height]).toEqual([50, 40]);
  expect(ace?.trim).toMatchObject({ x: 10, y: 2.5, width: 20, height: 30 });
  expect(ace?.frame).toMatchObject({ x: 10, y: 5, width: 20, height: 30 });
  const king = frame('cards.plist/king.png');
  expect([king?.width, king?.height, king?.frame.width, king?.frame.height]).toEqual([10, 20, 20, 10]);
  expect(fetched.filter((path) => path === 'res/resource/cards.webp')).toHaveLength(1);
});

test('a missing file stops nothing and is asked for again the next time', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  files.set('res/resource/gameBg.webp', picture(192, 128));
  const steps: string[] = [];
  const paths = ['res/resource/gameBg.png', 'res/resource/npc.png'];
  await load(paths, (finished, total) => steps.push(`${finished}/${total}`));
  expect(steps).toEqual(['1/2', '2/2']);
  expect(paths.map(holds)).toEqual([true, false]);
  expect(frame(paths[0])).toMatchObject({ width: 96, height: 64 });

  // The failure was forgotten, so this load fetches the picture anew.
  files.set('res/resource/npc.webp', picture(10, 10));
  await load(paths);
  expect(hasFrame(paths[1])).toBe(true);
  await expect(fetchPicture('http://elsewhere/avatar.png')).rejects.toThrow('404');
});

test('a file whose answer was lost is asked for again once the line is silent', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  onTestFinished(() => void vi.useRealTimers());
  const { fetch } = DOMAdapter.get();
  // Settles only when the loader gives up and aborts.
  const silence = (_: RequestInfo, how?: RequestInit) =>
    new Promise<Response>((_, reject) => how?.signal?.addEventListener('abort', reject));
  // The plain fetch was taken before the spy replaced it, so the second request is answered.
  vi.spyOn(DOMAdapter.get(), 'fetch').mockImplementationOnce(silence).mockImplementation(fetch);
  files.set('res/resource/felt.webp', picture(10, 10));
  const felt = fetchPicture('res/resource/felt.webp');
  // Longer than the five silent seconds after which the loader asks again.
  await vi.advanceTimersByTimeAsync(6_000);
  expect((await felt).width).toBe(10);
});

test('a picture too large for the graphics card has fewer pixels, and its size all the same', async () => {
  files.set('res/resource/wheel.webp', picture(1000, 200));
  vi.stubGlobal('createImageBitmap', async (from: Blob | object, { resizeWidth = 0, resizeHeight = 0 }) =>
    from instanceof Blob ? loadImage(await from.arrayBuffer()) : createCanvas(resizeWidth, resizeHeight),
  );
  await load(['res/resource/wheel.png']);
  const wheel = frame('res/resource/wheel.png');
  // 500/1000 halves the pixels to 500×100 and the resolution to 0.5; the listed scale of 2 makes
  // that 1, so the size equals 1000/2 by 200/2.
  expect(wheel).toMatchObject({ width: 500, height: 100, source: { pixelWidth: 500, pixelHeight: 100 } });
});
