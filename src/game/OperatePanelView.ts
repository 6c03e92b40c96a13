import type { Button, CheckBox } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { RaiseChipsPanel } from './RaiseChipsPanel.ts';

/** What the user can do in a hand. */
export class OperatePanelView extends BaseBehaviour {
  operateGroup!: GameObject;
  qipaiButton!: Button;
  genzhuButton!: Button;
  jiazhuButton!: Button;
  autoOperateGroup!: GameObject;
  ranghuoqiButton!: CheckBox;
  zidongrangpaiButton!: CheckBox;
  genrenhezhuButton!: CheckBox;
  showCards!: Button;
  gameEndShowCard!: CheckBox;
  raiseChipsPanel!: RaiseChipsPanel;

  /** The choice made before the own turn. */
  _preClick: CheckBox | null = null;
  /** The user has acted by hand in this hand; had a turn in it; lets the game play. */
  isOperate = false;
  isOperateFlag = false;
  isHosting = false;

  start(): void {}
  onQipaiButton(): void {}
  onGenzhuButton(): void {}
  onJiazhuButton(): void {}
  stopMyClock(): void {}
  onShowCards(): void {}
  genzhu(): void {}
  qipai(): void {}
  jiazhu(_chips: number): void {}
  autoOpera(): void {}
  setOperateUI(): void {}
  setPreOperateUI(): void {}
  showShowCardsButton(): void {}
  showGameEndShowCard(): void {}
  hideOperatePanelView(): void {}
  hideRanghuoqiButton(): void {}
  setButtonTextToAllIn(): void {}
}
