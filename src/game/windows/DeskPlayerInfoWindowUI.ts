/*
 * Lays out the player card: a mask, and over it the content, anchored to the middle of the top
 * edge. The portrait, level and friend button are on the left, four captioned lines on the right,
 * and the props below these in a list that scrolls sideways. The pieces made first are both the
 * fields of DeskPlayerInfoWindow and parts of the tree, so the component fills in labels and
 * sprites that already have their place.
 */
import { Button, Layout, List, Scroller, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { Color, Parser, piece, Resource, sheet, thing } from '../../kelo/index.ts';
import { buttonObject, label, mask, maskObject, picture } from '../../vek/ui/index.ts';
import { DeskPlayerInfoWindow } from './DeskPlayerInfoWindow.ts';
import { DeskPlayerMagicFaceItemUI } from './DeskPlayerMagicFaceItemUI.ts';

const drawn = (name: string) => `deskPlayerInfo.plist/${name}.png`;
const LILAC = new Color(0.78, 0.65, 1);
const RED = new Color(0.87, 0.24, 0.13);

const maskBg = mask(0);
/**
 * It has no picture of its own; the window hands it to HeadLoadLogic together with the player's
 * header and face.
 */
const imgHead = piece(Sprite, { width: 151, height: 160 });
/**
 * This picture is only a start: showPlayer sets the one for the player's gender.
 */
const sexIcon = piece(Sprite, { source: 'public.plist/pz_man.png', width: 27, height: 28 });
const vip = piece(Sprite, { source: 'public.plist/vipIcon1.png', width: 25, height: 21 });
const txtLevel = label({ size: 20, width: 140, height: 25 });
/**
 * The number lies on the price picture, which spans x 180 to 493, and has a width of only 41
 * there, hence shrinks.
 */
const consumeLabel = label({ size: 18, width: 41, height: 25, shrinks: true, color: RED });
const btnAdd = piece(Button);
const listFace = piece(List, { itemRenderer: Resource.load(DeskPlayerMagicFaceItemUI) });
/**
 * The names on the left follow the order of the calls, so a line that is moved or added has to be
 * moved or added in both. The calls also have to stay below LILAC, which the function reads.
 */
const [name, money, hands, rate] = [
  line('昵称', '昵称：', 27, 248),
  line('资产', '资产：', 72, 248),
  line('总局数', '总局数：', 118, 268),
  line('胜率', '胜率：', 164, 248),
];

/**
 * Makes a caption at x 194 and a value that starts at x. The width of 490 - x lets every value end
 * at 490, inside the background of 510: it is 242 for a start at 248, and 222 for the total of
 * hands, which starts at 268 after its longer caption.
 */
function line(caption: string, text: string, y: number, x: number) {
  const style = { size: 20, height: 25, textAlign: 'left' } as const;
  const value = label({ width: 490 - x, shrinks: true, ...style });
  const objects = [
    thing(caption, { x: 194, y }, [label({ text, width: 100, color: LILAC, ...style })]),
    thing(`${caption}文本`, { x, y }, [value]),
  ];
  return { value, objects };
}

/**
 * The background has the mouse enabled, so the card takes touches over its whole area. The list is
 * 312 wide, room for at most four whole props of 68; the others are reached by scrolling.
 */
export class DeskPlayerInfoWindowUI extends Parser {
  /**
   * The public sheet is needed for the gender and VIP icons.
   */
  override readonly resource = ['deskPlayerInfo', 'avater', 'public'].flatMap(sheet);
  readonly root = thing(
    'DeskPlayerInfoWindowUI',
    [
      piece(DeskPlayerInfoWindow, {
        maskBg,
        imgHead,
        sexIcon,
        vip,
        txtName: name.value,
        txtMoney: money.value,
        txtNum: hands.value,
        txtRate: rate.value,
        txtLevel,
        consumeLabel,
        btnAdd,
        listFace,
      }),
    ],
    [
      maskObject(maskBg),
      thing(
        '窗口内容',
        [piece(UIAnchor, { horizontalCenter: 0, top: 0, onGlass: true })],
        [
          thing('背景', [
            piece(Sprite, { source: drawn('deskPlayerInfoBg'), width: 510, height: 329, mouseEnabled: true }),
          ]),
          thing(
            '头像组',
            { x: 21, y: 11 },
            [],
            [
              picture('头像背景', 0, 13, drawn('deskPlayerInfoAvatarBorder'), { width: 153, height: 162 }),
              thing('头像', { x: 1, y: 14 }, [imgHead]),
              thing('性别图标', { x: -4, y: 8 }, [sexIcon]),
              thing('vip图标', { x: -4, y: 195 }, [vip]),
            ],
          ),
          ...[name, money, hands, rate].flatMap(({ objects }) => objects),
          picture('魔法表情价格图片', 180, 204, drawn('pz_magic01'), { width: 313, height: 17 }),
          thing('魔法表情价格', { x: 388, y: 202 }, [consumeLabel]),
          thing('等级', { x: 30, y: 207 }, [txtLevel]),
          buttonObject(
            '加好友按钮',
            btnAdd,
            { x: 97, y: 272.5, source: drawn('AddFriendBtn1'), width: 113, height: 45 },
            [
              thing('TextField', { x: -51, y: -13 }, [
                label({ text: '加为好友', size: 20, width: 100, height: 22 }),
              ]),
            ],
          ),
          thing('魔法表情列表', { x: 180, y: 236 }, [
            listFace,
            piece(Layout),
            piece(Scroller, { width: 312, height: 70, direction: 'Horizontal' }),
          ]),
        ],
      ),
    ],
  );
}
