import {
  CanvasTextMetrics,
  Container,
  DOMAdapter,
  fontStringFromTextStyle,
  type ICanvasRenderingContext2D,
  Text,
  TextStyle,
} from 'pixi.js';
import { fontFamily, fontHolds, onFontArrived } from '../../platform/fonts.ts';
import { breakUp } from './breakUp.ts';
import type { TextAlign, VerticalAlign } from './enums.ts';

/** Height of a line for a font of size 1. */
export const LINE = 1.25;
/** A long text is drawn in parts, since a graphics card takes pictures only up to a size. */
const LINES_IN_PART = 40;
const LETTERS_IN_PART = 60;

const shares = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };

const incomplete = new Set<Lines>();
onFontArrived(() => {
  for (const lines of incomplete) lines.onArrival();
});

/** A text, broken into lines. It is drawn in white: its tint gives the colour, at no cost. */
export class Lines extends Container {
  textWidth = 0;
  textHeight = 0;
  /** Width of the last line. */
  endWidth = 0;

  private written = '';
  private isOneLine = true;

  /** `onArrival` is called when a part of the font has come that the text waits for: write it again. */
  constructor(readonly onArrival: () => void) {
    super();
  }

  /** Breaks the text where it is wider than `width`; 0 sets no limit. */
  write(text: string, size: number, width: number, align: TextAlign): void {
    const written = [text, size, width, align].join();
    if (written === this.written) return;

    const { style, font } = lookOf(size, align);
    const measure = (text: string) => widthOf(text, font);
    const lines = breakUp(text, width, size / 2, measure, align === 'center');
    const widths = lines.map(measure);
    this.isOneLine = lines.length === 1;
    this.textWidth = Math.max(...widths);
    this.textHeight = Math.ceil(lines.length * size * LINE);
    this.endWidth = widths[widths.length - 1];

    for (const part of this.removeChildren()) part.destroy();
    this.written = '';
    // Better nothing for a moment than empty boxes.
    if (!fontHolds(CanvasTextMetrics.METRICS_STRING + text)) {
      incomplete.add(this);
      return;
    }
    incomplete.delete(this);
    this.written = written;
    if (!text) return;
    if (this.isOneLine && lines[0].length > LETTERS_IN_PART) {
      this.writeInParts(lines[0], style, measure);
      return;
    }
    for (let i = 0; i < lines.length; i += LINES_IN_PART) {
      const part = new Text({ text: lines.slice(i, i + LINES_IN_PART).join('\n'), style, roundPixels: true });
      const partWidth = Math.max(...widths.slice(i, i + LINES_IN_PART));
      part.position.set((this.textWidth - partWidth) * shares[align], i * size * LINE);
      this.addChild(part);
    }
  }

  private writeInParts(line: string, style: TextStyle, measure: (text: string) => number): void {
    const letters = [...line];
    let x = 0;
    for (let i = 0; i < letters.length; i += LETTERS_IN_PART) {
      const text = letters.slice(i, i + LETTERS_IN_PART).join('');
      this.addChild(new Text({ text, style, roundPixels: true, x }));
      x += measure(text);
    }
  }

  /**
   * Stands in a box of that size; a side of 0 is as long as the text. A single line may be higher than
   * its box, several begin at its top.
   */
  place(width: number, height: number, across: TextAlign, down: VerticalAlign): void {
    const free = height && height - this.textHeight;
    this.x = Math.round((width && width - this.textWidth) * shares[across]);
    this.y = Math.round((this.isOneLine ? free : Math.max(0, free)) * shares[down]);
  }

  override destroy(): void {
    incomplete.delete(this);
    super.destroy({ children: true });
  }
}

/** The font size at which a text takes no more than one line of `width`. */
export function sizeThatFits(text: string, size: number, width: number): number {
  return Math.floor(size * Math.min(1, width / widthOf(text, lookOf(size, 'left').font)));
}

/** A text, or as much of its beginning as leaves room for three dots. */
export function beginningThatFits(text: string, size: number, width: number): string {
  const { font } = lookOf(size, 'left');
  const letters = [...text];
  let shown = text;
  while (letters.length > 0 && widthOf(shown, font) > width) {
    letters.pop();
    shown = `${letters.join('')}…`;
  }
  return shown;
}

/** As much of the end of a text as is no wider than `width`. */
export function endThatFits(text: string, size: number, width: number): string {
  const { font } = lookOf(size, 'left');
  const letters = [...text];
  let first = letters.length;
  for (let room = width; first > 0; first--) {
    room -= widthOf(letters[first - 1], font);
    if (room < 0) break;
  }
  return letters.slice(first).join('');
}

const looks = new Map<string, { style: TextStyle; font: string }>();

/** Texts of one look share their style, and so the picture of equal texts. */
function lookOf(size: number, align: TextAlign): { style: TextStyle; font: string } {
  const key = align + size;
  let look = looks.get(key);
  if (!look) {
    const style = new TextStyle({
      fontFamily: fontFamily(),
      fontSize: size,
      fontWeight: '500',
      lineHeight: size * LINE,
      align,
      fill: 'white',
    });
    look = { style, font: fontStringFromTextStyle(style) };
    looks.set(key, look);
  }
  return look;
}

let pen: ICanvasRenderingContext2D | undefined;

function widthOf(text: string, font: string): number {
  if (!text) return 0;
  pen ??= DOMAdapter.get().createCanvas(1, 1).getContext('2d') as ICanvasRenderingContext2D;
  pen.font = font;
  return pen.measureText(text).width;
}
