/*
 * Shows one chat record as a name with either words or a moving face. showFace returns null where
 * there are no words to show, and then the animation is made visible and the text is emptied.
 */
import type { TextField } from '../../kelo/gui/index.ts';
import { type Animation, BaseBehaviour } from '../../vek/index.ts';
import type { ChatRecord } from '../ChatWindowData.ts';
import { showFace } from './FaceListItem.ts';

/** Who said what. */
export class HistoryRecordItem extends BaseBehaviour {
  nickName!: TextField;
  massage!: TextField;
  chatAnim!: Animation;

  onDataChange({ massage, playerData }: ChatRecord): void {
    const words = showFace(this.chatAnim, massage);
    this.nickName.text = playerData?.nickName ?? '';
    this.massage.text = words ?? '';
    this.setVisible(this.chatAnim.gameObject, words === null);
  }
}
