/*
 * Checks that a behaviour's delayed calls and application hooks reach it for as long as it lives.
 * The small classes write down what reaches them, `run` lets the time pass in which timers fire,
 * and the order of the entries is the result.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Behaviour, destroyImmediate, GameObject } from '../index.ts';
import { freshStage, run } from '../testing.ts';
import { applicationHooks } from './applicationHooks.ts';

class Clock extends Behaviour {
  struck: string[] = [];

  strike(sound: string) {
    this.struck.push(sound);
  }
  /**
   * Cancels from within the first call: `invokeRepeating` looks at `isInvoking` right after it and
   * then starts no interval.
   */
  strikeOnce(sound: string) {
    this.strike(sound);
    this.cancelInvoke('strikeOnce');
  }
  strikeBadly(sound: string) {
    this.strike(sound);
    throw new Error(sound);
  }
}

beforeEach(freshStage);

test('delayed calls come whether the object is active or not, until they are cancelled', () => {
  const clock = new GameObject().addComponent(Clock);
  clock.gameObject.active = false;
  clock.invoke('strike', 0.1, 'ding');
  clock.invokeRepeating('strikeOnce', 0.2, 0.1, 'dong');
  run(1000);
  expect(clock.struck).toEqual(['ding', 'dong']);
  clock.invokeRepeating('strike', 0, 0.1, 'tick');
  // Ticks fall at 0, 100 and 200 ms, hence three; destroying the object cancels the rest.
  run(250);
  destroyImmediate(clock.gameObject);
  run(1000);
  expect(clock.struck).toEqual(['ding', 'dong', 'tick', 'tick', 'tick']);
});

test('a repeated call goes on after one that fails', () => {
  const clock = new GameObject().addComponent(Clock);
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  clock.invokeRepeating('strikeBadly', 0, 0.1, 'crack');
  run(250);
  clock.cancelInvoke();
  error.mockRestore();
  expect(clock.struck).toEqual(['crack', 'crack', 'crack']);
});

/**
 * The hooks must be methods: the constructor of `Behaviour` looks them up before the fields of a
 * subclass are set.
 */
class Witness extends Behaviour {
  readonly seen: string[] = [];
  onApplicationPause() {
    this.seen.push('pause');
  }
  onApplicationFocus() {
    this.seen.push('focus');
  }
}

test('what happens to the application reaches a behaviour until it is gone', () => {
  const witness = new GameObject().addComponent(Witness);
  const { onApplicationPause, onApplicationFocus } = applicationHooks;
  onApplicationPause.run();
  onApplicationFocus.run();
  destroyImmediate(witness);
  onApplicationPause.run();
  expect(witness.seen).toEqual(['pause', 'focus']);
});
