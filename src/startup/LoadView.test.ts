/*
 * Follows the start-up from the first request to the login. A browser skips the requests; a phone
 * asks for its switches, then for the version, and then may update itself, and the tests answer
 * these steps by hand. The outcome is read from the scene that is loaded or from whether the
 * session connects.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { requests } from '../base/testing/http.ts';
import { Application, type GameObject, PlayerPrefs, RuntimePlatform } from '../kelo/index.ts';
import { run } from '../kelo/testing.ts';
import { storage } from '../platform/storage.ts';
import { files, openUpdate, restart, type UpdateNews } from '../platform/update.ts';
import { openSession } from '../session/testing.ts';

vi.mock(import('../platform/http.ts'), () => import('../base/testing/http.ts'));
// Just these two are replaced, so that no update is opened and no program restarts; the rest, such
// as files, stays real.
vi.mock(import('../platform/update.ts'), async (original) => ({
  ...(await original()),
  openUpdate: vi.fn(),
  restart: vi.fn(),
}));

const answers = { getIMEI: 'id', getNetworkInfo: '1', getVersion: '1.2', getChannelId: '100007' };

function openPhone(platform: RuntimePlatform = RuntimePlatform.Android, channel = '100007') {
  return openSession({}, { platform, answers: { ...answers, getChannelId: channel } });
}

// Both belong to modules and would carry over from test to test.
beforeEach(() => {
  vi.mocked(restart).mockClear();
  files.searchPaths = [];
});

test('a browser goes straight to the login, and finds its settings where they were', () => {
  const game = openSession({ musicValue: 'false' });
  expect([requests, game.connect.mock.calls.length]).toEqual([[], 1]);
  const kept = ['musicValue', 'soundValue', 'shakeValue', 'autoLogin'].map((name) =>
    PlayerPrefs.getString(`620${name}`),
  );
  // Just the music was set beforehand; the other three are defaults.
  expect(kept).toEqual(['false', 'true', 'false', 'true']);
});

const { Android, IPhonePlayer } = RuntimePlatform;
// The two switches work the opposite way: 007 shows everything with 1, 008 with 0. Without a reply
// for 5.1 seconds Android shows everything and the iPhone does not.
test.each([
  { platform: Android, reply: { '007': 1 }, full: true },
  { platform: Android, reply: { '007': 0 }, full: false },
  { platform: Android, reply: null, full: true },
  { platform: IPhonePlayer, reply: { '008': 0 }, full: true },
  { platform: IPhonePlayer, reply: null, full: false },
])(
  'the switches $reply let a phone of kind $platform show everything: $full',
  ({ platform, reply, full }) => {
    const game = openPhone(platform);
    expect(requests[0].call).toBe('/channel/tqrn/1.2/switch.txt');
    if (reply) requests[0].answer(reply);
    else run(5100);
    expect(game.appData.isHideExchange).toBe(full);
    expect(requests[1]?.call).toBe(full ? 'getversioninfo' : undefined);
    if (full) requests[1].answer({ ErrorCode: 1 });
    if (platform === IPhonePlayer) expect(Application.loadedLevelName).toBe('LoginSceneUI');
    else expect(game.connect).toHaveBeenCalledOnce();
  },
);

test('a version that is too old can only be replaced', () => {
  const game = openPhone();
  const window = { data: null };
  game.addWindow.mockImplementation((_, tell) => tell({} as GameObject, window as never));
  requests[0].answer({});
  const Data = { isShouldUpdata: true, msg: 'new', newUrl: 'https://package' };
  requests[1].answer({ ErrorCode: 0, Data });
  // Even after this long the phone has not connected, and the busy sign is down so that it does
  // not cover the window.
  run(20_000);
  expect([window.data, game.busy.isUp, game.connect.mock.calls]).toEqual([Data, false, []]);
});

const progress = { event: 'progress', percent: 45.7, message: 'a file' } as const;
// A failure is retried four times at most, so the fifth one gives up and the login goes on without
// a restart. A silent host is not retried.
test.each<{ news: UpdateNews[]; retries: number; restarts: number }>([
  { news: [{ event: 'upToDate' }], retries: 0, restarts: 0 },
  { news: [progress, { event: 'silentHost' }], retries: 0, restarts: 0 },
  { news: [progress, { event: 'failed' }, progress, { event: 'finished' }], retries: 1, restarts: 1 },
  { news: [progress, ...Array(5).fill({ event: 'failed' })], retries: 4, restarts: 0 },
])('after the update $news the program starts anew $restarts times', ({ news, retries, restarts }) => {
  const retry = vi.fn();
  const update = { start: vi.fn(), retry, release: vi.fn(), searchPaths: ['/new/'] };
  vi.mocked(openUpdate).mockReturnValue(update);
  const game = openPhone();
  requests[0].answer({});
  requests[1].answer({ ErrorCode: 0, Data: { isShouldUpdata: false } });
  const [tell] = vi.mocked(openUpdate).mock.lastCall ?? expect.fail();
  for (const event of news) tell(event);
  // The new path is stored only by an update that finished.
  expect(storage.get('HotUpdateSearchPaths')).toBe(restarts ? '["/new/"]' : '[]');
  expect([retry, vi.mocked(restart), game.connect].map(({ mock }) => mock.calls.length)).toEqual([
    retries,
    restarts,
    1 - restarts,
  ]);
});

test('whoever comes in through a platform waits for it where there are other ways in', () => {
  // With the same switch but without these settings, an Android phone connects at once in the
  // table above; here it stops at the login scene.
  const game = openSession({ isGuest: '1', isLoginType: '16' }, { platform: Android, answers });
  requests[0].answer({ '007': 0 });
  expect([Application.loadedLevelName, game.appData.autoLogin_ios]).toEqual(['LoginSceneUI', true]);
});

test('a channel that cannot reach its host leaves the choice to the player', () => {
  // Not even the switches are asked for on this channel.
  openPhone(Android, '100011');
  expect([requests, Application.loadedLevelName]).toEqual([[], 'LoginSceneUI']);
});
