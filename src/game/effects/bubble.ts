import type { Vector2 } from '../../kelo/index.ts';
import type { PaopaoText } from './PaopaoText.ts';
import { place } from './places.ts';

const MARGIN = { x: 10, y: 6 };
/** The arrow hides the edge of the bubble. */
const OVERLAP = 2;

/** Writes into a chat bubble and makes it fit: it lies around the point, but for its arrow, and ends above `floor`. */
export function fillBubble(
  bubble: PaopaoText,
  message: string,
  { x, y }: Vector2,
  floor = Number.POSITIVE_INFINITY,
): void {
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
  const top = Math.min(y - height / 2 + arrowBg.height, floor - height);
  place(bubble, { x: x - width / 2, y: top });
}
