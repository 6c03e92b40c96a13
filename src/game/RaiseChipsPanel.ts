/*
 * Lets the player choose a raise by slider, by one of three quick buttons or by going all-in. The
 * limits come from the turn's game data: they decide which quick buttons are enabled and which
 * chips the slider's ends stand for. Quick and all-in taps go straight to the operate panel, while
 * the slider only updates the score and its label. The panel has to be initialised on each turn,
 * because it does not watch the limits itself.
 */
import { DataConfig } from '../base/DataConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import {
  type Button,
  ChangeEvent,
  type Slider,
  type TextField,
  TouchEvent,
  UIAnchor,
} from '../kelo/gui/index.ts';
import type { Component } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import type { OperatePanelView } from './OperatePanelView.ts';

/** How much to raise. */
export class RaiseChipsPanel extends BaseBehaviour {
  /** Raises of 3, 5 and 10 big blinds. */
  jiazhuBtn1!: Button;
  jiazhuBtn2!: Button;
  jiazhuBtn3!: Button;
  allInBtn!: Button;
  /** From the least raise, at 0, to all-in, at 100. */
  sliderMoney!: Slider;
  moneyLabel!: TextField;
  operatePanelView!: OperatePanelView;
  /** Would look out from behind the panel. */
  behind!: Component[];

  /** What the slider stands for. */
  score = 0;
  /**
   * The slider's value at the last update, so that the sound plays on reaching 100 and not again
   * while it stays there.
   */
  private lastValue = 0;

  start(): void {
    // The big blind is worked out at the tap, not here, so a later change of the blinds counts.
    for (const { button, bigBlinds } of this.quickRaises) {
      this.addEvent(TouchEvent.TouchTab, button, () => this.raise(bigBlinds * this.bigBlind));
    }
    this.addEvent(TouchEvent.TouchTab, this.allInBtn, this.onAllInBtn);
    this.addEvent(ChangeEvent.CHANGE, this.sliderMoney, this.updateMoneyLabel);
  }

  show(isShown: boolean): void {
    this.gameObject.renderer.enabled = isShown;
    for (const { gameObject } of this.behind) gameObject.renderer.enabled = !isShown;
  }

  initRaiseChipsPanel(): void {
    this.show(true);
    this.getComponent(UIAnchor)?.setUI();
    this.offerQuickRaises();
    this.sliderMoney.value = 0;
    // Called directly, since the limits may have changed although the slider already stood at 0.
    this.updateMoneyLabel();
  }

  /** Those that the turn allows. */
  offerQuickRaises(): void {
    const { lTurnLessScore, lTurnMaxScore, lAddLessScore } = this.appData.gameData;
    for (const { button, bigBlinds } of this.quickRaises) {
      const chips = bigBlinds * this.bigBlind;
      button.text = Utils.formatCurrency(chips);
      // With a big blind of 100, a minimum of 400 and a maximum of 800, only the button for 500 is
      // enabled, not those for 300 and 1000.
      button.enabled = Math.max(lTurnLessScore, lAddLessScore) <= chips && chips <= lTurnMaxScore;
    }
  }

  updateMoneyLabel(): void {
    const { lTurnLessScore, lTurnMaxScore, lAddLessScore } = this.appData.gameData;
    const { value } = this.sliderMoney;
    const least = lAddLessScore || Math.max(this.bigBlind, lTurnLessScore);
    // From 200 to 1000, a slider at 50 gives 200 + 800 * 50 / 100 = 600. Fractions of a chip are
    // dropped.
    this.score = Math.floor(least + ((lTurnMaxScore - least) * value) / 100);
    const isAllIn = this.score >= lTurnMaxScore;
    this.moneyLabel.text = isAllIn ? LanguageConfig.allin : Utils.formatCurrency(this.score);
    if (value === 100 && this.lastValue !== 100) {
      this.audioTool.playEffect(DataConfig.sound.effect_huakuaidaoding);
    }
    this.lastValue = value;
  }

  onAllInBtn(): void {
    this.raise(this.appData.gameData.lTurnMaxScore);
  }

  private get bigBlind(): number {
    return 2 * this.appData.gameData.lCellScore;
  }

  private get quickRaises(): { button: Button; bigBlinds: number }[] {
    return [
      { button: this.jiazhuBtn1, bigBlinds: 3 },
      { button: this.jiazhuBtn2, bigBlinds: 5 },
      { button: this.jiazhuBtn3, bigBlinds: 10 },
    ];
  }

  private raise(chips: number): void {
    this.operatePanelView.jiazhu(chips);
  }
}
