import type { AsyncOperation } from './AsyncOperation.ts';
import type { Behaviour } from './Behaviour.ts';
import type { Callback } from './CallList.ts';
import type { Component } from './Component.ts';
import { GameObject } from './GameObject.ts';
import { Resource } from './Resource.ts';

/**
 * What a property of a component is given in a description: a piece for a component, a thing for an object.
 * Where two components know each other, the first names the second, which is described later, by a function.
 */
export type Given<T> = T extends Component
  ? Piece<T> | (() => Piece<T>)
  : T extends GameObject
    ? Thing
    : T extends readonly (infer Item)[]
      ? readonly Given<Item>[]
      : T;

// biome-ignore lint/suspicious/noExplicitAny: functions of any form
type Method = (...args: any[]) => any;

/** Whether a member can only be read; TypeScript tells it in no shorter way. */
type IsReadonly<T, K extends keyof T> =
  (<X>() => X extends Pick<T, K> ? 1 : 2) extends <X>() => X extends Readonly<Pick<T, K>> ? 1 : 2
    ? true
    : false;

/** What a description may set: no methods, and nothing that can only be read. */
type Settable<T> = {
  [K in keyof T]-?: K extends keyof Behaviour
    ? never
    : NonNullable<T[K]> extends Method
      ? never
      : IsReadonly<T, K> extends true
        ? never
        : K;
}[keyof T];

/** The properties of a component that a description may set. */
export type Properties<T> = { [K in Settable<T>]?: Given<T[K]> };

type Part = Component | GameObject;

/** Nothing works without a part that is never null, nor without a list of parts that is only read. */
type IsNeeded<T> = T extends Part[] ? false : T extends Part | readonly Part[] ? true : false;

/** The properties of a component, with those that have to be given. */
export type Complete<T> = Properties<T> & {
  [K in Settable<T> as IsNeeded<T[K]> extends true ? K : never]: Given<T[K]>;
};

/** A component of a screen: its class and what its properties start with. It holds no state and may be shared. */
export class Piece<T extends Component = Component> {
  constructor(
    readonly type: new () => T,
    readonly properties: Properties<T>,
  ) {}
}

/** Where an object stands; what is left out is 0, 1 for the scale, true for `active`. */
export interface Place {
  x?: number;
  y?: number;
  scaleX?: number;
  scaleY?: number;
  rotation?: number;
  active?: boolean;
  /** False: for its anchor the object is the point where it stands, whatever its children show. */
  boundsChildrenEnabled?: boolean;
}

/** An object of a screen, with its components and children, in drawing order. */
export class Thing {
  constructor(
    readonly name: string,
    readonly place: Place,
    readonly pieces: readonly Piece[],
    readonly children: readonly Thing[],
  ) {}
}

export function piece<T extends Component>(
  type: new () => T,
  ...[properties]: Record<never, never> extends Complete<T> ? [Properties<T>?] : [Complete<T>]
): Piece<T> {
  return new Piece<T>(type, (properties ?? {}) as Properties<T>);
}

/** `thing('name', { x: 10, y: 20 }, [pieces], [children])`; an object at (0, 0) leaves its place out. */
export function thing(name: string, pieces?: readonly Piece[], children?: readonly Thing[]): Thing;
export function thing(
  name: string,
  place: Place,
  pieces?: readonly Piece[],
  children?: readonly Thing[],
): Thing;
export function thing(name: string, ...rest: unknown[]): Thing {
  const place = Array.isArray(rest[0]) ? {} : rest.shift();
  const [pieces = [], children = []] = rest as [Piece[]?, Thing[]?];
  return new Thing(name, (place as Place) ?? {}, pieces, children);
}

/** The files of a sprite sheet, for the `resource` list of a screen. */
export function sheet(name: string): string[] {
  return [`res/resource/${name}.png`, `res/resource/${name}.plist`];
}

/** A screen: the files it needs, and what it is made of. */
export abstract class Parser {
  /** Loaded before the screen is built. */
  readonly resource: readonly string[] = [];
  /** Loaded once a scene stands: what a player sees only later. */
  readonly laterResource: readonly string[] = [];
  /** One object for a window or a row; a scene may have several. */
  abstract readonly root: Thing | readonly Thing[];

  /** Loads the files, and builds the screen between the two calls. */
  async preload(
    asyncOperation?: AsyncOperation,
    callBack?: Callback,
    completeCallBack?: Callback,
  ): Promise<void> {
    await Resource.loadResources(this.resource, asyncOperation, () => {
      callBack?.();
      this.init();
      completeCallBack?.();
    });
  }

  /** Makes all objects, then sets all properties, then wakes them. Answers the first object. */
  init(): GameObject {
    const roots = Array.isArray(this.root) ? (this.root as readonly Thing[]) : [this.root as Thing];
    return new Build(this.constructor as new () => Parser).run(roots);
  }
}

class Build {
  private readonly objects = new Map<Thing, GameObject>();
  private readonly components = new Map<Piece, Component>();

  constructor(private readonly type: new () => Parser) {}

  run(roots: readonly Thing[]): GameObject {
    for (const root of roots) this.create(root, null);
    for (const [description, component] of this.components) this.configure(description, component);
    for (const [{ place }, object] of this.objects) object.complete(place.active ?? true);
    return this.objects.get(roots[0]) as GameObject;
  }

  private create(description: Thing, parent: GameObject | null): void {
    const object = new GameObject(description.name);
    object.type = this.type;
    enter(this.objects, description, object, object.name);
    const { active = true, x = 0, y = 0, scaleX = 1, scaleY = 1, rotation = 0 } = description.place;
    object.setActiveSilently(active);
    object.transform.boundsChildrenEnabled = description.place.boundsChildrenEnabled ?? true;
    object.renderNode.position.set(x, y);
    object.renderNode.scale.set(scaleX, scaleY);
    object.renderNode.angle = rotation;
    for (const part of description.pieces) {
      enter(this.components, part, object.attach(new part.type()), object.name);
    }
    object.transform.parent = parent?.transform ?? null;
    for (const child of description.children) this.create(child, object);
  }

  private configure(description: Piece, component: Component): void {
    const properties: Record<string, unknown> = description.properties;
    for (const key in properties) {
      (component as unknown as Record<string, unknown>)[key] = this.resolve(properties[key], key);
    }
  }

  /** A piece or thing stands for the component or object that this build made of it. */
  private resolve(value: unknown, field: string): unknown {
    if (typeof value === 'function') return this.resolve(value(), field);
    if (value instanceof Piece) return found(this.components.get(value), `${field} (${value.type.name})`);
    if (value instanceof Thing) return found(this.objects.get(value), `${field} (${value.name})`);
    if (Array.isArray(value)) return value.map((item) => this.resolve(item, field));
    return value;
  }
}

function enter<K, V>(made: Map<K, V>, description: K, value: V, name: string): void {
  if (made.has(description)) throw new Error(`A screen uses a part in two places; the second is ${name}.`);
  made.set(description, value);
}

function found<T>(made: T | undefined, name: string): T {
  if (made === undefined) throw new Error(`A screen refers to ${name}, which is no part of it.`);
  return made;
}
