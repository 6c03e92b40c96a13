/*
 * Lays out the world chat window: the notice in its frame at the top, the list in the middle, the
 * input with its button at the bottom. The list draws its rows from ChatWorldItemUI, and
 * ChatWorldWin gets the pieces it has to fill or listen to.
 */
import { Button, List, Sprite } from '../kelo/gui/index.ts';
import { Color, Parser, piece, Rect, Resource, sheet, thing } from '../kelo/index.ts';
import {
  buttonObject,
  buttonText,
  LARGE_SOFT,
  label,
  picture,
  verticalList,
  WARNING,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { ChatWorldItemUI } from './ChatWorldItemUI.ts';
import { ChatWorldWin, NOTICE_HEIGHT } from './ChatWorldWin.ts';

const drawn = (name: string) => `chatWorldWindow.plist/${name}.png`;

/**
 * One object for both the script and windowObjects, so that both work on the same pieces.
 * autoClose stands after the spread, or windowParts could override it.
 */
const parts = { ...windowParts(), autoClose: false };
const sysLabel = label({
  size: 20,
  width: 700,
  height: NOTICE_HEIGHT,
  textAlign: 'left',
  color: WARNING,
});
/** Its rows are as high as their texts. */
const listView = piece(List, { itemRenderer: Resource.load(ChatWorldItemUI), useVirtualLayout: false });
/**
 * Placed by its centre: 684.5 and 504.5 with a size of 113 x 45 put its top left corner at 628,
 * 482, level with the input.
 */
const chatBtn = piece(Button);
const chatInput = label({
  type: 'Input',
  prompt: '请在此输入聊天内容',
  maxChars: 54,
  size: 18,
  width: 530,
  height: 42,
  textAlign: 'left',
  color: Color.black,
  mouseEnabled: true,
});
/**
 * Reaches from y 71 to 128. The list begins at 130 and ends at 465, where the bottom background
 * starts, so a change of NOTICE_HEIGHT moves the frame's end towards the list.
 */
const noticeFrame = piece(Sprite, {
  source: drawn('bg_top'),
  width: 740,
  height: NOTICE_HEIGHT,
  scale9Rect: new Rect(20, 20, 20, 20),
});

export class ChatWorldWindowUI extends Parser {
  override readonly resource = ['public', 'chatWorldWindow', 'mainScene'].flatMap(sheet);
  readonly root = thing(
    'ChatWorldWindowUI',
    [piece(ChatWorldWin, { ...parts, listView, sysLabel, chatInput, chatBtn })],
    windowObjects(parts, LARGE_SOFT, [
      picture('标题', 329, 26, drawn('txt_shijieliaotian'), { width: 134, height: 34 }),
      thing('系统公告背景', { x: 19, y: 71 }, [noticeFrame]),
      thing('系统公告label', { x: 38, y: 70 }, [sysLabel]),
      thing('listView', { x: 19, y: 130 }, verticalList(listView, 7, { width: 740, height: 335 })),
      picture('底部背景', 17, 465, drawn('bg_bottom')),
      picture('id输入框背景', 32, 482, drawn('bg_input')),
      thing('chat输入', { x: 38, y: 482 }, [chatInput]),
      buttonObject(
        '发送按钮',
        chatBtn,
        { x: 684.5, y: 504.5, source: 'public.plist/btn1.png', width: 113, height: 45, pressedScale: 0.9 },
        [buttonText('发  送', 20, [113, 45], { up: 4 })],
      ),
    ]),
  );
}
