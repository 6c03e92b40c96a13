/*
 * Fills a row with a match and answers its taps. onDataChange keeps the match it shows, and the
 * handlers wired in start work on that one: the button signs up, the background opens the details.
 * Before a match has come, both do nothing.
 */
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { MatchRoomInfo } from '../base/MatchRoomInfo.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { BaseBehaviour, StringUtils } from '../vek/index.ts';
import { prizeText } from './prizes.ts';
import { signUp } from './signUp.ts';

/** A match in the list. A tap shows more of it. */
export class SNGMatchItem extends BaseBehaviour {
  data: MatchRoomInfo | null = null;

  matchName!: TextField;
  matchPlayerNum!: TextField;
  rewardText0!: TextField;
  rewardText1!: TextField;
  entryFee!: TextField;
  signUpBtn!: Button;
  sngBg!: Sprite;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.signUpBtn, this.onSignUpBtn);
    this.addEvent(TouchEvent.TouchTab, this.sngBg, this.onSngBg);
  }

  onDataChange(match: MatchRoomInfo): void {
    const { sngmatchPlayerNumText, forFree, guanjun, yajun } = LanguageConfig;
    const prize = (place: number, text: string) => {
      const won = prizeText(match, place);
      // A place without a prize leaves its line empty instead of showing a caption with nothing in
      // it.
      return won && StringUtils.format(text, won);
    };
    this.data = match;
    this.matchName.text = match.title;
    this.matchPlayerNum.text = StringUtils.format(sngmatchPlayerNumText, match.tableUserCount);
    this.entryFee.text = match.chipsFee === 0 ? forFree : Utils.formatCurrency(match.chipsFee);
    this.rewardText0.text = prize(1, guanjun);
    this.rewardText1.text = prize(2, yajun);
  }

  onSignUpBtn(): void {
    if (this.data) signUp(this, this.data);
  }

  onSngBg(): void {
    // Held in a constant, so the window gets the match that was tapped even if the row shows
    // another by the time the callback runs.
    const { data } = this;
    if (!data) return;
    this.addWindow('prefab/signUpScene/SNGSignUpWindowUI', (_, window) => {
      window.data = data;
    });
  }
}
