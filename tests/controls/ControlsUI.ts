/*
 * Lays out one sample of many controls on a 960 by 640 stage, for a page that tests drive and look
 * at. Small builders make the sprites, and the constants below place them under names by which the
 * tests find them. Where a control works on other pieces, the same piece is given to the control
 * and put into a child object, so what it moves is what is drawn. `ControlsUI` gathers them all;
 * the lists stay without rows until somebody refreshes them with items. Positions and sizes are
 * repeated as numbers in the tests, so they change together.
 */
import {
  Box,
  Button,
  CheckBox,
  Cut,
  Layout,
  List,
  Mask,
  Progress,
  ProgressBar,
  RichText,
  Scroller,
  Slider,
  Sprite,
  TextField,
  UIAnchor,
  UIButtonScale,
  UIStretch,
} from '../../src/kelo/gui/index.ts';
import { WebView } from '../../src/kelo/gui/WebView.ts';
import {
  Behaviour,
  Color,
  Parser,
  type Piece,
  piece,
  Rect,
  Resource,
  sheet,
  type Thing,
  thing,
  Vector2,
} from '../../src/kelo/index.ts';

const BUTTON = 'public.plist/btn1.png';
const AVATAR = 'avater.plist/man1.png';

/**
 * Takes no touches itself, unlike `touchable`.
 */
const frame = (source: string, width: number, height: number) => piece(Sprite, { source, width, height });
const paper = (width: number, height: number) =>
  piece(Box, { width, height, color: new Color(0.2, 0.2, 0.5) });
const touchable = (source: string, width: number, height: number) =>
  piece(Sprite, { source, width, height, mouseEnabled: true });

/** A text in the middle of its field. */
const caption = (width: number, height: number) =>
  piece(TextField, { width, height, size: 20, textAlign: 'center', verticalAlign: 'middle' });

/** Texts in a field that can be seen. */
const texts = (['left', 'center', 'right'] as const).map((textAlign, i) =>
  thing(`text ${textAlign}`, { x: 20 + i * 130, y: 20 }, [
    paper(120, 66),
    piece(TextField, {
      text: "德州扑克，Texas Hold'em 第100局",
      size: 16,
      width: 120,
      height: 66,
      textAlign,
      verticalAlign: (['top', 'middle', 'bottom'] as const)[i],
      color: [Color.white, Color.yellow, Color.cyan][i],
    }),
  ]),
);

/**
 * The settings come last in the piece, so an entry can override what both fields share. They stand
 * at x 20 and 215, which leaves 10 pixels between them.
 */
const inputs = [
  { name: 'chat', prompt: '请输入聊天内容', maxChars: 12 },
  { name: 'password', prompt: '请输入密码', displayAsPassword: true },
].map(({ name, ...settings }, i) =>
  thing(name, { x: 20 + i * 195, y: 96 }, [
    paper(185, 34),
    piece(TextField, {
      type: 'Input',
      size: 20,
      width: 185,
      height: 34,
      verticalAlign: 'middle',
      mouseEnabled: true,
      ...settings,
    }),
  ]),
);

/**
 * Ends at 630, just above the stage's lower edge, so that a soft keyboard is sure to cover it and
 * the stage has to be lifted.
 */
const low = thing('low field', { x: 20, y: 596 }, [
  paper(185, 34),
  piece(TextField, { type: 'Input', size: 20, width: 185, height: 34, mouseEnabled: true, prompt: '底部' }),
]);

/**
 * The origin of each is the button's middle: face and caption are both set back by half of 120 by
 * 42, so scaling the object keeps them centred.
 */
const buttons = (['normal', 'pressed', 'disabled'] as const).map((state, i) =>
  thing(
    state,
    { x: 80 + i * 130, y: 162 },
    [
      piece(Sprite, { source: BUTTON, width: 120, height: 42, position: new Vector2(-60, -21) }),
      piece(Button, {
        text: state,
        state,
        pressed: 'public.plist/btn2.png',
        disabled: 'public.plist/btn3.png',
      }),
      piece(UIButtonScale),
    ],
    [thing('caption', { x: -60, y: -21 }, [caption(120, 42)])],
  ),
);

