import type { Vector2 } from '../../kelo/index.ts';
import type { PaopaoText } from './PaopaoText.ts';
import { place } from './places.ts';

const MARGIN = { x: 10, y: 6 };
/** The arrow hides the edge of the bubble. */
const OVERLAP = 2;

/** Writes into a chat bubble and makes it fit: it lies around the point, but for its arrow. */
export function fillBubble(bubble: PaopaoText, message: string, { x, y }: Vector2): void {
  const { paopaoBg, paopaoLabel, arrowBg } = bubble;
  paopaoLabel.text = message;
  paopaoLabel.validateNow();
  place(paopaoLabel, MARGIN);
  const width = paopaoLabel.width + 2 * MARGIN.x;
  const height = paopaoLabel.height + 2 * MARGIN.y;
  paopaoBg.width = width;
  paopaoBg.height = height;
  paopaoBg.validateNow();
  place(arrowBg, { x: (width - arrowBg.width) / 2, y: height - OVERLAP });
  place(bubble, { x: x - width / 2, y: y - height / 2 + arrowBg.height });
}

/** Lets a bubble end above what it must not hide, as far as the screen goes. */
export function liftBubble({ transform, paopaoBg }: PaopaoText, floor: number): void {
  transform.y = Math.max(0, Math.min(transform.y, floor - paopaoBg.height));
}
