import { TouchEvent } from '../kelo/gui/index.ts';
import { Notice, type NoticeData } from './Notice.ts';

export interface AlertData extends NoticeData {
  /** Whether a tap beside the alert closes it; left out, as its screen says. */
  autoClose?: boolean | null;
}

/** A message with one button. However the player closes it, `okHandler` runs. */
export class Alert extends Notice {
  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.okButton, this.onOKButton);
  }

  override setData(data: AlertData): void {
    super.setData(data);
    this.autoClose = data.autoClose ?? this.autoClose;
  }

  onOKButton(): void {
    this.dismiss();
  }

  override close(): void {
    super.close();
    this.answer(this.okHandler);
  }
}
