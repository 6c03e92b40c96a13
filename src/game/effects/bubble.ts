import type { Vector2 } from '../../kelo/index.ts';
import type { PaopaoText } from './PaopaoText.ts';

const MARGIN = 10;
/** The arrow hides the edge of the bubble. */
const OVERLAP = 2;

/** Writes into a chat bubble and makes it fit: it lies around the point, but for its arrow. */
export function fillBubble(bubble: PaopaoText, message: string, { x, y }: Vector2): void {
  const { paopaoBg, paopaoLabel, arrowBg } = bubble;
  paopaoLabel.text = message;
  paopaoLabel.validateNow();
  paopaoLabel.transform.x = MARGIN;
  const width = paopaoLabel.width + 2 * MARGIN;
  const { height } = paopaoLabel;
  paopaoBg.width = width;
  paopaoBg.height = height;
  paopaoBg.validateNow();
  arrowBg.transform.x = (width - arrowBg.width) / 2;
  arrowBg.transform.y = height - OVERLAP;
  bubble.transform.x = x - width / 2;
  bubble.transform.y = y - height / 2 + arrowBg.height;
}
