/*
 * Lays out the settings window: captions and switches on the left, version and tutorial on the
 * right, and a bar of four buttons at the foot. The pieces are constants because each goes to two
 * places: to SettingWin as a field, and into the tree where it is seen. Texts and pictures given
 * here are first values, some of which SettingWin replaces when it starts.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Color, Parser, type Piece, piece, sheet, type Thing, thing } from '../kelo/index.ts';
import {
  buttonObject,
  LARGE_SOFT,
  label,
  picture,
  SOFT_BLUE,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { SettingWin } from './SettingWin.ts';

const drawn = (name: string) => `setting.plist/${name}.png`;
const PALE = new Color(0.9, 0.87, 1);

const parts = windowParts();
const useridLabel = label({ size: 24, width: 300, height: 40, textAlign: 'left', shrinks: true });
const versionLabel = label({ size: 24, width: 200, height: 40 });
const helpBtn = piece(Button);
/**
 * Starts with the text for binding a phone; SettingWin changes it once a phone is bound.
 */
const upgradeBtn = piece(Button);
const kefuBtn = piece(Button);
const changeAccount = piece(Button);
const teachBtn = piece(Button);
/**
 * A function, since three switches need three sprites. The chosen picture is just a beginning:
 * SettingWin sets the one that fits the stored value.
 */
const toggle = () => piece(Sprite, { source: drawn('bg_choosed'), width: 190, height: 52 });
const [shakeImg, musicImg, musicEffectImg] = [toggle(), toggle(), toggle()];

/**
 * Children are placed relative to the caption: the account label at 117 inside the caption at 42
 * begins at 159.
 */
function caption(text: string, x: number, y: number, color = Color.white, children: Thing[] = []): Thing {
  const look = { text, size: 24, width: 150, height: 40, color, textAlign: 'left' } as const;
  return thing(text, { x, y }, [label(look)], children);
}

/**
 * The place x is the button's middle, which is why the text starts at -90, half of the width of
 * 180. The four middles lie 185 apart, from 94 to 649, leaving a gap of 5 between neighbours.
 */
function barButton(name: string, button: Piece<Button>, x: number, text: string): Thing {
  const look = { x, y: 40, source: drawn('btn_touming'), width: 180, height: 71 };
  const words = label({ text, size: 24, width: 180, height: 70, color: PALE });
  return buttonObject(name, button, look, [thing('按钮label', { x: -90, y: -35 }, [words])]);
}

/**
 * The version label is a child of its caption, so SettingWin hides both by switching off this one
 * object.
 */
const versionObj = caption('版本号：', 440, 175, Color.white, [
  thing('版本label', { x: 96 }, [versionLabel]),
]);

const viewButton = {
  x: 640,
  y: 294,
  source: drawn('settingBtn5'),
  width: 104,
  height: 34,
  pressedScale: 0.9,
};
const view = label({ text: '查  看', size: 20, width: 104, height: 34, color: Color.black });

export class SettingWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('setting')];
  readonly root = thing(
    'SettingWindowUI',
    [
      piece(SettingWin, {
        ...parts,
        useridLabel,
        versionLabel,
        versionObj,
        shakeImg,
        musicImg,
        musicEffectImg,
        helpBtn,
        upgradeBtn,
        kefuBtn,
        changeAccount,
        teachBtn,
      }),
    ],
    windowObjects(parts, LARGE_SOFT, [
      picture('标题', 348, 28.5, drawn('txt_shezhi')),
      caption('当前账号：', 42, 83, SOFT_BLUE, [thing('账号label', { x: 117 }, [useridLabel])]),
      caption('震动', 62, 175),
      caption('音乐', 62, 276),
      caption('音效', 62, 379),
      versionObj,
      caption('新手教程', 436, 276),
      thing(
        '按钮集合',
        { x: 16, y: 459 },
        [piece(Sprite, { source: drawn('bg_btns'), width: 743, height: 78 })],
        [
          barButton('游戏帮助按钮', helpBtn, 94, '游戏帮助'),
          barButton('账号升级按钮', upgradeBtn, 279, '绑定手机'),
          barButton('联系客服按钮', kefuBtn, 464, '联系客服'),
          barButton('切换账号按钮', changeAccount, 649, '切换账号'),
        ],
      ),
      picture('竖线', 388, 92, drawn('setting_line')),
      buttonObject('查看按钮', teachBtn, viewButton, [thing('TextField', { x: -52, y: -18 }, [view])]),
      thing('震动img', { x: 149, y: 168 }, [shakeImg]),
      thing('音乐img', { x: 149, y: 271 }, [musicImg]),
      thing('音效img', { x: 149, y: 374 }, [musicEffectImg]),
    ]),
  );
}
