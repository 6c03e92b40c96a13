/*
 * Fills the window that alert and dialog share from one data object. `setData` only stores the
 * handler and the object it runs on; when to run it is up to the subclass, which passes its choice
 * to `answer`. Captions that are left out come from the game's own texts.
 */
import type { Button, Sprite, TextField } from '../kelo/gui/index.ts';
import { globals } from './globals.ts';
import { callHandler, type Handler } from './handler.ts';
import { Window } from './Window.ts';

export interface NoticeData {
  message: string;
  title?: string | null;
  okButtonText?: string | null;
  okHandler?: Handler | null;
  thisObject?: unknown;
}

/** What alert and dialog have in common: a title, a message and a button that agrees. */
export abstract class Notice extends Window {
  okButton!: Button;
  messageLabel!: TextField;
  titleLabel!: TextField;
  /** The usual title as a picture. */
  titleImg: Sprite | null = null;
  okHandler: Handler | null = null;
  /** What the handlers run on. */
  thisObject: unknown = null;

  setData({ message, title, okButtonText, okHandler = null, thisObject = null }: NoticeData): void {
    const { ALERT_DEFAULT_TITLE, ALERT_DEFAULT_BUTTON_CONFIRM_LABEL } = globals.texts;
    if (this.titleImg) {
      // An empty title is not null: unless the usual one is empty as well, the label shows instead
      // of the picture, filled with the usual title.
      const isUsual = title == null || title === ALERT_DEFAULT_TITLE;
      this.setVisible(this.titleImg.gameObject, isUsual);
      this.setVisible(this.titleLabel.gameObject, !isUsual);
    }
    this.titleLabel.text = title || ALERT_DEFAULT_TITLE;
    this.messageLabel.text = message;
    this.okButton.text = okButtonText || ALERT_DEFAULT_BUTTON_CONFIRM_LABEL;
    this.okHandler = okHandler;
    this.thisObject = thisObject;
  }

  protected answer(handler: Handler | null): void {
    callHandler(handler, this.thisObject);
  }
}
