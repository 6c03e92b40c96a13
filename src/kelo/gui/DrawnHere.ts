import { RenderLayer } from 'pixi.js';
import { Component } from '../core/Component.ts';

/**
 * Draws things in its object's place among all others, though they belong, and lie, elsewhere: but not on a layer
 * that is drawn apart, which alone would hear when they move or go.
 */
export class DrawnHere extends Component {
  private readonly layer = new RenderLayer();

  awake(): void {
    this.gameObject.childContainer.addChild(this.layer);
  }

  /** Until the thing is given a parent again; not while this object cannot be seen. */
  add({ gameObject }: Component): void {
    if (this.gameObject.renderer.isVisible) this.layer.attach(gameObject.renderNode);
  }
}
