import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import {
  type Button,
  ChangeEvent,
  type CheckBox,
  CheckBoxState,
  TouchEvent,
  UIBehaviour,
} from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { BaseBehaviour, StringUtils } from '../vek/index.ts';
import type { GameView } from './GameView.ts';
import type { RaiseChipsPanel } from './RaiseChipsPanel.ts';

/** What the user can do in a hand. One group of controls shows at a time, or none. */
export class OperatePanelView extends BaseBehaviour {
  operateGroup!: GameObject;
  qipaiButton!: Button;
  genzhuButton!: Button;
  jiazhuButton!: Button;
  autoOperateGroup!: GameObject;
  /** To check, or to fold when that costs chips; to check when it costs none; to call whatever it costs. */
  ranghuoqiButton!: CheckBox;
  zidongrangpaiButton!: CheckBox;
  genrenhezhuButton!: CheckBox;
  showCards!: Button;
  gameEndShowCard!: CheckBox;
  raiseChipsPanel!: RaiseChipsPanel;
  gameView!: GameView;

  /** The choice made before the user's turn. */
  _preClick: CheckBox | null = null;
  /** The user has acted by hand in this hand; had a turn in it; lets the game play. */
  isOperate = false;
  isOperateFlag = false;
  isHosting = false;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.qipaiButton, this.onQipaiButton);
    this.addEvent(TouchEvent.TouchTab, this.genzhuButton, this.onGenzhuButton);
    this.addEvent(TouchEvent.TouchTab, this.jiazhuButton, this.onJiazhuButton);
    this.addEvent(TouchEvent.TouchTab, this.showCards, this.onShowCards);
    for (const box of [this.ranghuoqiButton, this.zidongrangpaiButton, this.genrenhezhuButton]) {
      this.addEvent(ChangeEvent.CHANGE, box, () => this.onCheckBoxButton(box));
    }
  }

  /** In a new hand, and at a table that is set up again, nothing is chosen or done yet. */
  reset(): void {
    this.isOperate = false;
    this.isOperateFlag = false;
    this.gameEndShowCard.state = CheckBoxState.up;
    this.untick();
  }

  onQipaiButton(): void {
    this.qipai();
  }

  onGenzhuButton(): void {
    this.genzhu();
  }

  /** Opens the choice of the amount; another tap confirms it, but not the second half of a double tap. */
  onJiazhuButton(): void {
    const { score, gameObject } = this.raiseChipsPanel;
    if (gameObject.renderer.enabled) {
      this.jiazhu(Math.min(score, this.appData.gameData.lTurnMaxScore));
      return;
    }
    this.raiseChipsPanel.initRaiseChipsPanel();
    this.rest();
  }

  onShowCards(): void {
    this.socket.send(CMDConfig.SEND_SHOWCARDS, {});
    this.hideOperatePanelView();
  }

  onCheckBoxButton(box: CheckBox): void {
    const isTaken = this._preClick !== box;
    this.untick();
    if (!isTaken) return;
    box.state = CheckBoxState.down;
    this._preClick = box;
  }

  /** Whoever has acted is not played for when the time is over. */
  stopMyClock(): void {
    this.gameView.players[0].stopClock();
  }

  /** Checks or calls. */
  genzhu(): void {
    this.putIn(this.appData.gameData.lTurnLessScore);
  }

  /** Raises by so many chips, the call included, or goes all-in. */
  jiazhu(chips: number): void {
    this.putIn(chips);
  }

  qipai(): void {
    this.stopMyClock();
    this.isOperate = true;
    this.showGameEndShowCard();
    this.socket.send(CMDConfig.SEND_QIPAi, {});
  }

  /** Plays for a user who lets the time pass: checks, or folds when that costs chips. */
  autoOpera(): void {
    if (this.appData.gameData.lTurnLessScore === 0) {
      this.setPreOperateUI();
      this.socket.send(CMDConfig.SEND_CALL_CHIP, { lScore: 0 });
    } else {
      this.showGameEndShowCard();
      this.socket.send(CMDConfig.SEND_QIPAi, {});
    }
  }

  /** The user's turn begins. */
  setOperateUI(): void {
    this.isOperateFlag = true;
    if (this.canOperate()) return;
    if (this.isHosting) {
      this.autoOpera();
      return;
    }
    const { lTurnLessScore, lTurnMaxScore, canRaise } = this.appData.gameData;
    this.setVisible(this.jiazhuButton.gameObject, canRaise);
    const { genzhuButtonText1, genzhuButtonText2, callNum } = LanguageConfig;
    if (lTurnLessScore === 0) this.genzhuButton.text = genzhuButtonText1;
    else if (lTurnLessScore === lTurnMaxScore) this.genzhuButton.text = genzhuButtonText2;
    else this.genzhuButton.text = StringUtils.format(callNum, Utils.formatCurrency(lTurnLessScore));
    // The turn is told anew when somebody leaves meanwhile: an amount being chosen stays.
    if (!this.operateGroup.renderer.enabled || !canRaise) this.showOnly(this.operateGroup);
    else this.raiseChipsPanel.offerQuickRaises();
  }

  /** Does what was chosen before the turn, and answers whether that fitted. */
  canOperate(): boolean {
    const choice = this._preClick;
    this.untick();
    const isFree = this.appData.gameData.lTurnLessScore === 0;
    if (!choice || (choice === this.zidongrangpaiButton && !isFree)) return false;
    if (choice === this.ranghuoqiButton && !isFree) this.qipai();
    else this.genzhu();
    return true;
  }

  /** The user is in the hand, and it is somebody else's turn. */
  setPreOperateUI(): void {
    this.showOnly(this.autoOperateGroup);
  }

  /** The hand is over, and nobody has seen the user's cards. */
  showShowCardsButton(): void {
    this.showOnly(this.showCards.gameObject);
  }

  /** The user has folded. */
  showGameEndShowCard(): void {
    this.showOnly(this.gameEndShowCard.gameObject);
  }

  hideOperatePanelView(): void {
    this.showOnly(null);
  }

  /** The choice of the amount alone. */
  hideRanghuoqiButton(): void {
    this.raiseChipsPanel.show(false);
  }

  /** For a table that wants it. */
  setButtonTextToAllIn(): void {}

  private putIn(lScore: number): void {
    this.stopMyClock();
    this.isOperate = true;
    this.setPreOperateUI();
    this.socket.send(CMDConfig.SEND_CALL_CHIP, { lScore });
  }

  private untick(): void {
    if (this._preClick) this._preClick.state = CheckBoxState.up;
    this._preClick = null;
  }

  private showOnly(wanted: GameObject | null): void {
    this.hideRanghuoqiButton();
    const groups = [this.operateGroup, this.autoOperateGroup];
    for (const group of [...groups, this.showCards.gameObject, this.gameEndShowCard.gameObject]) {
      const isWanted = group === wanted;
      if (group.renderer.enabled !== isWanted) this.rest();
      group.renderer.enabled = isWanted;
    }
  }

  /** A finger on its way meant what was there before. */
  private rest(): void {
    for (const part of this.gameObject.getComponentsInChildren(UIBehaviour)) part.rest();
  }
}
