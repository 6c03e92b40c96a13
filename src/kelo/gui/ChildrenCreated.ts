import { Behaviour } from '../core/Behaviour.ts';

/** Tells its object when everything below it has started. */
export class ChildrenCreated extends Behaviour {
  /** Objects that are inactive from the beginning are not waited for. */
  onNotActived = false;
  functionName = 'onChildCreated';
}
