/** What browsers of 2021 and 2022 lack. */
const missing = {
  findLastIndex<T>(this: T[], is: (one: T, i: number, all: T[]) => unknown): number {
    let i = this.length - 1;
    while (i >= 0 && !is(this[i], i, this)) i--;
    return i;
  },
  findLast<T>(this: T[], is: (one: T, i: number, all: T[]) => unknown): T | undefined {
    return this[this.findLastIndex(is)];
  },
  at<T>(this: T[], i: number): T | undefined {
    return this[i < 0 ? this.length + i : i];
  },
};
for (const [name, value] of Object.entries(missing))
  if (!(name in Array.prototype))
    Object.defineProperty(Array.prototype, name, { value, configurable: true, writable: true });

export {};
