/** Red, green, blue and opacity, each from 0 to 1. */
export class Color {
  constructor(
    readonly r = 0,
    readonly g = 0,
    readonly b = 0,
    readonly a = 1,
  ) {}

  /** As PixiJS takes it: 0xrrggbb, opacity apart. */
  get rgb(): number {
    return (Math.round(this.r * 255) << 16) | (Math.round(this.g * 255) << 8) | Math.round(this.b * 255);
  }

  /** "#ffeb04", without the opacity. */
  toString(): string {
    return keloUtils.color2Hex({ r: this.r * 255, g: this.g * 255, b: this.b * 255 });
  }

  static readonly red = new Color(1, 0, 0);
  static readonly green = new Color(0, 1, 0);
  static readonly blue = new Color(0, 0, 1);
  static readonly white = new Color(1, 1, 1);
  static readonly black = new Color(0, 0, 0);
  static readonly yellow = new Color(1, 235 / 255, 4 / 255);
  static readonly cyan = new Color(0, 1, 1);
  static readonly magenta = new Color(1, 0, 1);
  static readonly gray = new Color(0.5, 0.5, 0.5);
  static readonly grey = Color.gray;
  static readonly clear = new Color(0, 0, 0, 0);
}

const two = (value: number) => value.toString(16).padStart(2, '0');

/** Colours as text, in parts from 0 to 255. */
export const keloUtils = {
  /** "#ffeb04"; what no two digits can hold is written as "RGB(127.5,0,0)". */
  color2Hex({ r, g, b }: { r: number; g: number; b: number }): string {
    const text = `#${two(r)}${two(g)}${two(b)}`;
    return text.length === 7 ? text : `RGB(${r},${g},${b})`;
  },

  /** From "#f0a", "#ff00aa" or 0xff00aa; any other text comes back in small letters. */
  color2Rgb(color: string | number): Color | string {
    const text = typeof color === 'number' ? `#${color.toString(16).padStart(6, '0')}` : color.toLowerCase();
    if (!/^#([\da-f]{3}){1,2}$/.test(text)) return text;
    const long = text.length === 4 ? text.replace(/[^#]/g, '$&$&') : text;
    const part = (at: number) => Number.parseInt(long.slice(at, at + 2), 16) / 255;
    return new Color(part(1), part(3), part(5));
  },
};
