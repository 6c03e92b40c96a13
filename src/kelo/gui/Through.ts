import { Behaviour } from '../core/Behaviour.ts';

/** Lets touches pass through everything below its object. */
export class Through extends Behaviour {
  mouseThrough = true;
  containSelf = false;
  refresh(): void {}
}
