import { applicationHooks } from './applicationHooks.ts';
import { attempt, type Callback } from './CallList.ts';
import { Component } from './Component.ts';
import { Debug } from './Debug.ts';
import { RequireReceiver, type SendMessageOptions } from './SendMessageOptions.ts';
import { stage } from './Stage.ts';
import { clearInterval, clearTimeout, setInterval, setTimeout } from './timers.ts';

const OF_APPLICATION = Object.keys(applicationHooks) as (keyof typeof applicationHooks)[];

type Hooks = { [Hook in 'update' | keyof typeof applicationHooks]?: () => void };

/**
 * A component that takes part in the life of its object. Every hook is optional and found by name,
 * so hooks are methods, never fields: `awake`, `start`, `update`, `onEnable`, `onDisable`,
 * `onReadyDestroy`, `onDestroy`, `onApplicationQuit`, `onApplicationPause`, `onApplicationFocus`.
 */
export abstract class Behaviour extends Component {
  /** Destroyed with its object or alone: nothing calls it any more. */
  isDestroyed = false;

  private _enabled = true;
  /** What to do to cancel the delayed calls of each method. */
  private delayed: Map<string, Set<Callback>> | null = null;
  private onUpdate: Callback | null = null;
  /** What the application calls, by the name of the hook. */
  private applicationCalls: Map<keyof typeof applicationHooks, Callback> | null = null;

  constructor() {
    super();
    const hooks = this as Hooks;
    const { update } = hooks;
    if (update) {
      this.onUpdate = () => {
        const object = this.gameObject;
        if (object.isStarted && object.active && this._enabled) update.call(this);
      };
      stage.addUpdate(this.onUpdate);
    }
    for (const name of OF_APPLICATION) {
      if (!hooks[name]) continue;
      const call = () => this.call(name);
      applicationHooks[name].add(call);
      this.applicationCalls ??= new Map();
      this.applicationCalls.set(name, call);
    }
  }

  get enabled(): boolean {
    return this._enabled;
  }
  set enabled(value: boolean) {
    if (value === this._enabled) return;
    this._enabled = value;
    this.call(value ? 'onEnable' : 'onDisable');
  }

  /** Writes a line to the log. */
  print(message: unknown): void {
    Debug.log(message);
  }

  sendMessage(name: string, value: unknown = null, options: SendMessageOptions = RequireReceiver): void {
    this.gameObject.sendMessage(name, value, options);
  }

  sendMessageUpwards(
    name: string,
    value: unknown = null,
    options: SendMessageOptions = RequireReceiver,
  ): void {
    this.gameObject.sendMessageUpwards(name, value, options);
  }

  broadcastMessage(name: string, value: unknown = null, options: SendMessageOptions = RequireReceiver): void {
    this.gameObject.broadcastMessage(name, value, options);
  }

  /** Calls the method of that name after `seconds`, whether the object is active then or not. */
  invoke(name: string, seconds: number, ...values: unknown[]): void {
    const method = this.method(name, 'invoke');
    if (!method) return;
    const call = () => {
      this.delayed?.get(name)?.delete(cancel);
      method.apply(this, values);
    };
    const id = setTimeout(call, null, seconds * 1000);
    const cancel = () => clearTimeout(id);
    this.remember(name, cancel);
  }

  invokeRepeating(name: string, delay: number, rate: number, ...values: unknown[]): void {
    const method = this.method(name, 'invokeRepeating');
    if (!method) return;
    const first = setTimeout(
      () => {
        attempt(() => method.apply(this, values));
        if (!this.isInvoking(name)) return;
        const id = setInterval(method, this, rate * 1000, ...values);
        this.remember(name, () => clearInterval(id));
      },
      null,
      delay * 1000,
    );
    this.remember(name, () => clearTimeout(first));
  }

  /** Cancels the delayed calls of one method, or all. */
  cancelInvoke(name?: string): void {
    for (const [method, cancels] of this.delayed ?? []) {
      if (name !== undefined && name !== method) continue;
      for (const cancel of cancels) cancel();
      this.delayed?.delete(method);
    }
  }

  /** True from the first delayed call of the method until it is cancelled, also after it ran. */
  isInvoking(name: string): boolean {
    return this.delayed?.has(name) ?? false;
  }

  /** Drops everything that could still call this behaviour. */
  onDestroyComplete(): void {
    this.isDestroyed = true;
    if (this.onUpdate) stage.removeUpdate(this.onUpdate);
    this.applicationCalls?.forEach((call, name) => void applicationHooks[name].remove(call));
    this.cancelInvoke();
  }

  private method(name: string, caller: string): ((...values: unknown[]) => void) | null {
    const method = this.handler(name);
    if (!method) Debug.logError(`${caller}失败，Behaviour中不存在方法${name}`);
    return method;
  }

  private remember(name: string, cancel: Callback): void {
    this.delayed ??= new Map();
    const cancels = this.delayed.get(name);
    if (cancels) cancels.add(cancel);
    else this.delayed.set(name, new Set([cancel]));
  }
}
