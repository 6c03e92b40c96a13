import { readConfig } from './platform/config.ts';
import { watchKeys } from './platform/keys.ts';
import { log, watchUncaught } from './platform/log.ts';
import { openScreen } from './platform/screen.ts';
import { openSound } from './platform/sound.ts';
import { watchTouches } from './platform/touch.ts';
import { openTyping } from './platform/typing.ts';

async function start() {
  watchUncaught();
  const host = document.getElementById('game') as HTMLElement;
  const { desginWidth, desginHeight } = await readConfig();
  await openScreen(host, { width: Number(desginWidth), height: Number(desginHeight) });
  watchTouches(host);
  watchKeys();
  openTyping(document.body);
  openSound();
}

start().catch(log.error);
