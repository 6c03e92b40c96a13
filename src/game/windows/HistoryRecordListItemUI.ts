/*
 * Builds the object tree for one row of the chat history: a name, the words under it, a face in
 * the same area and a dividing line. HistoryRecordItem shows the words or the face, so the two may
 * overlap.
 */
import { Color, Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { label, picture } from '../../vek/ui/index.ts';
import { movingFace } from './faceRow.ts';
import { HistoryRecordItem } from './HistoryRecordItem.ts';
import { WORDS } from './look.ts';

const ORANGE = new Color(0.95, 0.43, 0.15);

const nickName = label({ size: 20, width: 320, height: 25, textAlign: 'left', color: ORANGE });
const massage = label({ size: 20, width: 320, height: 60, textAlign: 'left', color: WORDS });
/**
 * The picture is centered on its object: at x 34 and size 46 it reaches from 11 to 57.
 */
const face = movingFace('chatFace.plist/face11_1.png', 46);

export class HistoryRecordListItemUI extends Parser {
  /**
   * The line comes from one sheet, the face from the other.
   */
  override readonly resource = [...sheet('chatWindow'), ...sheet('chatFace')];
  readonly root = thing(
    'HistoryRecordListItemUI',
    [piece(HistoryRecordItem, { nickName, massage, chatAnim: face.animation })],
    [
      picture('分割线', 0, 68, 'chatWindow.plist/listline.png', { width: 338, height: 10 }),
      thing('昵称', { x: 10 }, [nickName]),
      thing('聊天消息', { x: 7, y: 17 }, [massage]),
      thing('表情', { x: 34, y: 46 }, [face.sprite, face.animation]),
    ],
  );
}
