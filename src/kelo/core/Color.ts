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
