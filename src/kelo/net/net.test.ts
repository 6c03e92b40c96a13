/*
 * Checks the request and connection components with the platform layer mocked, so that nothing
 * goes over a network. The mocks only record what they are given, and each test plays the far side
 * itself by calling the handlers that a component passed in. What the component then tells its
 * object is caught with `on`, or read back from the recorded calls.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { request } from '../../platform/http.ts';
import { openSocket } from '../../platform/socket.ts';
import {
  destroyImmediate,
  GameObject,
  HttpEvent,
  HttpRequest,
  on,
  RequestMethod,
  Socket,
  SocketEvent,
} from '../index.ts';
import { freshStage } from '../testing.ts';

// Each call returns a new handle, so an abort can be pinned to one request.
vi.mock(import('../../platform/http.ts'), () => ({ request: vi.fn(() => ({ abort: vi.fn() })) }));
vi.mock(import('../../platform/socket.ts'), () => ({
  openSocket: vi.fn(() => ({ send: vi.fn(), close: vi.fn(), isOpen: true })),
}));

beforeEach(() => {
  freshStage();
  // Tests pick calls and results by position, so earlier ones must go. It comes after
  // `freshStage`, because destroying leftover components may still call the mocks.
  vi.clearAllMocks();
});

test('a request carries its data as a form', () => {
  const component = new GameObject().addComponent(HttpRequest);
  component.url = 'api';
  component.send({ name: '德州 &=', page: 5 }, RequestMethod.Get);
  component.send({ name: 'a' }, RequestMethod.Post);
  expect(vi.mocked(request).mock.calls.map(([{ method, url, body }]) => [method, url, body])).toEqual([
    ['GET', 'api?name=%E5%BE%B7%E5%B7%9E%20%26%3D&page=5', undefined],
    ['POST', 'api', 'name=a'],
  ]);
});

// Data needs both status 200 and text that parses: '<html>' comes with 200 and still ends as an
// error, which carries the raw text.
test.each([
  [200, '{"ErrorCode":0}', HttpEvent.Data, { ErrorCode: 0 }],
  [200, '<html>', HttpEvent.Error, '<html>'],
  [404, 'missing', HttpEvent.Error, 'missing'],
  [0, '', HttpEvent.Error, ''],
])('a reply of status %i, "%s", arrives as %s', (status, text, message, value) => {
  const component = new GameObject().addComponent(HttpRequest);
  const listener = vi.fn();
  on(message, component, listener);
  component.send({}, RequestMethod.Get);
  vi.mocked(request).mock.lastCall?.[1](status, text);
  expect(listener).toHaveBeenCalledExactlyOnceWith(value);
});

test('whoever hears a reply may send the next request, which lives as long as the component', () => {
  const component = new GameObject().addComponent(HttpRequest);
  on(HttpEvent.Data, component, () => component.send({}, RequestMethod.Get));
  component.send({}, RequestMethod.Get);
  // The listener sends the second request inside this call. `current` was emptied beforehand, so
  // that `send` finds nothing to abort, and the handle it stores is not wiped afterwards.
  vi.mocked(request).mock.lastCall?.[1](200, '{}');
  const next = vi.mocked(request).mock.results[1].value;
  expect(next.abort).not.toHaveBeenCalled();
  destroyImmediate(component.gameObject);
  expect(next.abort).toHaveBeenCalledOnce();
});

test('nothing is heard of a connection that another has replaced', () => {
  const socket = new GameObject().addComponent(Socket);
  const heard: unknown[] = [];
  for (const type of Object.values(SocketEvent)) on(type, socket, (value) => heard.push([type, value]));
  socket.connect();
  socket.connect();
  const [[, old], [, current]] = vi.mocked(openSocket).mock.calls;
  current.open();
  // `line` is the second connection by now, so `isCurrent` fails for the first one's events;
  // otherwise its close would reset `connected`.
  old.message('late');
  old.close();
  expect([socket.connected, socket.connecting]).toEqual([true, false]);
  current.message('now');
  current.close();
  expect(socket.connected).toBe(false);
  expect(heard).toEqual([
    [SocketEvent.Open, null],
    [SocketEvent.Data, 'now'],
    [SocketEvent.Close, null],
  ]);
});
