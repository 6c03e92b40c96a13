/*
 * Lays out a chat bubble from background, words and arrow, each in a child of its own, with
 * PaopaoText on the root as the handle to all three.
 */
import { Sprite } from '../../kelo/gui/index.ts';
import { Color, Parser, piece, Rect, sheet, thing } from '../../kelo/index.ts';
import { label } from '../../vek/ui/index.ts';
import { PaopaoText } from './PaopaoText.ts';

/**
 * The nine-slice grid lets the bubble grow without stretching its corners.
 */
const paopaoBg = piece(Sprite, {
  source: 'chatWindow.plist/qipao_01.png',
  scale9Rect: new Rect(10, 10, 10, 10),
});
const paopaoLabel = label({ size: 20, width: 180, color: Color.black, verticalAlign: 'top' });
const arrowBg = piece(Sprite, { source: 'chatWindow.plist/qipao_02.png', width: 18, height: 12 });

export class PaopaoTextUI extends Parser {
  override readonly resource = sheet('chatWindow');
  readonly root = thing(
    'PaopaoTextUI',
    [piece(PaopaoText, { paopaoBg, paopaoLabel, arrowBg })],
    [thing('背景', [paopaoBg]), thing('消息', [paopaoLabel]), thing('箭头', [arrowBg])],
  );
}
