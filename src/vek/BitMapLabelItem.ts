import type { Sprite } from '../kelo/gui/index.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';

/** One character of a `BitMapLabel`, in the size of its picture. */
export class BitMapLabelItem extends BaseBehaviour {
  numSprite!: Sprite;

  onDataChange(source: string): void {
    this.numSprite.source = source;
    this.numSprite.validateNow();
    this.numSprite.width = this.numSprite.contentWidth;
    this.numSprite.height = this.numSprite.contentHeight;
  }
}
