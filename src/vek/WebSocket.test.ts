/*
 * Drives the server connection from both ends over a mocked platform socket: frames are pushed in
 * through the handlers that `connect` hands to `openSocket`, and what goes out is read from the
 * spies on the object it returns. Before each test a fresh stage gets one `WebSocket` and one
 * `Table`, which records what it hears. The line is not open yet at that point, so a test that
 * wants its commands to go out must first call `open`.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { GameObject } from '../kelo/index.ts';
import { freshStage, pass } from '../kelo/testing.ts';
import { openSocket } from '../platform/socket.ts';
import { BaseBehaviour, type Responses, WebSocket, Window } from './index.ts';

vi.mock(import('../platform/socket.ts'), () => ({
  openSocket: vi.fn(() => ({ send: vi.fn(), close: vi.fn(), isOpen: true })),
}));

class Table extends BaseBehaviour {
  /**
   * Two methods share one command, so a single frame 17,100 must be heard twice, in this order.
   */
  override readonly response: Responses<Table> = {
    onDeal: '17,100',
    onCards: '17,100',
    onLost: 'socketCloseNotSend',
  };
  readonly heard: unknown[] = [];
  awake() {
    this.initResponse();
  }
  onDeal(data: unknown) {
    this.heard.push(['deal', data]);
  }
  onCards(data: unknown) {
    this.heard.push(['cards', data]);
  }
  onLost(data: unknown) {
    this.heard.push(['lost', data]);
  }
}

let socket: WebSocket;
let table: Table;
const logged = () => vi.mocked(console.log).mock.calls.flat().join('\n');

beforeEach(() => {
  freshStage();
  vi.spyOn(console, 'log').mockReturnValue();
  socket = new GameObject().addComponent(WebSocket);
  table = new GameObject('table').addComponent(Table);
  socket.connect();
});

/**
 * `lastCall[1]` holds the handlers of the newest line and `results.at(-1)` its spies, so both must
 * be read again after another `connect`.
 */
const line = () => vi.mocked(openSocket).mock;

test('sends commands while connected, and tells which were lost', () => {
  socket.send('18,11', { szAccounts: 'Ace' });
  expect(table.heard).toEqual([['lost', { cmd: '18,11', data: { szAccounts: 'Ace' } }]]);
  line().lastCall?.[1].open();
  socket.send('23,2');
  expect(line().results.at(-1)?.value.send.mock.calls).toEqual([['{"m":23,"s":2,"d":{}}']]);
});

test('an answer ends the request that it names, or the oldest', () => {
  const { open, message } = line().lastCall?.[1] ?? expect.fail();
  open();
  const claim = (taskid: number) => socket.ask('201,8', { taskid });
  // The answer has to be given here, because it is 21,106; the claim 201,8 is answered by 201,108
  // without being told.
  const rename = () => socket.ask('21,105', { dwUserID: 7 }, '21,106');
  // The calls run from left to right. The second claim of 6 is refused while the first still
  // waits, but 5 and 6 differ in `taskid` and do not block each other.
  expect([claim(5), claim(6), claim(6), rename(), rename()]).toEqual([true, true, false, true, false]);
  // This names 6, as text that `numbers` converts, so the newer claim ends and the older one for 5
  // goes on waiting.
  message('{"m":201,"s":108,"d":{"code":1,"taskid":"6"}}');
  message('{"m":21,"s":106,"d":{"code":1}}');
  expect([claim(5), claim(6), rename()]).toEqual([false, true, true]);
});

test('what was fetched over a line that is cut is asked for again, until it comes', () => {
  const open = () => {
    // The helper `line` is out of reach in this test, which declares a constant of the same name
    // further down.
    const line = vi.mocked(openSocket).mock.lastCall?.[1] ?? expect.fail();
    line.open();
    return line;
  };
  const { message } = open();
  socket.fetch('208,1', { kindID: 620 });
  socket.fetch('207,2');
  socket.fetch('201,3', { tp: 6 });
  message('{"m":207,"s":102,"d":{}}');
  // The right command, but about 0 and not about the `tp` 6 that was fetched, so that request
  // stays wanted.
  message('{"m":201,"s":103,"d":{"ttp":0,"tp":[0]}}');
  socket.onClose();
  socket.connect();
  const line = open();
  // Closing ends what was asked, not what was fetched, so the two unanswered fetches go out on the
  // new line. The second call finds both answered and sends nothing.
  socket.fetchAgain();
  line.message('{"m":208,"s":101,"d":{}}');
  line.message('{"m":201,"s":103,"d":{"ttp":6}}');
  socket.fetchAgain();
  const { send } = vi.mocked(openSocket).mock.results.at(-1)?.value ?? expect.fail();
  expect(send.mock.calls).toEqual([['{"m":208,"s":1,"d":{"kindID":620}}'], ['{"m":201,"s":3,"d":{"tp":6}}']]);
});

