/*
 * Fills the list with pairs of rooms and leads from there to the lobby, the shop or a table. On
 * start it adds its listeners and shows what the store holds; later the server commands in its
 * response table call the same showing methods again, so these must bear being repeated.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import type { RoomData } from '../base/RoomData.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type List, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { Application } from '../kelo/index.ts';
import type { QuickGame } from '../session/QuickGame.ts';
import { BaseBehaviour, type Responses } from '../vek/index.ts';
import type { RoomRow } from './RoomListItem.ts';

/** The cash rooms, two in a row. */
export class RoomListView extends BaseBehaviour {
  override readonly response: Responses<RoomListView> = {
    onGetPlayerInfo: CMDConfig.GET_REFRESH_USERINFO,
    // After a lost connection rooms may have closed, or be somewhere else.
    loadRoomList: CMDConfig.GET_ROOMDATA_COMPLETE,
  };

  backBtn!: Button;
  /** Leads to the shop. */
  moneyLabelBg!: Button;
  moneyLabel!: TextField;
  roomList!: List;
  quickGameBtn!: Button;
  quickGame!: QuickGame;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.backBtn, this.onBackBtn);
    this.addEvent(TouchEvent.TouchTab, this.moneyLabelBg, this.onAddmoneybtn);
    this.addEvent(TouchEvent.TouchTab, this.quickGameBtn, this.onQuickGameBtn);
    // The cards send their choice upwards through the tree, so one listener on the list hears them
    // whichever row they are in.
    this.addEvent('onRoomChosen', this.roomList, this.onRoomChosen);
    this.showMoney();
    this.loadRoomList();
  }

  /**
   * Blinds of 100, 50 and 100 give cellScores [50, 100] and two rows, the second without room2.
   * The comparison in the sort is needed, because by default numbers are sorted as text and 100
   * would come before 50.
   */
  loadRoomList(): void {
    const rooms = this.appData.normalRoomList;
    const cellScores = [...new Set(rooms.map(({ cellScore }) => cellScore))].sort((a, b) => a - b);
    const rows: RoomRow[] = [];
    for (let i = 0; i < rooms.length; i += 2) rows.push({ room1: rooms[i], room2: rooms[i + 1], cellScores });
    this.roomList.refresh(rows);
  }

  /** The new balance is in the store already. */
  onGetPlayerInfo(): void {
    this.showMoney();
  }

  onBackBtn(): void {
    Application.loadLevel('MainSceneUI');
  }

  onAddmoneybtn(): void {
    this.addWindow('prefab/ShopWindowUI');
  }

  onQuickGameBtn(): void {
    // Set before the search begins, and likewise before a chosen room is entered, so that the
    // scene to come back to is known by then.
    this.appData.gameData.backScene = 'RoomListSceneUI';
    this.quickGame.quickGame();
  }

  onRoomChosen(room: RoomData): void {
    this.appData.gameData.backScene = 'RoomListSceneUI';
    this.quickGame.enterRoom(room);
  }

  /** Back and Escape close windows here, and nothing else. */
  onApplicationQuit(): void {
    if (!this.globalBehaviour.forceExit) Application.cancelQuit();
  }

  private showMoney(): void {
    this.moneyLabel.text = Utils.formatCurrency(this.appData.userData.money);
  }
}
