import { Debug } from './Debug.ts';
import type { GameObject } from './GameObject.ts';
import { KeloObject } from './KeloObject.ts';
import type { Transform } from './Transform.ts';

/** A class of components, abstract ones too. */
// biome-ignore lint/suspicious/noExplicitAny: any component class will do
export type ComponentType<T extends Component = any> = abstract new (...args: never[]) => T;

export type Handler = (value?: unknown) => void;

/** What reaches the behaviours of an inactive object too; one may switch it off while others still start. */
const ALWAYS_HEARD = new Set([
  'awake',
  'start',
  'onDisable',
  'onReadyDestroy',
  'onDestroy',
  'onDestroyComplete',
]);

/** Anything attached to one object. */
export abstract class Component extends KeloObject {
  /** Set when the object takes the component in, never cleared. */
  gameObject!: GameObject;
  private isAwake = false;

  get name(): string {
    return this.gameObject.name;
  }

  get transform(): Transform {
    return this.gameObject.transform;
  }

  /** Once. `onEnable` comes before it, except on an object that was built inactive. */
  awakeOnce(): void {
    if (this.isAwake || this.gameObject.isDestroyed) return;
    this.isAwake = true;
    this.call('awake');
  }

  /**
   * Calls the method of that name and answers whether there is one; an inactive object hears only what
   * its own life brings. An error in the method is logged and goes no further.
   */
  call(name: string, value?: unknown): boolean {
    if (!this.gameObject.active && !ALWAYS_HEARD.has(name)) return false;
    const handler = this.handler(name);
    if (!handler) return false;
    try {
      handler.call(this, value);
    } catch (error) {
      Debug.logError(error);
    }
    return true;
  }

  protected handler(name: string): Handler | null {
    const method = (this as unknown as Record<string, unknown>)[name];
    return typeof method === 'function' ? (method as Handler) : null;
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