test('a frame reaches every subscriber in turn, and nobody who is gone; a broken one ends nothing', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const { message } = line().lastCall?.[1] ?? expect.fail();
  // The first does not parse and the last is null, so both are logged as errors; 7 has neither `m`
  // nor `s` and makes a command that nobody subscribes to.
  for (const broken of ['{"m":18,"d":{"pass":"secret', '7', 'null']) message(broken);
  message('{"m":17,"s":100,"d":{"hand":1}}');
  expect(table.heard).toEqual([
    ['deal', { hand: 1 }],
    ['cards', { hand: 1 }],
  ]);
  table.gameObject.active = false;
  message('{"m":17,"s":100,"d":{"hand":2}}');
  freshStage();
  message('{"m":17,"s":100,"d":{"hand":3}}');
  expect(table.heard).toHaveLength(2);
  expect(error.mock.calls.join()).not.toContain('secret');
});

test('bytes go out behind a head with their command, and come back by it', () => {
  const { open, message } = line().lastCall?.[1] ?? expect.fail();
  open();
  const frame = new Uint8Array([0, 0, 7, 7, 0, 0, 0, 0, 42]).buffer;
  socket.send('17,1', frame);
  expect(line().results.at(-1)?.value.send).toHaveBeenCalledExactlyOnceWith(frame);
  // Written in place, lower byte first: length 9 at 0, then 17 at 4 and 1 at 6. Bytes 2 and 3 keep
  // their 7s, and the payload 42 is untouched.
  expect([...new Uint8Array(frame)]).toEqual([9, 0, 7, 7, 17, 0, 1, 0, 42]);
  message(new ArrayBuffer(3));
  // Turns the second number from 1 into 100, so the same buffer comes back as 17,100.
  new Uint8Array(frame)[6] = 100;
  message(frame);
  expect(table.heard).toEqual([
    ['deal', frame],
    ['cards', frame],
  ]);
});

test('numbers may come as text, and what was written or goes back as it came may look like numbers', () => {
  const { message } = line().lastCall?.[1] ?? expect.fail();
  message(
    '{"m":"17","s":"100","d":{"pots":["150","-20.5"],"NickName":["888"],"Mid":"5","dwServerAddr":"167772161","none":"","long":"007"}}',
  );
  const read = {
    pots: [150, -20.5],
    NickName: ['888'],
    Mid: '5',
    dwServerAddr: '167772161',
    none: '',
    long: '007',
  };
  expect(table.heard[0]).toEqual(['deal', read]);
});

test.each(['null', '{"pots":null}'])('a server that writes %s has nothing to say', (nothing) => {
  const { message } = line().lastCall?.[1] ?? expect.fail();
  message(`{"m":17,"s":100,"d":${nothing}}`);
  // Strict, because `toEqual` would accept a leftover `pots: undefined` as an empty object.
  expect(table.heard[0]).toStrictEqual(['deal', {}]);
});

test('no secret gets into the log, at any depth, and none is changed on its way', () => {
  const digest = '5f4dcc3b5aa765d61d8327deb882cf99';
  // The keys `guest`, `unknown` and `content` give no hint, so there the value itself has to be
  // recognised.
  const data = {
    nickname: 'Ace',
    szAccounts: 'secret',
    szPassWord: 'secret',
    ac1: 'secret',
    list: [{ deep: { uniqueToken: 'secret', SessionID: 'secret' } }],
    guest: `web_${digest}`,
    unknown: digest,
    UName: 'secret',
    Phone: ['secret'],
    Address: 'secret',
    content: '请回电话：13812345678',
  };
  const { open, message } = line().lastCall?.[1] ?? expect.fail();
  open();
  socket.send('18,11', data);
  message(JSON.stringify({ m: 17, s: 100, d: data }));
  expect(logged()).toContain('Ace');
  expect(logged()).not.toMatch(/secret|5f4dcc|138/);
  expect(table.heard[0]).toEqual(['deal', data]);
  expect(line().results.at(-1)?.value.send.mock.lastCall[0]).toContain(digest);
});

class OwnStart extends Window {
  override readonly response: Responses<OwnStart> = { onDeal: '17,100' };
  deals = 0;
  /**
   * `Window.start` is what enters a window in `windowLists`; hearing the server must not depend on
   * it.
   */
  override start() {}
  onDeal() {
    this.deals++;
  }
}

test('a window that starts in its own way hears the server, and is not among those that Back closes', () => {
  const window = new GameObject().addComponent(OwnStart);
  window.gameObject.complete(true);
  pass();
  line().lastCall?.[1].message('{"m":17,"s":100}');
  expect([window.deals, Window.windowLists.length]).toEqual([1, 0]);
});
