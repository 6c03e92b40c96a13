import { CMDConfig } from '../../base/CMDConfig.ts';
import { UserStatus } from '../../base/enums.ts';
import { LanguageConfig } from '../../base/LanguageConfig.ts';
import type { StatusChange } from '../../base/PlayerData.ts';
import { Utils } from '../../base/Utils.ts';
import {
  type Button,
  ChangeEvent,
  type CheckBox,
  CheckBoxState,
  type Slider,
  type Sprite,
  type TextField,
  TouchEvent,
} from '../../kelo/gui/index.ts';
import type { GameObject } from '../../kelo/index.ts';
import { type Responses, Window } from '../../vek/index.ts';
import type { GameView } from '../GameView.ts';
import { buyInLimits } from './buyIn.ts';

/** Where the thumb rests when there is nothing to choose. */
const FIXED = 10;

/** How many chips to bring to the table: for a player who wants more, or an onlooker who sits down. */
export class BuySitDownView extends Window {
  override readonly response: Responses<BuySitDownView> = {
    initbuySitDownView: CMDConfig.GET_GAMESTART,
    onGetPlayerInfo: CMDConfig.GET_REFRESH_USERINFO,
    onStatusChange: CMDConfig.GET_STATUS_CHANGE,
  };

  title!: Sprite;
  totalScore!: TextField;
  takeMinScore!: TextField;
  takeMaxScore!: TextField;
  takeScore!: TextField;
  sliderMoney!: Slider;
  buyScoreGroup!: GameObject;
  buyScoreBtn!: Button;
  autoBuyScoreBox!: CheckBox;
  buySitDownBtn!: Button;

  /** 0: more chips; 1: buy in and sit down. */
  type: 0 | 1 = 0;
  /** Where to sit down, and at which table. */
  chairID = 0;
  gameView: GameView | null = null;

  /** The stack to have from the next hand on. */
  takeScoreValue = 0;

  /** What the player has, and may bring of it. */
  private money = 0;
  private limits = { least: 0, most: 0 };

  override start(): void {
    super.start();
    this.addEvent(ChangeEvent.CHANGE, this.sliderMoney, this.onSliderMoney);
    this.addEvent(ChangeEvent.CHANGE, this.autoBuyScoreBox, this.onAutoBuyScoreBox);
    this.addEvent(TouchEvent.TouchTab, this.buyScoreBtn, this.onBuyScoreBtn);
    this.addEvent(TouchEvent.TouchTab, this.buySitDownBtn, this.onBuySitDownBtn);
    this.title.source = `buySitDown.plist/title${this.type}.png`;
    this.setVisible(this.buyScoreGroup, this.type === 0);
    this.setVisible(this.buySitDownBtn.gameObject, this.type === 1);
    this.initbuySitDownView();
  }

  /** Every hand changes what the player has. */
  initbuySitDownView(): void {
    const { userData, gameData, currentRoom } = this.appData;
    if (!currentRoom) return;
    const { money } = userData;
    this.money = money;
    this.limits = buyInLimits(money, currentRoom);
    const { least, most } = this.limits;
    this.totalScore.text = Utils.formatCurrency(money);
    this.takeMinScore.text = Utils.formatCurrency(least);
    this.takeMaxScore.text = Utils.formatCurrency(most);
    const canChoose = money > currentRoom.baseScore;
    this.sliderMoney.enabled = canChoose;
    this.sliderMoney.value = canChoose ? this.sliderMoney.max : FIXED;
    this.choose(most);
    this.buyScoreBtn.enabled = money >= currentRoom.baseScore;
    this.autoBuyScoreBox.state = gameData.autoBuyScoreFlag ? CheckBoxState.down : CheckBoxState.up;
  }

  /** Coins that were bought may come while the window is open. */
  onGetPlayerInfo(): void {
    if (this.appData.userData.money !== this.money) this.initbuySitDownView();
  }

  onSliderMoney(): void {
    const { least, most } = this.limits;
    this.choose(Math.floor(least + ((most - least) * this.sliderMoney.value) / this.sliderMoney.max));
  }

  private choose(chips: number): void {
    this.takeScoreValue = chips;
    this.takeScore.text = Utils.formatCurrency(chips);
  }

  onAutoBuyScoreBox(isTicked: boolean): void {
    this.appData.gameData.autoBuyScoreFlag = isTicked ? 1 : 0;
  }

  /**
   * The server does not answer, and the last choice counts. So the balances are asked for, too: when they do not come,
   * the line was dead, and the player is told.
   */
  onBuyScoreBtn(): void {
    const { gameData } = this.appData;
    const chips = this.takeScoreValue;
    if (gameData.ownStack > chips) {
      this.showBanner(null, LanguageConfig.buyScoreFailure);
      return;
    }
    this.socket.send(CMDConfig.SEND_BUY_CHIP, { lTakeMoney: chips });
    this.socket.ask(CMDConfig.SEND_REFRESH_USERINFO);
    if (!this.socket.connected) return;
    gameData.buyScoreValue = chips;
    this.dismiss();
    this.showBanner(null, LanguageConfig.buyScoreSuccess);
  }

  /** The choice stays up until the chair is given or refused. */
  onBuySitDownBtn(): void {
    this.gameView?.sitDownAt(this.chairID, this.takeScoreValue, () => this.dismiss());
  }

  /** A player who has stood up needs no chips, one who has sat down no chair. */
  onStatusChange({ dwUserID, cbUserStatus }: StatusChange): void {
    if (dwUserID !== this.appData.userData.id) return;
    const { NULL, FREE, LOOKON } = UserStatus;
    const isOnlooker = cbUserStatus === LOOKON;
    if ([NULL, FREE].includes(cbUserStatus) || isOnlooker !== (this.type === 1)) this.dismiss();
  }
}
