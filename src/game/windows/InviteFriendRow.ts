/*
 * Shows one friend and passes that friend upwards when the button is tapped. InviteFriendPanel
 * hears it as onFriendChosen, remembers who was asked and refreshes its list, which brings the row
 * new data with isInvited set.
 */
import { genderPicture } from '../../base/badges.ts';
import { shortName, showFace, stateOf } from '../../base/friends.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';
import type { Invitable } from './InviteFriendPanel.ts';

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
    const { friend } = data;
    showFace(this.head, friend);
    this.nickNameLabel.text = shortName(friend);
    this.sexIcon.source = genderPicture(friend.gender);
    this.statusLabel.text = stateOf(friend);
    // The row keeps no memory of its own: isInvited comes from the panel and outlasts a new list.
    this.inviteBtn.enabled = !data.isInvited;
  }

  onInviteBtn(): void {
    this.sendMessageUpwards('onFriendChosen', this.data?.friend);
  }
}
