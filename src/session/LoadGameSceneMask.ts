import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import type { TextField } from '../kelo/gui/index.ts';
import { Application, SocketEvent } from '../kelo/index.ts';
import { Loading, type Responses } from '../vek/index.ts';

/** Shown on the way to a table, with one piece of advice. */
export class LoadGameSceneMask extends Loading {
  override readonly response: Responses<LoadGameSceneMask> = { onSocketClose: SocketEvent.Close };

  tipText!: TextField;

  override awake(): void {
    super.awake();
    // The line may break in the frame of the tap.
    this.initResponse();
  }

  override start(): void {
    super.start();
    // While the servers agree on a chair.
    Application.prepareLevel('GameSceneUI');
    const tips = LanguageConfig.loadGameTips;
    this.tipText.text = tips[Utils.getRandom(0, tips.length - 1)];
  }

  /** The way ends here, unless the table is being opened already. */
  onSocketClose(): void {
    if (!Application.isLoadingLevel) this.showBanner(null, LanguageConfig.connectClose);
  }
}
