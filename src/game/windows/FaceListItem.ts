import { TouchEvent } from '../../kelo/gui/index.ts';
import { type Animation, BaseBehaviour } from '../../vek/index.ts';
import { readChat } from '../chatMessage.ts';

/** Up to four faces side by side. A tap says one. */
export class FaceListItem extends BaseBehaviour {
  faces: readonly Animation[] = [];

  private messages: readonly string[] = [];

  start(): void {
    for (const [i, face] of this.faces.entries()) {
      this.addEvent(TouchEvent.TouchTab, face, () => this.sendMessageUpwards('send', this.messages[i]));
    }
  }

  onDataChange(messages: readonly string[]): void {
    this.messages = messages;
    for (const [i, face] of this.faces.entries()) {
      this.setVisible(face.gameObject, i < messages.length);
      if (i < messages.length) showFace(face, messages[i]);
    }
  }
}

/** Answers the words instead when the message is none of a face. */
export function showFace(face: Animation, message: string): string | null {
  const said = readChat(message);
  if ('words' in said) return said.words;
  face.animationSource = said.frames;
  face.refresh();
  return null;
}
