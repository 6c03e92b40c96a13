/*
 * Draws a row of text pieces, each in its own style. Setting pieces through either setter marks
 * them as new and calls `changed`; `validate` then replaces the whole row, calling `draw` for each
 * piece and placing the results from left to right. If the font lacks letters, the pieces stay
 * marked and a later arrival starts another try.
 */
import { Container, Sprite as PixiSprite, Text, Texture } from 'pixi.js';
import { fontFamily, fontHolds, onFontArrived } from '../../platform/fonts.ts';
import { UIBehaviour } from './UIBehaviour.ts';

export const TextStyleType = {
  Color: 0,
  FontFamily: 1,
  Href: 2,
  Size: 3,
  Underline: 4,
  None: 5,
  /** A colour, a comma and the width. */
  Stroke: 6,
} as const;
export type TextStyleType = (typeof TextStyleType)[keyof typeof TextStyleType];

/** A piece of text with its styles, each with the value of the same place. */
export interface TextStyle {
  text: string;
  types?: TextStyleType[];
  values?: string[];
}

/** One line of pieces that look different. */
export class RichText extends UIBehaviour<Container> {
  private styles: TextStyle[] = [];
  private isNew = false;
  private json = '';

  get styleList(): TextStyle[] {
    return this.styles;
  }
  set styleList(value: TextStyle[]) {
    this.styles = value;
    this.isNew = true;
    this.changed();
  }

  /** As JSON. What is set adds its pieces to those that are there. */
  get richText(): string {
    return this.json;
  }
  set richText(value: string) {
    this.json = value;
    // Invalid JSON throws here, with `json` already replaced but the pieces as before.
    this.styleList = [...this.styles, ...(JSON.parse(value) as TextStyle[])];
  }

  get text(): string {
    return this.styles.map(({ text }) => text).join('');
  }

  protected override get naturalWidth(): number {
    return this.node?.width ?? 0;
  }
  protected override get naturalHeight(): number {
    return this.node?.height ?? 0;
  }

  protected createNode(): Container {
    return Object.assign(new Container(), { describe: () => ({ text: this.text }) });
  }

  protected override validate(node: Container): void {
    super.validate(node);
    if (!this.isNew) return;
    if (!fontHolds(this.text)) {
      // One arrival is enough: the listener removes itself, and `isNew`, still set, lets the next
      // pass try again. Until then the former pieces stay in place.
      const stop = onFontArrived(() => {
        stop();
        this.changed();
      });
      return;
    }
    this.isNew = false;
    for (const old of node.removeChildren()) old.destroy({ children: true });
    let x = 0;
    for (const style of this.styles) {
      const run = draw(style);
      run.x = x;
      x += run.width;
      node.addChild(run);
    }
  }
}

function draw({ text, types = [], values = [] }: TextStyle): Container {
  // An absent style gives index -1 and so undefined, which lets the defaults below apply: types
  // [0, 3] with values ['red', '20'] give red letters of size 20 without a stroke.
  const value = (type: TextStyleType) => values[types.indexOf(type)];
  const fill = value(TextStyleType.Color) ?? 'white';
  const [stroke, strokeWidth] = value(TextStyleType.Stroke)?.split(',') ?? [];
  const run = new Container();
  const letters = new Text({
    text,
    style: {
      fontFamily: fontFamily(),
      fontSize: Number.parseInt(value(TextStyleType.Size) ?? '12', 10),
      fill,
      ...(stroke && { stroke: { color: stroke, width: Number(strokeWidth) } }),
    },
  });
  run.addChild(letters);
  // A link is just underlined here; its value is not read.
  if (types.includes(TextStyleType.Underline) || types.includes(TextStyleType.Href)) {
    const { width, height } = letters;
    // The line lies within the lowest pixel of the letters' height, so it makes the piece no
    // taller.
    run.addChild(new PixiSprite({ texture: Texture.WHITE, tint: fill, width, height: 1, y: height - 1 }));
  }
  return run;
}
