import { Fitted } from './Fitted.ts';

/** Places its object by its distance from the edges or the middle. */
export class UIAnchor extends Fitted {
  left?: number;
  top?: number;
  right?: number;
  bottom?: number;
  horizontalCenter?: number;
  verticalCenter?: number;
  setUI(): void {}
}
