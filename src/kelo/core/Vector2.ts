/** A point, or a pair of factors. */
export class Vector2 {
  constructor(
    readonly x = 0,
    readonly y = 0,
  ) {}

  /**
   * Takes plain coordinates, so either side may be something other than a Vector2; (0, 0) to (3,
   * 4) gives 5.
   */
  static distance(a: { x: number; y: number }, b: { x: number; y: number }): number {
    return Math.hypot(a.x - b.x, a.y - b.y);
  }

  multiply(factor: number): Vector2 {
    return new Vector2(this.x * factor, this.y * factor);
  }

  toString(): string {
    return `${this.x},${this.y}`;
  }
}
