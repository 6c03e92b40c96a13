import type { BaseBehaviour, Handler } from '../vek/index.ts';
import { LanguageConfig } from './LanguageConfig.ts';

/** Does something only when the player confirms it. */
export function ask(owner: BaseBehaviour, question: string, action: Handler): void {
  const { tishi, confirm, cancel } = LanguageConfig;
  owner.showDialog(null, question, tishi, confirm, cancel, action, null, owner);
}
