import { BackStatusConfig } from '../base/enums.ts';
import type { PlayerData } from '../base/PlayerData.ts';
import type { Button } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** The buttons to leave, to stand up and to go to another table. */
export class BackPanelView extends BaseBehaviour {
  backButton!: Button;
  changeTableButton!: Button;
  standUpButton!: Button;

  /** Why the user's next change of status is expected. */
  isBackstatus = BackStatusConfig.back;
  playerData: PlayerData | null = null;

  start(): void {}
  onBackButton(): void {}
  sendBack(): void {}
  onChangeTableButton(): void {}
  onStandUpButton(): void {}
  sendStandUp(): void {}
  checkPlayerisGaming(): boolean {
    return false;
  }
}
