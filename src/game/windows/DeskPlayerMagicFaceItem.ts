import { type Button, TouchEvent } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';
import type { Throwable } from './DeskPlayerInfoWindow.ts';

/** Something to throw. Nobody throws at himself. */
export class DeskPlayerMagicFaceItem extends BaseBehaviour {
  face!: Button;

  private data: Throwable | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.face, this.onFace);
  }

  onDataChange(data: Throwable): void {
    this.data = data;
    this.face.enabled = data.canThrow;
    this.face.dress(`deskPlayerInfo.plist/${data.face.path}`);
  }

  onFace(): void {
    this.sendMessageUpwards('onFaceChosen', this.data?.face);
  }
}
