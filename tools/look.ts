/*
 * Opens screens of the game in a browser and prints what `picture` returns for each, along with
 * the errors that the game met. The command line becomes a list of looks, one for each screen and
 * size. Three workers then share that list, each opening a game, going to the screen and closing
 * the game before taking the next look.
 */
import { parseArgs } from 'node:util';
import prepare from '../tests/build.ts';
import { openGame } from '../tests/game.ts';
import { ways } from '../tests/ways.ts';

/** A browser without a graphics card takes a whole processor or two. */
const AT_ONCE = 3;
const PHONE = { width: 844, height: 390, notch: 47 };

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    width: { type: 'string', default: '960' },
    height: { type: 'string', default: '640' },
    notch: { type: 'string', default: '0' },
  },
});

/**
 * Only the first word can be "all"; any other screens named after it are then ignored.
 */
const isAll = positionals[0] === 'all';
const unknown = positionals.filter((screen) => !(screen in ways));
if (!positionals.length || (unknown.length && !isAll)) {
  console.error(
    `Usage: npm run look -- <screen> [--width 1390]\nScreens: ${Object.keys(ways).join(', ')}
"all" draws every one: in a window, in a wide one and on a phone with a notch.`,
  );
  process.exit(1);
}

const asked = { width: Number(values.width), height: Number(values.height), notch: Number(values.notch) };
const sizes = isAll ? [{ width: 960, height: 640 }, { width: 1390, height: 640 }, PHONE] : [asked];
const looks = (isAll ? Object.keys(ways) : positionals).flatMap((screen) =>
  sizes.map((size) => ({ screen, size, name: `${screen} ${size.width}` })),
);

await prepare();
await Promise.all(Array.from({ length: AT_ONCE }, lookAtOneAfterAnother));

async function lookAtOneAfterAnother(): Promise<void> {
  // Nothing is awaited between testing and taking, so no two workers get the same look. A worker
  // that finds the list empty ends.
  for (let look = looks.shift(); look; look = looks.shift()) {
    const { screen, size, name } = look;
    const game = await openGame(size);
    try {
      // The picture is taken even when the way to the screen fails, and the failure still reaches
      // the `catch` below.
      await ways[screen](game).finally(async () => console.log(await game.picture(name)));
      for (const error of await game.errors()) console.error(`${name}:`, error);
    } catch (error) {
      console.error(`${name}:`, error);
      // Sets the code without ending the process, so the remaining looks still go ahead.
      process.exitCode = 1;
    }
    await game.close();
  }
}
