/*
 * Draws small SVGs into a temporary art folder, renders them to sheets and takes the sheets apart
 * again. The first test goes from sources() through render() to the written picture and property
 * list, and compares what comes out with draw(). The second checks missing() with plain lists.
 */
import { mkdirSync, mkdtempSync, readFileSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { type Canvas, createCanvas, loadImage } from '@napi-rs/canvas';
import { DOMParser } from '@xmldom/xmldom';
import { beforeAll, expect, test } from 'vitest';
import { missing } from './catalogue.ts';
import { draw, registerFont } from './drawing.ts';
import { render } from './render.ts';
import { sources } from './sources.ts';

beforeAll(registerFont);

const svg = (width: number | string, inside: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="20" viewBox="0 0 ${width} 20">${inside}</svg>`;

function artFolder(files: Record<string, string>): string {
  const art = mkdtempSync(join(tmpdir(), 'art-'));
  for (const folder of ['frames', 'images', 'remote']) mkdirSync(join(art, folder));
  for (const [file, text] of Object.entries(files)) {
    mkdirSync(dirname(join(art, file)), { recursive: true });
    writeFileSync(join(art, file), text);
  }
  return art;
}

/** Reads `<key>name</key><string>{{1,2},{3,4}}</string>` pairs of every frame as numbers. */
function framesOf(plist: string): Record<string, Record<string, number[]>> {
  // The first dict is the root and the second, in document order, holds the frames, so they must
  // come before any other dict in it.
  const [, frames] = [...new DOMParser().parseFromString(plist, 'text/xml').getElementsByTagName('dict')];
  const pairs = (dict: Element) => {
    // Only elements count: white space between the tags gives text nodes, which would shift keys
    // against values.
    const cells = [...dict.childNodes].filter((node) => node.nodeType === 1) as Element[];
    // Keys have even places and their values follow: cells 0 and 1 make the first pair, 2 and 3
    // the next.
    return cells.flatMap((key, i) => (i % 2 ? [] : [[key.textContent ?? '', cells[i + 1]] as const]));
  };
  // A cell such as {{1,2},{3,4}} becomes [1, 2, 3, 4]; one without digits becomes an empty list.
  const numbers = (cell: Element) => (cell.textContent?.match(/-?[\d.]+/g) ?? []).map(Number);
  return Object.fromEntries(
    pairs(frames as unknown as Element).map(([name, frame]) => [
      name,
      Object.fromEntries(pairs(frame).map(([key, cell]) => [key, numbers(cell)])),
    ]),
  );
}

const pixels = (canvas: Canvas) =>
  canvas.getContext('2d').getImageData(0, 0, canvas.width, canvas.height).data;

test('a frame put back by its property list is the drawing again', async () => {
  // One drawing sits off centre, one fills its whole area, one has a name that XML must escape,
  // and one is empty. The glyph template is filled from the JSON: "wan" gets the character 万 and
  // the width 18.
  const art = artFolder({
    'frames/deep/things/corner.svg': svg(30, '<rect x="21" y="3" width="4" height="9" fill="#f00"/>'),
    'frames/deep/things/full.svg': svg(50, '<rect width="50" height="20" fill="#0a0"/>'),
    'frames/deep/things/stretched & kept.svg': svg(24, '<circle cx="12" cy="10" r="5" fill="#00f"/>'),
    'frames/deep/things/nothing.svg': svg(10, ''),
    'frames/digits/glyph.svg': svg(
      '{w}',
      '<text x="2" y="16" font-family="Noto Sans SC" font-size="14">{c}</text>',
    ),
    'frames/digits/glyphs.json': '{"1": ["1", 12], "wan": ["万", 18]}',
  });
  const kept = 'resource/deep/things.plist/stretched & kept.png';
  const found = sources(art);
  expect(found.flatMap((source) => source.drawings.map((drawing) => drawing.address))).toEqual([
    'resource/deep/things.plist/corner.png',
    'resource/deep/things.plist/full.png',
    'resource/deep/things.plist/nothing.png',
    kept,
    'resource/digits.plist/1.png',
    'resource/digits.plist/wan.png',
  ]);

  for (const source of found) {
    await render({ ...source, scale: 2, quality: 80, whole: [kept] }, art);
    const sheet = await loadImage(join(art, source.address));
    const frames = framesOf(readFileSync(join(art, source.address.replace('.png', '.plist')), 'utf8'));
    for (const { address, svg } of source.drawings) {
      const { frame, offset, sourceColorRect, sourceSize } = frames[address.split('.plist/')[1]];
      const [x, y, width, height] = frame;
      const [left, top] = sourceColorRect;
      const again = createCanvas(sourceSize[0], sourceSize[1]);
      // Copies the frame from its place in the sheet to its place in the full drawing, so an empty
      // border that was cut off is there again.
      again.getContext('2d').drawImage(sheet, x, y, width, height, left, top, width, height);
      expect(pixels(again), address).toEqual(pixels(await draw(svg, 2)));
      // The offset runs from centre to centre, with y upwards. The corner drawing at scale 2 is 60
      // by 40, and its rectangle 8 by 18 at 42, 6; cut to that, it has 42 + 4 - 30 = 16 and 20 - 6
      // - 9 = 5.
      expect(offset).toEqual([left + width / 2 - sourceSize[0] / 2, sourceSize[1] / 2 - top - height / 2]);
      // What is listed in whole keeps its empty border: 48 by 40 here, though the circle is
      // smaller.
      if (address === kept) expect([width, height]).toEqual(sourceSize);
    }
  }
});

test('names the addresses that nothing was drawn for', () => {
  // run0 and run1 both count for run{n}, while c.png is found by its own address.
  const catalogue = ['a.plist/run{n}.png', 'a.plist/hop{n}.png', 'b.png', 'c.png'];
  const entries = catalogue.map((address) => ({ address, stretched: false }));
  expect(missing(entries, ['a.plist/run0.png', 'a.plist/run1.png', 'c.png'])).toEqual([
    'a.plist/hop{n}.png',
    'b.png',
  ]);
});
