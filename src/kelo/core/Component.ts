import type { GameObject } from './GameObject.ts';
import { KeloObject } from './KeloObject.ts';
import type { Transform } from './Transform.ts';

/** A class of components, abstract ones too. */
// biome-ignore lint/suspicious/noExplicitAny: any component class will do
export type ComponentType<T extends Component = any> = abstract new (...args: never[]) => T;

/** Messages that reach the behaviours of an inactive object too. */
const ALWAYS_HEARD = new Set(['awake', 'onDisable', 'onReadyDestroy', 'onDestroy', 'onDestroyComplete']);

/** Anything attached to one object. */
export abstract class Component extends KeloObject {
  /** Set when the object takes the component in, never cleared. */
  gameObject!: GameObject;

  get name(): string {
    return this.gameObject.name;
  }

  get transform(): Transform {
    return this.gameObject.transform;
  }

  /** Calls the method of that name, when there is one and the object's state lets it through. */
  call(name: string, value?: unknown): boolean {
    if (!this.mayHear(name)) return false;
    const method = (this as unknown as Record<string, unknown>)[name];
    if (typeof method !== 'function') return false;
    method.call(this, value);
    return true;
  }

  protected mayHear(name: string): boolean {
    return this.gameObject.active || ALWAYS_HEARD.has(name);
  }

  getComponent<T extends Component>(type: ComponentType<T>): T | null {
    return this.gameObject.getComponent(type);
  }

  getComponents<T extends Component>(type: ComponentType<T>): T[] {
    return this.gameObject.getComponents(type);
  }

  getComponentInChildren<T extends Component>(type: ComponentType<T>): T | null {
    return this.gameObject.getComponentInChildren(type);
  }

  getComponentsInChildren<T extends Component>(type: ComponentType<T>): T[] {
    return this.gameObject.getComponentsInChildren(type);
  }
}
