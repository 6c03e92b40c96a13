type Test<T> = (one: T, i: number, all: T[]) => unknown;

declare global {
  interface Array<T> {
    at(i: number): T | undefined;
    findLastIndex(is: Test<T>): number;
    findLast(is: Test<T>): T | undefined;
  }
}

/** What phones of five years ago lack, and the game uses all the same. */
const missing = {
  at<T>(this: T[], i: number): T | undefined {
    return this[i < 0 ? this.length + i : i];
  },
  findLastIndex<T>(this: T[], is: Test<T>): number {
    let i = this.length - 1;
    while (i >= 0 && !is(this[i], i, this)) i--;
    return i;
  },
  findLast<T>(this: T[], is: Test<T>): T | undefined {
    return this[this.findLastIndex(is)];
  },
};

// Where PixiJS walks an array with `for…in`, it must not meet these.
for (const [name, value] of Object.entries(missing))
  if (!(name in Array.prototype))
    Object.defineProperty(Array.prototype, name, { value, configurable: true, writable: true });

export {};
