import { CMDConfig as CMD } from '../src/base/CMDConfig.ts';
import type { Guest } from './contract.ts';

/** What a system message is about, and how the client takes it. */
export const Kind = { Notice: 1, Error: 2, Announcement: 4, Shout: 8, ForcedOut: 1000 } as const;

/** What the client has texts for, also as the reason why somebody gets no chair. */
export const Code = { OutOfCoins: 5, TableDissolved: 14, TableFull: 58 } as const;

/** `content` is a code that the client has a text for, or the text itself of an announcement or a shout. */
export function notify(
  to: Pick<Guest, 'send'>,
  kind: (typeof Kind)[keyof typeof Kind],
  content: number | string,
): void {
  to.send(CMD.GET_SYSMESSAGE, { wMessageType: kind, szContent: content });
}