function checkBox(name: string, x: number, state: 0 | 1): Thing {
  const upSprite = touchable('buySitDown.plist/selectedBox.png', 33, 33);
  // Centred in the box: (33 - 27) / 2 = 3. Touches are meant for the box below, which is the one
  // with `mouseEnabled`.
  const downSprite = piece(Sprite, {
    source: 'public.plist/checkBoxDown.png',
    width: 27,
    height: 27,
    position: new Vector2(3, 3),
    mouseThrough: true,
  });
  return thing(
    name,
    { x, y: 530 },
    [piece(CheckBox, { state, upSprite, downSprite })],
    [thing('up', [upSprite]), thing('down', [downSprite])],
  );
}

const clocks = [100, 75, 40, 10].map((percent, i) =>
  thing(`clock ${percent}`, { x: 20 + i * 70, y: 194 }, [
    piece(Progress, { source: 'res/resource/progressTimerBg.png', width: 60, height: 60, percent }),
  ]),
);

function slider(): Thing {
  const downSprite = frame('buySitDown.plist/buySitDown_track.png', 339, 23);
  const upSprite = frame('buySitDown.plist/buySitDown_trackHighlight.png', 339, 23);
  const headSprite = touchable('buySitDown.plist/buySitDown_thumb.png', 60, 60);
  // The thumb is much taller than the track; -18 centres it, as (23 - 60) / 2 is -18.5.
  return thing(
    'slider',
    { x: 30, y: 290 },
    [piece(Slider, { downSprite, upSprite, headSprite })],
    [thing('track', [downSprite]), thing('fill', [upSprite]), thing('thumb', { y: -18 }, [headSprite])],
  );
}

function raise(): Thing {
  const downSprite = frame('gameScene.plist/track2.png', 16, 240);
  const upSprite = frame('gameScene.plist/track1.png', 16, 240);
  const headSprite = touchable('gameScene.plist/thumb.png', 42, 43);
  // Here the thumb is wider than the upright track, and (16 - 42) / 2 = -13 centres it.
  return thing(
    'raise',
    { x: 440, y: 20 },
    [piece(Slider, { downSprite, upSprite, headSprite, state: 'DownToUp' })],
    [thing('track', [downSprite]), thing('fill', [upSprite]), thing('thumb', { x: -13 }, [headSprite])],
  );
}

/**
 * The fill lies one pixel inside the track on all sides: 340 - 2 = 338 and 12 - 2 = 10.
 */
const bar = thing(
  'bar',
  { x: 30, y: 335 },
  [piece(ProgressBar)],
  [
    thing('track', [frame('gameScene.plist/taskProgress2.png', 340, 12)]),
    thing('fill', { x: 1, y: 1 }, [frame('gameScene.plist/taskProgress1.png', 338, 10)]),
  ],
);

/** Smaller than its frame, larger, mirrored, stretched in the middle, and none at all. */
const pictures = [
  piece(Sprite, { source: AVATAR, width: 50, height: 50 }),
  piece(Sprite, { source: AVATAR, width: -50, height: 50, position: new Vector2(50, 0) }),
  piece(Sprite, {
    source: 'public.plist/contentBg.png',
    width: 100,
    height: 50,
    scale9Rect: new Rect(20, 20, 2, 2),
  }),
  piece(Sprite, { source: 'public.plist/none.png', width: 50, height: 50 }),
].map((sprite, i) => thing(`picture ${i}`, { x: 20 + i * 60, y: 360 }, [sprite]));

/**
 * The face is larger than the shape by 10 pixels on every side, so there is something for the mask
 * to cut away.
 */
const avatar = thing(
  'avatar',
  { x: 310, y: 360 },
  [piece(Mask)],
  [
    thing('shape', [frame('mainScene.plist/avatar_bg.png', 72, 72)]),
    thing('face', { x: -10, y: -10 }, [touchable(AVATAR, 92, 92)]),
  ],
);

/**
 * 17 characters of size 20 take about 340 pixels and begin at -30, so the text overruns the 200
 * wide cut at both ends.
 */
const strip = thing(
  'strip',
  { x: 20, y: 450 },
  [piece(Cut, { width: 200, height: 26 })],
  [thing('words', { x: -30 }, [piece(TextField, { size: 20, text: '恭喜玩家获得大奖，恭喜玩家获得大奖' })])],
);

