/*
 * Fills one row of the world chat: the message becomes a text, its kind picks the colour, and the
 * row is laid out anew around the result.
 */
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { SystemRecord } from '../base/SystemRecord.ts';
import { Layout, type TextField } from '../kelo/gui/index.ts';
import { Color } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { isAnnouncement, said } from './said.ts';

const LIGHT_BLUE = new Color(0.65, 0.8, 1);

/** One message of the world chat, as high as its text. */
export class ChatWorldItem extends BaseBehaviour {
  chatLabel!: TextField;

  onDataChange(message: SystemRecord): void {
    this.chatLabel.text = said(message, LanguageConfig.formateChatMsg2);
    this.chatLabel.color = isAnnouncement(message) ? Color.yellow : LIGHT_BLUE;
    // Measures the new text at once; the layout on the next line needs its height.
    this.chatLabel.validateNow();
    this.getComponent(Layout)?.layout();
  }
}
