import { genderPicture } from '../../base/badges.ts';
import { showFace } from '../../base/friends.ts';
import { LanguageConfig } from '../../base/LanguageConfig.ts';
import { Utils } from '../../base/Utils.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';
import type { Invitable } from './InviteFriendPanel.ts';

/** As `formatStrByLength` counts: eight Chinese characters, or a guest's whole name. */
const NAME_WIDTH = 24;

/** A friend with a button to ask for company, once. */
export class InviteFriendRow extends BaseBehaviour {
  head!: Sprite;
  nickNameLabel!: TextField;
  sexIcon!: Sprite;
  statusLabel!: TextField;
  inviteBtn!: Button;

  private data: Invitable | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.inviteBtn, this.onInviteBtn);
  }

  onDataChange(data: Invitable): void {
    this.data = data;
    const { nickName, gender, serverId } = data.friend;
    const { inviteFriendStatus1, inviteFriendStatus2 } = LanguageConfig;
    showFace(this.head, data.friend);
    this.nickNameLabel.text = Utils.formatStrByLength(nickName, NAME_WIDTH);
    this.sexIcon.source = genderPicture(gender);
    this.statusLabel.text = serverId ? inviteFriendStatus2 : inviteFriendStatus1;
    this.inviteBtn.enabled = !data.isInvited;
  }

  onInviteBtn(): void {
    this.sendMessageUpwards('onFriendChosen', this.data?.friend);
  }
}
