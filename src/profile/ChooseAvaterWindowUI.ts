/*
 * Lays out the window for choosing a face: seven item buttons and the photo button, in two rows of
 * four. The pieces are made once, when the module loads, and used twice: as fields for the logic
 * and as parts of the tree.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing, Vector2 } from '../kelo/index.ts';
import { buttonObject, label, MEDIUM, picture, windowObjects, windowParts } from '../vek/ui/index.ts';
import { AvaterItemView } from './AvaterItemView.ts';
import { ChooseAvaterWin } from './ChooseAvaterWin.ts';

const parts = windowParts();
const COLUMNS = [108, 265, 425, 585];
/**
 * Counts row by row: 5 gives x 265 and y 352, and 7, the last place, goes to the photo button.
 */
const place = (i: number) => ({ x: COLUMNS[i % 4], y: i < 4 ? 184 : 352 });

/**
 * The order matters: the place in this array becomes the index in itemList, and so the number of
 * the face that is sent.
 */
const faces = [0, 1, 2, 3, 4, 5, 6].map((i) => {
  const itemBtn = piece(Button);
  // Minus half of 138 by 148, which puts the middle of the picture on the middle of the button.
  const middle = new Vector2(-69, -74);
  const avaterImg = piece(Sprite, {
    source: 'avater.plist/man1.png',
    width: 138,
    height: 148,
    position: middle,
  });
  const choosedObg = thing(
    '正在使用背景',
    { x: -69.5, y: 49 },
    [piece(Sprite, { source: 'userInfo.plist/avaterBg2.png', width: 139, height: 25 })],
    [thing('正在使用', { x: 19.5, y: -3 }, [label({ text: '正在使用', size: 18, width: 100, height: 30 })])],
  );
  const view = piece(AvaterItemView, { avaterImg, choosedObg, itemBtn });
  const look = { ...place(i), source: 'userInfo.plist/bg_daoju.png', width: 146, height: 155 };
  const object = buttonObject(`item${i}`, itemBtn, look, [thing('头像img', [avaterImg, view]), choosedObg]);
  return { view, object };
});
const item7 = piece(Button);

export class ChooseAvaterWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('userInfo'), ...sheet('avater')];
  readonly root = thing(
    'ChooseAvaterWindowUI',
    [piece(ChooseAvaterWin, { ...parts, itemList: faces.map(({ view }) => view), item7 })],
    windowObjects(parts, MEDIUM, [
      picture('更换头像', 272, 37, 'userInfo.plist/txt_title_genghuantouxiang.png'),
      ...faces.map(({ object }) => object),
      buttonObject('item7', item7, {
        ...place(7),
        source: 'avater.plist/postImg.png',
        width: 154,
        height: 155,
      }),
    ]),
  );
}
