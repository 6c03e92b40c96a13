/*
 * Shows the details of a match on two tabs and lets the player sign up from there. The overview is
 * worked out at once from the match in `data`, while the blinds are asked for over HTTP and kept
 * in `mangzhuListData` until their tab is open. Either may come first, the answer or the change of
 * tab, so both handlers refresh the blinds list. Signing up is left to signUp(), which uses this
 * window to show its alerts.
 */
import { ChannelConfig } from '../base/ChannelConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { MatchRoomInfo } from '../base/MatchRoomInfo.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, ChangeEvent, type List, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { type GameObject, HttpEvent } from '../kelo/index.ts';
import { type HttpRequest, StringUtils, type TabBar, Window } from '../vek/index.ts';
import { prizeText } from './prizes.ts';
import type { BlindLevel } from './SNGMangzhuListItem.ts';
import type { OverviewLine } from './SNGOverviewListItem.ts';
import { signUp } from './signUp.ts';

/**
 * Index of the first tab. Any other index shows the blinds.
 */
const OVERVIEW = 0;
const PLACES = [1, 2, 3];

/** All about one match: what it costs and pays, and how the blinds rise. */
export class SNGSignUpWindow extends Window {
  /**
   * Has to be set before start() runs, which reads the title, the overview and the match ID from
   * it.
   */
  data!: MatchRoomInfo;
  /**
   * Empty until the answer comes, so a player who opens the tab early sees an empty list.
   */
  mangzhuListData: BlindLevel[] = [];

  title!: TextField;
  tabbar!: TabBar;
  overviewList!: List;
  mangzhuPanel!: GameObject;
  mangzhuList!: List;
  signUpBtn!: Button;
  getmatchblindsHttp!: HttpRequest;

  override start(): void {
    super.start();
    this.title.text = this.data.title;
    this.addEvent(TouchEvent.TouchTab, this.signUpBtn, this.onSignUpBtn);
    this.addEvent(ChangeEvent.CHANGE, this.tabbar, this.onTabBarChange);
    this.addEvent(HttpEvent.Data, this.getmatchblindsHttp, this.onGetmatchblindsHttp);
    this.overviewList.refresh(overviewOf(this.data));
    const { channelID } = ChannelConfig;
    this.getmatchblindsHttp.ask('getmatchblinds', { matchId: this.data.matchID, channelID });
    // Called by hand to hide the blinds panel from the beginning, without waiting for a change of
    // tab.
    this.onTabBarChange(OVERVIEW);
  }

  onTabBarChange(tab: number): void {
    this.setVisible(this.overviewList.gameObject, tab === OVERVIEW);
    this.setVisible(this.mangzhuPanel, tab !== OVERVIEW);
    if (tab !== OVERVIEW) this.mangzhuList.refresh(this.mangzhuListData);
  }

  /** Without an answer the overview is still worth reading. */
  onGetmatchblindsHttp({ ErrorCode, Data }: { ErrorCode: number; Data: Omit<BlindLevel, 'jibie'>[] }): void {
    if (ErrorCode !== 0) return;
    // The answer has no level numbers. They follow from the order, so the first entry, index 0,
    // becomes level 1.
    this.mangzhuListData = Data.map((level, index) => ({ ...level, jibie: index + 1 }));
    // With the overview in front nothing is refreshed here, as onTabBarChange does it when the
    // blinds are opened.
    if (this.tabbar.selected !== OVERVIEW) this.mangzhuList.refresh(this.mangzhuListData);
  }

  onSignUpBtn(): void {
    signUp(this, this.data);
  }
}

function overviewOf(match: MatchRoomInfo): OverviewLine[] {
  const texts = LanguageConfig;
  const { chipsFee, tableUserCount, intScore } = match;
  // Places without an entry in `reward` get no line: with prizes for places 1 and 3 the list goes
  // from the first straight to the third.
  const prizes = PLACES.filter((place) => match.reward[place]).map((place) => ({
    labelText1: StringUtils.format(texts.sngSNGSignUpAboutRanking, place),
    labelText2: prizeText(match, place),
  }));
  return [
    ...prizes,
    {
      labelText1: texts.sngSNGSignUpAboutforFree,
      labelText2: chipsFee === 0 ? texts.forFree : Utils.formatCurrency(chipsFee),
    },
    {
      labelText1: texts.sngSNGSignUpAboutMatchPlayerNum,
      labelText2: StringUtils.format(texts.sngSNGSignUpAboutPlayerNumText, tableUserCount),
    },
    { labelText1: texts.sngSNGSignUpAboutStartMoney, labelText2: String(intScore) },
  ];
}
