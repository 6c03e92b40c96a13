import { shiftStage } from '../../platform/screen.ts';
import { typing } from '../../platform/typing.ts';
import { Debug } from '../core/Debug.ts';
import { stage } from '../core/Stage.ts';
import { UIBehaviour } from './UIBehaviour.ts';

/** Keeps the focused input field above the soft keyboard. */
export const IME = {
  /** The keyboard's size, in whatever units: it is as wide as the screen. */
  onShow(width: number, height: number): void {
    if (!UIBehaviour.focus) {
      Debug.logWarning('输入框没有焦点，但是输入法打开了！');
      return;
    }
    const { stageY, bounds } = UIBehaviour.focus.transform;
    const below = stage.height - stageY - bounds.height;
    shiftStage(Math.min(0, below - (height / width) * stage.width));
  },

  onHide(): void {
    shiftStage(0);
  },
};

typing.onKeyboard((height) => (height > 0 ? IME.onShow(stage.width, height) : IME.onHide()));
