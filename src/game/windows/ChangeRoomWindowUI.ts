/*
 * Lays out the window that sets the hourly earnings of this room against those of a suggested one.
 * The button and the two earnings labels are made first and used twice: ChangeRoomWin gets them as
 * its fields, and the object tree gives the same pieces their place. What the component writes
 * into currentEarn and aimEarn therefore appears in the rows built here.
 */
import { Button } from '../../kelo/gui/index.ts';
import { Color, Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { buttonObject, buttonText, label, picture, windowObjects } from '../../vek/ui/index.ts';
import { ChangeRoomWin } from './ChangeRoomWin.ts';
import { tableWindowParts, WORDS } from './look.ts';

const GOLD = new Color(0.97, 0.87, 0.48);
const PINK = new Color(0.89, 0.73, 0.99);
const frame = {
  panel: { source: 'public.plist/windowBg2.png', width: 550, height: 371 },
  close: { x: 515, y: 66, source: 'public.plist/closeBtn2.png', width: 37, height: 37, pressedScale: 0.9 },
};

const parts = tableWindowParts();
const goBtn = piece(Button);
/**
 * The function is hoisted, but it reads GOLD, so this has to stay below the colours.
 */
const [here, there] = [
  comparison('当前收益', '当前房间每小时收益：', 102),
  comparison('推荐收益', '推荐房间每小时收益：', 153),
];

/**
 * Makes one row: a fixed caption at x 140 and a gold label without text at x 340. The label is
 * handed back apart from the objects, because the component needs it to fill in the number.
 */
function comparison(name: string, text: string, y: number) {
  const style = { size: 20, height: 40, textAlign: 'left' } as const;
  const earned = label({ width: 160, color: GOLD, ...style });
  const objects = [
    thing(name, { x: 140, y }, [label({ text, width: 250, color: WORDS, ...style })]),
    thing(`${name}label`, { x: 340, y }, [earned]),
  ];
  return { earned, objects };
}

function tip(name: string, text: string, y: number) {
  return thing(name, { x: 88, y }, [label({ text, size: 18, width: 400, height: 40, color: PINK })]);
}

export class ChangeRoomWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('gameScene')];
  readonly root = thing(
    'ChangeRoomWindowUI',
    [piece(ChangeRoomWin, { ...parts, goBtn, currentEarn: here.earned, aimEarn: there.earned })],
    windowObjects(parts, frame, [
      picture('标题', 223, 28, 'gameScene.plist/txt_fangjianjinjie.png', { width: 129, height: 33 }),
      ...here.objects,
      ...there.objects,
      tip('小玩糊口提示', '小玩糊口，大玩发财！', 214),
      tip('前往提示', '立即前往推荐房间赢取海量游戏币吧！', 242),
      buttonObject(
        '前往按钮',
        goBtn,
        { x: 282.5, y: 320.5, source: 'public.plist/btn1.png', width: 159, height: 53, pressedScale: 0.9 },
        [buttonText('立即前往', 22, [159, 53], { up: 3 })],
      ),
    ]),
  );
}
