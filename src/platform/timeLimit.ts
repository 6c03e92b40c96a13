/**
 * Ends a request that takes longer, counted from the last call of `renew`. Old phones have no `AbortSignal.timeout`,
 * whose clock would also run on.
 */
export async function inTime<T>(
  milliseconds: number,
  request: (signal: AbortSignal, renew: () => void) => Promise<T>,
): Promise<T> {
  const stop = new AbortController();
  let clock: ReturnType<typeof setTimeout> | undefined;
  const renew = () => {
    clearTimeout(clock);
    clock = setTimeout(() => stop.abort(), milliseconds);
  };
  renew();
  try {
    return await request(stop.signal, renew);
  } finally {
    clearTimeout(clock);
  }
}

/** For what cannot be ended, such as an `import()`: it is waited for no longer. */
export async function atMost<T>(milliseconds: number, work: Promise<T>): Promise<T> {
  let clock: ReturnType<typeof setTimeout> | undefined;
  const limit = new Promise<never>((_, reject) => {
    clock = setTimeout(reject, milliseconds, new Error('There is no answer'));
  });
  return Promise.race([work, limit]).finally(() => clearTimeout(clock));
}
