/*
 * Puts the text of the match rules into its label as the window awakes.
 */
import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { TextField } from '../kelo/gui/index.ts';
import { Window } from '../vek/index.ts';

/** The rules of the sit-and-go matches. */
export class SNGHelpWindow extends Window {
  helpText!: TextField;

  awake(): void {
    this.helpText.text = LanguageConfig.SNGMatchRegulation;
  }
}
