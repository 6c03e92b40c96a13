import { now } from '../../platform/clock.ts';
import type { Finger, Point } from '../../platform/touch.ts';
import { Rect } from '../core/Rect.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';
import { Time } from '../core/Time.ts';
import { Vector2 } from '../core/Vector2.ts';
import { Cut } from './Cut.ts';
import type { DirectionType } from './enums.ts';
import { REST, ScrollAxis } from './ScrollAxis.ts';
import { Through } from './Through.ts';
import { claim, type Grip, type Taker } from './touches.ts';

/** A finger that moves less does not scroll. */
const SLACK = 10;
/** The longest step of running on, in seconds. */
const STEP = 0.05;

interface Size {
  width: number;
  height: number;
}

/**
 * A window onto content that can be dragged. It tells its object `onScroll` whenever the content has moved, and
 * `onPressEnd` when a finger on it has tapped, or can no longer.
 */
export class Scroller extends Cut implements Taker, Grip {
  direction: DirectionType = 'None';
  /** Content can be pulled beyond its ends, and springs back. */
  bounceEnabled = true;
  /** Lets touches pass through the content, so that a drag may begin on a button. */
  autoThrough = true;
  through: Through | null = null;
  /** Size of content of which only a part is there at a time. Any other is measured. */
  whole: Size | null = null;

  /** It never keeps a finger for itself. */
  readonly mouseThrough = true;

  private readonly across = new ScrollAxis();
  private readonly down = new ScrollAxis();
  private finger: Finger | null = null;
  private isDragging = false;
  private isGliding = false;
  private movedAt = 0;

  /** Where the content's corner lies, seen from the view's. */
  get currentPosition(): Vector2 {
    return new Vector2(this.across.position, this.down.position);
  }

  start(): void {
    if (this.autoThrough) this.through = this.getComponent(Through) ?? this.gameObject.addComponent(Through);
  }

  /** To be called for other content: it is measured, and begins at its top. */
  override refresh(): void {
    super.refresh();
    const [first] = this.transform.children;
    if (first && !this.whole) first.y = 0;
    this.rewind();
    this.measure();
    this.through?.refresh();
  }

  /** Back to the top, for other content. A finger that rests there meant what was there before: it taps nothing. */
  rewind(): void {
    if (this.finger && !this.isDragging) this.keep(this.finger);
    this.across.stop(0);
    this.down.stop(0);
    this.moveContent();
  }

  /** To be called when the content has grown or shrunk: it stays where it is, as far as it reaches. */
  measure(): void {
    const [first, ...others] = this.transform.children;
    if (this.whole) this.setSize(this.whole);
    else if (first) this.setSize(others.reduce((all, child) => Rect.union(all, child.bounds), first.bounds));
  }

  /** Moves the content down by so much. */
  shift(way: number): void {
    if (way === 0) return;
    this.down.position += way;
    this.moveContent();
  }

  /** Size of the content. */
  setSize({ width, height }: Size): void {
    this.across.fit(this.width, width);
    this.down.fit(this.height, height);
    this.moveContent();
  }

  /** 0 is the top of the content, 100 its end. */
  jumpToPercentVertical(percent: number): void {
    this.down.jumpToPercent(percent);
    this.moveContent();
  }

  jumpToPercentHorizontal(percent: number): void {
    this.across.jumpToPercent(percent);
    this.moveContent();
  }

  private isMeant(place: Point): boolean {
    return (
      this.direction !== 'None' &&
      this.enabled &&
      this.gameObject.renderer.isVisible &&
      this.computeBounds().contains(place) &&
      !Cut.hides(this.transform, place)
    );
  }

  roll(place: Point, { x, y }: Point): boolean {
    if (!this.isMeant(place)) return false;
    // Most wheels turn one way only: they move a strip too.
    if (this.direction === 'Horizontal') this.across.roll(x || y);
    else this.down.roll(y);
    this.moveContent();
    return true;
  }

  take(finger: Finger): Grip | null {
    if (!this.isMeant(finger)) return null;
    this.finger = finger;
    this.isDragging = false;
    this.isGliding = false;
    // A finger that stops running content taps nothing.
    if (this.across.isMoving || this.down.isMoving) claim(finger, this);
    this.across.speed = this.down.speed = 0;
    return this;
  }

  /** A finger lies on the content, and may still tap it. */
  get isPressed(): boolean {
    return this.finger !== null && !this.isDragging;
  }

  move(finger: Finger): void {
    const last = this.finger;
    if (finger.id !== last?.id) return;
    const x = this.direction === 'Vertical' ? 0 : finger.x - last.x;
    const y = this.direction === 'Horizontal' ? 0 : finger.y - last.y;
    if (!this.isDragging && Math.hypot(x, y) < SLACK) return;
    if (this.isDragging) {
      const seconds = this.restOf(finger);
      this.across.drag(x, seconds, this.bounceEnabled);
      this.down.drag(y, seconds, this.bounceEnabled);
      this.moveContent();
    }
    this.finger = finger;
    this.movedAt = timeOf(finger);
    if (!this.isDragging) this.keep(finger);
  }

  /** From now on the finger can only drag. */
  private keep(finger: Finger): void {
    claim(finger, this);
    this.isDragging = true;
    this.sendMessage('onPressEnd', null, DontRequireReceiver);
  }

  release(finger: Finger): void {
    if (finger.id !== this.finger?.id) return;
    this.finger = null;
    this.isGliding = true;
    if (this.restOf(finger) > REST) this.across.speed = this.down.speed = 0;
    if (!this.isDragging) this.sendMessage('onPressEnd', null, DontRequireReceiver);
  }

  cancel(finger: Finger): void {
    this.release(finger);
  }

  /** Seconds since it has moved. */
  private restOf(finger: Finger): number {
    return (timeOf(finger) - this.movedAt) / 1000;
  }

  update(): void {
    if (!this.isGliding) return;
    const seconds = Math.min(Time.deltaTime, STEP);
    const goesAcross = this.across.glide(seconds, this.bounceEnabled);
    const goesDown = this.down.glide(seconds, this.bounceEnabled);
    this.isGliding = goesAcross || goesDown;
    this.moveContent();
  }

  private moveContent(): void {
    this.gameObject.childContainer.position.set(this.across.position, this.down.position);
    this.sendMessage('onScroll', null, DontRequireReceiver);
  }
}

const timeOf = ({ time = now() }: Finger) => time;
