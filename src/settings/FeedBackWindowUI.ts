/*
 * Lays out the window in which a player writes to the customer service and reads earlier answers.
 * The input fields, button, list and requests are made once as constants; the tree hands the same
 * objects to FeedBackWin as its fields and also hangs them in their places, so what the player
 * touches is what the logic listens to.
 */
import { Button, List } from '../kelo/gui/index.ts';
import { Color, Parser, piece, Resource, sheet, thing } from '../kelo/index.ts';
import { HttpRequest } from '../vek/index.ts';
import {
  buttonObject,
  buttonText,
  LARGE,
  label,
  picture,
  SOFT_BLUE,
  verticalList,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { FeedBackItemUI } from './FeedBackItemUI.ts';
import { FeedBackWin } from './FeedBackWin.ts';
import { serviceLines, sunken } from './parts.ts';

const drawn = (name: string) => `mainScene.plist/${name}.png`;

/** Only its button closes it: a question may be half written. */
const parts = { ...windowParts(), autoClose: false };
/**
 * Spread first into both input labels, so that whatever a label states after it wins.
 */
const input = { type: 'Input', size: 18, textAlign: 'left', mouseEnabled: true } as const;
/**
 * The limit of 300 counts spaces too, while FeedBackWin measures the trimmed text; the lower bound
 * of 10 is checked there alone.
 */
const adviceInput = label({
  ...input,
  width: 700,
  height: 155,
  verticalAlign: 'top',
  color: SOFT_BLUE,
  maxChars: 300,
  prompt: '请输入您的问题，客服将及时进行回复（10-300个字符）',
});
const phoneInput = label({
  ...input,
  width: 530,
  height: 40,
  color: Color.black,
  maxChars: 11,
  prompt: '请输入您的手机号，以便必要时美女客服与您沟通（选填）',
});
const feedButton = piece(Button);
const submitRequest = piece(HttpRequest);
/**
 * Kept apart from submitRequest, because FeedBackWin aborts and repeats the history without
 * touching a submission.
 */
const historyRequest = piece(HttpRequest);
// Questions are of any length, and their rows of any height.
const listView = piece(List, { itemRenderer: Resource.load(FeedBackItemUI), useVirtualLayout: false });

const caption = label({
  text: '我的反馈:',
  size: 18,
  width: 300,
  height: 30,
  textAlign: 'left',
  color: SOFT_BLUE,
});
/**
 * The place is that of the button's middle: 284.5 - 45 / 2 = 262, level with the top of the phone
 * field's background.
 */
const submit = { x: 656.5, y: 284.5, source: 'public.plist/btn1.png', width: 113, height: 45 };

export class FeedBackWindowUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('mainScene')];
  readonly root = thing(
    'FeedBackWindowUI',
    [
      piece(FeedBackWin, {
        ...parts,
        adviceInput,
        phoneInput,
        feedButton,
        listView,
        historyRequest,
        submitRequest,
      }),
    ],
    windowObjects(parts, LARGE, [
      picture('标题', 320.5, 27.5, drawn('txt_kefuzhongxin')),
      thing('输入背景', { x: 28, y: 74 }, [sunken(170)]),
      thing('记录背景', { x: 29, y: 341 }, [sunken(170)]),
      picture('号码背景', 29, 262, drawn('bg_input')),
      thing('我的反馈', { x: 28, y: 313 }, [caption]),
      ...serviceLines(),
      thing('意见输入label', { x: 38, y: 82 }, [adviceInput]),
      thing('号码输入label', { x: 36, y: 264 }, [phoneInput]),
      buttonObject('提交按钮', feedButton, submit, [
        buttonText('提  交', 20, [113, 45], { up: 3, name: '提交' }),
      ]),
      thing(
        'listView',
        { x: 39, y: 351 },
        verticalList(listView, 7, { width: 700, height: 150, bounceEnabled: false }),
      ),
      thing('提交意见http', [submitRequest]),
      thing('获取提交记录http', [historyRequest]),
    ]),
  );
}
