import { Sprite as Picture } from 'pixi.js';
import type { Rect } from '../core/Rect.ts';
import { UIBehaviour } from './UIBehaviour.ts';

/** A picture. */
export class Sprite extends UIBehaviour {
  source = '';
  scale9Rect: Rect | null = null;
  get contentWidth(): number {
    return 0;
  }
  get contentHeight(): number {
    return 0;
  }
  protected createNode() {
    return new Picture();
  }
}
