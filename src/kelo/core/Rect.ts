/** Whoever sets a field makes sure that it is a number. */
export class Rect {
  constructor(
    public x = 0,
    public y = 0,
    public width = 0,
    public height = 0,
  ) {}

  /** Whether both are the same. */
  static operator(one: Rect, other: Rect): boolean {
    return `${one}` === `${other}`;
  }

  /** The smallest rectangle that holds both; one of size 0 counts as its corner. */
  static union(one: Rect, other: Rect): Rect {
    const x = Math.min(one.x, other.x);
    const y = Math.min(one.y, other.y);
    return new Rect(
      x,
      y,
      Math.max(one.x + one.width, other.x + other.width) - x,
      Math.max(one.y + one.height, other.y + other.height) - y,
    );
  }

  toString(): string {
    return `kelo.Rect:${[this.x, this.y, this.width, this.height]}`;
  }

  /** Edges included. */
  contains(point: { x: number; y: number }): boolean {
    return (
      point.x >= this.x &&
      point.x <= this.x + this.width &&
      point.y >= this.y &&
      point.y <= this.y + this.height
    );
  }

  get middle(): { x: number; y: number } {
    return { x: this.x + this.width / 2, y: this.y + this.height / 2 };
  }

  /** From the nearest edge; 0 inside. */
  distance({ x, y }: { x: number; y: number }): number {
    const across = Math.max(this.x - x, 0, x - this.x - this.width);
    const down = Math.max(this.y - y, 0, y - this.y - this.height);
    return Math.hypot(across, down);
  }

  setTo(x: number, y: number, width: number, height: number): void {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
  }
}
