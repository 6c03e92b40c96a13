import { DataConfig } from '../base/DataConfig.ts';
import { Box, Sprite, UIAnchor, UIStretch } from '../kelo/gui/index.ts';
import { Color, Parser, piece, sheet, thing, wiredLater } from '../kelo/index.ts';
import { label } from '../vek/ui/index.ts';
import { BackPanelView } from './BackPanelView.ts';
import { CardLogic } from './CardLogic.ts';
import { ChipsPanel } from './ChipsPanel.ts';
import { GameEffectPanel } from './GameEffectPanel.ts';
import { GameView } from './GameView.ts';
import { OperatePanelView } from './OperatePanelView.ts';
import { PlayerView } from './PlayerView.ts';
import { PublicCardsPanel } from './PublicCardsPanel.ts';
import { RaiseChipsPanel } from './RaiseChipsPanel.ts';
import { backPanel } from './table/backPanel.ts';
import { board } from './table/board.ts';
import { pot } from './table/chips.ts';
import { tableChipsFly } from './table/chipsFly.ts';
import { drawn } from './table/drawn.ts';
import { operatePanel } from './table/operatePanel.ts';
import { raisePanel } from './table/raisePanel.ts';
import { dealer, ROOM_PICTURES, room, spotlights } from './table/room.ts';
import { seat } from './table/seat.ts';
import { tableButtons } from './table/tableButtons.ts';

const whole = { width: 960, height: 640 };
const stretched = () => piece(UIStretch, { percentWidth: 100, percentHeight: 100 });

const { mangzhuLabel, object: roomObject } = room();
const { heguan, daShangBtn, object: dealerObject } = dealer();
const { lights, object: lightsObject } = spotlights();
const { object: buttonsObject, ...buttons } = tableButtons();
const { chipsFlyPanel, layer: chipsFlyLayer } = tableChipsFly();

const gameView = wiredLater(GameView);
const cardLogic = piece(CardLogic);
const publicCardsPanel = wiredLater(PublicCardsPanel);
const dichichipPanel = wiredLater(ChipsPanel);
const gameEffectPanel = piece(GameEffectPanel, { heguan });
const backPanelView = wiredLater(BackPanelView);
const operatePanelView = wiredLater(OperatePanelView);
const raiseChipsPanel = wiredLater(RaiseChipsPanel, { operatePanelView });
operatePanelView.wire({ raiseChipsPanel });

const players = Array.from({ length: 10 }, () =>
  wiredLater(PlayerView, {
    gameView,
    cardLogic,
    publicCardsPanel,
    chipsFlyPanel,
    gameEffectPanel,
    operatePanelView,
  }),
);
const nextFrameTip = label({ size: 20, width: 200, height: 25, textAlign: 'left' });
const playerList = thing(
  '玩家列表',
  [piece(UIAnchor, { horizontalCenter: 0, verticalCenter: 0 })],
  [
    thing('Box', [piece(Box, { ...whole, alpha: 0 })]),
    dealerObject,
    lightsObject,
    // The own seat and, over it, an onlooker's come last.
    ...[1, 2, 3, 4, 5, 6, 7, 8, 0, 9].map((number) => seat(number, players[number])),
    board(publicCardsPanel),
    pot(dichichipPanel),
    thing('下一局提示', { x: 383, y: 181 }, [nextFrameTip]),
  ],
);
const panels = [operatePanel(operatePanelView), raisePanel(raiseChipsPanel), backPanel(backPanelView)];

const nowRankLabel = label({ text: '当前排名：-/-', size: 22, width: 170, height: 30, textAlign: 'left' });
/** A tap on the table closes what is open, and reaches the seats below. */
const bgArea = piece(Box, { ...whole, alpha: 0, mouseEnabled: true, mouseThrough: true });
const cardTypePanel = piece(Sprite, {
  source: drawn('cardType'),
  width: 310,
  height: 638,
  mouseEnabled: true,
});
/** While the game plays for the user, a tap anywhere ends that. */
const hostingRct = piece(Box, { ...whole, color: Color.black, alpha: 0.2, mouseEnabled: true });
const hostingIMG = piece(Sprite, { source: drawn('hostingBg'), width: 124, height: 27 });

gameView.wire({
  ...buttons,
  players,
  lights,
  operatePanelView,
  raiseChipsPanel,
  publicCardsPanel,
  dichichipPanel,
  gameEffectPanel,
  chipsFlyPanel,
  cardLogic,
  backPanelView,
  nextFrameTip,
  mangzhuLabel,
  nowRankLabel,
  hostingRct,
  hostingIMG,
  bgArea,
  cardTypePanel,
  daShangBtn,
});

const { bg, effect_newzhuanpan, effect_newzhuanpanwin, ...tableSounds } = DataConfig.sound;
const SOUNDS = Object.values(tableSounds).map((path) => `res/resource/${path}`);

export class GameSceneUI extends Parser {
  override readonly resource = [
    ...ROOM_PICTURES,
    'res/resource/progressTimerBg.png',
    ...['gameScene', 'cards', 'avater', 'public', 'gameOverFnt', 'chatWindow'].flatMap(sheet),
  ];
  /** Sounds, faces in the chat, and what players throw at each other. */
  override readonly laterResource = [
    ...SOUNDS,
    ...['chatFace', 'vipface'].flatMap(sheet),
    ...DataConfig.magicProps.flatMap(({ source }) => sheet(source.replace('.plist/', ''))),
  ];
  readonly root = [
    thing('脚本组', [], [thing('GameView', [gameView]), thing('CardLogic', [cardLogic])]),
    chipsFlyLayer,
    roomObject,
    playerList,
    thing('当前排名', [nowRankLabel, piece(UIAnchor, { right: 95, top: 20 })]),
    thing('触摸层', [bgArea, stretched()]),
    thing('动画层', [gameEffectPanel]),
    buttonsObject,
    ...panels,
    thing('牌型面板', [cardTypePanel]),
    thing('托管触摸层', [hostingRct, stretched()]),
    thing('托管中', [hostingIMG, piece(UIAnchor, { horizontalCenter: 1, verticalCenter: 170 })]),
  ];
}
