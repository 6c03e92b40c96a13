import { LanguageConfig } from '../../base/LanguageConfig.ts';
import { type Button, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { StringUtils, Window } from '../../vek/index.ts';
import type { GameView } from '../GameView.ts';

interface Prize {
  wType: number;
  dwCount: number;
  gName: string;
}

/** 43,104. A table that was closed brings none of this. */
export interface MatchResult {
  wRank?: number;
  /** 0: the others play on, and the user may look on. */
  cbEndState?: number;
  bHave?: boolean;
  PrzieInfo?: readonly Prize[];
}

/** How a match has ended for the user, who looks on or leaves. */
export class SNGResultWindow extends Window {
  retirementBtn!: Button;
  encoreBtn!: Button;
  sngResultText!: TextField;

  data: MatchResult = {};
  gameView: GameView | null = null;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.retirementBtn, this.onRetirementBtn);
    this.addEvent(TouchEvent.TouchTab, this.encoreBtn, this.onEncoreBtn);
    this.loadSNGResult();
  }

  /** Whoever is out of a match that goes on. */
  private get canLookOn(): boolean {
    return this.data.cbEndState === 0;
  }

  loadSNGResult(): void {
    const { wRank = 0, bHave } = this.data;
    const { gameData, utilGlobalModule } = this.appData;
    this.sngResultText.text = this.resultText();
    if (this.canLookOn) {
      this.retirementBtn.text = LanguageConfig.sngResultLookOnBtn;
      gameData.sngRank = wRank;
    }
    if (bHave) utilGlobalModule.upDataPlayerChip(true);
  }

  private resultText(): string {
    const { wRank = 0, bHave, PrzieInfo = [] } = this.data;
    const { match_win, sngLookOnMatchOverText, sngLookOnMatchOver } = LanguageConfig;
    if (bHave) return `${StringUtils.format(match_win, wRank)}\n${PrzieInfo.map(prizeText).join(',')}`;
    return this.canLookOn ? StringUtils.format(sngLookOnMatchOverText, wRank) : sngLookOnMatchOver;
  }

  onRetirementBtn(): void {
    if (this.canLookOn) this.lookOn();
    else this.leave();
  }

  onEncoreBtn(): void {
    this.leave();
  }

  /** Whoever stays looks on: a chair without chips would wait for the next hand for ever. */
  override onCloseButton(): void {
    if (this.canLookOn) this.lookOn();
    else super.onCloseButton();
  }

  private lookOn(): void {
    this.gameView?.backPanelView.askToLookOn(this.gameView.sngMatchTable);
    this.close();
  }

  /** The way to the next match. This window goes with the table. */
  private leave(): void {
    this.gameView?.leaveMatch();
  }
}

/** Coins and what is counted like them; other prizes have a name. */
function prizeText({ wType, dwCount, gName }: Prize): string {
  const { money, gold, lotteries } = LanguageConfig;
  const counted: Record<number, string> = { 1: money, 2: money, 3: gold, 6: lotteries };
  if (wType in counted) return dwCount + counted[wType];
  return wType === 4 || wType === 5 ? gName : '';
}
