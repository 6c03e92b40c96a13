/** Ends a request that takes longer. Old phones have no `AbortSignal.timeout`, whose clock would also run on. */
export async function inTime<T>(
  milliseconds: number,
  request: (signal: AbortSignal) => Promise<T>,
): Promise<T> {
  const stop = new AbortController();
  const clock = setTimeout(() => stop.abort(), milliseconds);
  try {
    return await request(stop.signal);
  } finally {
    clearTimeout(clock);
  }
}
