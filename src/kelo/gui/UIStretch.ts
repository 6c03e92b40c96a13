import { Fitted } from './Fitted.ts';

/** Scales its object to a share of the width and height. */
export class UIStretch extends Fitted {
  percentWidth?: number;
  percentHeight?: number;

  setUI(): void {
    const { transform, room, percentWidth, percentHeight } = this;
    const { width, height } = transform.boundsWhenShown;
    if (percentWidth && width) transform.scaleX *= (room.width * percentWidth) / 100 / width;
    if (percentHeight && height) transform.scaleY *= (room.height * percentHeight) / 100 / height;
  }
}
