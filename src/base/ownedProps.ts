import type { Columns } from './rows.ts';

/** What the player owns of each prop: a count or seconds. */
export type OwnedProps = Columns<{ CateID: number; PropCount: number | string }>;

/** What has changed of them, with what is left of each. A newcomer's comes without a list. */
export interface PropUpdate {
  data?: { nResID: number; nTime: number }[];
}
