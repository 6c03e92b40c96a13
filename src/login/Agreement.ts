import type { Scroller } from '../kelo/gui/index.ts';
import { Window } from '../vek/index.ts';

/** The service agreement, to be read and tapped away. */
export class Agreement extends Window {
  agreement!: Scroller;

  override start(): void {
    super.start();
    this.agreement.refresh();
  }
}
