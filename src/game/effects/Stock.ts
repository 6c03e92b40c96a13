import { type Component, instantiate, type Parser, Resource, Tween } from '../../kelo/index.ts';

/**
 * Things of one kind that come and go on a layer. One that has gone waits there, hidden, to come again:
 * on a phone, making dozens in the middle of a hand would hold up the picture.
 */
export class Stock<T extends Component> {
  private readonly idle: T[] = [];
  private readonly out = new Set<T>();

  constructor(
    private readonly layer: Component,
    private readonly screen: new () => Parser,
    private readonly type: new () => T,
  ) {}

  /** Makes one before it is needed, unless that many wait already. Answers whether it did. */
  grow(most: number): boolean {
    return this.idle.length < most && this.idle.push(this.make()) > 0;
  }

  /** It lies on top of the layer, and has started. */
  take(): T {
    const thing = this.idle.pop() ?? this.make();
    thing.transform.setParentAt(this.layer.transform);
    thing.gameObject.active = true;
    this.out.add(thing);
    return thing;
  }

  /** Whatever it was doing, it does not do any more. */
  giveBack(thing: T): void {
    if (!this.out.delete(thing)) return;
    Tween.stop(thing.transform);
    Tween.stop(thing);
    thing.gameObject.active = false;
    this.idle.push(thing);
  }

  takeBack(): void {
    for (const thing of this.out) this.giveBack(thing);
  }

  private make(): T {
    const root = instantiate(Resource.load(this.screen));
    root.transform.parent = this.layer.transform;
    root.active = false;
    return root.getComponent(this.type) as T;
  }
}
