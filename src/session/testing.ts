/*
 * Builds a session for tests: the real game code runs, while network, scenes, popups and the
 * phone's shell are mocked. `openSession` clears what the last test left, starts `LoadSceneUI`,
 * puts its spies on the socket and on `BaseBehaviour`, and runs a first frame. Messages go in
 * through `receive` and reach the game by the socket's own `onMessage`; what comes out collects in
 * `sent`, `popups`, `banners` and `busy`. `enter` opens the line and answers the login, after
 * which a test starts with nothing sent.
 */
import { vi } from 'vitest';
import { NativeBridge } from '../base/NativeBridge.ts';
import { StorageKeys } from '../base/StorageKeys.ts';
import { columns, room } from '../base/testing/game.ts';
import { requests } from '../base/testing/http.ts';
import {
  Application,
  AsyncOperation,
  Debug,
  PlayerPrefs,
  type Prefab,
  Resource,
  type RuntimePlatform,
} from '../kelo/index.ts';
import { freshStage, pass, run } from '../kelo/testing.ts';
import { config } from '../platform/config.ts';
import { LoadSceneUI } from '../startup/LoadSceneUI.ts';
import { BaseBehaviour, globals, type Handler } from '../vek/index.ts';

type Settings = Partial<Record<keyof typeof StorageKeys, string>>;

/** What a phone's shell answers to each call; everything else is "". */
interface Phone {
  platform: RuntimePlatform;
  /**
   * Read at each call, so a test may change an answer while the session runs.
   */
  answers: Record<string, string>;
}

