import { Behaviour } from '../core/Behaviour.ts';
import { Debug } from '../core/Debug.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';
import { CollectionEventKind } from './enums.ts';
import { ChangeEvent } from './messages.ts';

/** What changed; a refresh names neither place nor items. */
export interface CollectionEventData<T = unknown> {
  readonly kind: CollectionEventKind;
  readonly location: number;
  /** -1, and no older items, for all that the collection does itself: it moves and replaces nothing. */
  readonly oldLocation: number;
  readonly items: readonly T[];
  readonly oldItems?: readonly T[];
}

/** The items of a list. It keeps the caller's own array, and tells its object of every change. */
// biome-ignore lint/suspicious/noExplicitAny: each screen knows what its items are
export class ArrayCollection<T = any> extends Behaviour {
  /** How many there have been; an object that is switched off does not hear of them. */
  changes = 0;

  private _source: T[] = [];

  get source(): T[] {
    return this._source;
  }
  set source(items: T[] | null | undefined) {
    this._source = items ?? [];
    this.refresh();
  }

  get length(): number {
    return this._source.length;
  }

  /** To be called when the array was changed from outside. */
  refresh(): void {
    this.dispatchCoEvent(CollectionEventKind.REFRESH);
  }

  addItem(item: T): void {
    this.addItemAt(item, this.length);
  }

  addItemAt(item: T, index: number): void {
    if (index < 0 || index > this.length) {
      Debug.logError('要添加的item的索引越界！');
      return;
    }
    this._source.splice(index, 0, item);
    this.dispatchCoEvent(CollectionEventKind.ADD, index, -1, [item]);
  }

  getItemAt(index: number): T | undefined {
    return this._source[index];
  }

  getItemIndex(item: T): number {
    return this._source.indexOf(item);
  }

  /** To be called when the item itself was changed. */
  itemUpdated(item: T): void {
    const index = this.getItemIndex(item);
    if (index >= 0) this.dispatchCoEvent(CollectionEventKind.UPDATE, index, -1, [item]);
  }

  removeAll(): void {
    this.dispatchCoEvent(CollectionEventKind.REMOVE, 0, -1, this._source.splice(0));
  }

  removeItemAt(index: number): T | undefined {
    if (index < 0 || index >= this.length) {
      Debug.logError('要移除的item的索引越界！');
      return undefined;
    }
    const [item] = this._source.splice(index, 1);
    this.dispatchCoEvent(CollectionEventKind.REMOVE, index, -1, [item]);
    return item;
  }

  /** Tells the object what has changed. */
  dispatchCoEvent(
    kind: CollectionEventKind,
    location = -1,
    oldLocation = -1,
    items: readonly T[] = [],
    oldItems?: readonly T[],
  ): void {
    this.changes++;
    const change: CollectionEventData<T> = { kind, location, oldLocation, items, oldItems };
    this.sendMessage(ChangeEvent.COLLECTION_CHANGE, change, DontRequireReceiver);
  }
}
