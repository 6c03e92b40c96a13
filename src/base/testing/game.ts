/*
 * Builds the world a test plays in and hands back the means to drive and watch it. openGlobals
 * clears the stage, the asked requests and the earlier spies, starts the global objects, then puts
 * recorders in place of the socket and of the methods that show things. From there a test pushes
 * data in with receive and logIn, and reads sent and shown to see what the code did. The helpers
 * below make server records with defaults that a test overrides field by field.
 */
import { vi } from 'vitest';
import { Application, Debug, type GameObject, Parser } from '../../kelo/index.ts';
import { freshStage, pass } from '../../kelo/testing.ts';
import { config } from '../../platform/config.ts';
import { globalObjects } from '../../startup/globalObjects.ts';
import { BaseBehaviour, globals } from '../../vek/index.ts';
import { GoodsType, PayType } from '../enums.ts';
import { NativeBridge } from '../NativeBridge.ts';
import type { RoomRecord } from '../RoomData.ts';
import type { ShopRecord } from '../ShopInfo.ts';
import { requests } from './http.ts';

class Surroundings extends Parser {
  readonly root = globalObjects();
}

/** What lives for the whole run, on an empty stage, and a record of what it sends and shows. */
export function openGlobals() {
  // The spies sit on objects and prototypes that outlive a test, so the old ones go before new
  // ones are set.
  vi.restoreAllMocks();
  freshStage();
  // Emptied in place: http.ts and the tests hold this very array, so a new one would go unseen.
  requests.length = 0;
  vi.spyOn(Debug, 'log').mockReturnValue();
  Object.assign(config, {
    updateHost: 'https://update',
    webApi: 'https://web',
    customerService: '400-000-0000',
    needsShellToPay: false,
  });
  Application.loadedLevelName = 'MainSceneUI';

  new Surroundings().init();
  const { globalBehaviour, socket, appData } = globals;
  const module = appData.utilGlobalModule;
  const bridge = NativeBridge.getInstance();

  const sent: [command: string, data?: object][] = [];
  // No connection is opened: the socket claims to be connected, and what goes out lands in sent as
  // [command, data].
  vi.spyOn(socket, 'connect').mockReturnValue();
  vi.spyOn(socket, 'connected', 'get').mockReturnValue(true);
  vi.spyOn(socket, 'send').mockImplementation((...message) => void sent.push(message));

  const shown = {
    banners: [] as string[],
    alerts: [] as string[],
    windows: [] as { key: string; given: unknown[] }[],
    isBusy: false,
  };
  // Spying on the prototype catches each behaviour that inherits these methods without overriding
  // them.
  const proto = BaseBehaviour.prototype;
  vi.spyOn(proto, 'showBanner').mockImplementation((_, text) => void shown.banners.push(text));
  vi.spyOn(proto, 'showAlert').mockImplementation((_, text) => void shown.alerts.push(text));
  vi.spyOn(proto, 'showLoading').mockImplementation(() => {
    shown.isBusy = true;
  });
  vi.spyOn(proto, 'hideLoading').mockImplementation(() => {
    shown.isBusy = false;
  });
  // The opener's callback runs at once, and the window is recorded after it; a window opened
  // inside the callback therefore stands earlier in the list.
  vi.spyOn(proto, 'addWindow').mockImplementation((key, callBack) => {
    const given: unknown[] = [];
    const window = new Proxy(
      {},
      {
        // Whatever method the opener calls on the window, its arguments are collected and its name
        // is not: setGoodData(goods, paidWith) leaves given as [goods, paidWith].
        get:
          () =>
          (...values: unknown[]) =>
            given.push(...values),
      },
    );
    callBack?.({} as GameObject, window as never);
    shown.windows.push({ key, given });
  });

  pass();
  return {
    appData,
    bridge,
    globalBehaviour,
    module,
    sent,
    shown,
    /** A message from the game server. */
    receive(command: string, d: object) {
      // "1,5" becomes m 1 and s 5. The trip through JSON drops fields that are undefined, as a
      // real message would.
      const [m, s] = command.split(',').map(Number);
      socket.onMessage(JSON.stringify({ m, s, d }));
    },
    // Fields in user win over the defaults: logIn(7, { dwFortuneCoin: 0 }) gives player 7 no
    // coins.
    logIn(id: number, user: object = {}) {
      appData.dataInit();
      appData.userData.setData({ dwUserID: id, dwFortuneCoin: 1000, ...user });
    },
  };
}

/**
 * The number serves as id, name and measure of the stakes: room(3) has wServerID 3, szServerName
 * "3" and lBaseScore 300, unless more says otherwise.
 */
export const room = (name: number, more: Partial<RoomRecord> = {}): RoomRecord => ({
  wKindID: 620,
  wServerID: name,
  wServerPort: 1,
  dwServerAddr: 'host',
  dwOnLineCount: 0,
  szServerName: String(name),
  lBaseScore: name * 100,
  lLimitScore: 0,
  lCellScore: 50,
  ...more,
});

/** An article of the shop, as the server lists it. */
export const article = (CateID: number, more: Partial<ShopRecord> = {}): ShopRecord => ({
  CateID,
  Price: '6',
  CateName: `goods ${CateID}`,
  Desc: null,
  ClientType: GoodsType.MONEY,
  PropCount: 60_000,
  tp: 2,
  Img: 'a.png',
  PayType: PayType.rmb,
  ...more,
});

export const COINS = article(20, { CateName: '游戏币' });
export const VIP_CARD = article(2, { CateName: '普通VIP', tp: 1 });

/** A table as the server sends it: a list for each column. */
export function columns(list: readonly object[]): Record<string, unknown[]> {
  // The first row decides the columns: a key found only in later rows is left out, and an empty
  // list gives an object without columns.
  const names = Object.keys(list[0] ?? {});
  // A row that lacks a value still takes its place as undefined, so one index means the same row
  // in each column.
  return Object.fromEntries(names.map((name) => [name, list.map((row) => (row as never)[name])]));
}
