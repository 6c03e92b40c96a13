/*
 * Checks how tweens write numbers over time, hand them over to one another and end, and the shape
 * of the easings. Plain objects serve as targets, since a tween needs no more than named numbers;
 * a real transform is used only where its object is destroyed. `pass` and `run` move the clock,
 * and the expectations compare the values and the calls of `onUpdate` and `onComplete`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { destroyImmediate, GameObject, Tween } from '../index.ts';
import { freshStage, pass, run } from '../testing.ts';

beforeEach(freshStage);

test('a tween follows the clock and ends exactly, whatever the frames do', () => {
  const target = { x: 10, y: 0.1 };
  const onUpdate = vi.fn();
  const onComplete = vi.fn();
  Tween.to(target, 500, { x: 110, y: 0.3, onUpdate, onComplete });
  expect(target.x).toBe(10);
  pass(100);
  // A fifth of 500 ms has passed: 10 + 100 * 0.2.
  expect(target.x).toBe(30);
  pass(300);
  expect(target.x).toBe(90);
  pass(300);
  expect(target).toEqual({ x: 110, y: 0.3 });
  // The three updates come at 0, 100 and 400 ms; the step that ends the tween calls `onComplete`
  // instead.
  expect([onUpdate.mock.calls.length, onComplete.mock.calls.length]).toEqual([3, 1]);
});

test('a tween with a pause leaves most frames alone, and ends as early as any other', () => {
  const target = { x: 0 };
  const places = new Set<number>();
  const onComplete = vi.fn();
  Tween.to(target, 100, { x: 100, pause: 30, onComplete });
  for (let i = 0; i < 10; i++) {
    expect(onComplete).not.toHaveBeenCalled();
    places.add(Math.round(target.x));
    pass(10);
  }
  // Steps fall at 0, 30, 60 and 90. A timer of its own brings the end at 100, where the next step
  // would come only at 120.
  expect([...places]).toEqual([0, 30, 60, 90]);
  expect([target.x, onComplete.mock.calls.length]).toEqual([100, 1]);
});

test('a tween takes over the numbers that others move, and only those; what still waited for one never begins', () => {
  const target = { x: 0, y: 0, scale: 1 };
  const ended: string[] = [];
  const to = (name: string, ends: Partial<typeof target>, duration: number, delay = 0) =>
    Tween.to(target, duration, { ...ends, delay, onComplete: () => ended.push(name) });
  to('waits', { x: 100, y: 100 }, 100, 50);
  to('at once', { x: 10 }, 0);
  to('waits too', { y: 7 }, 0, 50);
  to('slides', { scale: 9 }, 500);
  to('turns back', { scale: 0 }, 100, 100);
  run(1000);
  expect(target).toEqual({ x: 10, y: 7, scale: 0 });
  // `at once` ends `waits` over x alone, so its y never moves either. `turns back` takes `scale`
  // from `slides` only when its delay is over; `slides` then has nothing left to move but runs out
  // its 500 ms, and so completes last.
  expect(ended).toEqual(['at once', 'waits too', 'turns back', 'slides']);
});

test('a tween ends where it is when it is stopped, or its object destroyed', () => {
  const { transform } = new GameObject();
  const stopped = { x: 0 };
  const onComplete = vi.fn();
  Tween.to(stopped, 100, { x: 100, onComplete });
  Tween.to(transform, 100, { x: 100, onComplete });
  run(50);
  Tween.stop(stopped);
  // Nothing calls `stop` here: the next step finds the object destroyed and ends without writing.
  destroyImmediate(transform.gameObject);
  run(100);
  expect([stopped.x, transform.x]).toEqual([50, 50]);
  Tween.to(stopped, 100, { x: 100, delay: 10, onComplete });
  Tween.stop(stopped);
  run(200);
  expect(stopped.x).toBe(50);
  // Nor is anybody told of what never moved.
  Tween.to(stopped, 0, { onComplete });
  Tween.to(null, 0, { onComplete });
  expect(onComplete).not.toHaveBeenCalled();
  Tween.to(stopped, 10, { x: 60 });
  run(10);
  expect(stopped.x).toBe(60);
});

test.each(Object.entries({ Quad: Tween.Easing.Quad, Back: Tween.Easing.Back }))(
  '%s eases from the start to the end, at both by way of the middle',
  (_, { easeIn, easeOut, easeInOut }) => {
    for (const ease of [easeIn, easeOut, easeInOut]) {
      // The third argument is the way to go, not the end: 10 + 100 gives the 110 below.
      expect(ease(0, 10, 100, 2)).toBeCloseTo(10);
      expect(ease(2, 10, 100, 2)).toBeCloseTo(110);
    }
    expect(easeInOut(1, 10, 100, 2)).toBeCloseTo(60);
    expect(easeInOut(0.5, 0, 1, 2) + easeInOut(1.5, 0, 1, 2)).toBeCloseTo(1);
  },
);

test('an easing may swing past the end', () => {
  const target = { y: 0 };
  let highest = 0;
  Tween.to(target, 500, {
    y: 100,
    ease: Tween.Easing.Back.easeOut,
    onUpdate: () => {
      highest = Math.max(highest, target.y);
    },
  });
  run(500);
  // Frames only sample the curve, so the peak is compared to within half a unit.
  expect(highest).toBeCloseTo(110, 0);
  expect(target.y).toBe(100);
});
