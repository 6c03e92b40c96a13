import { md5 } from 'js-md5';
import { expect, onTestFinished, test, vi } from 'vitest';
import { type UpdateNews, updateFiles } from './update.ts';

const manifest = (version: string, files: Record<string, string>) => ({
  version,
  remoteManifestUrl: 'https://host/project.manifest',
  packageUrl: 'http://host/files/',
  assets: Object.fromEntries(Object.entries(files).map(([path, text]) => [path, { md5: md5(text) }])),
});

function openPhone() {
  const local = JSON.stringify(manifest('1', { 'src/a.js': 'a1', 'src/b.js': 'b1', 'src/c.js': 'c1' }));
  const kept = new Map([['res/project.manifest', local]]);
  const phone = {
    writablePath: '/kept/',
    searchPaths: [] as string[],
    read(path: string) {
      const place = ['', ...this.searchPaths].find((folder) => kept.has(folder + path));
      return place === undefined ? null : new TextEncoder().encode(kept.get(place + path));
    },
    write: (path: string, content: Uint8Array) => void kept.set(path, new TextDecoder().decode(content)),
  };
  const remote = manifest('2', { 'src/a.js': 'a1', 'src/b.js': 'b2', 'src/c.js': 'c2' });
  const host: Record<string, string> = {
    'https://host/project.manifest': JSON.stringify(remote),
    'http://host/files/src/b.js': 'b2',
    'http://host/files/src/c.js': 'c',
  };
  const fetch = vi.fn(async (url: string) => new Response(host[url]));
  vi.stubGlobal('fetch', fetch);

  const heard: UpdateNews[] = [];
  const events = () => heard.splice(0).map((news) => ('percent' in news ? news.percent : news.event));
  return { kept, phone, host, fetch, events, update: updateFiles(phone, (news) => heard.push(news)) };
}

test('an update brings only changed files into a folder of its own, and asks again for those that came broken', async () => {
  const { kept, phone, host, events, update } = openPhone();
  await update.start();
  expect(events()).toEqual([50, 100, 'failed']);
  host['http://host/files/src/c.js'] = 'c2';
  await update.retry();
  expect(events()).toEqual([100, 'finished']);
  expect([...kept.keys()]).toEqual([
    'res/project.manifest',
    '/kept/res/2/src/b.js',
    '/kept/res/2/src/c.js',
    '/kept/res/2/res/project.manifest',
  ]);
  kept.delete('res/project.manifest');
  phone.searchPaths = update.searchPaths as string[];
  await update.start();
  expect(events()).toEqual(['upToDate']);

  host['https://host/project.manifest'] = '{}';
  await update.start();
  expect(events()).toEqual(['badRemoteManifest']);
});

const silence = (_: string, { signal }: RequestInit) =>
  new Promise((_, reject) => signal?.addEventListener('abort', reject));
const halfFile = async (_: string, { signal }: RequestInit) => {
  const start = (file: ReadableStreamDefaultController) => {
    file.enqueue(new Uint8Array(5));
    signal?.addEventListener('abort', () => file.error());
  };
  return new Response(new ReadableStream({ start }));
};

test.each([
  ['a host that accepts and never answers', silence],
  ['a file that stops half-way', halfFile],
])('%s is given up, and the next start goes on from there', async (_, silent) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { host, fetch, events, update } = openPhone();
  const answer = fetch.getMockImplementation() as typeof fetch;
  const start = async (silentFrom: RegExp) => {
    fetch.mockClear();
    fetch.mockImplementation((url, how?: RequestInit) =>
      silentFrom.test(url) ? (silent(url, how as RequestInit) as Promise<Response>) : answer(url),
    );
    update.start();
    await vi.advanceTimersByTimeAsync(5_100);
    return events();
  };
  expect(await start(/manifest/)).toEqual(['noRemoteManifest']);
  expect(await start(/c\.js/)).toEqual([50, 'silentHost']);
  host['http://host/files/src/c.js'] = 'c2';
  expect(await start(/b\.js/)).toEqual([50, 100, 'finished']);
});

test('a phone that keeps nothing says so, and goes on once it has room', async () => {
  const { host, phone, events, update } = openPhone();
  host['http://host/files/src/c.js'] = 'c2';
  vi.spyOn(phone, 'write').mockImplementationOnce(() => {
    throw new Error('full');
  });
  await update.start();
  expect(events()).toEqual([50, 100, 'failed']);
  await update.retry();
  expect(events()).toEqual([100, 'finished']);
});
