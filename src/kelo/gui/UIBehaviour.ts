import type { Container } from 'pixi.js';
import { now } from '../../platform/clock.ts';
import type { Finger } from '../../platform/touch.ts';
import { Behaviour } from '../core/Behaviour.ts';
import { Debug } from '../core/Debug.ts';
import type { Rect } from '../core/Rect.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';
import { stage } from '../core/Stage.ts';
import { Vector2 } from '../core/Vector2.ts';
import { areaOf, touchArea } from './area.ts';
import { Cut } from './Cut.ts';
import { FocusEvent } from './messages.ts';
import { Touch } from './Touch.ts';
import type { Grip, Taker } from './touches.ts';

const ORIGIN = new Vector2();
/** Seconds in which a finger still means what was there before a change. */
const REACTION = 0.4;

/** Keeps a finger from what lies beneath. */
const DEAF: Grip = { move() {}, release() {}, cancel() {} };

const outdated: UIBehaviour[] = [];

/** Brings up to date what was changed. What that changes in turn is brought up to date in the same run. */
export function validateAll(): void {
  while (outdated.length > 0) outdated.shift()?.checkValidate();
}

/**
 * A component that draws something and may be touched. What is changed on it shows with the next
 * pass, all at once; `validateNow` shows it at once, for whoever needs the resulting size.
 */
export abstract class UIBehaviour<Node extends Container = Container> extends Behaviour implements Taker {
  /** The one component that holds the input focus, if any. */
  static focus: UIBehaviour | null = null;

  /** Takes touches. */
  mouseEnabled = false;
  /** A finger it takes reaches what lies beneath as well. */
  mouseThrough = false;
  /** Hears of a finger's way between press and release. */
  touchMoveEnabled = true;

  /** What the component draws with, from `awake` on. */
  protected node: Node | null = null;

  private _width?: number;
  private _height?: number;
  private _position = ORIGIN;
  private _alpha = 1;
  private _visible = true;
  private isOutdated = false;
  /** In milliseconds. */
  private restsUntil = Number.NEGATIVE_INFINITY;

  /** In design pixels; left unset, the component's own size. */
  get width(): number {
    return this._width ?? this.naturalWidth;
  }
  set width(value: number) {
    this._width = value;
    this.changed();
  }

  get height(): number {
    return this._height ?? this.naturalHeight;
  }
  set height(value: number) {
    this._height = value;
    this.changed();
  }

  /** Where the top left corner lies, seen from the object. */
  get position(): Vector2 {
    return this._position;
  }
  set position(value: Vector2) {
    this._position = value;
    this.changed();
  }

  /** Opacity from 0 to 1; that of an object's first component covers the object's children too. */
  get alpha(): number {
    return this._alpha;
  }
  set alpha(value: number) {
    this._alpha = value;
    this.changed();
  }

  /** Shows or hides this component alone. */
  get visible(): boolean {
    return this._visible;
  }
  set visible(value: boolean) {
    this._visible = value;
    this.changed();
  }

  protected get naturalWidth(): number {
    return 0;
  }
  protected get naturalHeight(): number {
    return 0;
  }

  protected abstract createNode(): Node;

  awake(): void {
    this.node = this.createNode();
    // Only objects have names.
    this.node.label = '';
    this.gameObject.uiContainer.addChild(this.node);
    this.validateNow();
  }

  /** Every setter ends here. */
  protected changed(): void {
    if (this.isOutdated || !this.node) return;
    this.isOutdated = true;
    if (outdated.length === 0) stage.addOneFrameCall(validateAll);
    outdated.push(this);
  }

  /** Its turn among all that have changed. */
  checkValidate(): void {
    this.isOutdated = false;
    try {
      this.validateNow();
    } catch (error) {
      Debug.logError(error);
    }
  }

  validateNow(): void {
    if (this.node) this.validate(this.node);
  }

  /** Brings the node up to date. */
  protected validate(node: Node): void {
    node.visible = this._visible;
    node.position.set(this._position.x, this._position.y);
    if (node.alpha === this._alpha) return;
    node.alpha = this._alpha;
    // Nobody sees it, but the graphics card would fill its pixels.
    node.renderable = this._alpha > 0;
    if (this.getComponent(UIBehaviour) === this) this.gameObject.childContainer.alpha = this._alpha;
  }

  take(finger: Finger): Grip | null {
    if (!this.pictureAt(finger)) return null;
    if (this.isResting) return DEAF;
    this.setFocus();
    return new Touch(this, finger);
  }

  /**
   * For so many seconds it answers no touch, and lets none through to what lies beneath. Whatever changes under a
   * finger rests for a moment, so that nobody taps what was not there yet.
   */
  rest(seconds = REACTION): void {
    this.restsUntil = Math.max(this.restsUntil, now() + seconds * 1000);
  }

  get isResting(): boolean {
    return now() < this.restsUntil;
  }

  /** Whether a finger at this place touches the component. */
  hears(finger: Finger): boolean {
    return this.enabled && !this.isResting && this.pictureAt(finger) !== null;
  }

  pictureAt(place: { x: number; y: number }): Rect | null {
    const isTouchable =
      ((this.mouseEnabled && this.enabled) || this.isResting) &&
      this._visible &&
      this.node !== null &&
      this.gameObject.renderer.isVisible;
    if (!isTouchable) return null;
    const { bounds } = this.transform;
    return touchArea(bounds).contains(place) && !Cut.hides(this.transform, place) ? bounds : null;
  }

  /** Whether it draws something at this point of the screen, counted from the bottom left, whatever lies over it. */
  hitTestScreenPoint(x: number, y: number): boolean {
    return this.node?.getBounds().containsPoint(x, stage.height - y) ?? false;
  }

  tell(message: string, value: unknown): void {
    if (!this.isDestroyed) this.sendMessage(message, value, DontRequireReceiver);
  }

  setFocus(): void {
    const last = UIBehaviour.focus;
    if (last === this) return;
    UIBehaviour.focus = this;
    last?.tell(FocusEvent.FOCUS_OUT, this);
    this.tell(FocusEvent.FOCUS_IN, last);
  }

  onGetTransformBounds(answer: { rect?: Rect }): void {
    if (this._visible) answer.rect = this.computeBounds();
  }

  /** The component's own rectangle on the stage. */
  computeBounds(): Rect {
    return areaOf(this.transform, this._position.x, this._position.y, this.width, this.height);
  }

  onReadyDestroy(): void {
    if (UIBehaviour.focus === this) UIBehaviour.focus = null;
    this.node?.destroy({ children: true });
    this.node = null;
  }
}
