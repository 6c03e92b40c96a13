/*
 * Builds the profile window: portrait and tool buttons on the left, name, gender and figures on
 * the right, the best hand below. The pieces are made while the module loads, then handed to
 * UserInfoWin as fields and placed in the tree. That is why `gender` and `figure` return two
 * things each: the piece that the logic needs, and the means to place it.
 */
import { Button, CheckBox, Sprite, type TextField } from '../kelo/gui/index.ts';
import { type Color, Parser, type Piece, piece, sheet, type Thing, thing } from '../kelo/index.ts';
import {
  AMOUNT,
  buttonObject,
  CAPTION,
  LARGE_SOFT,
  label,
  picture,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { UserInfoWin } from './UserInfoWin.ts';

/**
 * Has to stand above the pieces, since `gender` is called while the module loads and needs it by
 * then.
 */
const drawn = (name: string) => `userInfo.plist/${name}.png`;
/**
 * Needed just as early, by `figure`.
 */
const left = { size: 22, textAlign: 'left' } as const;

const parts = windowParts();
const idLabel = label({ ...left, text: 'ID：', width: 250, height: 30 });
const avaterButton = piece(Button);
const avaterImg = piece(Sprite, { source: 'avater.plist/man1.png', width: 198, height: 212 });
const vipIcon = piece(Sprite, { source: 'public.plist/vipIcon1.png', width: 25, height: 21 });
const nickNameLabel = label({ ...left, width: 208, height: 30, shrinks: true });
const saveButton = piece(Button);
const boyCheck = gender('男');
const girlCheck = gender('女');

/**
 * The third argument is the width of the caption, which also decides where the value begins. The
 * six lines stand 41 apart, from 108 to 313.
 */
const chips = figure('资产', 108, 74, AMOUNT);
const tickets = figure('奖券', 149, 74, AMOUNT);
const bestWin = figure('单局最大盈利', 190, 162, AMOUNT, '盈利label');
/**
 * `undefined` leaves the colour to the label and makes room for the name of the value's node.
 */
const hands = figure('总局数', 231, 96, undefined, '局数label');
const winRate = figure('胜率', 272, 74);
const level = figure('等级', 313, 74);

/**
 * One sprite for each pair of digits in a ten-digit hand; UserInfoWin fills them by index. Scaled
 * by 1.1 a card is 73.7 wide, so the step of 82 in the tree leaves 8.3 between two.
 */
const cardList = [0, 1, 2, 3, 4].map(() =>
  piece(Sprite, { source: 'cards.plist/card_0.png', width: 67, height: 88 }),
);

const blindPhoneButton = piece(Button);
const exchangeAddrButton = piece(Button);
const propButton = piece(Button);
const safeBoxButton = piece(Button);

/** A box to tick, with its caption. */
function gender(name: string) {
  const upSprite = piece(Sprite, { source: drawn('icon_1'), width: 50, height: 50, mouseEnabled: true });
  // Larger than the empty box, yet on the same middle: 8 + 37 and 20 + 25 are both 45 across, and
  // -11.5 + 36.5 is 25 down, half the height of the box.
  const downSprite = piece(Sprite, { source: drawn('icon_0'), width: 74, height: 73, mouseEnabled: true });
  const check = piece(CheckBox, { upSprite, downSprite });
  const place = (x: number): Thing =>
    thing(
      name,
      { x, y: 57 },
      [check],
      [
        thing('框', { x: 20 }, [upSprite]),
        thing('对号', { x: 8, y: -11.5 }, [downSprite]),
        thing(`${name}label`, { x: 68, y: 5 }, [
          label({ text: `${name}生`, size: 24, width: 80, height: 40 }),
        ]),
      ],
    );
  return { check, place };
}

/** A line with what it tells, and its value. */
function figure(name: string, y: number, width: number, color?: Color, valueName = `${name}label`) {
  // Without a colour the key is left out altogether, rather than passed as undefined.
  const value: Piece<TextField> = label({ ...left, width: 250, height: 40, ...(color && { color }) });
  const caption = label({ ...left, text: `${name}：`, width, height: 32, color: CAPTION });
  // The value starts 4 before the caption's width ends: 74 puts it at 70, and 162 at 158.
  const line = thing(name, { y }, [caption], [thing(valueName, { x: width - 4, y: -4 }, [value])]);
  return { value, line };
}

/**
 * x and y count from the background of the buttons: 52 and 153 are the columns, 51 and 151 the
 * rows.
 */
const tool = (name: string, button: Piece<Button>, x: number, y: number, icon: string, height: number) =>
  buttonObject(name, button, { x, y, source: drawn(icon), width: 76, height });

export class UserInfoWindowUI extends Parser {
  /**
   * Besides the sheets for the fixed pictures, `cards` is needed for those that UserInfoWin sets
   * when a record comes.
   */
  override readonly resource = [
    ...sheet('public'),
    ...sheet('userInfo'),
    ...sheet('avater'),
    ...sheet('cards'),
  ];
  readonly root = thing(
    'UserInfoWindowUI',
    [
      piece(UserInfoWin, {
        ...parts,
        idLabel,
        avaterImg,
        avaterButton,
        vipIcon,
        nickNameLabel,
        saveButton,
        boyCheck: boyCheck.check,
        girlCheck: girlCheck.check,
        chipsNumLabel: chips.value,
        ticketNumLabel: tickets.value,
        winScoreLabel: bestWin.value,
        allCountLabel: hands.value,
        winRateLabel: winRate.value,
        levelLabel: level.value,
        cardList,
        blindPhoneButton,
        exchangeAddrButton,
        propButton,
        safeBoxButton,
      }),
    ],
    windowObjects(parts, LARGE_SOFT, [
      thing('IDLabel', { x: 70, y: 33 }, [idLabel]),
      buttonObject(
        '更换头像按钮',
        avaterButton,
        { x: 133, y: 198.5, source: drawn('avaterBg1'), width: 210, height: 251 },
        [
          thing('头像', { x: -99, y: -119.5 }, [avaterImg]),
          picture('提示背景', -99, 92.5, drawn('avaterBg2')),
          thing('更换头像', { x: -40, y: 89.5 }, [
            label({ text: '更换头像', size: 18, width: 80, height: 30 }),
          ]),
        ],
      ),
      thing(
        '按钮背景',
        { x: 32, y: 328 },
        [piece(Sprite, { source: drawn('btnsBg') })],
        [
          tool('绑定手机按钮', blindPhoneButton, 52, 51, 'icon_phone', 80),
          tool('收货地址按钮', exchangeAddrButton, 153, 51, 'icon_address', 79),
          tool('我的道具按钮', propButton, 52, 151, 'icon_backPack', 83),
          tool('保险箱按钮', safeBoxButton, 153, 151, 'icon_box', 74),
        ],
      ),
      thing(
        '文本父物体',
        { x: 280, y: 59 },
        [],
        [
          thing('昵称', { y: 18 }, [
            label({ ...left, text: '昵称：', width: 70, height: 40, color: CAPTION }),
          ]),
          thing('昵称输入框', { x: 70, y: 23 }, [nickNameLabel]),
          boyCheck.place(-14),
          girlCheck.place(145),
          ...[chips, tickets, bestWin, hands, winRate, level].map(({ line }) => line),
        ],
      ),
      thing(
        '牌型背景',
        { x: 280, y: 405 },
        [piece(Sprite, { source: drawn('cardBg') })],
        cardList.map((card, i) =>
          thing(`牌${i}`, { x: 47 + 82 * i, y: 14, scaleX: 1.1, scaleY: 1.1 }, [card]),
        ),
      ),
      buttonObject('保存昵称按钮', saveButton, {
        x: 585,
        y: 97,
        source: 'public.plist/icon_xiugai.png',
        width: 73,
        height: 72,
      }),
      thing('vip图标', { x: 241, y: 86 }, [vipIcon]),
    ]),
  );
}
