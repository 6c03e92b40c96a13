/*
 * Holds `openSocket` to its order of events, against a real WebSocket server in this process that
 * sends each message back after "heard ". `open` gathers the events and texts of one connection in
 * a single list, so one comparison checks order, number and content.
 */
import type { AddressInfo } from 'node:net';
import { afterAll, expect, test, vi } from 'vitest';
import { WebSocketServer } from 'ws';
import { openSocket } from './socket.ts';

const server = new WebSocketServer({ port: 0 });
server.on('connection', (line) => line.on('message', (text) => line.send(`heard ${text}`)));
const url = `ws://localhost:${(server.address() as AddressInfo).port}`;
afterAll(() => server.close());

function open(address = url) {
  const heard: string[] = [];
  const socket = openSocket(address, {
    open: () => heard.push('open'),
    close: () => heard.push('close'),
    error: () => heard.push('error'),
    message: (text) => heard.push(String(text)),
  });
  return { socket, heard };
}

test('a closed connection is heard of once more, later, while the next one talks', async () => {
  const first = open();
  await vi.waitFor(() => expect(first.socket.isOpen).toBe(true));
  first.socket.send('hello');
  first.socket.close();
  // `close()` tells its owner by a timer, so nothing more has come yet.
  expect(first.heard).toEqual(['open']);

  const second = open();
  await vi.waitFor(() => expect(second.socket.isOpen).toBe(true));
  second.socket.send('again');
  await vi.waitFor(() => expect(second.heard).toEqual(['open', 'heard again']));
  // There is no "heard hello": what arrives after `close()` is dropped.
  expect(first.heard).toEqual(['open', 'close']);
});

test.each([
  ['a server that is not there', 'ws://localhost:1'],
  ['no address at all', 'nowhere'],
])('%s is an error and then a close', async (_, address) => {
  const { heard } = open(address);
  // Even an address that is refused at once is told of later, so the caller has its socket first.
  expect(heard).toEqual([]);
  await vi.waitFor(() => expect(heard).toEqual(['error', 'close']));
});
