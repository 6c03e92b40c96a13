import { Application } from '../kelo/index.ts';
import type { BaseBehaviour } from '../vek/index.ts';

/** Nothing can be touched until the other scene is there. */
export function enterScene(view: BaseBehaviour, name: string): void {
  view.showLoading();
  Application.loadLevel(name);
}
