import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { POOR } from '../base/module/LobbyNews.ts';
import type { RoomData } from '../base/RoomData.ts';
import type { ShopInfo } from '../base/ShopInfo.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { type Responses, StringUtils, Window } from '../vek/index.ts';
import type { PackRow } from './PackRow.ts';

/** What the server gives where it names no amount. */
const USUAL_RELIEF = 2000;

interface Relief {
  /** 1 after a claim, 0 after a question. */
  get: number;
  /** Coins to be had, or given. */
  Score: number;
  /** Claims left. */
  num?: number;
}

/** Whoever is short of coins can buy some here, and whoever has hardly any gets relief money. */
export class GetDoleWin extends Window {
  override readonly response: Responses<GetDoleWin> = {
    onGetDoleInfo: CMDConfig.GET_DOLE_INFO,
    onGetPlayerInfo: CMDConfig.GET_REFRESH_USERINFO,
  };

  /** Offers relief before it closes; Back does not. */
  closeBtn!: Button;
  tipLabel!: TextField;
  firstPack!: PackRow;
  secondPack!: PackRow;

  /** Shown when the player would leave with empty hands. */
  doleItem!: GameObject;
  doleTipLabel!: TextField;
  leftTimeLabel!: TextField;
  getDoleBtn!: Button;
  /** Stands in the button's place once the money is claimed. */
  yilingquGameObj!: GameObject;

  private isFirstClose = true;
  private hasRelief = false;
  /** The coins that it takes. */
  private goal = 0;
  private isForRoom = false;

  /** With a room, for which the coins do not suffice, or with the number of coins that is missing. */
  setData(room: RoomData | null, first: ShopInfo | null, second: ShopInfo | null, missing: number): void {
    this.isForRoom = room !== null;
    this.goal = room?.baseScore ?? this.appData.userData.money + missing;
    this.showTip();
    this.firstPack.show(first ?? second);
    this.secondPack.show(first && second);
  }

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.closeBtn, this.onCloseBtn);
    this.addEvent(TouchEvent.TouchTab, this.getDoleBtn, this.onGetDoleBtn);
    if (this.isPoor) this.socket.fetch(CMDConfig.SEND_DOLE_REQUEST, { get: 0 });
  }

  onGetDoleInfo({ get, Score, num = 0 }: Relief): void {
    this.hasRelief = Score > 0 && num > 0;
    this.doleTipLabel.text = StringUtils.format(LanguageConfig.doleNumTips, Score || USUAL_RELIEF);
    this.leftTimeLabel.text = StringUtils.format(LanguageConfig.doleLeftTimes, num);
    if (get !== 1) return;
    this.setVisible(this.yilingquGameObj, true);
    this.setVisible(this.getDoleBtn.gameObject, false);
  }

  /** What was missing has been bought, or a part of it. Whoever claims relief money sees that it is claimed. */
  onGetPlayerInfo(): void {
    const isClaimed = this.yilingquGameObj.active || this.socket.isAsking(CMDConfig.SEND_DOLE_REQUEST);
    if (!isClaimed && !this.isPoor) this.setVisible(this.doleItem, false);
    if (this.appData.userData.money < this.goal) this.showTip();
    else if (isClaimed) this.tipLabel.text = '';
    else this.dismiss();
  }

  onGetDoleBtn(): void {
    this.socket.ask(CMDConfig.SEND_DOLE_REQUEST, { get: 1 });
  }

  onCloseBtn(): void {
    const isOffered = this.isFirstClose && this.isPoor && this.hasRelief;
    this.isFirstClose = false;
    if (isOffered) this.setVisible(this.doleItem, true);
    else this.dismiss();
  }

  private showTip(): void {
    const { doleRoomNeed, lakeXXMoneyToBuy } = LanguageConfig;
    const { goal } = this;
    this.tipLabel.text = this.isForRoom
      ? StringUtils.format(doleRoomNeed, Utils.formatCurrency(goal))
      : StringUtils.format(lakeXXMoneyToBuy, Utils.formatCurrency(goal - this.appData.userData.money));
  }

  private get isPoor(): boolean {
    return this.appData.userData.money < POOR;
  }
}
