import { Behaviour } from '../core/Behaviour.ts';
import { Debug } from '../core/Debug.ts';
import { Sprite } from './Sprite.ts';

/**
 * Cuts pictures to the shape of its first child, which shows beneath them: those that sit on the other children when it
 * wakes. Each is cut once, and not masked in every frame. What lies deeper, comes later or is no picture stays whole.
 */
export class Mask extends Behaviour {
  awake(): void {
    const [first, ...others] = this.transform.children;
    if (others.length === 0) Debug.logError('Mask的的子对象至少需要2个！');
    const stencil = first?.getComponent(Sprite);
    if (!stencil) {
      Debug.logError('Mask的第一个子对象必须包含UIBehaviour脚本！');
      return;
    }
    for (const child of others) {
      for (const sprite of child.getComponents(Sprite)) sprite.stencil = stencil;
    }
  }
}