/** The first scene as it starts, with the connection, the popups and the scenes in the test's hands. */
export function openSession(settings: Settings = {}, phone?: Phone) {
  // Has to come first: spies of an earlier session sit on shared prototypes and objects, and the
  // new ones would be laid over them.
  vi.restoreAllMocks();
  freshStage();
  // Emptied in place, since the array is shared with the module that fills it.
  requests.length = 0;
  Object.assign(config, { updateHost: 'https://update', webApi: 'https://web', needsShellToPay: false });
  // Without files there are no pictures, which is said.
  for (const write of ['log', 'logWarning'] as const) vi.spyOn(Debug, write).mockReturnValue();
  vi.spyOn(Application, 'prepareLevel').mockResolvedValue();
  vi.spyOn(Resource, 'prepare').mockResolvedValue();
  // Finished before it is returned, so whoever waits for a prefab needs no further frame.
  vi.spyOn(Resource, 'loadAsync').mockImplementation((key) => {
    const operation = new AsyncOperation<Prefab>();
    operation.finish(Resource.load(key) as Prefab);
    return operation;
  });
  // Keys that the test did not name are written too, so no value is carried over from an earlier
  // session.
  for (const name of Object.keys(StorageKeys) as (keyof Settings)[]) {
    PlayerPrefs.setString(StorageKeys[name], settings[name] ?? '');
  }
  Object.assign(Application, { platform: phone?.platform ?? null, isWebPlayer: !phone });
  vi.spyOn(NativeBridge.prototype, 'callNative').mockImplementation(
    (...[call]) => phone?.answers[call] ?? '',
  );
  Application.loadedLevelName = 'LoadSceneUI';
  // Notes the name and builds nothing: a test that needs a component of the new scene has to make
  // it.
  const loadLevel = vi.spyOn(Application, 'loadLevel').mockImplementation(async (name) => {
    Application.loadedLevelName = name;
  });

  new LoadSceneUI().init();
  const { socket } = globals;
  const connect = vi.spyOn(socket, 'connect').mockReturnValue();
  // Closing tells the game at once, and a second close of the same line tells it nothing.
  vi.spyOn(socket, 'close').mockImplementation(() => socket.connected && socket.onClose());
  const sent: { command: string; data: object }[] = [];
  // Taken before the spy is set; looked up later, `socket.send` would be the mock, which would
  // call itself without end.
  const send = socket.send.bind(socket);
  vi.spyOn(socket, 'send').mockImplementation((command, data = {}) => {
    // On a closed line the real `send` runs, so that its effects, such as a new connection, can be
    // tested. Nothing is recorded then.
    if (socket.connected) sent.push({ command, data });
    else send(command, data);
  });

  const popups: { text: string; ok?: Handler | null; cancel?: Handler | null; isNews?: boolean }[] = [];
  const banners: string[] = [];
  const busy = { key: null as string | null, isUp: false, giveUp: null as Handler | null };
  const proto = BaseBehaviour.prototype;
  vi.spyOn(proto, 'showAlert').mockImplementation((_, text, _title, _label, ok, owner, _auto, isNews) => {
    // Handler and owner arrive separately, so they are bound here and a test can call `ok` by
    // itself.
    popups.push({ text, ok: ok?.bind(owner), isNews });
  });
  vi.spyOn(proto, 'showDialog').mockImplementation((_, text, _title, _ok, _cancel, ok, cancel, owner) => {
    popups.push({ text, ok: ok?.bind(owner), cancel: cancel?.bind(owner) });
  });
  vi.spyOn(proto, 'showBanner').mockImplementation((_, text) => void banners.push(text));
  vi.spyOn(proto, 'showLoading').mockImplementation((key = null, giveUp = null, owner = null) => {
    // While it is up, a further call changes nothing: `key` and `giveUp` stay those of the first.
    // No clock runs, so a test calls `giveUp` itself.
    if (!busy.isUp) Object.assign(busy, { key, isUp: true, giveUp: giveUp?.bind(owner) });
  });
  vi.spyOn(proto, 'keepLoading').mockImplementation(() => {
    busy.giveUp = null;
  });
  vi.spyOn(proto, 'hideLoading').mockImplementation(() => {
    // `key` and `giveUp` keep their last values, so after this just `isUp` tells whether anything
    // is awaited.
    busy.isUp = false;
  });
  const addWindow = vi.spyOn(proto, 'addWindow').mockReturnValue();

  // Runs only now, so that what starts in the first frame meets the mocks.
  pass();

  const receive = (command: string, d: object = {}) => {
    // `'100,1'` becomes `m` 100 and `s` 1.
    const [m, s] = command.split(',').map(Number);
    socket.onMessage(JSON.stringify({ m, s, d }));
  };
  return {
    ...globals,
    socket,
    connect,
    loadLevel,
    addWindow,
    popups,
    banners,
    busy,
    receive,
    /** The commands since the last call, without what others ask for by the way. */
    sent: (...wanted: string[]) =>
      sent.splice(0).filter(({ command }) => wanted.length === 0 || wanted.includes(command)),
    /** What the server says to a login. */
    welcome({ user = {}, lastServer = 0 } = {}) {
      // `user` is spread last and so overrides any of these fields.
      receive('18,100', { dwUserID: 7, accounts: 'ace', pass: 'digest', dwFortuneCoin: 5000, ...user });
      receive('18,106', { ServerID: lastServer });
      receive('19,103', columns(ROOMS));
      receive('19,104');
      receive('18,105', { SessionID: 'session' });
      receive('203,101', columns([{ CateID: 20 }]));
    },
    /** Until an answer is given up, on a line that is alive. */
    waitInVain() {
      // Three times 3.4 seconds make 10.2. An echo after each puts off the heartbeat, due after 5,
      // so the line stays up.
      for (let beat = 0; beat < 3; beat++) {
        run(3_400);
        receive('0,1');
      }
    },
    /** Up to the lobby. */
    enter() {
      socket.onOpen();
      this.welcome();
      // Drops what the login itself has sent.
      sent.splice(0);
    },
  };
}

/**
 * Two rooms on one port, so that tests can tell a choice by room from one by port. Standing below
 * its use does no harm, as `welcome` reads it when called.
 */
const ROOMS = [room(1, { wServerPort: 101 }), room(2, { wServerPort: 102 }), room(3, { wServerPort: 102 })];
