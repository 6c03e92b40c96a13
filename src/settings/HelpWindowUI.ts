/*
 * Lays out the help window: a strip of tabs above five pages of pictures. The one array of pages
 * is used three times: as the field by which HelpWin shows and hides them, as the source of the
 * tabs, and as the objects in the tree. Its order therefore decides which tab belongs to which
 * page.
 */
import { Button, Scroller, Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, type Thing, thing } from '../kelo/index.ts';
import { TabBar } from '../vek/index.ts';
import {
  buttonObject,
  LARGE,
  label,
  picture,
  TAB_COLORS,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { HelpWin } from './HelpWin.ts';
import { serviceLines, sunken } from './parts.ts';

const file = (page: number) => `res/resource/help${page}.png`;

const parts = windowParts();
const btnsTabBar = piece(TabBar, TAB_COLORS);

/** Each a single picture; the last is longer than the window. */
const pages = [
  picture('玩法介绍', 9, 18, file(0), { width: 709, height: 351 }),
  picture('操作简介', -4, -3, file(1), { width: 727, height: 385 }),
  picture('牌型说明', 1, 7, file(2), { width: 717, height: 368 }),
  picture('功能键说明', 5, 2, file(3), { width: 684, height: 237 }),
  thing(
    '常见问题',
    { x: 11, y: 2 },
    [piece(Scroller, { width: 690, height: 370, direction: 'Vertical' })],
    [picture('问题图片', 0, 0, file(4), { width: 684, height: 869 })],
  ),
];

/**
 * Makes the tab for the page at the given place and takes the page's name as its text. The middles
 * lie 145 apart: place 0 is at 73, place 4 at 73 + 145 * 4 = 653.
 */
function tab({ name }: Thing, place: number): Thing {
  const look = { x: 73 + 145 * place, y: 25, source: 'public.plist/toumingtu.png', width: 143, height: 49 };
  const button = piece(Button, { pressed: 'setting.plist/settingBtn4.png' });
  const words = label({ text: name, size: 20, width: 145, height: 49 });
  return buttonObject(name, button, look, [thing('TextField', { x: -72.5, y: -22.5 }, [words])]);
}

const strip = piece(Sprite, { source: 'help.plist/bg_helpbtns.png', width: 727, height: 51 });

export class HelpWindowUI extends Parser {
  /**
   * The first page's picture is listed here because HelpWin selects page 0 as soon as it starts.
   */
  override readonly resource = [
    ...sheet('public'),
    ...sheet('help'),
    ...sheet('mainScene'),
    ...sheet('setting'),
    file(0),
  ];
  /** They come while the first is being read. */
  override readonly laterResource = [file(1), file(2), file(3), file(4)];
  readonly root = thing(
    'HelpWindowUI',
    [piece(HelpWin, { ...parts, btnsTabBar, pages })],
    windowObjects(parts, LARGE, [
      picture('标题', 346.5, 25, 'help.plist/txt_bangzhu.png'),
      thing('内容背景', { x: 28, y: 128 }, [sunken(380)]),
      thing('按钮s背景', { x: 26, y: 72 }, [strip, btnsTabBar], pages.map(tab)),
      ...serviceLines(),
      thing('展示集合', { x: 29, y: 129 }, [], pages),
    ]),
  );
}
