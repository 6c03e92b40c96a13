/** What a system message is about. The ticker, the world chat and the table read some of them too. */
export const SystemMessage = {
  Notice: 1,
  Error: 2,
  Announcement: 4,
  WorldShout: 8,
  ForcedExit: 1000,
  /** Trouble with the server that the connection was moved to. */
  ServerTrouble: 2000,
} as const;

/** What a notice or an error tells, among those that the game does something about. */
export const SystemCode = { OutOfCoins: 5, TableDissolved: 14, TableFull: 58 } as const;

/** Pushed by the server at any time. Everybody gets it and takes what is for them. */
export interface SystemRecord {
  wMessageType: number;
  /** A result code, or the text itself of an announcement or a shout. */
  szContent: number | string;
}

export const codeOf = ({ szContent }: SystemRecord): number => Number(szContent);
