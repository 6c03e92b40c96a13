import { Button, Layout, List, Scroller, Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { QuickGame } from '../session/QuickGame.ts';
import { AMOUNT, backdrop, buttonObject, label, picture } from '../vek/ui/index.ts';
import { RoomListItemUI } from './RoomListItemUI.ts';
import { RoomListView } from './RoomListView.ts';

const TERRACE = 'res/resource/mainBg.png';
const drawn = (name: string) => `roomList.plist/${name}.png`;

const quickGame = piece(QuickGame);
const backBtn = piece(Button);
const moneyLabelBg = piece(Button);
const moneyLabel = label({ size: 22, width: 100, height: 30, color: AMOUNT });
const quickGameBtn = piece(Button);
const roomList = piece(List, { itemRenderer: Resource.load(RoomListItemUI) });

export class RoomListSceneUI extends Parser {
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
    buttonObject('返回按钮', backBtn, {
      source: 'public.plist/backBtn.png',
      width: 60,
      height: 60,
      anchor: { left: 44, top: 36 },
    }),
    buttonObject(
      '金币数量背景',
      moneyLabelBg,
      {
        source: 'shop.plist/shopbg1.png',
        width: 160,
        height: 32,
        anchor: { left: 210, top: 37 },
      },
      [
        picture('增加金币加号', 52, -14, drawn('addmoneybtn')),
        picture('金币图标', -79, -15, 'public.plist/goldIcon.png'),
        thing('金币数量文本', { x: -48, y: -15 }, [moneyLabel]),
      ],
    ),
    thing('房间列表', { y: 106 }, [
      roomList,
      piece(Layout, { type: 'Vertical', gap: 10 }),
      piece(Scroller, { width: 871, height: 415, direction: 'Vertical' }),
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
    thing('RoomListView', [
      piece(RoomListView, { backBtn, moneyLabelBg, moneyLabel, roomList, quickGameBtn, quickGame }),
    ]),
  ];
}
