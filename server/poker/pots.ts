export interface Stake {
  chair: number;
  /** Chips put in during the whole hand. */
  paid: number;
  folded: boolean;
}

export interface Pot {
  amount: number;
  contenders: number[];
}

/**
 * The main pot first, then the side pots. An uncalled bet comes out as a last pot with its owner alone.
 * What a folded player put in beyond every contender belongs to the last pot.
 */
export function potsOf(stakes: readonly Stake[]): Pot[] {
  const live = stakes.filter((stake) => !stake.folded);
  const levels = [...new Set(live.map((stake) => stake.paid))].sort((a, b) => a - b);
  return levels.map((level, index) => {
    const floor = levels[index - 1] ?? 0;
    const ceiling = index === levels.length - 1 ? Number.POSITIVE_INFINITY : level;
    const part = (paid: number) => Math.min(paid, ceiling) - Math.min(paid, floor);
    return {
      amount: stakes.reduce((sum, stake) => sum + part(stake.paid), 0),
      contenders: live.filter((stake) => stake.paid >= level).map((stake) => stake.chair),
    };
  });
}
