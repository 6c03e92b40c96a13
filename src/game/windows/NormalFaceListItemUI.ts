/*
 * Builds a row of four faces from the chatFace sheet, each 86 in size.
 */
import { Parser, sheet } from '../../kelo/index.ts';
import { faceRow } from './faceRow.ts';

export class NormalFaceListItemUI extends Parser {
  override readonly resource = sheet('chatFace');
  readonly root = faceRow('NormalFaceListItemUI', 'chatFace.plist/face11_0.png', 86, { x: 43, y: 45 });
}
