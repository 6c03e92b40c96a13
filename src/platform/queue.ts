/** So many files come at a time that nobody waits for: the browser's other connections stay free. */
const LANES = 3;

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

/** What may come later. */
export async function later<T>(work: () => Promise<T>): Promise<T> {
  while (awaited > 0 || running >= LANES) await new Promise<void>((go) => waiting.push(go));
  running++;
  return work().finally(() => {
    running--;
    goOn();
  });
}

function goOn(): void {
  for (const go of waiting.splice(0)) go();
}
