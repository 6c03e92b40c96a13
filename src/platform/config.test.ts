/*
 * Reads the configuration through a stubbed `fetch` and page address, and checks the retries, the
 * addresses filled in from the page's host and the choice among servers.
 */
import { expect, test, vi } from 'vitest';
import { readConfig } from './config.ts';

test('the game begins as soon as its configuration comes, however bad the line was before', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('location', { protocol: 'https:', host: 'game' });
  // Three tries: a broken line, a page that is not JSON, then the real thing. With a pause of 1000
  // ms after each failure the third begins at 2000 ms.
  const fetch = vi.fn().mockRejectedValueOnce(new TypeError('Failed to fetch'));
  vi.stubGlobal('fetch', fetch.mockResolvedValueOnce(new Response('<html>')));
  fetch.mockResolvedValueOnce(new Response('{"index":"LoadSceneUI","webApi":"https://api"}'));
  const reading = readConfig();
  await vi.advanceTimersByTimeAsync(2_000);
  expect(await reading).toMatchObject({
    index: 'LoadSceneUI',
    webApi: 'https://api',
    gameServer: 'wss://game',
  });
});

test.each([
  [{}, false],
  [{ gameServer: 'wss://players' }, true],
  [{ webApi: 'https://orders' }, true],
])(
  'with %j a page needs a phone to pay: %s, for only the practice server charges nobody',
  async (written, expected) => {
    vi.stubGlobal('location', { protocol: 'https:', host: 'game' });
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify(written)));
    // All readings fill the same `config`, but this value is worked out anew each time, so earlier
    // cases do not show.
    expect((await readConfig()).needsShellToPay).toBe(expected);
  },
);

test('of several servers one is played on, that of the players unless another is named', async () => {
  vi.stubGlobal('location', { protocol: 'https:', host: 'game' });
  const servers = { test: { gameServer: 'wss://test' }, production: { gameServer: 'wss://players' } };
  const read = (server?: string) => {
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ server, servers })));
    return readConfig();
  };
  // Without a `server` the entry `production` is taken. It names no `webApi`, so that stays at the
  // page's host.
  expect(await read()).toMatchObject({ gameServer: 'wss://players', webApi: 'https://game' });
  expect(await read('test')).toMatchObject({ gameServer: 'wss://test' });
});
