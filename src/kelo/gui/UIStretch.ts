import { Fitted } from './Fitted.ts';

/** Scales its object to a share of the width and height. */
export class UIStretch extends Fitted {
  percentWidth?: number;
  percentHeight?: number;
  setUI(): void {}
}
