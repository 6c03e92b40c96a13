import { expect, test, vi } from 'vitest';
import { readConfig } from './config.ts';

test('the game begins as soon as its configuration comes, however bad the line was before', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.stubGlobal('location', { protocol: 'https:', host: 'game' });
  const fetch = vi.fn().mockRejectedValueOnce(new TypeError('Failed to fetch'));
  vi.stubGlobal('fetch', fetch.mockResolvedValueOnce(new Response('<html>')));
  fetch.mockResolvedValueOnce(new Response('{"index":"LoadSceneUI","webApi":"https://api"}'));
  const reading = readConfig();
  await vi.advanceTimersByTimeAsync(2_000);
  expect(await reading).toMatchObject({
    index: 'LoadSceneUI',
    webApi: 'https://api',
    gameServer: 'wss://game',
    needsShellToPay: false,
  });
});

test('of several servers one is played on, that of the players unless another is named', async () => {
  vi.stubGlobal('location', { protocol: 'https:', host: 'game' });
  const servers = { test: { gameServer: 'wss://test' }, production: { gameServer: 'wss://players' } };
  const read = (server?: string) => {
    vi.stubGlobal('fetch', async () => new Response(JSON.stringify({ server, servers })));
    return readConfig();
  };
  expect(await read()).toMatchObject({
    gameServer: 'wss://players',
    webApi: 'https://game',
    // What is said on the practice server would be false there.
    needsShellToPay: true,
  });
  expect(await read('test')).toMatchObject({ gameServer: 'wss://test' });
});
