import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import type { TextField } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** An exchange as the server tells it. */
export interface ExchangeOrder {
  /** "2016-12-20 09:05:03" */
  Times: string;
  GoodName: string | null;
  /** 1 until somebody has looked at it, 2 until it is sent. */
  Status: number;
}

const { shopNotAudit, shopHadAudit, shopHadSend } = LanguageConfig;
const STATES: Record<number, string> = { 1: shopNotAudit, 2: shopHadAudit };

/** A past exchange. */
export class ExchangeHistoryItem extends BaseBehaviour {
  timeLabel!: TextField;
  nameLabel!: TextField;
  stateLabel!: TextField;

  onDataChange({ Times, GoodName, Status }: ExchangeOrder): void {
    this.timeLabel.text = String(Times).split(' ')[0];
    this.nameLabel.text = Utils.formatStrByLength(GoodName, 33);
    this.stateLabel.text = Status === undefined ? '' : (STATES[Status] ?? shopHadSend);
  }
}
