/*
 * Describes the lobby scene as a tree of data; what happens on a tap is left to `MainView`. The
 * pieces are made first, at module level, because each is used twice: hung on an object of the
 * tree, and handed to `MainView` as the field through which it is driven. Small helpers give
 * buttons of one kind the same size and picture sheet. The groups built from them are joined in
 * `root`, where their order matters.
 */
import { Button, Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Parser, type Piece, piece, Rect, sheet, type Thing, thing, Vector2 } from '../kelo/index.ts';
import { QuickGame } from '../session/QuickGame.ts';
import { Animation, HttpRequest } from '../vek/index.ts';
import { AMOUNT, backdrop, buttonObject, face, label, picture, pressable } from '../vek/ui/index.ts';
import { BAR_DEPTH, MainView } from './MainView.ts';
import { PopupWindowLogic } from './PopupWindowLogic.ts';

const TERRACE = 'res/resource/mainBg.png';
const HOSTESS = 'res/resource/npc_main.png';
/**
 * `drawn('sng_btn')` gives 'mainScene.plist/sng_btn.png'.
 */
const drawn = (name: string) => `mainScene.plist/${name}.png`;

const quickGame = piece(QuickGame);
const getMatchList = piece(HttpRequest);

const shopButton = piece(Button);
/**
 * The offset is half of 84 by 100, the size of the shop button beside it. `MainView` swaps the
 * picture for hot_taskBtn2 when a reward can be claimed.
 */
const taskButton = piece(Sprite, { source: drawn('hot_taskBtn1'), position: new Vector2(-42, -50) });
/**
 * The offset is half the size, 82 / 2 and 78 / 2, which centres the picture on its object. It
 * shows the first frame until the animation takes over.
 */
const gift = piece(Sprite, {
  source: 'firstPayAni.plist/firstPayAni_0.png',
  width: 82,
  height: 78,
  position: new Vector2(-41, -39),
});
const firstRechargeButton = piece(Button);
/**
 * It draws into `gift`. Its frames are in a sheet of `laterResource`, so `MainView` calls
 * `setFrames` only after that sheet has been loaded.
 */
const firstPayAni = piece(Animation, {
  sprite: gift,
  animationSource: 'firstPayAni.plist/firstPayAni_{0}.png',
  frameRate: 0.08,
});

const quickButton = piece(Button);
const btnNormalRoom = piece(Button);
const btnSNGButton = piece(Button);
const btnMTTButton = piece(Button);

/**
 * Called once and kept: `avatar` goes to `MainView` and `objects` into the player's group, and
 * both must come from the same call, or the photo would be set on a face that is not on the stage.
 */
const ownFace = face(17, -5, 72);
const vipIcon = piece(Sprite, { source: 'public.plist/vipIcon1.png' });
const moneyLabel = amount();
const ticketLabel = amount();
const addMoneyBtn = piece(Button);
const addLotteriesBtn = piece(Button);

const exchangeButton = piece(Button);
const rewardButton = piece(Button);
const mailButton = piece(Button);
const customServiceButton = piece(Button);
const activityButton = piece(Button);
const rankButton = piece(Button);
const settingButton = piece(Button);
/**
 * The dots are whole objects, not pieces, since `MainView` shows and hides them as such.
 */
const freeGiftTipObj = redDot('免费礼包小红点');
const mailTipObj = redDot('邮件小红点');

const hotMenu = thing(
  '热门菜单',
  [piece(UIAnchor, { left: 11, top: 27 })],
  [
    picture('bg', 0, 45, drawn('hot_Item_Bg')),
    thing('任务按钮', { x: 146, y: 109 }, [taskButton, pressable()]),
    buttonObject('商城按钮', shopButton, {
      x: 52,
      y: 109,
      source: drawn('hot_shopBtn'),
      width: 84,
      height: 100,
    }),
    thing('礼包领取按钮', { x: 247, y: 73 }, [gift, firstRechargeButton, pressable(), firstPayAni]),
  ],
);

/**
 * The buttons are 126 apart and 122 high, which leaves a gap of 4. MTT is inactive, but its piece
 * must stay, because `MainView` attaches a listener to it.
 */
const gameMenu = thing(
  '游戏菜单',
  [piece(UIAnchor, { right: 10, top: 51 })],
  [
    gameButton('立即游戏', quickButton, 61, 'quickGame_btn'),
    gameButton('自由桌', btnNormalRoom, 187, 'freedom_table'),
    gameButton('SNG', btnSNGButton, 313, 'sng_btn'),
    gameButton('MTT', btnMTTButton, 439, 'mtt_btn', false),
  ],
);

const player = thing(
  '用户信息',
  { y: 8 },
  [],
  [
    picture('金币背景', 106, 8, drawn('bottom_text_bg')),
    picture('兑换背景', 106, 41, drawn('bottom_text_bg')),
    picture('金币图标', 101, 7, drawn('bottom_money')),
    picture('兑换图标', 102, 41, drawn('bottom_ticket')),
    thing('金币弹数量', { x: 126, y: 10 }, [moneyLabel]),
    thing('奖券数量', { x: 126, y: 43 }, [ticketLabel]),
    plusButton('奖券获取途径', addLotteriesBtn, 56),
    plusButton('增加金币按钮', addMoneyBtn, 23),
    ...ownFace.objects,
    thing('vipIcon', { x: 74, y: -6 }, [vipIcon]),
  ],
);

