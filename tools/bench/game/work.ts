import type { Page } from 'playwright-core';

interface TraceEvent {
  name: string;
  /** Microseconds of processor time. */
  tdur?: number;
}

/** Calls of the game's code by the browser. The last is what goes on after a wait, as when a picture has come. */
const CALLS = ['FireAnimationFrame', 'FunctionCall', 'TimerFire', 'RunMicrotasks'];

/**
 * How long the page's script halts everything else at the most during `play`, in milliseconds of processor time:
 * neither the software that stands in for a graphics card nor the machine's other work counts.
 */
export async function longestHalt(page: Page, play: () => Promise<unknown>): Promise<number> {
  const browser = page.context().browser();
  await browser?.startTracing(page, { categories: ['devtools.timeline'] });
  await play();
  const trace = (await browser?.stopTracing())?.toString() ?? '';
  const { traceEvents } = JSON.parse(trace) as { traceEvents: TraceEvent[] };
  const calls = traceEvents.filter(({ name }) => CALLS.includes(name));
  return Math.max(...calls.map(({ tdur = 0 }) => tdur / 1000));
}