/**
 * The chips have no positions of their own; the layout gives them.
 */
const chips = thing(
  'chips',
  { x: 20, y: 490 },
  [piece(Layout, { gap: 4 })],
  [1, 2, 3, 4, 5].map((n) => thing(`chip ${n}`, [frame(`gameScene.plist/score${n}.png`, 23, 23)])),
);

/**
 * Shows its item as text, so item 0 reads "第 0 行". The tests tell rows apart by these words.
 * Without a label the item is ignored.
 */
export class Row extends Behaviour {
  label: TextField | null = null;
  onDataChange(item: unknown): void {
    if (this.label) this.label.text = `第 ${item} 行`;
  }
}

/** A row of either list. */
class RowUI extends Parser {
  /**
   * A field initializer, so that each instance builds a tree of its own; rows could not share one.
   */
  readonly root = row(240, 46);
}
class ColumnUI extends Parser {
  readonly root = row(90, 60);
}
/**
 * The label goes to `Row`, which writes it, and to the child object, which shows it.
 */
function row(width: number, height: number): Thing {
  const label = caption(width, height);
  const back: Piece<Sprite> = piece(Sprite, {
    source: 'public.plist/contentBg.png',
    width,
    height,
    scale9Rect: new Rect(20, 20, 2, 2),
    mouseEnabled: true,
  });
  return thing('row', [back, piece(Row, { label })], [thing('label', [label])]);
}

/**
 * With its gap a row takes 50 pixels in the first list and 94 in the second, so 30 items overflow
 * both views, 300 high and 400 wide.
 */
const lists = [
  thing('list', { x: 500, y: 20 }, [
    piece(List, { itemRenderer: Resource.load(RowUI) }),
    piece(Scroller, { width: 240, height: 300, direction: 'Vertical' }),
    piece(Layout, { type: 'Vertical', gap: 4 }),
  ]),
  thing('strip list', { x: 500, y: 340 }, [
    piece(List, { itemRenderer: Resource.load(ColumnUI) }),
    piece(Scroller, { width: 400, height: 60, direction: 'Horizontal' }),
    piece(Layout, { gap: 4 }),
  ]),
];

/**
 * `types` and `values` run in parallel: in the second style, 3 stands second and belongs to "26".
 */
const rich = thing('rich', { x: 500, y: 420 }, [
  piece(RichText, {
    styleList: [
      { text: '恭喜', types: [3], values: ['20'] },
      { text: '德州之王', types: [0, 3, 4], values: ['#ffcc00', '26', ''] },
      { text: '获胜', types: [3, 6], values: ['20', '#c00000,4'] },
    ],
  }),
]);

/**
 * The page is carried in the address itself, so showing it needs no server.
 */
const web = thing('web', { x: 760, y: 20 }, [
  piece(WebView, {
    width: 180,
    height: 80,
    url: 'data:text/html;charset=utf-8,<h1 style="color:gold">德州扑克</h1>',
  }),
]);

/**
 * Has no position: the anchor keeps it in the lower right corner when the stage changes its size.
 */
const corner = thing('corner', [
  frame('public.plist/closeBtn2.png', 40, 40),
  piece(UIAnchor, { right: 0, bottom: 0 }),
]);

/** Every control in all its states. */
export class ControlsUI extends Parser {
  /**
   * Has to be loaded before `init`, so a sheet used by a new sample belongs here too.
   */
  override readonly resource = [
    ...['public', 'avater', 'buySitDown', 'gameScene', 'mainScene'].flatMap(sheet),
    'res/resource/progressTimerBg.png',
  ];
  /**
   * The backdrop comes first, so that the samples lie over it.
   */
  readonly root = [
    thing('back', [
      piece(Box, { width: 960, height: 640, color: new Color(0.1, 0.1, 0.3) }),
      piece(UIStretch, { percentWidth: 100, percentHeight: 100 }),
    ]),
    ...texts,
    ...inputs,
    low,
    ...buttons,
    checkBox('check up', 20, 0),
    checkBox('check down', 60, 1),
    ...clocks,
    slider(),
    raise(),
    bar,
    ...pictures,
    avatar,
    strip,
    chips,
    ...lists,
    rich,
    web,
    corner,
  ];
}
