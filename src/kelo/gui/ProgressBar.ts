import { Behaviour } from '../core/Behaviour.ts';
import type { ProgressBarState } from './enums.ts';
import { Sprite } from './Sprite.ts';

/** Makes a fill as long as `value` is of `max`. */
export class ProgressBar extends Behaviour {
  max = 100;
  /** Only keeps the value from falling lower. */
  min = 0;
  /** Where the fill grows. */
  state: ProgressBarState = 'LeftToRight';
  /** The fill; its size when the first value is set is that of the full bar. */
  upSprite: Sprite | null = null;
  /** The track. */
  downSprite: Sprite | null = null;

  /** Until it is set the fill stays as the screen drew it. */
  private _value?: number;
  private fullSize = 0;

  get value(): number {
    return this._value ?? 0;
  }
  set value(value: number) {
    this._value = Math.max(this.min, Math.min(this.max, value)) || 0;
    this.prepareData();
  }

  /** Nothing of nothing is nothing. */
  protected get share(): number {
    return this.max > 0 ? this.value / this.max : 0;
  }

  protected get isAcross(): boolean {
    return this.state === 'LeftToRight' || this.state === 'RightToLeft';
  }

  protected get isBackwards(): boolean {
    return this.state === 'RightToLeft' || this.state === 'DownToUp';
  }

  start(): void {
    const [track = null, fill = null] = this.gameObject.getComponentsInChildren(Sprite);
    this.downSprite ??= track;
    this.upSprite ??= fill;
    if (this._value !== undefined) this.prepareData();
  }

  /** A fill that grows to the left or upwards hangs with a negative size from the bar's end. */
  prepareData(): void {
    const fill = this.upSprite;
    if (!fill) return;
    const side = this.isAcross ? 'width' : 'height';
    this.fullSize ||= fill[side];
    const size = this.share * this.fullSize;
    const { isBackwards } = this;
    if (isBackwards) fill.transform[this.isAcross ? 'x' : 'y'] = this.fullSize;
    fill[side] = isBackwards ? -size : size;
  }
}
