import { Sprite as Picture, Texture } from 'pixi.js';
import { Color } from '../core/Color.ts';
import { UIBehaviour } from './UIBehaviour.ts';

/** Without a name, since it is no picture of the game's. */
const WHITE = new Texture({ source: Texture.WHITE.source });

/** A rectangle of one colour. */
export class Box extends UIBehaviour<Picture> {
  private _color = Color.white;

  get color(): Color {
    return this._color;
  }
  set color(value: Color) {
    this._color = value;
    this.changed();
  }

  protected override get naturalWidth(): number {
    return 200;
  }
  protected override get naturalHeight(): number {
    return 100;
  }

  protected createNode(): Picture {
    return new Picture(WHITE);
  }

  protected override validate(node: Picture): void {
    super.validate(node);
    node.tint = this._color.rgb;
    node.setSize(this.width, this.height);
  }
}
