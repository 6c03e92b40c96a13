import { beforeEach, expect, test, vi } from 'vitest';
import { Application, Behaviour, dontDestroyOnLoad, Parser, piece, stage, thing } from '../index.ts';
import { freshStage } from '../testing.ts';
import { registerScreens } from './screens.ts';

const arrivals = new Map<string, () => void>();

vi.mock(import('../../platform/loader.ts'), async (original) => ({
  ...(await original()),
  load: ([path]) => new Promise((done) => arrivals.set(path, done)),
}));

class Kept extends Behaviour {
  awake() {
    dontDestroyOnLoad(this);
  }
}

class First extends Parser {
  override readonly resource = ['first'];
  readonly root = [thing('global', [piece(Kept)]), thing('first')];
}
class Second extends Parser {
  override readonly resource = ['second'];
  readonly root = thing('second');
}

const shown = () => stage.roots.map((root) => root.name);

beforeEach(() => {
  freshStage();
  registerScreens({ First, Second });
});

test('a scene stays until the files of the next are there, and global roots outlive it', async () => {
  const first = Application.loadLevel('First');
  arrivals.get('first')?.();
  await first;
  const second = Application.loadLevel('Second');
  expect([Application.loadedLevelName, Application.isLoadingLevel, shown()]).toEqual([
    'Second',
    true,
    ['global', 'first'],
  ]);
  arrivals.get('second')?.();
  await second;
  expect([Application.isLoadingLevel, shown()]).toEqual([false, ['global', 'second']]);
});

test('the scene asked for last wins, even when its files come first', async () => {
  const loads = [Application.loadLevel('First'), Application.loadLevel('Second')];
  arrivals.get('second')?.();
  arrivals.get('first')?.();
  await Promise.all(loads);
  expect(shown()).toEqual(['second']);
});
