import { Application } from '../kelo/index.ts';
import type { BaseBehaviour } from '../vek/index.ts';
import { LanguageConfig } from './LanguageConfig.ts';

/** A scene that the game does not have yet asks for patience, as a window does. */
export function enterScene(view: BaseBehaviour, name: string): void {
  view.showLoading();
  Application.loadLevel(name).catch(() => {
    view.hideLoading();
    view.showBanner(null, LanguageConfig.functionIsDevelop);
  });
}
