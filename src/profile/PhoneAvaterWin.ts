import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import { type Button, TouchEvent } from '../kelo/gui/index.ts';
import { Window } from '../vek/index.ts';

const Source = { camera: '1', album: '2' } as const;

/** Asks where the player's photo comes from. The phone sees to the rest, and tells the lobby. */
export class PhoneAvaterWin extends Window {
  /** The camera. */
  uploadButton!: Button;
  /** The album. */
  localButton!: Button;

  override start(): void {
    super.start();
    this.addEvent(TouchEvent.TouchTab, this.uploadButton, () => this.takePhoto(Source.camera));
    this.addEvent(TouchEvent.TouchTab, this.localButton, () => this.takePhoto(Source.album));
  }

  private takePhoto(source: (typeof Source)[keyof typeof Source]): void {
    const bridge = NativeBridge.getInstance();
    if (bridge.isPhone) bridge.localPhoto(source);
    else this.showBanner(null, LanguageConfig.photoNeedsPhone);
    this.close();
  }
}
