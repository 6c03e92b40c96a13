/*
 * Runs a real server and talks to it over real sockets and HTTP, to see that bad input, floods and
 * faults hurt only the connection they come from, and that accounts and files are served as they
 * should be. Each test gets its own server, so faults and connection counts do not carry over. A
 * heartbeat that is answered serves throughout as the sign that the server still works for others.
 */
import { once } from 'node:events';
import { statSync } from 'node:fs';
import { createServer } from 'node:http';
import { type AddressInfo, connect } from 'node:net';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { type GameServer, startServer } from '../main.ts';
import { TestClient } from '../testing/testClient.ts';
import { Folder } from './files.ts';

let server: GameServer;
beforeEach(async () => {
  server = await startServer();
});
afterEach(() => server.close());

/**
 * Resolves only when the server has answered, so it also marks that what was sent before it has
 * arrived.
 */
const beat = (client: TestClient) => client.ask(CMD.SEND_HEARTBEAT, {}, CMD.SEND_HEARTBEAT);

// Code 1007 stands for a frame that cannot be read, 1009 for one that is too long (here 16,386
// characters with its quotes) and 1008 for a readable command that is not allowed yet.
test.each([
  ['no JSON', '{"m":1', 1007],
  ['no command', '{"m":"1","s":null}', 1007],
  ['no object', 'null', 1007],
  ['a binary frame', Buffer.from([1, 2, 3]), 1007],
  ['a frame too long', `"${'x'.repeat(1 << 14)}"`, 1009],
  ['a command before the login', '{"m":21,"s":1,"d":{}}', 1008],
])('%s closes the connection and nothing else', async (_, frame, code) => {
  const [bad, good] = [await TestClient.open(server.url), await TestClient.open(server.url)];
  // Taken before the frame goes out, so the close cannot slip by unheard.
  const closed = bad.closed();
  bad.socket.send(frame);
  expect(await closed).toBe(code);
  await beat(good);
});

test('whoever sends without pause is cut off, and nobody else waits', async () => {
  const [bad, good] = [await TestClient.open(server.url), await TestClient.open(server.url)];
  const closed = bad.closed();
  // With 200 frames allowed in a second, a thousand sent at once go over the limit even if a new
  // second begins in between. The server terminates the socket without a closing handshake, which
  // the client sees as 1006.
  for (let frames = 0; frames < 1_000; frames++) bad.send(CMD.SEND_HEARTBEAT);
  expect(await closed).toBe(1006);

  // A socket that is not read may never report its close, hence `resume`.
  const line = connect(server.port, '127.0.0.1').resume();
  // A reset arrives as an error first, and without a listener that would be thrown.
  const cut = new Promise((resolve) => line.on('error', () => {}).once('close', resolve));
  line.write('GET /api/getmatchroomlist HTTP/1.1\r\nHost: x\r\n\r\n'.repeat(1_000));
  await cut;
  await beat(good);
});

test('one address cannot hold every line, and has its own again once it has hung up', async () => {
  const lines = Array.from({ length: 320 }, () => connect(server.port, '127.0.0.1').resume());
  for (const line of lines) line.on('error', () => {});
  await expect.poll(() => lines.some(({ closed }) => closed)).toBe(true);
  // The limit must also leave room for many players behind one address.
  expect(lines.filter(({ closed }) => !closed).length).toBeGreaterThan(200);
  for (const line of lines) line.destroy();
  const open = () => TestClient.open(`http://127.0.0.1:${server.port}`);
  // The server may notice the hang-ups a little later, so opening is tried again until it
  // succeeds.
  await beat(await vi.waitFor(open, 10_000));
});

// Unlike the silent lines of the test before, these have each had an answer and now rest. A
// newcomer gets in at the first try, without any of them hanging up.
test('lines that rest make way for whoever comes from the same address', async () => {
  const lines = Array.from({ length: 300 }, () => connect(server.port, '127.0.0.1').on('error', () => {}));
  for (const line of lines) line.write('GET /api/getmatchroomlist HTTP/1.1\r\nHost: x\r\n\r\n');
  await Promise.all(lines.map((line) => once(line, 'data')));
  await beat(await TestClient.open(`http://127.0.0.1:${server.port}`));
});

