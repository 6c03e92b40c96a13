import type { Columns } from './rows.ts';

/** A shout to all uses one up. */
export const HORN = 224;
export const RENAME_CARD = 226;

/** What the player owns of each prop: a count or seconds. */
export type OwnedProps = Columns<{ CateID: number; PropCount: number }>;

/** What has changed of them, with what is left of each. A newcomer's comes without a list. */
export interface PropUpdate {
  data?: { nResID: number; nTime: number }[];
}
