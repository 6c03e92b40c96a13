/*
 * Brings the pictures, font and sounds in res/ up to date with art/. Marks kept from the last run
 * tell which pictures have changed, and the others are not rendered again; the images' scales, the
 * font and the sounds are done afresh on each run. At the end it lists what the catalogue asks for
 * and nobody has made.
 */
import { cpSync, existsSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { missing, readCatalogue } from './catalogue.ts';
import { renderAll } from './crew.ts';
import { cutFirstFont } from './font.ts';
import { marksOf, readMarks, writeMarks } from './marks.ts';
import { beside, type Job } from './render.ts';
import { lookOf } from './settings.ts';
import { sources } from './sources.ts';

const ART = 'art';
const RES = 'res';
const MARKS = '.cache/art.json';

const catalogue = readCatalogue(join(ART, 'catalogue.tsv'));
const stretched = new Set(catalogue.filter((entry) => entry.stretched).map((entry) => entry.address));
const jobs: Job[] = sources(ART).map((source) => ({
  ...source,
  ...lookOf(source.address),
  whole: source.drawings.map((drawing) => drawing.address).filter((address) => stretched.has(address)),
}));

const before = readMarks(MARKS);
const marks = marksOf(jobs);
/**
 * A picture is rendered again when its mark differs, and also when its file is gone although the
 * mark fits.
 */
const changed = jobs.filter(
  ({ address }) => marks[address] !== before[address] || !existsSync(join(RES, address)),
);
await renderAll(changed, RES);
// Addresses that were marked last time but have no source now lose their files; force passes over
// files that do not exist.
for (const address of Object.keys(before).filter((address) => !(address in marks))) {
  const picture = join(RES, address);
  for (const file of [picture, beside(picture, '.webp'), beside(picture, '.plist')])
    rmSync(file, { force: true });
}
// Written only after rendering: if that fails, the old marks stay and the next run tries the
// changed pictures again.
writeMarks(MARKS, marks);
writeFileSync(join(RES, 'resource/images.json'), scalesOfImages());
await cutFirstFont(join(RES, 'resource/font.json'));
cpSync(join(ART, 'sound'), join(RES, 'resource/sound'), { recursive: true });
console.log(`${changed.length} of ${jobs.length} pictures rendered`);

const sounds = readdirSync(join(ART, 'sound'), { recursive: true }).map((file) => `resource/sound/${file}`);
const undrawn = missing(catalogue, [...jobs.flatMap((job) => job.drawings.map((d) => d.address)), ...sounds]);
if (undrawn.length) console.log(`Still to be made:\n  ${undrawn.join('\n  ')}`);

/** Sheets tell their own scale; single images have it here, by their address below `res/resource/`. */
function scalesOfImages(): string {
  // For instance, an image at resource/shop/bag.png gets the key shop/bag.png.
  const images = jobs.filter(({ kind, address }) => kind === 'image' && address.startsWith('resource/'));
  return JSON.stringify(
    Object.fromEntries(images.map(({ address, scale }) => [address.slice('resource/'.length), scale])),
  );
}
