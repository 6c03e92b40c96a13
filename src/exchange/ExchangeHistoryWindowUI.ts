/*
 * Lays out the window of past exchanges: column heads, a scrolling list below them, and a notice
 * for players without any. The list draws its rows with ExchangeHistoryItemUI, while
 * ExchangeHistoryWin fills it and switches between heads and notice.
 */
import { List } from '../kelo/gui/index.ts';
import { Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { label, picture, SOFT_BLUE, verticalList, windowObjects, windowParts } from '../vek/ui/index.ts';
import { ExchangeHistoryItemUI } from './ExchangeHistoryItemUI.ts';
import { ExchangeHistoryWin } from './ExchangeHistoryWin.ts';

const frame = {
  panel: { source: 'public.plist/windowBg2.png', width: 454, height: 310 },
  close: { x: 422, y: 59, source: 'loginWindow.plist/closeBtn.png', width: 35, height: 35 },
};

const parts = windowParts();
const listView = piece(List, { itemRenderer: Resource.load(ExchangeHistoryItemUI) });

/**
 * Heads and row labels share their centres. The name's head has 38 + 146 + 40 = 224, and its label
 * in the row 28 + 104 + 92 = 224; whoever moves one has to move the other.
 */
const column = (text: string, x: number) =>
  thing(text, { x, y: 6 }, [label({ text, size: 18, width: 80, height: 20, color: SOFT_BLUE })]);
/**
 * Heads and notice both start hidden, as nothing is known before the server answers; onGetLogList
 * then shows exactly one of them.
 */
const labelsObj = thing(
  'label集合',
  { x: 38, y: 64, active: false },
  [],
  [
    column('下单时间', 0),
    column('商品名称', 146),
    column('订单状态', 284),
    picture('横线', -11, 33, 'shop.plist/shopline.png', { width: 400, height: 1 }),
  ],
);
const nothing = { text: '您尚未兑换过任何商品！', size: 22, width: 320, height: 50, color: SOFT_BLUE };
const noItemTips = thing('没有记录的提示', { x: 67, y: 150, active: false }, [label(nothing)]);

export class ExchangeHistoryWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('loginWindow'), ...sheet('shop')];
  readonly root = thing(
    'ExchangeHistoryWindowUI',
    [piece(ExchangeHistoryWin, { ...parts, labelsObj, listView, noItemTips })],
    windowObjects(parts, frame, [
      picture('标题图片', 174, 23, 'shop.plist/txt_duihuanjilu.png'),
      thing('listView', { x: 28, y: 109 }, verticalList(listView, 9, { width: 400, height: 180 })),
      noItemTips,
      labelsObj,
    ]),
  );
}
