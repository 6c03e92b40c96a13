import 'pixi.js/dom';
import { DOMContainer } from 'pixi.js';
import { Behaviour } from '../core/Behaviour.ts';

/**
 * Shows a web page over everything that is drawn. To be imported by itself: a game without one need not
 * load what it takes.
 */
export class WebView extends Behaviour {
  width = 200;
  height = 400;
  url = '';

  private node: DOMContainer | null = null;

  awake(): void {
    const page = document.createElement('iframe');
    page.style.border = '0';
    // It may do what it likes in its frame, but not lead the player away from the game.
    page.setAttribute('sandbox', 'allow-scripts allow-forms');
    this.node = new DOMContainer({ element: page, label: '' });
    this.gameObject.uiContainer.addChild(this.node);
    this.refresh();
  }

  /** To be called when the address or the size has changed. */
  refresh(): void {
    const { url: src, width, height } = this;
    if (this.node) Object.assign(this.node.element, { src, width, height });
  }

  onReadyDestroy(): void {
    this.node?.destroy();
    this.node = null;
  }
}
