/*
 * Builds a row of the world chat: a strip, the text and a dividing line, stacked by a vertical
 * layout that ChatWorldItem runs again for each message.
 */
import { Layout } from '../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../kelo/index.ts';
import { label, picture } from '../vek/ui/index.ts';
import { ChatWorldItem } from './ChatWorldItem.ts';

/**
 * Has no height of its own: a text 20 high gives a row of 1 + 11 + 20 + 11 + 1 = 44.
 */
const chatLabel = label({ size: 20, width: 700, textAlign: 'left', verticalAlign: 'top' });

export class ChatWorldItemUI extends Parser {
  override readonly resource = [...sheet('public'), ...sheet('mainScene')];
  readonly root = thing(
    'ChatWorldItem',
    [piece(Layout, { type: 'Vertical', gap: 11 }), piece(ChatWorldItem, { chatLabel })],
    [
      picture('Sprite', 0, 0, 'public.plist/toumingtu.png', { width: 20, height: 1 }),
      thing('chatLabel', { x: 18 }, [chatLabel]),
      picture('line', 0, 0, 'mainScene.plist/partition_line.png', { width: 731, height: 1 }),
    ],
  );
}
