import { List } from '../kelo/gui/index.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';

/** Writes a text with one picture for each character, which the list on its object puts up. */
export class BitMapLabel extends BaseBehaviour {
  /** The sheet of the characters, without ".plist". */
  spriteFarme = '';
  /** What stands before the character in the name of its picture. */
  prefix = '';

  private list: List | null = null;
  private _text = '';

  /** An empty text leaves the one before. */
  get text(): string {
    return this._text;
  }
  set text(value: string | number) {
    this._text = String(value);
    this.upDataString();
  }

  /** Of the characters, without the gaps. */
  get width(): number {
    const characters = this.transform.children.slice(0, this._text.length);
    return characters.reduce((width, { bounds }) => width + bounds.width, 0);
  }

  start(): void {
    this.list = this.getComponent(List);
    this.upDataString();
  }

  upDataString(): void {
    if (!this._text) return;
    const name = (character: string) => `${this.spriteFarme}.plist/${this.prefix}${character}.png`;
    this.list?.refresh([...this._text].map(name));
  }
}
