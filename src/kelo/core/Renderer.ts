import type { Container } from 'pixi.js';
import { Component } from './Component.ts';
import type { GameObject } from './GameObject.ts';
import { Rect } from './Rect.ts';

/** Hides what an object draws, with all its children, without deactivating anything. */
export class Renderer extends Component {
  constructor(owner: GameObject) {
    super();
    this.gameObject = owner;
  }

  get enabled(): boolean {
    return this.uiContainer.visible;
  }
  set enabled(value: boolean) {
    this.uiContainer.visible = value;
    this.childContainer.visible = value;
  }

  get renderNode(): Container {
    return this.gameObject.renderNode;
  }

  get uiContainer(): Container {
    return this.gameObject.uiContainer;
  }

  get childContainer(): Container {
    return this.gameObject.childContainer;
  }

  /** The box of what is really drawn, in stage coordinates. */
  get bounds(): Rect {
    const box = this.renderNode.getBounds();
    return new Rect(box.x, box.y, box.width, box.height);
  }

  /** Whether the object and everything above it show. */
  get isVisible(): boolean {
    for (let at = this.gameObject.transform as GameObject['transform'] | null; at; at = at.parent) {
      if (!at.gameObject.active || !at.gameObject.renderer.enabled) return false;
    }
    return true;
  }
}
