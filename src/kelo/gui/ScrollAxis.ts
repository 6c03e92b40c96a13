/** Seconds a finger rests before it lets go without a swing. */
export const REST = 0.1;
/** Share of its speed that content keeps after a second of running on. */
const RUN = 0.1;
/** The same for speed beyond an end, and for the way back to it. */
const SPRING = 0.000_01;
/** Design pixels a second, and design pixels, that nobody sees. */
const SLOW = 10;
const NEAR = 0.5;

/** One direction of a scroll: follows the finger, runs on when let go, and springs back from beyond its ends. */
export class ScrollAxis {
  /** Where the content begins, seen from the view: 0 at the start, negative as later content comes in. */
  position = 0;
  speed = 0;
  private end = 0;

  /** The content is never smaller than the view. As long as its size stays, it may be beyond an end. */
  fit(view: number, content: number): void {
    const end = Math.min(0, view - content);
    if (end === this.end) return;
    this.end = end;
    this.position = this.nearest;
  }

  stop(position: number): void {
    this.position = position;
    this.speed = 0;
  }

  /** 0 is the beginning, 100 the end. */
  jumpToPercent(percent: number): void {
    this.stop((this.end * percent) / 100);
  }

  drag(way: number, seconds: number, bounces: boolean): void {
    this.position += this.beyond === 0 ? way : way / 2;
    if (!bounces) this.position = this.nearest;
    const speed = way / Math.max(seconds, 0.001);
    this.speed = this.speed === 0 || seconds > REST ? speed : (this.speed + speed) / 2;
  }

  /** By so much, and no further than the content reaches. */
  roll(way: number): void {
    this.stop(this.position + way);
    this.position = this.nearest;
  }

  /** Answers whether the content still moves. */
  glide(seconds: number, bounces: boolean): boolean {
    this.position += this.speed * seconds;
    this.speed *= (this.beyond === 0 ? RUN : SPRING) ** seconds;
    if (!bounces) this.position = this.nearest;
    this.position = this.nearest + this.beyond * SPRING ** seconds;
    if (this.isMoving) return true;
    this.speed = 0;
    this.position = Math.round(this.nearest);
    return false;
  }

  /** Runs on, or springs back. */
  get isMoving(): boolean {
    return Math.abs(this.speed) > SLOW || Math.abs(this.beyond) > NEAR;
  }

  private get nearest(): number {
    return Math.max(this.end, Math.min(0, this.position));
  }

  private get beyond(): number {
    return this.position - this.nearest;
  }
}
