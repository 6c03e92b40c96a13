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
    searchPaths: [],
    read: (path: string) => kept.get(path) ?? null,
    write: (path: string, content: Uint8Array) => kept.set(path, new TextDecoder().decode(content)),
  };
  const remote = manifest('2', { 'src/a.js': 'a1', 'src/b.js': 'b2', 'src/c.js': 'c2' });
  const host: Record<string, string> = {
    'https://host/project.manifest': JSON.stringify(remote),
    'http://host/files/src/b.js': 'b2',
    'http://host/files/src/c.js': 'c',
  };
  vi.stubGlobal('fetch', async (url: string) => new Response(host[url]));

  const heard: UpdateNews[] = [];
  const events = () => heard.splice(0).map((news) => ('percent' in news ? news.percent : news.event));
  return { kept, phone, host, events, update: updateFiles(phone, (news) => heard.push(news)) };
}

test('an update brings only changed files, and asks again for those that came broken', async () => {
  const { kept, host, events, update } = openPhone();
  await update.start();
  expect(events()).toEqual([50, 100, 'failed']);
  host['http://host/files/src/c.js'] = 'c2';
  await update.retry();
  expect(events()).toEqual([100, 'finished']);
  expect([...kept.keys()]).toEqual([
    'res/project.manifest',
    '/kept/src/b.js',
    '/kept/src/c.js',
    '/kept/res/project.manifest',
  ]);
  await update.start();
  expect(events()).toEqual(['upToDate']);

  kept.set('/kept/res/project.manifest', '{"version":');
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
])('%s is given up, at the start and later', async (_, fetch) => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { events, update } = openPhone();
  const answer = globalThis.fetch;
  vi.stubGlobal('fetch', fetch);
  update.start();
  await vi.advanceTimersByTimeAsync(11_000);
  expect(events()).toEqual(['noRemoteManifest']);

  vi.stubGlobal('fetch', (url: string, how: RequestInit) =>
    (/manifest/.test(url) ? answer : fetch)(url, how),
  );
  update.start();
  await vi.advanceTimersByTimeAsync(11_000);
  expect(events()).toEqual(['failed']);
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