test('a file takes its room once, however often it is asked for by somebody who does not read', async () => {
  const size = statSync('docs/table.webp').size;
  const docs = new Folder('docs');
  let answers = 0;
  const http = createServer((request, response) => {
    void docs.serve('table.webp', request, response).then(() => answers++);
  }).listen(0, '127.0.0.1');
  await once(http, 'listening');
  const before = process.memoryUsage().arrayBuffers;
  // Paused, so the answers pile up on their way out instead of being read.
  const socket = connect((http.address() as AddressInfo).port, '127.0.0.1').pause();
  socket.write('GET / HTTP/1.1\r\nHost: x\r\n\r\n'.repeat(500));
  await expect.poll(() => answers).toBeGreaterThan(10);
  // If each answer held its own copy, more than ten answers would need more than ten times the
  // size.
  expect(process.memoryUsage().arrayBuffers - before).toBeLessThan(10 * size);
  socket.destroy();
  http.close();
});

test('faults strike the message they name, once', async () => {
  const client = await TestClient.guest(server.url, 'web_1');
  const ask = () => client.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID);

  server.faults.add({ kind: 'lost', at: CMD.GET_SESSIONID });
  client.send(CMD.SEND_SESSIONID);
  // The heartbeat was sent later, so once it is answered, a reply that had not been lost would be
  // in the inbox.
  await beat(client);
  expect(client.inbox).toEqual([]);
  // The fault is used up by now, so the same question is answered.
  await ask();

  server.faults.add({ kind: 'doubled', at: CMD.GET_SESSIONID });
  await ask();
  // The question above took the first copy; this takes the second.
  await client.next(CMD.GET_SESSIONID);

  server.faults.add({ kind: 'late', at: CMD.GET_SESSIONID, by: 50 });
  client.send(CMD.SEND_SESSIONID);
  await beat(client);
  await client.next(CMD.GET_SESSIONID);

  // Faults for the web API go by path instead of by command. Half of a JSON text does not parse.
  server.faults.add({ kind: 'broken', at: 'getversioninfo' });
  const broken = await fetch(`${server.url}api/getversioninfo`);
  await expect(broken.json()).rejects.toThrow();

  // Strikes the command on its way in, where the faults above struck the reply on its way out.
  server.faults.add({ kind: 'cut', at: CMD.SEND_SESSIONID });
  const closed = client.closed();
  client.send(CMD.SEND_SESSIONID);
  expect(await closed).toBe(1006);
});

test('accounts outlive a server that is stopped and started', async () => {
  const before = await TestClient.guest(server.url, 'web_1');
  // Stopping hangs up on players and refuses new ones, but the same server object can be started
  // again at the same URL.
  await server.stop();
  await before.closed();
  await expect(TestClient.open(server.url)).rejects.toThrow();
  await server.start();
  const after = await TestClient.open(server.url);
  const login = { szAccounts: 'web_1', szPassWord: before.user.pass };
  // The password was given out before the stop, so a login that yields the same user ID shows that
  // the account was kept.
  expect((await after.ask(CMD.SEND_LOGIN, login, CMD.GET_LOGINSUCESS)).dwUserID).toBe(before.user.dwUserID);
});

test('files are served packed and tagged; what is no file of the game is not served', async () => {
  const config = await fetch(`${server.url}res/config.json`);
  expect(config.headers.get('content-type')).toContain('application/json');
  expect(config.headers.get('content-encoding')).toMatch(/br|gzip/);
  // Parsing the body shows that it unpacks to whole JSON, beyond what the header claims.
  await config.json();
  const tag = config.headers.get('etag') ?? '';
  const again = await fetch(`${server.url}res/config.json`, { headers: { 'if-none-match': tag } });
  expect(again.status).toBe(304);
  // Asked for by a .png name, the picture comes back as WebP.
  const picture = await fetch(`${server.url}selvokelotqrn_Image/huodong/1.png`);
  expect(picture.headers.get('content-type')).toBe('image/webp');

  // The dots and slashes are encoded because `fetch` would resolve a plain `..` before sending it.
  // The rest are a null character, a file outside what is served, a bare folder and an unknown API
  // path.
  for (const path of [
    'res/..%2fpackage.json',
    'res/%2e%2e%2fpackage.json',
    '%00',
    'package.json',
    'res',
    'api/no',
  ]) {
    expect((await fetch(server.url + path)).status, path).toBeOneOf([400, 404]);
  }
  expect((await fetch(`${server.url}res/config.json`, { method: 'DELETE' })).status).toBe(405);
});
