import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour, StringUtils } from '../vek/index.ts';

/** A question to the customer service as the web API tells it. */
export interface Feedback {
  /** "2016/12/20 09:05:03" */
  reqTime: string;
  c: string;
  /** The answer; empty until there is one. */
  re: string;
}

/** A question, and its answer right below however long the question is. */
export class FeedBackItem extends BaseBehaviour {
  askLabel!: TextField;
  answerLabel!: TextField;

  onDataChange({ reqTime, c, re }: Feedback): void {
    const { userAsk, customerAnswer, customerNoAnswer } = LanguageConfig;
    const [date] = String(reqTime ?? '').split(' ');
    this.askLabel.text = StringUtils.format(userAsk, date.replaceAll('/', '.'), c ?? '');
    this.answerLabel.text = re ? customerAnswer + re : customerNoAnswer;
    this.askLabel.validateNow();
    this.answerLabel.transform.y = this.askLabel.height;
  }
}
