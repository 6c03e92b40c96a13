import { Behaviour } from '../core/Behaviour.ts';
import type { Prefab } from '../core/Resource.ts';
import { ArrayCollection } from './ArrayCollection.ts';

/** Shows each item of a collection as a row. */
export class List extends Behaviour {
  /** What a row is made from. */
  itemRenderer: Prefab | null = null;
  /** Makes only the rows that fill the view, and uses them again while the player scrolls. */
  useVirtualLayout = true;

  get dataSource(): ArrayCollection {
    return this.getComponent(ArrayCollection) ?? this.gameObject.addComponent(ArrayCollection);
  }

  refresh(items?: unknown[] | null): void {
    this.dataSource.source = items;
  }
}
