/*
 * Builds the buttons that are anchored to the edges of the screen. The pieces are made in one
 * object, placed in the tree by three helpers of growing detail, and returned by name beside the
 * tree. buttonObject does the drawing for all of them; edgeButton adds the table's sheet, and tab
 * adds a strip that reaches past the edge.
 */
import { Button, Sprite, type UIAnchor } from '../../kelo/gui/index.ts';
import { type Piece, type Properties, piece, Rect, type Thing, thing } from '../../kelo/index.ts';
import { buttonObject, picture } from '../../vek/ui/index.ts';
import { BEHIND_EDGE } from '../windows/look.ts';
import { drawn } from './drawn.ts';

type Anchor = Properties<UIAnchor>;

/** The buttons along the edges of the screen, by the fields of the table's view. */
export function tableButtons() {
  // These keys are spread into the result, so renaming one changes what the caller receives.
  const buttons = {
    backButton: piece(Button),
    macthBackButton: piece(Button),
    buyScoreBtn: piece(Button),
    shopButton: piece(Button),
    changeRoomButton: piece(Button),
    dayTaskButton: piece(Button),
    chatButtton: piece(Button),
    cardTypeButton: piece(Button),
  };
  const dayTaskTrack = piece(Sprite, { source: 'public.plist/hot_icon.png', width: 12, height: 12 });
  const object = thing(
    '按钮组',
    [],
    [
      edgeButton('返回按钮', buttons.backButton, 'back', [111, 53], { left: 90, top: 26 }),
      buttonObject('比赛场返回按钮', buttons.macthBackButton, {
        source: 'public.plist/backBtn.png',
        width: 60,
        height: 60,
        pressedScale: 0.9,
        anchor: { left: 30, top: 30 },
      }),
      edgeButton('增加筹码', buttons.buyScoreBtn, 'BuyScoreBtn', [50, 50], { right: 75.5, top: 33.5 }),
      edgeButton('商城', buttons.shopButton, 'gameSceneshopBtn', [50, 50], { right: 2.5, top: 33.5 }),
      tab('更换房间', buttons.changeRoomButton, 'changeRoomButton', 'left'),
      tab('每日任务', buttons.dayTaskButton, 'dayTaskButton', 'right', [
        thing('每日任务小红点', { x: -15, y: -56 }, [dayTaskTrack]),
      ]),
      edgeButton('聊天按钮', buttons.chatButtton, 'game_chat', [55, 55], { left: 48, bottom: -18 }),
      edgeButton('牌型按钮', buttons.cardTypeButton, 'cardTypeButton', [55, 55], { left: 130, bottom: -18 }),
    ],
  );
  return { ...buttons, dayTaskTrack, object };
}

/**
 * Only for faces on the table's own sheet. The button with a picture from the public sheet calls
 * buttonObject directly.
 */
function edgeButton(
  name: string,
  button: Piece<Button>,
  face: string,
  [width, height]: [number, number],
  anchor: Anchor,
): Thing {
  return buttonObject(name, button, { source: drawn(face), width, height, anchor });
}

/** Sticks out of the screen's edge, also where a notch keeps it away from there. */
function tab(
  name: string,
  button: Piece<Button>,
  face: string,
  edge: 'left' | 'right',
  marks: readonly Thing[] = [],
): Thing {
  const [width, height] = [44, 126];
  // The strip overlaps the tab by 1, so that no gap shows between them. On the left it ends at -22
  // + 1 = -21, where the tab starts at -22; on the right it starts at 21, where the tab ends at
  // 22. The right anchor includes BEHIND_EDGE as well, which pushes the strip off the screen.
  const [x, anchor] =
    edge === 'left'
      ? [-width / 2 - BEHIND_EDGE, { left: width / 2 }]
      : [width / 2 - 1, { right: -width / 2 - BEHIND_EDGE }];
  const rest = picture('边缘', x, -height / 2, drawn('tabBehindEdge'), {
    width: BEHIND_EDGE + 1,
    height,
    scale9Rect: new Rect(2, 60, 4, 6),
  });
  const look = { source: drawn(face), width, height, anchor: { ...anchor, verticalCenter: 63 } };
  // The marks come after the strip, so they are drawn over it.
  return buttonObject(name, button, look, [rest, ...marks]);
}
