import { Behaviour } from '../core/Behaviour.ts';
import type { LayoutType } from './enums.ts';

/** Puts the object's children one after another. */
export class Layout extends Behaviour {
  type: LayoutType = 'Horizontal';
  gap = 7;
  autoUpdate = false;
  layout(): void {}
}
