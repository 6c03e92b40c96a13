/*
 * Lays out the chat window: three tabs down the left side, the panels beside them, and the input
 * line with its send button below. The pieces that components work with are made first, then
 * passed as fields and also placed in the tree. They build on one another, so the lists and covers
 * come before faceList, and faceList before the ChatWindow that takes it. The three panels lie
 * over each other, and ChatWindow shows one at a time.
 */
import { Button, List, Sprite, UIAnchor } from '../../kelo/gui/index.ts';
import { Color, Parser, type Piece, piece, Rect, Resource, sheet, thing, Vector2 } from '../../kelo/index.ts';
import { TabBar } from '../../vek/index.ts';
import { buttonObject, label, picture, verticalList } from '../../vek/ui/index.ts';
import { ChatLanguageList } from './ChatLanguageList.ts';
import { ChatLanguageListItemUI } from './ChatLanguageListItemUI.ts';
import { ChatWindow } from './ChatWindow.ts';
import { FaceList } from './FaceList.ts';
import { HistoryRecordList } from './HistoryRecordList.ts';
import { HistoryRecordListItemUI } from './HistoryRecordListItemUI.ts';
import { BEHIND_EDGE } from './look.ts';
import { NormalFaceListItemUI } from './NormalFaceListItemUI.ts';
import { VipFaceListItemUI } from './VipFaceListItemUI.ts';

const drawn = (name: string) => `chatWindow.plist/${name}.png`;

/** It keeps the touches from the table. */
const background = piece(Sprite, {
  source: drawn('chatbg'),
  width: 411 + BEHIND_EDGE,
  height: 524 + BEHIND_EDGE,
  scale9Rect: new Rect(2, 518, 2, 2),
  mouseEnabled: true,
});
/**
 * Its tabs stand in the order faces, phrases, history. ChatWindow.onChatTabBarChange picks the
 * panel by that number, so both orders have to change together.
 */
const chatTabBar = piece(TabBar);
/**
 * Tab 0 is for the normal faces and tab 1 for the VIP ones, the numbers that FaceList.showTab
 * compares with.
 */
const faceTabbar = piece(TabBar);
const normallist = piece(List, { itemRenderer: Resource.load(NormalFaceListItemUI) });
const vipFacelist = piece(List, { itemRenderer: Resource.load(VipFaceListItemUI) });
/**
 * These rows can differ in height, because a phrase may take two lines.
 */
const phrases = piece(List, {
  itemRenderer: Resource.load(ChatLanguageListItemUI),
  useVirtualLayout: false,
});
const history = piece(List, { itemRenderer: Resource.load(HistoryRecordListItemUI) });
/**
 * The function is hoisted, but it calls drawn, so the covers cannot be made above that constant.
 */
const normalFaceBg = cover();
const vipFaceBg = cover();

const faceList = piece(FaceList, { faceTabbar, normallist, vipFacelist, normalFaceBg, vipFaceBg });
const chatLanguageList = piece(ChatLanguageList, { list: phrases });
const historyRecordList = piece(HistoryRecordList, { list: history });
const sendButton = piece(Button);
/**
 * Typing stops at 26 characters, below the 30 that ChatWindow lets through.
 */
const messTextInput = label({
  type: 'Input',
  width: 260,
  height: 43,
  maxChars: 26,
  size: 20,
  textAlign: 'left',
  color: Color.black,
  prompt: '请输入聊天内容',
  mouseEnabled: true,
});

/**
 * The offset is half of 131 by 51, which centres the sprite on its object. The VIP cover needs
 * this, since its object is mirrored with scaleX -1: it turns over in place and still spans x
 * 123.5 to 254.5.
 */
function cover(): Piece<Sprite> {
  const position = new Vector2(-65.5, -25.5);
  return piece(Sprite, { source: drawn('tab2'), width: 131, height: 51, position });
}

/** The tab bar shows them before the buttons have started. */
const faces = (normal: string, pressed: string) => ({ normal: drawn(normal), pressed: drawn(pressed) });

/**
 * A picture ending in 2 is the normal face and one ending in 1 the pressed face, so 'quick' gives
 * quick2.png and quick1.png. The button gets the same sprite that is drawn, which starts out with
 * the normal face.
 */
