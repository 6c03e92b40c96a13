import { Sprite } from '../../kelo/gui/index.ts';
import { piece, thing } from '../../kelo/index.ts';
import { label } from '../../vek/ui/index.ts';
import { ChipsPanel } from '../ChipsPanel.ts';
import { drawn } from './drawn.ts';

/** How large an amount is drawn, beside that of an ordinary table, and how far from its place there. */
export interface Size {
  scale: number;
  x: number;
  y: number;
}

interface Look {
  x: number;
  y: number;
  name: string;
  amountName: string;
  source: string;
  width: number;
}

/** What a player has bet. */
export function bet(place: { x: number; y: number }, size: Size) {
  const source = drawn('chipValueBg');
  return chips({ ...place, name: '筹码面板', amountName: '筹码数量', source, width: 110 }, size);
}

export function pot(size: Size) {
  const source = drawn('chipValueBg2');
  return chips({ x: 412, y: 172, name: '底池面板', amountName: '底池数量', source, width: 130 }, size);
}

/** An amount, to the right of the chip that is drawn on its plate. */
function chips({ x, y, name, amountName, source, width }: Look, size: Size) {
  const chipLabelBg = piece(Sprite, { source, width, height: 27 });
  const chipLabel = label({ size: 20, width: width - 30, height: 20, shrinks: true });
  const panel = piece(ChipsPanel, { chipLabelBg, chipLabel });
  const parts = [thing('背景', [chipLabelBg]), thing(amountName, { x: 27, y: 4 }, [chipLabel])];
  const place = { x: x + size.x, y: y + size.y, scaleX: size.scale, scaleY: size.scale };
  return { panel, object: thing(name, place, [panel], parts) };
}
