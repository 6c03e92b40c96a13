import { exitFullscreen, isFullScreen, launchFullscreen } from '../../platform/fullScreen.ts';
import { screen } from '../../platform/screen.ts';
import { shell } from '../../platform/shell.ts';
import { Rect } from './Rect.ts';
import { stage } from './Stage.ts';

export const Screen = {
  /** What can be seen of the stage, in design pixels. */
  get currentResolution(): Rect {
    return new Rect(0, 0, stage.width, stage.height);
  },

  /** The window, in its own pixels. */
  get width(): number {
    return screen.windowWidth;
  },
  get height(): number {
    return screen.windowHeight;
  },

  /** A native shell always fills the screen. */
  get fullScreen(): boolean {
    return !shell.isWebPlayer || isFullScreen();
  },
  set fullScreen(value: boolean) {
    if (!shell.isWebPlayer) return;
    if (value) launchFullscreen(document.documentElement);
    else exitFullscreen();
  },
  /** The same for a part of the page, and the way back. */
  launchFullscreen,
  exitFullscreen,
};
