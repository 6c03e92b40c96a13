import { Behaviour } from '../core/Behaviour.ts';
import { destroyImmediate } from '../core/destroy.ts';
import { instantiate } from '../core/instantiate.ts';
import type { Prefab } from '../core/Resource.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';
import type { Transform } from '../core/Transform.ts';
import { ArrayCollection, type CollectionEventData } from './ArrayCollection.ts';
import { Layout } from './Layout.ts';
import { ChangeEvent } from './messages.ts';
import { Scroller } from './Scroller.ts';

/**
 * Shows each item of a collection as a row, which hears of its item with `onDataChange`. Beside a
 * scroller and a layout, it makes only the rows that fill the view, and two more: a row that has
 * left the view shows the next item that comes in.
 */
export class List extends Behaviour {
  /** What a row is made from. */
  itemRenderer: Prefab | null = null;
  /** Off: one row for each item, as rows of different size need it. */
  useVirtualLayout = true;

  private hasStarted = false;
  private scroller: Scroller | null = null;
  private layout: Layout | null = null;
  /** Extent of a row along the list. */
  private rowSize = 0;
  /** Index of the item that each row shows, while rows are used again. */
  private shown: number[] = [];

  get dataSource(): ArrayCollection {
    return this.getComponent(ArrayCollection) ?? this.gameObject.addComponent(ArrayCollection);
  }

  /** Shows these items, or none. */
  refresh(items?: unknown[] | null): void {
    this.dataSource.source = items;
  }

  start(): void {
    this.hasStarted = true;
    this.scroller = this.getComponent(Scroller);
    this.layout = this.getComponent(Layout);
    if (this.layout) this.layout.isLed = true;
    if (this.layout && this.isVirtual) this.layout.autoUpdate = false;
    this.setUI();
    this.arrange();
  }

  /** Makes all rows anew. */
  private setUI(): void {
    for (const row of [...this.transform.children]) destroyImmediate(row.gameObject);
    this.shown = [];
    if (this.isVirtual) this.buildView();
    else for (const item of this.dataSource.source) give(this.addRow(), item);
    this.scroller?.through?.refresh();
  }

  private get isVirtual(): boolean {
    return this.useVirtualLayout && this.scroller !== null && this.layout !== null;
  }

  private get isAcross(): boolean {
    return this.layout?.type === 'Horizontal';
  }

  private addRow(index = -1): Transform {
    if (!this.itemRenderer) throw new Error(`${this.name}没有itemRenderer！`);
    const row = instantiate(this.itemRenderer).transform;
    row.setParentAt(this.transform, index);
    return row;
  }

  private buildView(): void {
    const { length } = this.dataSource;
    const { scroller, layout, isAcross } = this;
    if (!scroller || !layout) return;
    if (length === 0) {
      scroller.setSize({ width: 0, height: 0 });
      return;
    }
    const { width, height } = this.addRow().bounds;
    this.rowSize = isAcross ? width : height;
    const view = isAcross ? scroller.width : scroller.height;
    const rows = Math.min(length, Math.floor(view / this.rowSize) + 2);
    for (let i = 1; i < rows; i++) this.addRow();
    const whole = this.rowSize * length + layout.gap * (length - 1);
    scroller.setSize(isAcross ? { width: whole, height } : { width, height: whole });
  }

  /** Gives each row the item whose turn it is. */
  onScroll(): void {
    const rows = this.transform.children;
    if (!this.isVirtual || !this.scroller || !this.layout || rows.length === 0) return;
    const { isAcross, rowSize, dataSource } = this;
    const { x, y } = this.scroller.currentPosition;
    const step = rowSize + this.layout.gap;
    const passed = Math.ceil((-(isAcross ? x : y) - rowSize) / step) || 0;
    const first = Math.max(0, Math.min(passed, dataSource.length - rows.length));
    for (let index = first; index < first + rows.length; index++) {
      const place = index % rows.length;
      if (this.shown[place] === index) continue;
      this.shown[place] = index;
      const row = rows[place];
      if (isAcross) row.x = index * step;
      else row.y = index * step;
      give(row, dataSource.getItemAt(index));
    }
  }

  onCollectionChange({ kind, location, items }: CollectionEventData): void {
    if (!this.hasStarted) return;
    const rows = this.transform.children;
    if (kind === 'UPDATE') {
      const row = this.isVirtual ? this.shown.indexOf(location) : location;
      if (rows[row]) give(rows[row], items[0]);
    } else if (kind === 'REFRESH' || this.isVirtual) {
      this.setUI();
    } else if (kind === 'ADD') {
      for (const [i, item] of items.entries()) give(this.addRow(location + i), item);
    } else {
      for (const row of rows.slice(location, location + items.length)) destroyImmediate(row.gameObject);
    }
    this.arrange();
  }

  private arrange(): void {
    if (this.useVirtualLayout) return;
    this.layout?.layout();
    this.scroller?.refresh();
  }
}

function give(row: Transform, item: unknown): void {
  row.gameObject.sendMessage(ChangeEvent.DATA_CHANGE, item, DontRequireReceiver);
}
