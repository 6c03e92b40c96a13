import { atMost } from './timeLimit.ts';

/** How many files that nobody waits for come at a time: the browser's other connections stay free. */
const LANES = 3;
/** Milliseconds after which one no longer holds up the rest: some are never answered. */
const PATIENCE = 60_000;

let awaited = 0;
let running = 0;
const waiting: (() => void)[] = [];

/** What the player waits for: until it is there, nothing is begun that may come later. */
export async function first<T>(work: Promise<T>): Promise<T> {
  awaited++;
  return work.finally(() => {
    awaited--;
    goOn();
  });
}

/** What may come later, one after another; what is missing in the picture on the screen comes before the rest. */
export function later<T>(work: () => Promise<T>, isMissed = false): Promise<T> {
  return new Promise((resolve, reject) => {
    const begin = () => {
      running++;
      atMost(PATIENCE, work().then(resolve, reject))
        .catch(() => {})
        .finally(() => {
          running--;
          goOn();
        });
    };
    if (isMissed) waiting.unshift(begin);
    else waiting.push(begin);
    goOn();
  });
}

function goOn(): void {
  while (awaited === 0 && running < LANES) {
    const begin = waiting.shift();
    if (!begin) return;
    begin();
  }
}
