import { Behaviour } from '../core/Behaviour.ts';
import { on } from '../core/Event.ts';
import type { GameObject } from '../core/GameObject.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';

/** Tells its object, once, when it and everything below it has started or been switched off. */
export class ChildrenCreated extends Behaviour {
  /** Objects that are inactive from the beginning are not waited for. */
  onNotActived = false;
  functionName = 'onChildCreated';

  private readonly awaited = new Set<GameObject>();

  awake(): void {
    const all = [this.transform, ...this.transform.findChildren()].map(({ gameObject }) => gameObject);
    for (const object of all) if (object.active || !this.onNotActived) this.awaited.add(object);
    for (const object of this.awaited) {
      const settle = () => this.settle(object);
      on('start', object, settle, this);
      on('onDisable', object, settle, this);
    }
  }

  private settle(object: GameObject): void {
    if (!this.awaited.delete(object)) return;
    for (const other of this.awaited) if (other.isDestroyed) this.awaited.delete(other);
    if (this.awaited.size === 0) this.sendMessage(this.functionName, this.transform, DontRequireReceiver);
  }
}
