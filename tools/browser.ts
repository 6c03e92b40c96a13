import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, renameSync, rmSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import { type Browser, chromium } from 'playwright-core';

const INSTALLED = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const PACKAGED = resolve('.cache/browser');

// WebGL without a graphics card.
const SOFTWARE_GRAPHICS = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'];
const QUIET = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
];

/** The browser that `CHROMIUM_PATH` names, else an installed one, else the one that comes with the packages. */
export async function openBrowser(): Promise<Browser> {
  const own = process.env.CHROMIUM_PATH ?? installed();
  const executablePath = own ?? join(unpack(), 'chromium');
  const libraries = own ? {} : { LD_LIBRARY_PATH: join(PACKAGED, 'al2023/lib') };
  const launch = () =>
    chromium.launch({
      executablePath,
      args: [...SOFTWARE_GRAPHICS, ...QUIET],
      env: { ...process.env, ...libraries, FONTCONFIG_FILE: resolve('tests/fonts.conf') },
    });
  try {
    // Now and then one crashes as it starts, and the next does not.
    return await launch().catch(launch);
  } catch (error) {
    throw new Error(
      `No browser for the tests: ${executablePath} does not start. Install Chromium, or name one in CHROMIUM_PATH.`,
      { cause: error },
    );
  }
}

function installed(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.flatMap((folder) => INSTALLED.map((name) => join(folder, name))).find(existsSync);
}

/** The package unpacks itself into the temporary folder, with its libraries only where it believes to be in a cloud. */
function unpack(): string {
  if (existsSync(PACKAGED)) return PACKAGED;
  mkdirSync('.cache', { recursive: true });
  const folder = mkdtempSync(resolve('.cache/unpacking-'));
  const script = "await (await import('@sparticuz/chromium')).default.executablePath()";
  execFileSync(process.execPath, ['--input-type=module', '--eval', script], {
    env: { ...process.env, TMPDIR: folder, AWS_LAMBDA_JS_RUNTIME: 'nodejs20.x' },
  });
  try {
    renameSync(folder, PACKAGED);
  } catch {
    // Someone else was quicker.
    rmSync(folder, { recursive: true });
  }
  return PACKAGED;
}
