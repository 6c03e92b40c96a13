import { Behaviour } from '../core/Behaviour.ts';
import { UIBehaviour } from './UIBehaviour.ts';

/** Lets touches pass through everything that is below its object when it starts, or at `refresh`. */
export class Through extends Behaviour {
  mouseThrough = true;
  /** The object itself too. */
  containSelf = false;

  start(): void {
    this.refresh();
  }

  refresh(): void {
    for (const component of this.gameObject.getComponentsInChildren(UIBehaviour)) {
      if (this.containSelf || component.gameObject !== this.gameObject) {
        component.mouseThrough = this.mouseThrough;
      }
    }
  }
}
