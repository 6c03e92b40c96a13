import type { Page } from 'playwright-core';

interface TraceEvent {
  name: string;
  /** Microseconds of processor time. */
  tdur?: number;
}

/** Calls of the game's code by the browser. The last is what goes on after a wait, as when a picture has come. */
const CALLS = ['FireAnimationFrame', 'FunctionCall', 'TimerFire', 'RunMicrotasks'];

/**
 * What the page's script does during `play`, in milliseconds of processor time: neither the software that
 * stands in for a graphics card nor the machine's other work counts.
 */
export async function workDuring(page: Page, play: () => Promise<unknown>) {
  const browser = page.context().browser();
  await browser?.startTracing(page, { categories: ['devtools.timeline'] });
  await play();
  const trace = (await browser?.stopTracing())?.toString() ?? '';
  const { traceEvents } = JSON.parse(trace) as { traceEvents: TraceEvent[] };
  const times = (...names: string[]) =>
    traceEvents.flatMap(({ name, tdur }) => (names.includes(name) && tdur ? [tdur / 1000] : []));
  return {
    calls: times(...CALLS),
    passes: times('FireAnimationFrame'),
    frames: traceEvents.filter(({ name }) => name === 'PrePaint').length,
  };
}
