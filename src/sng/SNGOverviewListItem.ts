/*
 * Fills a row of the overview list with a caption and its value, rewriting both texts whenever the
 * row is given data.
 */
import type { TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

export interface OverviewLine {
  labelText1: string;
  labelText2: string;
}

export class SNGOverviewListItem extends BaseBehaviour {
  nameText!: TextField;
  contentText!: TextField;

  onDataChange({ labelText1, labelText2 }: OverviewLine): void {
    // The colon is added here, so captions are passed without one.
    this.nameText.text = `${labelText1}:`;
    this.contentText.text = labelText2;
  }
}
