/*
 * Builds one row of the phrase list, the words with a dividing line under them. The vertical
 * Layout sets the place of the line, so its y of 0 is only a start and a phrase of two lines
 * pushes it down.
 */
import { Layout } from '../../kelo/gui/index.ts';
import { Parser, piece, sheet, thing } from '../../kelo/index.ts';
import { label, picture } from '../../vek/ui/index.ts';
import { ChatLanguageListItem } from './ChatLanguageListItem.ts';
import { WORDS } from './look.ts';

const massage = label({ size: 20, width: 325, textAlign: 'left', color: WORDS });

export class ChatLanguageListItemUI extends Parser {
  override readonly resource = sheet('chatWindow');
  readonly root = thing(
    'ChatLanguageListItemUI',
    [piece(Layout, { type: 'Vertical', gap: 8 }), piece(ChatLanguageListItem, { massage })],
    [
      thing('TextField', { x: 7 }, [massage]),
      picture('Sprite', 0, 0, 'chatWindow.plist/listline.png', { width: 338, height: 8 }),
    ],
  );
}
