/** Milliseconds that only ever grow, also while the page sleeps in the background. */
export function now(): number {
  return performance.now();
}
