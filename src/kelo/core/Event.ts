import { Behaviour } from './Behaviour.ts';
import { Component, type Handler } from './Component.ts';
import { destroyImmediate } from './destroy.ts';
import type { GameObject } from './GameObject.ts';

// biome-ignore lint/suspicious/noExplicitAny: each message has a value of its own kind
type Listener = (value: any) => void;

/** Hears the messages and hooks of one name on the object it sits on, for somebody else. */
export class Event extends Behaviour {
  /** What a picture tells of itself. */
  static readonly Error = 'error';
  static readonly Complete = 'complete';
  /** The hooks that reach a listener. */
  static readonly Start = 'start';
  static readonly Enable = 'onEnable';
  static readonly Disable = 'onDisable';
  /** Those that an object's own behaviours keep to themselves. */
  static readonly Awake = 'awake';
  static readonly Update = 'update';
  static readonly Destroy = 'onDestroy';
  static readonly ApplicationPause = 'onApplicationPause';
  static readonly ApplicationFocus = 'onApplicationFocus';
  static readonly ApplicationQuit = 'onApplicationQuit';

  type = '';
  private listener: Listener | null = null;
  /** Who listens. */
  target: unknown = null;
  private checkBehaviour = true;

  listen(type: string, listener: Listener, target: unknown, checkBehaviour: boolean): void {
    this.type = type;
    this.listener = listener;
    this.target = target;
    this.checkBehaviour = checkBehaviour;
  }

  protected override handler(name: string): Handler | null {
    return this.listener && name === this.type ? this.hear : super.handler(name);
  }

  private hear(value: unknown): void {
    if (this.targetListens()) this.listener?.call(this.target, value);
  }

  onReadyDestroy(): void {
    this.listener = null;
    this.target = null;
  }

  private targetListens(): boolean {
    const target = this.target;
    if (!(target instanceof Behaviour)) return true;
    return !target.isDestroyed && (!this.checkBehaviour || target.gameObject.active);
  }
}

/**
 * Calls `listener` on `target` for every message `type` that reaches `source`. While the target's
 * object is inactive it hears nothing, unless `checkBehaviour` is off; once destroyed, never again.
 */
export function on(
  type: string,
  source: GameObject | Component,
  listener: Listener,
  target: unknown = null,
  checkBehaviour = true,
): Event {
  const object = source instanceof Component ? source.gameObject : source;
  const event = object.addComponent(Event);
  event.listen(type, listener, target, checkBehaviour);
  return event;
}

export function off(event: Event): void {
  destroyImmediate(event);
}

/** Whether anybody listens there to messages of that type. */
export function hasEvent(type: string, source: GameObject | Component): boolean {
  return source.getComponents(Event).some((event) => event.type === type);
}
