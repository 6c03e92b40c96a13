/*
 * Asks a question with two outcomes. Both ways out start with the inherited close and end in the
 * inherited `answer`; the override of `close` hands it `cancelHandler`, so whatever closes the
 * dialog through that method counts as a refusal.
 */
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import { globals } from './globals.ts';
import type { Handler } from './handler.ts';
import { Notice, type NoticeData } from './Notice.ts';

export interface DialogData extends NoticeData {
  cancelButtonText?: string | null;
  cancelHandler?: Handler | null;
}

/** A question. `okHandler` runs when the player agrees, `cancelHandler` however else the dialog is closed. */
export class Dialog extends Notice {
  cancelButton!: Button;
  cancelHandler: Handler | null = null;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.okButton, this.onOKButton);
    this.addEvent(TouchEvent.TouchTab, this.cancelButton, this.onCancelButton);
  }

  override setData(data: DialogData): void {
    super.setData(data);
    // An empty caption falls back to the usual one too.
    this.cancelButton.text = data.cancelButtonText || globals.texts.ALERT_DEFAULT_BUTTON_CANCEL_LABEL;
    this.cancelHandler = data.cancelHandler ?? null;
  }

  onOKButton(): void {
    if (this.isClosing) return;
    // `this.close()` would run `cancelHandler` before `okHandler`.
    super.close();
    this.leaveList();
    this.answer(this.okHandler);
  }

  onCancelButton(): void {
    this.dismiss();
  }

  override close(): void {
    super.close();
    this.answer(this.cancelHandler);
  }
}
