import './platform/older.ts';
import './screens.ts';
import { validateAll } from './kelo/gui/index.ts';
import { Application, stage } from './kelo/index.ts';
import { config, readConfig } from './platform/config.ts';
import { fontFamily, fontHolds, onFontArrived, openFonts } from './platform/fonts.ts';
import { openInspect } from './platform/inspect.ts';
import { watchKeys } from './platform/keys.ts';
import { log, watchUncaught } from './platform/log.ts';
import { everyFrame, onScreenChange, openScreen, screen } from './platform/screen.ts';
import { openSound } from './platform/sound.ts';
import { watchTouches } from './platform/touch.ts';
import { openTyping } from './platform/typing.ts';

const NO_WEBGL = '游戏画面无法显示。请刷新页面、开启硬件加速（WebGL），或换一个浏览器。';

async function start(): Promise<void> {
  watchUncaught();
  if (new URLSearchParams(location.search).has('inspect'))
    openInspect(() => Application.loadedLevelName ?? '');
  // Nearly everybody goes there, and its pictures take longest.
  Application.prepareLevel('MainSceneUI');
  const fonts = openFonts();
  const { desginWidth, desginHeight } = await readConfig();
  const host = document.getElementById('game') as HTMLElement;
  const cover = document.getElementById('cover');
  const design = { width: Number(desginWidth), height: Number(desginHeight) };
  const { root } = await openScreen(host, design).catch(async (error) => {
    // Nothing can be drawn: the cover's wheel would turn for ever.
    if (!fontHolds(NO_WEBGL)) await new Promise<void>(onFontArrived);
    cover?.style.setProperty('font-family', fontFamily().join());
    cover?.replaceChildren(NO_WEBGL);
    throw error;
  });
  watchTouches(host);
  watchKeys();
  openTyping(document.body);
  openSound();

  root.addChild(stage.node);
  const fill = () => Object.assign(stage, { width: screen.width, height: screen.height });
  onScreenChange(fill);
  fill();
  everyFrame(() => {
    stage.update();
    // What has started in this pass is never seen without its texts and pictures.
    validateAll();
    // No later scene shows it.
    if (Application.levelCount > 1) cover?.remove();
  });
  await fonts;
  await Application.loadLevel(config.index);
  // The scene is whole with its second pass. On a bad line its pictures come later: until then it shows the cover's.
  for (let pass = 0; pass < 2; pass++) await new Promise(requestAnimationFrame);
  cover?.style.setProperty('z-index', '-1');
}

start().catch(log.error);
