/*
 * Builds the pictures that point at parts of the table during the lesson, and returns them in two
 * sets: one laid out on the table, one tied to corners of the screen. The sets are made of groups,
 * each with a Pointer for the place it stands for, which a step of the screenplay names in
 * `points`. One place can have groups in both sets, so the returned list of pointers is what
 * reaches them all.
 */
import { PANEL_CORNER } from '../game/table/operatePanel.ts';
import { Sprite, UIAnchor } from '../kelo/gui/index.ts';
import { Color, type Piece, type Properties, piece, Rect, type Thing, thing } from '../kelo/index.ts';
import { label } from '../vek/ui/index.ts';
import { drawn } from './drawn.ts';
import { type Pointed, Pointer } from './Pointer.ts';

/**
 * Callouts, frames and arrows. Each keeps its place beside what it points at, however wide the screen: what points
 * at the table lies on it, and everything else goes by the same corner as its target.
 */
export function pointers() {
  const all: Piece<Pointer>[] = [];
  const group = (name: string, at: Pointed, objects: Thing[], anchor?: Properties<UIAnchor>) => {
    const pointer = piece(Pointer, { at });
    all.push(pointer);
    // Begins inactive, so that nothing is pointed at until the group is activated.
    const place = { active: false, boundsChildrenEnabled: false };
    return thing(name, place, anchor ? [pointer, piece(UIAnchor, anchor)] : [pointer], objects);
  };

  const onTable = [
    group('第一步', 'table', [
      calloutBefore('底池', 340, 169, 80),
      calloutBefore('庄家标识', 318, 436, 100),
      calloutAfter('公共牌', 730, 285, 86),
      calloutAfter('您的手牌', 612, 479, 104),
      calloutAfter('您的牌型', 612, 525, 104),
    ]),
    group('第二步', 'fullHouse', [frame(428, 235, 304, 130), frame(531.5, 453, 85, 107)]),
    group('第五步', 'functions', [calloutAfter('点击头像查看详情', 180, 175, 184)]),
  ];
  // The two frames at the panel share one arrow position: with its width of 45 its middle is at
  // 267 + 22.5 = 289.5, and theirs are at 195 + 95 = 290 and 2 + 285 = 287.
  const overAll = [
    group('第二步', 'fullHouse', [frame(3, 230.5, 300, 59)], { left: 0, top: 0 }),
    group('第三步', 'call', [frame(195, -9.5, 190, 67), arrow(267, -68.5)], PANEL_CORNER),
    group('第四步', 'actions', [frame(2, -9.5, 570, 67), arrow(267, -68.5)], PANEL_CORNER),
    group('第五步', 'functions', [calloutAfter('牌型列表', 160, -55, 104)], { left: 0, bottom: 0 }),
    group('第五步', 'functions', [calloutBelow('增加筹码', -35, 50)], { right: 0, top: 0 }),
  ];
  // `group` filled this list while the sets were built, so it holds the 3 of the table before the
  // 5 of the corners.
  return { pointers: all, onTable, overAll };
}

/**
 * The usual height holds one line. The upright callout passes 20 for the width and 100 for the
 * height, room for four characters of size 20 one below another.
 */
const words = (text: string, width: number, height = 20) =>
  label({ text, size: 20, width, height, textAlign: 'left', color: Color.black });

/**
 * The corners outside the small rectangle keep their size when a callout is made wider.
 */
const BEFORE = { source: drawn('tutorialTip5'), scale9Rect: new Rect(8, 22, 2, 2) };
const AFTER = { source: drawn('tutorialTip0'), scale9Rect: new Rect(16, 24, 2, 2) };

/** To the left of its target. */
const calloutBefore = (text: string, x: number, y: number, width: number): Thing =>
  thing(
    text,
    { x, y },
    [piece(Sprite, { ...BEFORE, width, height: 30 })],
    [thing('TextField', { x: 7, y: 4 }, [words(text, width)])],
  );

/** To the right of it. */
const calloutAfter = (text: string, x: number, y: number, width: number): Thing =>
  thing(
    text,
    { x, y },
    [piece(Sprite, { ...AFTER, width, height: 30 })],
    [thing('TextField', { x: 16, y: 4 }, [words(text, width)])],
  );

/** Below it, with its words one under another. */
const calloutBelow = (text: string, x: number, y: number): Thing =>
  thing(
    text,
    { x, y },
    [],
    [
      thing('Sprite', { rotation: 90 }, [piece(Sprite, { ...AFTER, width: 120, height: 30 })]),
      thing('TextField', { x: -25, y: 10 }, [words(text, 20, 100)]),
    ],
  );

const frame = (x: number, y: number, width: number, height: number): Thing =>
  thing('Sprite', { x, y }, [
    piece(Sprite, { source: drawn('tutorialTip2'), scale9Rect: new Rect(18, 18, 2, 2), width, height }),
  ]);

const arrow = (x: number, y: number): Thing =>
  thing('Sprite', { x, y }, [piece(Sprite, { source: drawn('arrowTip'), width: 45, height: 47 })]);
