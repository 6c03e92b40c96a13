export interface Goal {
  /** What a figure may be, in its own unit. */
  most?: number;
}

/** Prints a figure, and beside it what it should be. */
export function report(what: string, value: number, unit: string, { most }: Goal = {}): void {
  const digits = Number.isInteger(value) ? 0 : 2;
  const result = `${value.toFixed(digits)} ${unit}`.padEnd(26);
  const verdict = most === undefined ? '' : `${value <= most ? '✓' : '✗'} at most ${most}`;
  process.stdout.write(`${what.padEnd(52)} ${result} ${verdict}\n`);
}
