/*
 * Builds a row of four faces from the vipface sheet, each 50 in size.
 */
import { Parser, sheet } from '../../kelo/index.ts';
import { faceRow } from './faceRow.ts';

export class VipFaceListItemUI extends Parser {
  override readonly resource = sheet('vipface');
  readonly root = faceRow('VipFaceListItemUI', 'vipface.plist/vip_face10_0.png', 50, { x: 44, y: 36 });
}
