import { PlayerView } from '../game/PlayerView.ts';

/** A seat of the hand that is taught. Nobody else can sit down there, and no server waits for its player. */
export class TutorialPlayerView extends PlayerView {
  override ready(): void {}

  override onPlayerBg(): void {}

  override setLeaveUI(): void {
    this.gameObject.renderer.enabled = false;
  }
}
