import { registerPrefab, registerScene, type ScreenType } from '../kelo/core/screens.ts';

/**
 * Every file in here that exports a class of its own name is a screen: a scene when it lies in `scene/`,
 * else a prefab, with its path for a key. The other files hold what screens share.
 */
const files = import.meta.glob<Record<string, ScreenType | undefined>>(['./**/*.ts', '!./**/*.test.ts'], {
  eager: true,
});

for (const [path, contents] of Object.entries(files)) {
  const name = path.slice(path.lastIndexOf('/') + 1, -'.ts'.length);
  const type = contents[name];
  if (!type) continue;
  if (path.startsWith('./scene/')) registerScene(name, type);
  else registerPrefab(path.replace('./', 'prefab/').replace('.ts', ''), type);
}