/**
 * The places are 94 apart, from 39.5 to 509.5. The inactive ranking button is at 462.5, halfway
 * between activity and settings, so it would overlap them if it were switched on as it is.
 */
const buttons = thing(
  '按钮集合',
  { x: 350, y: 4 },
  [],
  [
    barButton('兑换按钮', exchangeButton, 39.5, 'exchange_btn'),
    barButton('奖励按钮', rewardButton, 133.5, 'reward_btn', [freeGiftTipObj]),
    barButton('邮件按钮', mailButton, 227.5, 'mail_btn', [mailTipObj]),
    barButton('客服按钮', customServiceButton, 321.5, 'customService_btn'),
    buttonObject('排行按钮', rankButton, {
      x: 462.5,
      y: 39.5,
      source: drawn('ranking_btn'),
      width: 56,
      height: 56,
      active: false,
    }),
    barButton('设置按钮', settingButton, 509.5, 'setting_btn'),
    barButton('活动按钮', activityButton, 415.5, 'activity_btn'),
  ],
);

/** What is below its round corners stretches, down to the edge of the glass. */
const bottomBg = piece(Sprite, {
  source: drawn('bottom_bg'),
  width: 930,
  height: 75 + BAR_DEPTH,
  scale9Rect: new Rect(30, 72, 870, 2),
});
/** Waits below the screen until the lobby slides it in. */
const bottomBar = piece(UIAnchor, { horizontalCenter: 0, bottom: -BAR_DEPTH - 140 });
/**
 * Must remain a root: `MainView.addPart` looks for this object among the stage's roots to put the
 * later parts beneath it. The slide takes `bottom` from -200 to -60, so 60 of the background's
 * height of 135 stay under the edge.
 */
const bottomObj = thing('底部栏', [bottomBar], [thing('底部背景', { y: 8 }, [bottomBg]), player, buttons]);

/**
 * A new label for each call, as the two balances are written separately. This and the helpers
 * below are function declarations because the constants above call them while the module loads;
 * arrow functions in constants would not exist yet.
 */
function amount() {
  return label({ size: 18, width: 100, height: 26, color: AMOUNT });
}

function plusButton(name: string, button: Piece<Button>, y: number): Thing {
  return buttonObject(name, button, {
    x: 234.5,
    y,
    source: drawn('btn_xiangyunsb'),
    width: 25,
    height: 25,
  });
}

function redDot(name: string): Thing {
  return picture(name, 18.5, -35.5, 'public.plist/hot_icon.png');
}

/**
 * The place 150.5 is half the width of 301, just as the first button's 61 is half the height of
 * 122.
 */
function gameButton(name: string, button: Piece<Button>, y: number, face: string, active = true): Thing {
  return buttonObject(name, button, { x: 150.5, y, source: drawn(face), width: 301, height: 122, active });
}

/**
 * The marks become children of the button, so a red dot is placed relative to it and slides in
 * with the bar.
 */
function barButton(name: string, button: Piece<Button>, x: number, face: string, marks?: Thing[]): Thing {
  return buttonObject(name, button, { x, y: 39.5, source: drawn(face), width: 79, height: 79 }, marks);
}

export class MainSceneUI extends Parser {
  override readonly resource = [TERRACE, HOSTESS, ...sheet('mainScene')];
  /** The player's face and its frame, which come into sight with the bar. */
  override readonly laterResource = [...sheet('avater'), ...sheet('public'), ...sheet('firstPayAni')];
  /**
   * From back to front, with the backdrop ahead of the menus and the bar last. `PopupWindowLogic`
   * has to share the object of `MainView`, which finds it with `getComponent` once the bar has
   * come to rest.
   */
  readonly root = [
    thing('MainScene', [
      piece(MainView, {
        avatar: ownFace.avatar,
        vipIcon,
        moneyLabel,
        ticketLabel,
        addMoneyBtn,
        addLotteriesBtn,
        quickButton,
        btnNormalRoom,
        btnSNGButton,
        btnMTTButton,
        shopButton,
        taskButton,
        firstRechargeButton,
        firstPayAni,
        bottomBar,
        exchangeButton,
        rewardButton,
        freeGiftTipObj,
        mailButton,
        mailTipObj,
        customServiceButton,
        activityButton,
        rankButton,
        settingButton,
        getMatchList,
        quickGame,
      }),
      piece(PopupWindowLogic),
    ]),
    thing('快速游戏', [quickGame]),
    thing('获取比赛列表HTTP', [getMatchList]),
    thing(
      '背景组',
      [],
      [
        backdrop(TERRACE),
        thing('npc', [
          piece(Sprite, { source: HOSTESS, width: 324, height: 608 }),
          piece(UIAnchor, { horizontalCenter: 0, bottom: 0, onGlass: true }),
        ]),
      ],
    ),
    hotMenu,
    gameMenu,
    bottomObj,
  ];
}
