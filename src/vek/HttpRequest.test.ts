/*
 * Runs a real `HttpRequest` over a mocked transport and collects in `heard` what it tells, in
 * order. Before each test one request is already sent, so its five seconds count from there. The
 * tests then answer with `reply`, which goes to the latest request, or let time pass with `run`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameObject, HttpEvent, on } from '../kelo/index.ts';
import { freshStage, run } from '../kelo/testing.ts';
import { request } from '../platform/http.ts';
import { HttpRequest } from './index.ts';

const abort = vi.fn();
// Vitest lifts this above the imports; `abort` is read only once a request is made, when it
// exists.
vi.mock(import('../platform/http.ts'), () => ({ request: vi.fn(() => ({ abort })) }));

let http: HttpRequest;
let heard: unknown[];
const reply = (status: number, text: string) => vi.mocked(request).mock.lastCall?.[1](status, text);

beforeEach(() => {
  freshStage();
  vi.clearAllMocks();
  vi.spyOn(console, 'log').mockReturnValue();
  http = new GameObject().addComponent(HttpRequest);
  heard = [];
  on(HttpEvent.Data, http, (data) => heard.push(data));
  on(HttpEvent.Error, http, () => heard.push('error'));
  http.send({ cardNum: 'secret', price: 5 });
});

const good = () => reply(200, '{"ErrorCode":0,"Password":"secret"}');
const page = () => reply(200, '<html>Please log in to the hotel');

test.each([
  ['a reply in time', [good], [{ ErrorCode: 0, Password: 'secret' }]],
  ['a refused one', [() => reply(500, '')], ['error']],
  ['a page in its place', [page], ['error']],
  ['something that is no object', [() => reply(200, '5')], ['error']],
  ['none', [() => run(20_000)], ['error']],
  ['a late one', [() => run(5_000), good], ['error', { ErrorCode: 0, Password: 'secret' }]],
  ['a late failure', [() => run(5_000), () => reply(0, '')], ['error']],
])('%s', (_, steps, expected) => {
  for (const step of steps) step();
  // Goes past the time limit, so a reply that failed to cancel it would show up as an extra error.
  run(6_000);
  expect(heard).toEqual(expected);
  expect(vi.mocked(console.log).mock.calls.join()).not.toContain('secret');
});

test('whoever wants one result gets one, for each request', () => {
  http.oneResult = true;
  run(5_000);
  expect(heard).toEqual(['error']);
  expect(abort).toHaveBeenCalledOnce();
  http.send();
  run(4_000);
  // Equal to the one under way, so it only restarts the clock: four and four seconds pass without
  // a second error.
  http.send();
  run(4_000);
  good();
  expect(heard).toHaveLength(2);
});

test('what may still be answered is not sent again', () => {
  const again = () => http.send({ cardNum: 'secret', price: 5 });
  run(6_000);
  // Nothing goes out, but a new wait starts and ends in the second error.
  again();
  expect(request).toHaveBeenCalledOnce();
  run(6_000);
  good();
  expect(heard).toEqual(['error', 'error', { ErrorCode: 0, Password: 'secret' }]);
  again();
  http.send({ price: 6 });
  expect(request).toHaveBeenCalledTimes(3);
});
