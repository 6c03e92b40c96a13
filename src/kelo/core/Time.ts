import { now } from '../../platform/clock.ts';

const loaded = now();
let firstPass: number | null = null;
let lastPass = 0;

/** The engine's clock, in seconds. Time spent in the background counts. */
export const Time = {
  /** Seconds since the engine was loaded, read afresh at every access. */
  get time(): number {
    return (now() - loaded) / 1000;
  },
  /** Seconds between this pass and the one before. */
  deltaTime: 0,
  /** Seconds since the first pass. */
  fixedTime: 0,
  /** Passes completed. */
  frameCount: 0,

  onUpdate(): void {
    const time = Time.time;
    firstPass ??= time;
    Time.fixedTime = time - firstPass;
    Time.deltaTime = time - lastPass;
    lastPass = time;
  },
};
