import type { Page } from 'playwright-core';
import { longestHalt } from './work.ts';

const SECONDS = 5;
const A_SECOND = 60;
const FRAMES = SECONDS * A_SECOND;

/**
 * The script of a frame while nobody touches anything, in milliseconds, and how many pictures are drawn in a
 * second. The frames come one after another, with the game's clock: on a busy machine a single one would mostly
 * wait for its code and data to come back to the processor.
 */
export async function atRest(page: Page) {
  let drawn = 0;
  const halt = await longestHalt(page, async () => {
    drawn = await page.evaluate(play, FRAMES);
  });
  return { script: halt / FRAMES, pictures: drawn / SECONDS };
}

/** In the page. Answers how many pictures the game has drawn; the software graphics would take long to show them. */
async function play(frames: number): Promise<number> {
  const { requestAnimationFrame: ask } = globalThis;
  const { prototype } = WebGL2RenderingContext;
  const { clear, drawElements } = prototype;
  const clock = performance.now.bind(performance);

  let next = await new Promise<FrameRequestCallback>((resolve) => {
    globalThis.requestAnimationFrame = (frame) => {
      resolve(frame);
      return 0;
    };
  });
  globalThis.requestAnimationFrame = (frame) => {
    next = frame;
    return 0;
  };
  let drawn = 0;
  prototype.clear = () => {
    drawn++;
  };
  prototype.drawElements = () => {};
  let time = clock();
  performance.now = () => time;

  await new Promise<void>((resolve) => {
    setTimeout(() => {
      for (let i = 0; i < frames; i++) {
        time += 1000 / 60;
        next(time);
      }
      resolve();
    });
  });

  Object.assign(prototype, { clear, drawElements });
  // The clock never goes back.
  const ahead = time - clock();
  performance.now = () => clock() + ahead;
  globalThis.requestAnimationFrame = (frame) => ask((time) => frame(time + ahead));
  requestAnimationFrame(next);
  return drawn;
}
