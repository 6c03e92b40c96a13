import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import type { TextField } from '../kelo/gui/index.ts';
import { Loading } from '../vek/index.ts';

/** Shown on the way to a table, with one piece of advice. */
export class LoadGameSceneMask extends Loading {
  tipText!: TextField;

  override start(): void {
    super.start();
    const tips = LanguageConfig.loadGameTips;
    this.tipText.text = tips[Utils.getRandom(0, tips.length - 1)];
  }
}
