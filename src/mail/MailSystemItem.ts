import type { SystemNotice } from '../base/MailStorage.ts';
import { Utils } from '../base/Utils.ts';
import type { TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** A notice in the mailbox: what the player has got, and when. */
export class MailSystemItem extends BaseBehaviour {
  sysDescLabel!: TextField;
  sysTimeLabel!: TextField;

  onDataChange({ msg, time }: SystemNotice): void {
    this.sysDescLabel.text = msg;
    this.sysTimeLabel.text = Utils.formatDate(time, 'MM-dd');
  }
}
