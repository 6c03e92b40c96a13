import { Application } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** Hands over to the first scene proper. */
export class UpdateView extends BaseBehaviour {
  start(): void {
    Application.loadLevel('LoadSceneUI');
  }
}
