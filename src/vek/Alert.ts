import { TouchEvent } from '../kelo/gui/index.ts';
import { Application } from '../kelo/index.ts';
import { Notice, type NoticeData } from './Notice.ts';
import { openAlert } from './popups.ts';

export interface AlertData extends NoticeData {
  /** Whether a tap beside the alert closes it; left out, as its screen says. */
  autoClose?: boolean | null;
  /** It is as true in the next scene, where it comes again if nobody has read it. */
  isNews?: boolean;
}

/** A message with one button. However the player closes it, `okHandler` runs. */
export class Alert extends Notice {
  private news: AlertData | null = null;
  private readonly scene = Application.levelReady;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.okButton, this.onOKButton);
  }

  override setData(data: AlertData): void {
    super.setData(data);
    this.autoClose = data.autoClose ?? this.autoClose;
    this.news = data.isNews ? data : null;
  }

  onOKButton(): void {
    this.dismiss();
  }

  override close(): void {
    super.close();
    this.answer(this.okHandler);
  }

  override onDestroy(): void {
    super.onDestroy();
    const hasGoneWithScene = !this.isClosing && this.scene !== Application.levelReady;
    if (this.news && hasGoneWithScene) openAlert(null, this.news);
  }
}
