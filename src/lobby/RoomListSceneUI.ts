/*
 * Lays out the scene with the cash rooms: backdrop, heading, back button, coins, the list and the
 * button for a quick game. Pieces that must react are made once at the top, placed in the tree,
 * and then handed to RoomListView in the last object, which adds the listeners and fills the list.
 */
import { Button, List, Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { QuickGame } from '../session/QuickGame.ts';
import {
  backButtonObject,
  backdrop,
  buttonObject,
  coinsObject,
  coinsParts,
  picture,
  verticalList,
} from '../vek/ui/index.ts';
import { RoomListItemUI } from './RoomListItemUI.ts';
import { RoomListView } from './RoomListView.ts';

const TERRACE = 'res/resource/mainBg.png';
const drawn = (name: string) => `roomList.plist/${name}.png`;

/**
 * One QuickGame serves both ways to a table: the view calls it for the button and for a tapped
 * card.
 */
const quickGame = piece(QuickGame);
const backBtn = piece(Button);
const coins = coinsParts();
const quickGameBtn = piece(Button);
/**
 * The list builds its rows from RoomListItemUI; the view hands it plain row data and never touches
 * a card.
 */
const roomList = piece(List, { itemRenderer: Resource.load(RoomListItemUI) });

export class RoomListSceneUI extends Parser {
  /**
   * The sheet of another scene, sngSignUpScene, is needed for the middle background.
   */
  override readonly resource = [
    TERRACE,
    ...sheet('roomList'),
    ...sheet('sngSignUpScene'),
    ...sheet('public'),
    ...sheet('shop'),
  ];
  readonly root = [
    thing('快速游戏', [quickGame]),
    thing(
      '背景组',
      [],
      [
        backdrop(TERRACE),
        thing('中间背景', { y: 92 }, [
          piece(Sprite, { source: 'sngSignUpScene.plist/signUpbga.png', width: 944, height: 492 }),
          piece(UIAnchor, { horizontalCenter: 0 }),
        ]),
        thing('顶部背景', [
          piece(Sprite, { source: drawn('roomlisttopBg'), width: 960, height: 80 }),
          piece(UIStretch, { percentWidth: 100 }),
        ]),
        thing('名称', { y: 11 }, [
          piece(Sprite, { source: drawn('roomlistname') }),
          piece(UIAnchor, { horizontalCenter: 0 }),
        ]),
      ],
    ),
    backButtonObject(backBtn),
    coinsObject(coins),
    thing('房间列表', { y: 106 }, [
      ...verticalList(roomList, 10, { width: 871, height: 415 }),
      piece(UIAnchor, { horizontalCenter: 0 }),
    ]),
    buttonObject(
      '快速游戏按钮',
      quickGameBtn,
      {
        source: drawn('quickGameBtn'),
        width: 276,
        height: 88,
        anchor: { horizontalCenter: 406, bottom: -37 },
      },
      [picture('快速游戏', -88, -27, drawn('quickGameBtnText'))],
    ),
    thing('RoomListView', [piece(RoomListView, { backBtn, ...coins, roomList, quickGameBtn, quickGame })]),
  ];
}
