import { parseArgs } from 'node:util';
import prepare from '../tests/build.ts';
import { openGame } from '../tests/game.ts';
import { ways } from '../tests/ways.ts';

const { positionals, values } = parseArgs({
  allowPositionals: true,
  options: {
    width: { type: 'string', default: '960' },
    height: { type: 'string', default: '640' },
  },
});

const unknown = positionals.filter((screen) => !(screen in ways));
if (!positionals.length || unknown.length) {
  console.error(`Usage: npm run look -- <screen> [--width 1390]\nScreens: ${Object.keys(ways).join(', ')}`);
  process.exit(1);
}

await prepare();
for (const screen of positionals) {
  const game = await openGame({ width: Number(values.width), height: Number(values.height) });
  try {
    await ways[screen](game);
  } catch (error) {
    console.error(error);
    process.exitCode = 1;
  }
  console.log(await game.picture(screen));
  for (const error of await game.errors()) console.error(error);
  await game.close();
}
