import { Container } from 'pixi.js';
import { Behaviour } from './Behaviour.ts';
import { Component, type ComponentType } from './Component.ts';
import { KeloObject, lastID } from './KeloObject.ts';
import type { Parser } from './Parser.ts';
import { Renderer } from './Renderer.ts';
import { RequireReceiver, type SendMessageOptions } from './SendMessageOptions.ts';
import { stage } from './Stage.ts';
import { Transform } from './Transform.ts';

type NewComponent<T extends Component> = new () => T;

/**
 * A thing of the scene: a name, a place in the tree, and components. On the screen it is three
 * containers: its node, in it the pieces that its own components draw, and over them its children.
 */
export class GameObject extends KeloObject {
  readonly renderNode = new Container();
  readonly uiContainer = new Container();
  childContainer = new Container();
  readonly transform = new Transform(this);
  readonly renderer = new Renderer(this);

  /** The screen that built this object; `instantiate` builds it again, while the object lives. */
  type: (new () => Parser) | null = null;
  /** Survives a change of scene, when it is a root. */
  isGlobal = false;
  /** Built to the end: from now on it may start. */
  isComplete = false;
  isStarted = false;
  isDestroyed = false;

  /**
   * All but its place and its look, in the order they were added. Out of a set any may go, and others come, while a
   * message is on its round.
   */
  private readonly components = new Set<Component>();
  private _active = true;

  constructor(name = '') {
    super();
    this.renderNode.label = name;
    this.renderNode.addChild(this.uiContainer, this.childContainer);
    stage.addUpdate(this.onUpdate);
  }

  get name(): string {
    return this.renderNode.label;
  }

  /** The object's own switch. Below an inactive object nothing shows, but each keeps its own. */
  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    const changed = value !== this._active;
    this.setActiveSilently(value);
    if (!changed || this.isDestroyed) return;
    if (value) {
      if (!this.isStarted) this.startNow();
      this.callFunction('onEnable');
    } else {
      this.callFunction('onDisable');
    }
  }

  /**
   * For a layer on which things come and go all the time. With each of them PixiJS lists anew what it has to draw: now
   * only what is below this object.
   */
  drawApart(): void {
    this.renderNode.enableRenderGroup();
  }

  /** For the builder: no hook runs. */
  setActiveSilently(value: boolean): void {
    this._active = value;
    this.renderNode.visible = value;
  }

  /** Waits for the end of the build, starts the object when it is active, and leaves the loop. */
  private readonly onUpdate = () => {
    if (!this.isComplete) return;
    if (this._active && !this.isStarted) this.startNow();
    stage.removeUpdate(this.onUpdate);
  };

  /** What was built inactive wakes only now. */
  private startNow(): void {
    this.isStarted = true;
    for (const component of this.components) component.awakeOnce();
    this.callFunction('start');
  }

  /** A hook for the enabled behaviours. */
  private callFunction(name: string): void {
    for (const component of this.components) {
      if (component instanceof Behaviour && component.enabled && !this.isDestroyed) component.call(name);
    }
  }

  /** The end of the build. What was built active wakes, even if another has switched it off by now. */
  complete(wasBuiltActive: boolean): void {
    if (wasBuiltActive && !this.isDestroyed) {
      for (const component of [...this.components]) {
        if (this.isDestroyed) break;
        component.call('onEnable');
        component.awakeOnce();
      }
    }
    this.isComplete = true;
  }

  /** By its class, or one that has been made already. On an object that has started, it never hears `start`. */
  addComponent<T extends Component>(type: NewComponent<T> | T): T {
    const component = this.attach(type instanceof Component ? type : new type());
    if (component instanceof Behaviour) {
      if (this._active) this.callFunction('onEnable');
      component.awakeOnce();
    }
    return component;
  }

  /** For the builder: no hook runs. */
  attach<T extends Component>(component: T): T {
    component.gameObject = this;
    this.components.add(component);
    return component;
  }

  /** Answers whether the component was here. No hook runs. */
  detach(component: Component): boolean {
    return this.components.delete(component);
  }

  getComponent<T extends Component>(type: ComponentType<T>): T | null {
    const { transform, renderer } = this;
    if (transform instanceof type) return transform;
    for (const component of this.components) if (component instanceof type) return component as T;
    return renderer instanceof type ? renderer : null;
  }

  getComponents<T extends Component>(type: ComponentType<T>): T[] {
    const all = [this.transform, ...this.components, this.renderer];
    return all.filter((component) => component instanceof type) as T[];
  }

  getComponentsInChildren<T extends Component>(type: ComponentType<T>): T[] {
    const found = this.getComponents(type);
    for (const child of this.transform.findChildren()) found.push(...child.gameObject.getComponents(type));
    return found;
  }

  getComponentInChildren<T extends Component>(type: ComponentType<T>): T | null {
    const own = this.getComponent(type);
    if (own) return own;
    for (const child of this.transform.children) {
      const found = child.gameObject.getComponentInChildren(type);
      if (found) return found;
    }
    return null;
  }

  /** Calls the method of that name on every component of this object, enabled or not. */
  sendMessage(name: string, value: unknown = null, options: SendMessageOptions = RequireReceiver): void {
    deliver([this], name, value, options);
  }

  /** The same for this object and all above it. */
  sendMessageUpwards(
    name: string,
    value: unknown = null,
    options: SendMessageOptions = RequireReceiver,
  ): void {
    const way: GameObject[] = [];
    for (let at: Transform | null = this.transform; at; at = at.parent) way.push(at.gameObject);
    deliver(way, name, value, options);
  }

  /** The same for this object and all below it. */
  broadcastMessage(name: string, value: unknown = null, options: SendMessageOptions = RequireReceiver): void {
    const below = this.transform.findChildren().map((child) => child.gameObject);
    deliver([this, ...below], name, value, options);
  }

  /** Ends this object alone; its descendants have gone before. */
  teardown(): void {
    this.isDestroyed = true;
    this.type = null;
    const components = [...this.components];
    for (const hook of ['onReadyDestroy', 'onDestroy', 'onDestroyComplete']) {
      for (const component of components) component.call(hook);
    }
    stage.removeUpdate(this.onUpdate);
    if (!this.renderNode.isRenderGroup) return;
    // PixiJS keeps what it has prepared for such a part, until somebody says that it has gone.
    this.renderNode.removeChildren();
    this.renderNode.disableRenderGroup();
  }

  /**
   * Answers whether any component has a method of that name. One that comes in answer to a message hears only the next:
   * a listener that takes itself off and begins anew would hear the same one for ever.
   */
  hear(name: string, value: unknown): boolean {
    const newest = lastID;
    let heard = false;
    for (const component of this.components) {
      if (component.instanceID > newest) break;
      if (component.call(name, value)) heard = true;
    }
    return heard;
  }
}

function deliver(objects: GameObject[], name: string, value: unknown, options: SendMessageOptions): void {
  let heard = false;
  for (const object of objects) if (object.hear(name, value)) heard = true;
  if (!heard && options === RequireReceiver) throw new Error(`sendMessage出错至少需要1个脚本接收到${name}`);
}
