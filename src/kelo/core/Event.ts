import { Behaviour } from './Behaviour.ts';
import { Component, type Handler } from './Component.ts';
import { destroyImmediate } from './destroy.ts';
import type { GameObject } from './GameObject.ts';

// biome-ignore lint/suspicious/noExplicitAny: each message has a value of its own kind
type Listener = (value: any) => void;

/** Hears messages and hooks on the object it sits on, by their names, for somebody else. */
export class Event extends Behaviour {
  /** Classes that hold the names of messages have them, too. */
  static readonly on = on;
  static readonly off = off;
  static readonly hasEvent = hasEvent;

  /** What a picture tells of itself. */
  static readonly Error: string = 'error';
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

  /** What the last `on` asked for. */
  type = '';
  target: unknown = null;
  /** Whether a target hears nothing while its object is inactive. */
  checkBehaviour = true;

  /** All that it hears, by name. */
  private readonly functions = new Map<string, Handler>();

  /** One more message to hear; of one that it hears already, the new callback is told. */
  setFunction(name: string, callBack: Listener, target: unknown): void {
    this.functions.set(name, (value) => {
      if (this.listens(target)) callBack.call(target, value);
    });
  }

  protected override handler(name: string): Handler | null {
    return this.functions.get(name) ?? super.handler(name);
  }

  onReadyDestroy(): void {
    this.functions.clear();
    this.target = null;
  }

  private listens(target: unknown): boolean {
    if (!(target instanceof Behaviour)) return true;
    return !target.isDestroyed && (!this.checkBehaviour || target.gameObject.active);
  }
}

/**
 * Calls `callBack` on `target` for every message `type` that reaches `source`. While the target's object is inactive
 * it hears nothing, unless `checkBehaviour` is off; once destroyed, never again. A listener given as the source hears
 * this message as well as its others.
 */
export function on(
  type: string,
  source: GameObject | Component,
  callBack: Listener,
  target: unknown = null,
  checkBehaviour = true,
): Event {
  const object = source instanceof Component ? source.gameObject : source;
  const event = source instanceof Event && !source.isDestroyed ? source : object.addComponent(Event);
  event.setFunction(type, callBack, target);
  return Object.assign(event, { type, target, checkBehaviour });
}

export function off(event: Event): void {
  destroyImmediate(event);
}

/** Whether anybody listens there to messages of that type. A listener that hears several goes by the last. */
export function hasEvent(type: string, source: GameObject | Component): boolean {
  return source.getComponents(Event).some((event) => event.type === type);
}
