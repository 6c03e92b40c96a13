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
import { validateAll } from './UIBehaviour.ts';

/** Rows that a list without reuse makes at once, and then with each pass: a phone is busy with each for a while. */
const AT_ONCE = 20;
const PER_PASS = 4;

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
  /** Of the first row ever made, before it had an item. */
  private rowSize = { width: 0, height: 0 };
  /** Index of the item that each row shows, while rows are used again. */
  private shown: number[] = [];
  /** How many changes of the collection the rows show. */
  private changes = 0;
  private length = 0;
  /** Some items have no row yet. */
  private isUnfinished = false;

  get dataSource(): ArrayCollection {
    return this.getComponent(ArrayCollection) ?? this.gameObject.addComponent(ArrayCollection);
  }

  /** Shows these items, or none. The list stays where the player has scrolled it to, as far as it reaches. */
  refresh(items?: unknown[] | null): void {
    // A server may say "" for none.
    this.dataSource.source = Array.isArray(items) ? items : [];
  }

  /** Back to the top, as for the items of another list. */
  rewind(): void {
    this.scroller?.rewind();
  }

  start(): void {
    this.hasStarted = true;
    this.scroller = this.getComponent(Scroller);
    this.layout = this.getComponent(Layout);
    if (this.layout) this.layout.isLed = true;
    if (this.layout && this.isVirtual) this.layout.autoUpdate = false;
    this.removeRows();
    this.setUI();
  }

  /** Catches up with what has changed, or was scrolled, while the list was switched off. */
  onEnable(): void {
    if (!this.hasStarted || this.isPressed) return;
    if (this.changes === this.dataSource.changes) this.onScroll();
    else this.setUI();
  }

  /** A finger means the rows that it sees: until it has tapped, or drags, they stay as they are. */
  private get isPressed(): boolean {
    return this.transform.childCount > 0 && this.scroller?.isPressed === true;
  }

  onPressEnd(): void {
    if (this.changes !== this.dataSource.changes) this.onEnable();
  }

  /** Gives all items anew to the rows there are; those that lack are made, and those too many go. */
  setUI(): void {
    if (!this.hasStarted) return;
    const { changes, length } = this.dataSource;
    this.changes = changes;
    this.length = length;
    this.removeRows(this.rowsNeeded);
    if (!this.isVirtual) for (const [i, row] of this.transform.children.entries()) this.giveItem(row, i);
    this.addRows(AT_ONCE);
  }

  update(): void {
    if (this.isUnfinished && !this.isPressed) this.addRows(PER_PASS);
  }

  private addRows(most: number): void {
    const { transform } = this;
    const first = transform.childCount;
    this.isUnfinished = false;
    this.shown = [];
    for (let i = first; i < this.rowsNeeded && (this.isVirtual || i < first + most); i++) {
      const row = this.addRow();
      if (!this.isVirtual) this.giveItem(row, i);
    }
    this.isUnfinished = transform.childCount < this.rowsNeeded;
    if (transform.childCount > first) this.scroller?.through?.refresh();
    this.arrange();
  }

  private get isVirtual(): boolean {
    return this.useVirtualLayout && this.scroller !== null && this.layout !== null;
  }

  private get isAcross(): boolean {
    return this.layout?.type === 'Horizontal';
  }

  /** Along the list. */
  private get rowLength(): number {
    return this.isAcross ? this.rowSize.width : this.rowSize.height;
  }

  /** From one row to the next. */
  private get step(): number {
    return this.rowLength + (this.layout?.gap ?? 0);
  }

  private get rowsNeeded(): number {
    const { length } = this.dataSource;
    if (!this.isVirtual || !this.scroller || !this.rowLength) return length;
    const view = this.isAcross ? this.scroller.width : this.scroller.height;
    return Math.min(length, Math.floor(view / Math.min(this.rowLength, this.step)) + 2);
  }

  private addRow(index = -1): Transform {
    if (!this.itemRenderer) throw new Error(`${this.name}没有itemRenderer！`);
    const row = instantiate(this.itemRenderer).transform;
    row.setParentAt(this.transform, index);
    if (this.rowLength === 0) this.rowSize = { width: row.bounds.width, height: row.bounds.height };
    return row;
  }

  private removeRows(from = 0, to?: number): void {
    for (const row of this.transform.children.slice(from, to)) destroyImmediate(row.gameObject);
  }

  /** Gives each row the item whose turn it is. */
  onScroll(): void {
    const rows = this.transform.children;
    if (!this.isVirtual || !this.scroller || rows.length === 0) return;
    const { isAcross, rowLength, step, dataSource } = this;
    // Until a finger lets them change, the rows belong to the items of before.
    if (this.changes !== dataSource.changes) return;
    const { x, y } = this.scroller.currentPosition;
    const passed = Math.ceil((-(isAcross ? x : y) - rowLength) / step) || 0;
    const first = Math.max(0, Math.min(passed, dataSource.length - rows.length));
    for (let index = first; index < first + rows.length; index++) {
      const place = index % rows.length;
      if (this.shown[place] === index) continue;
      this.shown[place] = index;
      const row = rows[place];
      if (isAcross) row.x = index * step;
      else row.y = index * step;
      this.giveItem(row, index);
    }
  }

  private giveItem(row: Transform, index: number): void {
    give(row, this.dataSource.getItemAt(index));
  }

  onCollectionChange({ kind, location, items }: CollectionEventData): void {
    if (!this.hasStarted || this.isPressed) return;
    const rows = this.transform.children;
    if (kind === 'REFRESH' || (this.isVirtual && kind !== 'UPDATE')) {
      const isAbove = kind === 'ADD' && this.top > 0 && location * this.step <= this.top;
      this.setUI();
      if (isAbove) this.scroller?.shift(-items.length * this.step);
      return;
    }
    this.changes = this.dataSource.changes;
    const read = this.firstInView;
    const place = read?.y ?? 0;
    if (kind === 'UPDATE') {
      const row = this.isVirtual ? this.shown.indexOf(location) : location;
      if (rows[row]) give(rows[row], items[0]);
    } else if (kind === 'ADD') {
      // Beyond the rows there are, they come with the rest.
      if (location <= rows.length)
        for (const [i, item] of items.entries()) give(this.addRow(location + i), item);
      this.scroller?.through?.refresh();
    } else {
      this.removeRows(location, location + items.length);
    }
    this.arrange();
    if (read && !read.gameObject.isDestroyed) this.scroller?.shift(place - read.y);
  }

  /** What the player has scrolled down to, and reads on while something comes in above. */
  private get firstInView(): Transform | undefined {
    const { top } = this;
    return top > 0 && !this.isVirtual ? this.transform.children.findLast(({ y }) => y <= top) : undefined;
  }

  /** How far the player has scrolled down. */
  private get top(): number {
    return -(this.scroller?.currentPosition.y ?? 0);
  }

  private arrange(): void {
    const { scroller, layout, isVirtual } = this;
    // Rows have their size only once their texts stand.
    if (!isVirtual) validateAll();
    if (scroller) scroller.whole = isVirtual ? this.size : null;
    if (layout && !isVirtual) layout.layout();
    else scroller?.measure();
  }

  private get size(): { width: number; height: number } {
    const { step, rowLength, rowSize } = this;
    const length = this.length && step * (this.length - 1) + rowLength;
    return this.isAcross ? { ...rowSize, width: length } : { ...rowSize, height: length };
  }
}

/** A row may have hidden itself for the item before. */
function give(row: Transform, item: unknown): void {
  row.gameObject.active = true;
  row.gameObject.sendMessage(ChangeEvent.DATA_CHANGE, item, DontRequireReceiver);
}
