import { Layout, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** A phrase that a tap says. */
export class ChatLanguageListItem extends BaseBehaviour {
  massage!: TextField;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.massage, this.onMassage);
  }

  /** The line below goes down with a phrase that takes two. */
  onDataChange(phrase: string): void {
    this.massage.text = phrase;
    this.massage.validateNow();
    this.getComponent(Layout)?.layout();
  }

  onMassage(): void {
    this.sendMessageUpwards('send', this.massage.text);
  }
}
