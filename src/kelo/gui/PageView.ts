/*
 * Builds one page per item along an axis and moves the whole row when a finger has swiped.
 * `refresh` lays the pages out, `update` watches the finger and calls `turn` once it lifts, and
 * `turn` starts the tweens. `isPageDown` locks out further swipes while they run, and `pageIndex`
 * keeps the row within its items.
 */
import { Behaviour } from '../core/Behaviour.ts';
import { destroyImmediate } from '../core/destroy.ts';
import { Input } from '../core/Input.ts';
import { instantiate } from '../core/instantiate.ts';
import type { Prefab } from '../core/Resource.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';
import { stage } from '../core/Stage.ts';
import { Tween } from '../core/Tween.ts';
import type { DirectionType } from './enums.ts';
import { ChangeEvent } from './messages.ts';

/** A finger that moves less turns no page. */
const SWIPE = 30;

/** Shows items side by side, a page each; a swipe slides to the next. */
export class PageView extends Behaviour {
  itemRenderer: Prefab | null = null;
  dataSource: unknown[] = [];
  direction: DirectionType = 'Horizontal';
  pageIndex = 0;
  /** Milliseconds that a page takes. */
  pageDownTime = 500;
  /** A page is sliding. */
  isPageDown = false;

  private begin: { x: number; y: number } | null = null;

  start(): void {
    this.refresh();
  }

  refresh(items = this.dataSource): void {
    this.dataSource = items;
    this.pageIndex = 0;
    for (const page of [...this.transform.children]) destroyImmediate(page.gameObject);
    if (!this.itemRenderer) return;
    let place = 0;
    for (const item of items) {
      const page = instantiate(this.itemRenderer);
      page.transform.parent = this.transform;
      page.transform[this.axis] = place;
      // Measured before the page hears of its item, so a size that changes with the item does not
      // move the next page.
      place += this.sizeOf(page.transform.bounds);
      page.sendMessage(ChangeEvent.DATA_CHANGE, item, DontRequireReceiver);
    }
  }

  private get axis(): 'x' | 'y' {
    return this.direction === 'Vertical' ? 'y' : 'x';
  }

  private sizeOf({ width, height }: { width: number; height: number }): number {
    return this.axis === 'x' ? width : height;
  }

  update(): void {
    if (Input.getMouseButton()) {
      this.begin ??= this.finger;
      return;
    }
    const { begin } = this;
    // Cleared before the checks, so a swipe made during a slide is dropped, not saved for later.
    this.begin = null;
    if (!begin || this.isPageDown || !this.transform.bounds.contains(begin)) return;
    const way = this.finger[this.axis] - begin[this.axis];
    if (Math.abs(way) > SWIPE) this.turn(way < 0 ? 1 : -1);
  }

  /** On the stage, where y grows downwards. */
  private get finger(): { x: number; y: number } {
    const { x, y } = Input.mousePosition;
    return { x, y: stage.height - y };
  }

  private turn(pages: 1 | -1): void {
    const next = this.pageIndex + pages;
    if (next < 0 || next >= this.dataSource.length) return;
    this.pageIndex = next;
    this.isPageDown = true;
    const onComplete = () => {
      this.isPageDown = false;
    };
    for (const page of this.transform.children) {
      // Targets build on where the pages stand now, so a turn must not start in mid-slide. For
      // `turn(1)`, pages 300 wide at 0, 300 and 600 go to -300, 0 and 300; each moves by its own
      // size, so the row keeps together if all are equally large.
      const place = page[this.axis] - pages * this.sizeOf(page.bounds);
      Tween.to(page, this.pageDownTime, { [this.axis]: place, onComplete });
    }
  }
}
