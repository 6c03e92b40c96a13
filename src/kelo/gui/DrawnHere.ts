import { RenderLayer } from 'pixi.js';
import { Component } from '../core/Component.ts';

/**
 * Draws things where its object stands in the drawing order, though they belong, and lie, elsewhere. Nothing from below
 * an object that is drawn apart (`drawApart`): here nobody would notice that it moves or goes.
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
