import { type Button, type TextField, TouchEvent, UIBehaviour } from '../kelo/gui/index.ts';
import { destroy, Tween } from '../kelo/index.ts';
import { BaseBehaviour } from './BaseBehaviour.ts';
import { callHandler, type Handler } from './handler.ts';
import type { BannerData } from './popups.ts';

/** A strip that slides in at the top, stays a while and leaves. With an `okHandler` it asks a question. */
export class Banner extends BaseBehaviour {
  /** Seconds that it stays. */
  durationTime = 0;
  /** The whole width for the text, or room for the buttons. */
  messageLabel1!: TextField;
  messageLabel2: TextField | null = null;
  okBtn: Button | null = null;
  cancelBtn: Button | null = null;
  okHandler: Handler | null = null;
  cancelHandler: Handler | null = null;
  /** What the handlers run on. */
  thisObject: unknown = null;

  private isLeaving = false;

  setData(data: BannerData): void {
    const message = data.message ?? '';
    this.okHandler = data.okHandler ?? null;
    this.cancelHandler = data.cancelHandler ?? null;
    this.thisObject = data.thisObject ?? null;
    this.durationTime = data.duration || (this.okHandler ? 6 : timeToRead(message));
    this.messageLabel1.text = this.okHandler ? '' : message;
    if (this.messageLabel2) this.messageLabel2.text = this.okHandler ? message : '';
    if (this.okBtn && data.okButtonText) this.okBtn.text = data.okButtonText;
    if (this.cancelBtn && data.cancelButtonText) this.cancelBtn.text = data.cancelButtonText;
  }

  start(): void {
    this.setUpButton(this.okBtn, this.onOKButton);
    this.setUpButton(this.cancelBtn, this.onCancelButton);
    this.transform.y = -this.height;
    this.slide(0, () => this.invoke('close', this.durationTime));
  }

  onOKButton(): void {
    this.answer(this.okHandler);
  }

  onCancelButton(): void {
    this.answer(this.cancelHandler);
  }

  close(): void {
    if (this.isLeaving) return;
    this.isLeaving = true;
    Tween.stop(this.transform);
    this.slide(this.transform.y - this.height, () => destroy(this.gameObject));
  }

  override onDestroy(): void {
    Tween.stop(this.transform);
    super.onDestroy();
  }

  private get height(): number {
    return this.transform.bounds.height;
  }

  private slide(y: number, onComplete: () => void): void {
    Tween.to(this.transform, 200, { y, onComplete });
  }

  private setUpButton(button: Button | null, handler: () => void): void {
    if (!button) return;
    this.setVisible(button.gameObject, this.okHandler !== null);
    this.addEvent(TouchEvent.TouchTab, button, handler);
    // It slides under whatever finger is on its way to what it covers.
    button.getComponent(UIBehaviour)?.rest();
  }

  /** Two taps are one answer. */
  private answer(handler: Handler | null): void {
    if (this.isLeaving) return;
    this.close();
    callHandler(handler, this.thisObject);
  }
}

function timeToRead(text: string): number {
  return Math.min(6, Math.max(3, text.length / 7));
}
