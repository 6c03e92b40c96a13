/** Milliseconds by which the time of day has to run ahead at once: less is the rounding of two clocks. */
const NAP = 1000;

let lead = Date.now() - performance.now();
let slept = 0;
/** Nobody sees a page that sleeps. Where the page is seen all the time, somebody has set the clock. */
let wasHidden = false;
const page = globalThis.document as Document | undefined;
page?.addEventListener('visibilitychange', () => {
  wasHidden = true;
});

/** Milliseconds that only ever grow, also while a phone sleeps: on most of them the page's own clock stops then. */
export function now(): number {
  const awake = performance.now();
  const before = lead;
  lead = Date.now() - awake;
  if (lead - before > NAP && (wasHidden || !page || page.hidden)) slept += lead - before;
  wasHidden = page?.hidden ?? false;
  return awake + slept;
}
