/** The server sends some numbers as text: 5 and "5" are the same. */
const same = (a: unknown, b: unknown) => String(a) === String(b);

export function getItem<T>(array: readonly T[], property: keyof T, value: unknown): T | null {
  return array.find((item) => same(item[property], value)) ?? null;
}

export function indexOf(array: readonly unknown[], item: unknown): number {
  return array.findIndex((other) => same(other, item));
}

/** Takes out that very item. */
export function remove<T>(array: T[], item: T): void {
  const index = array.indexOf(item);
  if (index >= 0) array.splice(index, 1);
}

/** A whole number from `n` to `m`, both included. */
export function getRandom(n: number, m: number): number {
  return n + Math.floor(Math.random() * (m - n + 1));
}
