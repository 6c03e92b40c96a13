import { Rect } from './Rect.ts';
import { stage } from './Stage.ts';

export const Screen = {
  /** What can be seen of the stage, in design pixels. */
  get currentResolution(): Rect {
    return new Rect(0, 0, stage.width, stage.height);
  },
};
