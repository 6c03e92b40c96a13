/*
 * Checks the order in which a pass of the main loop calls back, and how timers count against the
 * clock. `say` makes callbacks that push a word onto the shared `calls`; `callsOf` empties it,
 * runs one step and joins the words. One string thus shows both order and number.
 */
import { beforeEach, expect, test } from 'vitest';
import { clearInterval, clearTimeout, setInterval, setTimeout, stage } from '../index.ts';
import { freshStage, pass, run, sleep } from '../testing.ts';

let calls: string[];
const say = (word: string) => () => {
  calls.push(word);
};
const callsOf = (step: () => void) => {
  calls = [];
  step();
  return calls.join(' ');
};

beforeEach(freshStage);

test('a pass does what is due once, then what comes every time, then what was put off', () => {
  const every = () => {
    calls.push('every');
    stage.removeUpdate(every);
    // `last` is on the list already: adding it again moves it to the end, so it still runs once in
    // this pass, not twice.
    stage.addUpdate(last);
    stage.callLater(() => {
      calls.push('later');
      stage.callLater(say('even later'));
    });
  };
  const last = () => {
    calls.push('last');
    stage.removeUpdate(last);
  };
  stage.addUpdate(every);
  stage.addUpdate(last);
  stage.addOneFrameCall(() => {
    calls.push('once');
    stage.addOneFrameCall(say('once more'));
  });
  expect(callsOf(pass)).toBe('once once more every last later');
  expect(callsOf(pass)).toBe('even later');
});

test('a call that was put off twice comes twice, unless one is taken back', () => {
  const [call, last] = [say('call'), say('last')];
  for (let i = 0; i < 3; i++) stage.callLater(call);
  stage.removeCallLater(call);
  stage.callLater(() => stage.removeCallLater(last));
  stage.callLater(last);
  expect(callsOf(pass)).toBe('call call');
});

test('timers count from their own start, also after a long gap', () => {
  const other = setInterval(say('tick'), null, 1000);
  pass();
  sleep(60_000);
  setTimeout(say('reply'), null, 4000);
  setTimeout(say('now'), null, 0);
  // Sixty intervals have gone by, yet one tick comes. `reply` counts its 4000 from after the
  // sleep; counted from the pass before, it would be due here.
  expect(callsOf(pass)).toBe('tick now');
  expect(callsOf(() => run(3980))).toBe('tick tick tick');
  expect(callsOf(() => run(10))).toBe('reply');
  clearInterval(other);
});

test('a timer may end itself and others', () => {
  const repeated = setInterval(() => {
    calls.push('once');
    clearInterval(repeated);
  });
  setTimeout(() => clearTimeout(second), null, 100);
  const second = setTimeout(say('never'), null, 100);
  expect(callsOf(() => run(200))).toBe('once');
  // One that begins anew waits for the next pass.
  const again = () => {
    calls.push('again');
    clearTimeout(timer);
    // The limit turns timers that begin anew within one pass into a failed expectation instead of
    // an endless loop.
    if (calls.length < 5) timer = setTimeout(again);
  };
  let timer = setTimeout(again);
  expect(callsOf(pass)).toBe('again');
  clearTimeout(timer);
});
