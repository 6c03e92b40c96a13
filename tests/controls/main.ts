/*
 * Starts the engine without the game and puts the sample controls on its stage. Fonts, screen and
 * input come first, then the pictures, then the controls, which are filled with values once they
 * exist.
 */
import { Button, List, ProgressBar } from '../../src/kelo/gui/index.ts';
import { Resource, stage } from '../../src/kelo/index.ts';
import { openFonts } from '../../src/platform/fonts.ts';
import { openInspect } from '../../src/platform/inspect.ts';
import { everyFrame, onScreenChange, openScreen, screen } from '../../src/platform/screen.ts';
import { watchTouches } from '../../src/platform/touch.ts';
import { openTyping } from '../../src/platform/typing.ts';
import { ControlsUI } from './ControlsUI.ts';

await openFonts();
const host = document.getElementById('game') as HTMLElement;
const { root } = await openScreen(host, { width: 960, height: 640 });
watchTouches(host);
openTyping(document.body);
root.addChild(stage.node);
const fill = () => Object.assign(stage, { width: screen.width, height: screen.height });
onScreenChange(fill);
// The listener hears of later changes; the first size has to be set by hand.
fill();
everyFrame(() => stage.update());

const controls = new ControlsUI();
await Resource.loadResources(controls.resource);
controls.init();
const items = Array.from({ length: 30 }, (_, i) => i);
// Both lists get the numbers 0 to 29.
for (const { gameObject } of stage.roots) {
  gameObject.getComponent(List)?.refresh(items);
  const bar = gameObject.getComponent(ProgressBar);
  if (bar) bar.value = 40;
  const button = gameObject.getComponent(Button);
  if (button) button.enabled = gameObject.name !== 'disabled';
}
// Last on purpose: tests take the presence of `inspect` as the sign that the page is ready.
openInspect(() => 'controls');
