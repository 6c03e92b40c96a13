/** Ends a request that takes longer. Old phones have no `AbortSignal.timeout`. */
export function timeLimit(milliseconds: number): AbortSignal {
  const stop = new AbortController();
  setTimeout(() => stop.abort(), milliseconds);
  return stop.signal;
}
