import { BaseBehaviour } from '../vek/index.ts';
import type { OwnThing } from './ownThings.ts';
import type { PropCell } from './PropCell.ts';

export interface PropRow {
  /** Three, or nothing in their place. */
  things: readonly (OwnThing | null)[];
  choosed: OwnThing | null;
}

/** Three things side by side. The list uses a row again for others. */
export class PropItem extends BaseBehaviour {
  cells!: readonly PropCell[];

  onDataChange({ things, choosed }: PropRow): void {
    for (const [i, cell] of this.cells.entries()) cell.show(things[i], choosed);
  }
}
