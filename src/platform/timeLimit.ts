/** A page that was held up, as by a slow phone, hears first what has come meanwhile: it counts its time in steps. */
const STEPS = 5;

/**
 * Ends a request that takes longer, counted from the last call of `renew`. Old phones have no `AbortSignal.timeout`,
 * whose clock would also run on.
 */
export async function inTime<T>(
  milliseconds: number,
  request: (signal: AbortSignal, renew: () => void) => Promise<T>,
): Promise<T> {
  const stop = new AbortController();
  let left = STEPS;
  const renew = () => {
    left = STEPS;
  };
  const clock = setInterval(() => {
    if (--left === 0) stop.abort();
  }, milliseconds / STEPS);
  try {
    return await request(stop.signal, renew);
  } finally {
    clearInterval(clock);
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
