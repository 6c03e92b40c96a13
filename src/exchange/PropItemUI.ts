/*
 * Lays out a row of three cells for the list of owned things. Each cell comes back with its
 * object: the objects form the tree, and the cells go to PropItem in the order of their places,
 * which must match the order of things in a row.
 */
import { Button, Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing, Vector2 } from '../kelo/index.ts';
import { pressable } from '../vek/ui/index.ts';
import { PropCell } from './PropCell.ts';
import { PropItem } from './PropItem.ts';

const drawn = (name: string) => `userInfo.plist/${name}.png`;

function propCell(name: string, x: number) {
  const square = (source: string, size: number, alpha = 1) =>
    piece(Sprite, {
      source: drawn(source),
      width: size,
      height: size,
      position: new Vector2(-size / 2, -size / 2),
      alpha,
    });
  const propImg = square('bg_daoju', 100);
  const choosedBg = square('bg_daojuxuanzhong', 110, 0);
  const cell = piece(PropCell, { propImg, choosedBg });
  const object = thing(
    name,
    { x, y: 55 },
    [square('bg_daoju', 100), piece(Button, { touchDeley: 0 }), pressable(), cell],
    [thing('选中背景', [choosedBg]), thing('道具图标', [propImg])],
  );
  return { cell, object };
}

/**
 * The centres are 110 apart, as wide as the mark of choice, so marks would cover 0 to 110, 110 to
 * 220 and 220 to 330 without overlapping.
 */
const cells = [propCell('item0', 55), propCell('item1', 165), propCell('item2', 275)];

export class PropItemUI extends Parser {
  override readonly resource = sheet('userInfo');
  readonly root = thing(
    'PropItemUI',
    [piece(PropItem, { cells: cells.map(({ cell }) => cell) })],
    cells.map(({ object }) => object),
  );
}
