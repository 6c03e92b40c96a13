/*
 * Lays out the scene in which sit-and-go matches are listed: the objects, their places and the
 * pictures they draw. Pieces that SngSignUpView works with are made once as constants and used
 * twice, handed to the view under its field names and hung on the object that carries them. The
 * view therefore acts on the very button, list or request that stands in the tree.
 */
import { Button, List, Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { HttpRequest } from '../vek/index.ts';
import {
  backButtonObject,
  backdrop,
  buttonObject,
  coinsObject,
  coinsParts,
  verticalList,
} from '../vek/ui/index.ts';
import { SNGMatchItemUI } from './SNGMatchItemUI.ts';
import { SngSignUpView } from './SngSignUpView.ts';

const TERRACE = 'res/resource/mainBg.png';
/**
 * Pictures are named by sheet and file: drawn('help') gives "sngSignUpScene.plist/help.png".
 */
const drawn = (name: string) => `sngSignUpScene.plist/${name}.png`;

const getMatchList = piece(HttpRequest);
const backBtn = piece(Button);
/**
 * Spread into the view below, so the keys of this object have to match field names there.
 */
const coins = coinsParts();
const helpBtn = piece(Button);
const sngMatchList = piece(List, { itemRenderer: Resource.load(SNGMatchItemUI) });

export class SNGSignUpSceneUI extends Parser {
  override readonly resource = [
    TERRACE,
    ...sheet('sngSignUpScene'),
    ...sheet('roomList'),
    ...sheet('public'),
    ...sheet('shop'),
  ];
  /**
   * The heights build on each other: the header starts at 118 and is 46 high, so it ends at 164,
   * and the list follows at 171. The list ends at 586, still inside the background, which runs
   * from 108 to 600. Moving one of them means checking the others.
   */
  readonly root = [
    thing('SngSignUpView', [
      piece(SngSignUpView, { backBtn, ...coins, helpBtn, getMatchList, sngMatchList }),
    ]),
    thing('获取比赛列表HTTP', [getMatchList]),
    thing(
      '背景组',
      [],
      [
        backdrop(TERRACE),
        thing('透明背景', { y: 108 }, [
          piece(Sprite, { source: drawn('signUpbga'), width: 944, height: 492 }),
          piece(UIAnchor, { horizontalCenter: 0 }),
        ]),
        thing('底背景', [
          piece(Sprite, { source: 'roomList.plist/roomlisttopBg.png', width: 960, height: 80 }),
          piece(UIStretch, { percentWidth: 100 }),
        ]),
        thing('标题', [
          piece(Sprite, { source: drawn('title_taotaisai'), width: 150, height: 50 }),
          piece(UIAnchor, { horizontalCenter: 0, top: 14 }),
        ]),
      ],
    ),
    buttonObject('帮助', helpBtn, {
      source: drawn('help'),
      width: 70,
      height: 56,
      pressedScale: 0.9,
      anchor: { right: -33, top: 37 },
    }),
    backButtonObject(backBtn),
    coinsObject(coins),
    thing('表头组', { y: 118 }, [
      piece(Sprite, { source: drawn('comeUpBg'), width: 914, height: 46 }),
      piece(UIAnchor, { horizontalCenter: 0 }),
    ]),
    thing('SNG比赛列表', { y: 171 }, [
      ...verticalList(sngMatchList, 20, { width: 916, height: 415, autoThrough: false }),
      piece(UIAnchor, { horizontalCenter: 0 }),
    ]),
  ];
}
