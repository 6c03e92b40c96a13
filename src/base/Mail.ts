import type { ClaimedMail } from './MailStorage.ts';

/** The rows of a list of rewards, each as "1:20:500 1:21:10": kind, article and count. */
export interface RewardRows {
  Rwd?: string[];
}

/** A mail, as the mailbox shows it and as this device keeps it once it is claimed. */
export interface Mail extends ClaimedMail {
  mid: number | string;
  nickName: string;
  msg: string;
  /** Was opened. */
  isLook: boolean;
  canReceive: boolean;
  rewardType: number;
  /** An article and how many, or a list of rewards and its row, from 1; 0 for nothing. */
  propId: number;
  propNum: number;
  /** That list, when the server has told it. */
  r?: RewardRows;
}
