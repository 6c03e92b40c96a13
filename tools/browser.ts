import { execFileSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, renameSync, rmSync } from 'node:fs';
import { delimiter, join, resolve } from 'node:path';
import { type Browser, chromium, type LaunchOptions } from 'playwright-core';

const PACKAGED = resolve('.cache/browser');

// WebGL without a graphics card.
const SOFTWARE_GRAPHICS = ['--use-gl=angle', '--use-angle=swiftshader', '--enable-unsafe-swiftshader'];
const QUIET = [
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
  '--no-first-run',
];

/**
 * The browser that `CHROMIUM_PATH` names, else the one that comes with the packages, which is the same for everybody.
 * It runs on most Linux machines; elsewhere an installed one takes its place.
 */
export async function openBrowser(): Promise<Browser> {
  const executablePath = process.env.CHROMIUM_PATH;
  if (executablePath) return launch({ executablePath });
  try {
    return await launch(packaged());
  } catch (cause) {
    return launch(installed()).catch(() => {
      const message = 'No browser for the tests: install Chrome or Chromium, or name one in CHROMIUM_PATH.';
      throw new Error(message, { cause });
    });
  }
}

function launch({ env, ...browser }: LaunchOptions): Promise<Browser> {
  const start = () =>
    chromium.launch({
      ...browser,
      args: [...SOFTWARE_GRAPHICS, ...QUIET],
      env: { ...process.env, ...env, FONTCONFIG_FILE: resolve('tests/fonts.conf') },
    });
  // Now and then one crashes as it starts, and the next does not.
  return start().catch(start);
}

function installed(): LaunchOptions {
  const folders = (process.env.PATH ?? '').split(delimiter);
  const names = ['chromium', 'chromium-browser'];
  const executablePath = folders
    .flatMap((folder) => names.map((name) => join(folder, name)))
    .find(existsSync);
  return executablePath ? { executablePath } : { channel: 'chrome' };
}

function packaged(): LaunchOptions {
  if (!existsSync(PACKAGED)) unpack();
  return {
    executablePath: join(PACKAGED, 'chromium'),
    env: { LD_LIBRARY_PATH: join(PACKAGED, 'al2023/lib') },
  };
}

/** The package unpacks itself into the temporary folder, with its libraries only where it believes to be in a cloud. */
function unpack(): void {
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
}