function tab(name: string, y: number, face: string) {
  const source = drawn(`${face}2`);
  const sprite = piece(Sprite, { source, width: 67, height: 147, position: new Vector2(-33.5, -72.5) });
  return thing(name, { x: 34.5, y }, [sprite, piece(Button, { sprite, ...faces(`${face}2`, `${face}1`) })]);
}

/**
 * Here an underscore stands before the digit, as in vip_2 and vip_1, and buttonObject is given the
 * look instead of a sprite made by hand.
 */
function faceTab(name: string, x: number, face: string, width: number, height: number) {
  const look = { x, y: 25, source: drawn(`${face}_2`), width, height };
  return buttonObject(name, piece(Button, faces(`${face}_2`, `${face}_1`)), look);
}

/**
 * The heights make all lists end at the same line: 6 + 67 + 362 for the faces and 10 + 8 + 417 for
 * the others are both 435, just above the input line at 447.
 */
function rowsObject(name: string, y: number, list: Piece<List>, height: number, gap: number) {
  return thing(name, { x: 2, y }, verticalList(list, gap, { width: 330, height }));
}

/**
 * The background is larger than what is seen by BEHIND_EDGE each way. It is moved left by that
 * much, and the anchor's negative bottom sinks the window by as much, so 411 by 524 stay in view.
 */
export class ChatWindowUI extends Parser {
  /**
   * The last two sheets hold the pictures of the faces that the rows show.
   */
  override readonly resource = ['chatWindow', 'chatFace', 'vipface'].flatMap(sheet);
  readonly root = thing(
    'ChatWindowUI',
    [
      piece(ChatWindow, {
        chatTabBar,
        faceList,
        chatLanguageList,
        historyRecordList,
        messTextInput,
        sendButton,
      }),
      piece(UIAnchor, { left: 0, bottom: -BEHIND_EDGE }),
    ],
    [
      thing(
        '背景组',
        [],
        [
          thing('背景', { x: -BEHIND_EDGE }, [background]),
          picture('线1', 3, 147, drawn('line'), { width: 67, height: 8 }),
          picture('线2', 3, 289, drawn('line'), { width: 67, height: 8 }),
        ],
      ),
      thing(
        '左边工具栏',
        { x: 2, y: 6 },
        [chatTabBar],
        [tab('表情', 73.5, 'chatface'), tab('文字消息', 216, 'quick'), tab('消息记录', 357, 'chathistory')],
      ),
      thing(
        '表情列表面板',
        { x: 67, y: 6 },
        [faceList],
        [
          thing(
            '表情工具栏背景组',
            { x: 37, y: 7 },
            [],
            [
              picture('背景', 0, 0, drawn('tab2_bg'), { width: 255, height: 53 }),
              thing('普通表情背景', { x: 66, y: 27 }, [normalFaceBg]),
              thing('vip表情背景', { x: 189, y: 27, scaleX: -1 }, [vipFaceBg]),
            ],
          ),
          thing(
            '表情工具栏',
            { x: 66, y: 7 },
            [faceTabbar],
            [faceTab('普通', 41, 'normal', 66, 46), faceTab('vip', 155, 'vip', 60, 41)],
          ),
          rowsObject('普通表情列表', 67, normallist, 362, 0),
          rowsObject('Vip表情列表', 67, vipFacelist, 362, 29),
        ],
      ),
      thing(
        '快速聊天列表面板',
        { x: 67, y: 10 },
        [chatLanguageList],
        [rowsObject('列表', 8, phrases, 417, 7)],
      ),
      thing(
        '聊天记录列表面板',
        { x: 67, y: 10 },
        [historyRecordList],
        [rowsObject('列表', 8, history, 417, 0)],
      ),
      thing(
        '输入框组',
        { x: 17, y: 447 },
        [],
        [
          thing('输入框', { x: 5, y: 5 }, [messTextInput]),
          buttonObject('发送按钮', sendButton, {
            x: 330,
            y: 29,
            source: drawn('sendicon'),
            width: 88,
            height: 50,
          }),
        ],
      ),
    ],
  );
}
