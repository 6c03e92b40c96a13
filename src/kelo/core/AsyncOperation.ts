import { attempt } from './CallList.ts';

/** A load under way: a promise of what it brings, which also tells how far it is. */
export class AsyncOperation<T = void> extends Promise<T> {
  /** `then` and `catch` make plain promises: they hand the constructor a function, which this one does not take. */
  static override get [Symbol.species]() {
    return Promise;
  }

  /** From 0 to 1; unknown until the first file is there. */
  progress?: number;
  isDone = false;
  data?: T;
  /** Hears of each file, and once more when all is done. */
  callBack?: (operation: AsyncOperation<T>) => void;
  /** On whom it is called; on the operation itself when left out. */
  thisObject: unknown;

  readonly fail: (error: unknown) => void;
  private readonly resolve: (data: T) => void;

  constructor() {
    let ends!: [resolve: (data: T) => void, reject: (error: unknown) => void];
    super((...both) => {
      ends = both;
    });
    [this.resolve, this.fail] = ends;
  }

  call(): void {
    attempt(() => this.callBack?.call(this.thisObject ?? this, this));
  }

  /** What still comes after the end changes nothing. */
  proceed(progress: number): void {
    if (this.isDone) return;
    this.progress = progress;
    this.call();
  }

  finish(data: T): void {
    Object.assign(this, { progress: 1, isDone: true, data });
    this.call();
    this.resolve(data);
  }
}
