import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { TextField } from '../kelo/gui/index.ts';
import { Loading } from '../vek/index.ts';

/** Shown from the first picture to the end of the login. */
export class LoadSceneLoading extends Loading {
  gameCopyright!: TextField;

  override start(): void {
    super.start();
    this.gameCopyright.text = LanguageConfig.gameCopyright;
  }
}
