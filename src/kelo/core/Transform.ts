import { Component } from './Component.ts';
import type { GameObject } from './GameObject.ts';
import { Rect } from './Rect.ts';
import { DontRequireReceiver } from './SendMessageOptions.ts';
import { stage } from './Stage.ts';

/** The place of an object: its parent and children, and where it stands in the parent, in design pixels. */
export class Transform extends Component {
  readonly children: Transform[] = [];
  /** False keeps the descendants out of this object's bounds. */
  boundsChildrenEnabled = true;

  private _parent: Transform | null = null;
  private fixedBounds: Rect | null = null;

  constructor(owner: GameObject) {
    super();
    this.gameObject = owner;
  }

  get parent(): Transform | null {
    return this._parent;
  }
  set parent(parent: Transform | null) {
    if (parent !== this._parent || !this.gameObject.renderNode.parent) this.moveTo(parent, -1);
  }

  /** The same as setting `parent`. */
  setParent(parent: Transform | null): void {
    this.parent = parent;
  }

  /** Moves the object under `parent`, or among the roots, as number `index` (-1: the last). */
  setParentAt(parent: Transform | null, index = -1): void {
    this.moveTo(parent, index);
  }

  /** The object at the top, which has no parent: that of a scene or a window. */
  get root(): Transform {
    return this._parent?.root ?? this;
  }

  get x(): number {
    return this.gameObject.renderNode.x;
  }
  set x(value: number) {
    this.gameObject.renderNode.x = value;
  }

  get y(): number {
    return this.gameObject.renderNode.y;
  }
  set y(value: number) {
    this.gameObject.renderNode.y = value;
  }

  get scaleX(): number {
    return this.gameObject.renderNode.scale.x;
  }
  set scaleX(value: number) {
    this.gameObject.renderNode.scale.x = value;
  }

  get scaleY(): number {
    return this.gameObject.renderNode.scale.y;
  }
  set scaleY(value: number) {
    this.gameObject.renderNode.scale.y = value;
  }

  /** In degrees, clockwise. */
  get rotation(): number {
    return this.gameObject.renderNode.angle;
  }
  set rotation(value: number) {
    this.gameObject.renderNode.angle = value;
  }

  /** The sum of x over the object and all above it, however far something has been scrolled. */
  get globalX(): number {
    return this.x + (this._parent?.globalX ?? 0);
  }
  set globalX(value: number) {
    this.x += value - this.globalX;
  }

  get globalY(): number {
    return this.y + (this._parent?.globalY ?? 0);
  }
  set globalY(value: number) {
    this.y += value - this.globalY;
  }

  /** Where the object is seen on the stage: with what scrolling has moved. */
  get stageX(): number {
    let x = this.x;
    for (let at = this._parent; at; at = at._parent) x += at.x + at.gameObject.childContainer.x;
    return x;
  }

  get stageY(): number {
    let y = this.y;
    for (let at = this._parent; at; at = at._parent) y += at.y + at.gameObject.childContainer.y;
    return y;
  }

  get childCount(): number {
    return this.children.length;
  }

  /** Whether `parent` stands anywhere above this one. */
  isChildOf(parent: Transform): boolean {
    return this._parent === parent || (this._parent?.isChildOf(parent) ?? false);
  }

  getChild(index: number): Transform | null {
    return this.children[index] ?? null;
  }

  /** The first child of that name. */
  find(name: string): Transform | null {
    return this.children.find((child) => child.name === name) ?? null;
  }

  /** Adds all descendants of `parent`, each before its own; below one that `filter` refuses the walk does not go. */
  findChildren(
    parent: Transform = this,
    result: Transform[] = [],
    filter?: (transform: Transform) => boolean,
  ): Transform[] {
    if (filter && !filter(parent)) return result;
    for (const child of parent.children) {
      result.push(child);
      if (child.children.length > 0) this.findChildren(child, result, filter);
    }
    return result;
  }

  /** What the object and its descendants cover, in stage coordinates, as its components tell it. */
  get bounds(): Rect {
    return showsChildren(this) ? this.boundsWhenShown : this.getCurentBounds();
  }
  /** What the object counts for in the bounds of those above it, whatever its components tell. */
  set bounds(bounds: Rect | null) {
    this.fixedBounds = bounds;
  }

  /** The same as if nothing hid the object itself. */
  get boundsWhenShown(): Rect {
    const filter = (at: Transform) => (at === this ? at.boundsChildrenEnabled : showsChildren(at));
    let bounds = this.getCurentBounds();
    for (const child of this.findChildren(this, [], filter)) {
      bounds = Rect.union(bounds, child.fixedBounds ?? child.getCurentBounds());
    }
    return bounds;
  }

  /** The object's own rectangle: a point when no component draws one. */
  getCurentBounds(): Rect {
    const answer: { rect?: Rect } = {};
    this.gameObject.sendMessage('onGetTransformBounds', answer, DontRequireReceiver);
    return answer.rect ?? new Rect(this.stageX, this.stageY, 0, 0);
  }

  private moveTo(parent: Transform | null, index: number): void {
    const { renderNode } = this.gameObject;
    const isMove = renderNode.parent !== null;
    const oldSiblings = this.siblings;
    this._parent = parent;
    const holder = parent ? parent.gameObject.childContainer : stage.node;
    renderNode.removeFromParent();
    holder.addChildAt(renderNode, place(index, holder.children));
    if (isMove) {
      this.x = 0;
      this.y = 0;
      this.gameObject.broadcastMessage('onParentChange', null, DontRequireReceiver);
      remove(this, oldSiblings);
    }
    this.siblings.splice(place(index, this.siblings), 0, this);
  }

  private get siblings(): Transform[] {
    return this._parent ? this._parent.children : stage.roots;
  }

  /** Out of the tree, for good. */
  leave(): void {
    this.gameObject.renderNode.removeFromParent();
    remove(this, this.siblings);
  }
}

const place = (index: number, list: readonly unknown[]) =>
  index < 0 ? list.length : Math.min(index, list.length);

function remove(transform: Transform, siblings: Transform[]): void {
  const index = siblings.indexOf(transform);
  if (index >= 0) siblings.splice(index, 1);
}

function showsChildren(transform: Transform): boolean {
  return (
    transform.boundsChildrenEnabled && transform.gameObject.active && transform.gameObject.renderer.enabled
  );
}
