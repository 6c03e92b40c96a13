import { now } from '../../platform/clock.ts';

const loaded = now();

/** In seconds. Time spent in the background counts. */
class Clock {
  /** Between this pass and the one before. */
  deltaTime = 0;
  /** Since the first pass. */
  fixedTime = 0;
  /** Passes completed. */
  frameCount = 0;
  private lastPass = 0;

  /** Since the engine was loaded, read afresh at every access. */
  get time(): number {
    return (now() - loaded) / 1000;
  }

  onUpdate(): void {
    const time = this.time;
    this.deltaTime = time - this.lastPass;
    if (this.frameCount > 0) this.fixedTime += this.deltaTime;
    this.lastPass = time;
  }
}

export const Time = new Clock();
