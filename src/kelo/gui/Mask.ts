import { Behaviour } from '../core/Behaviour.ts';
import { Debug } from '../core/Debug.ts';
import { Sprite } from './Sprite.ts';

/** Cuts the pictures of its children to the shape of the first child, which shows beneath them. */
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
