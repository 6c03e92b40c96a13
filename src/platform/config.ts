import { log } from './log.ts';
import { inTime } from './timeLimit.ts';

/** Where the game finds what it needs; what is left out is at the page's own host. */
interface Addresses {
  gameServer: string;
  webApi: string;
  updateHost: string;
}

type Server = 'development' | 'test' | 'production';

export interface Config extends Partial<Addresses> {
  /** The first scene. */
  index: string;
  desginWidth: string;
  desginHeight: string;
  /** The telephone number that players are told. */
  customerService: string;
  /** The number of the group in which players help each other. */
  qqGroup: string;
  /** The copyright lines under the start screen. */
  copyright: string;
  /** Of several servers, the one that is played on, and the addresses of each: these go before those above. */
  server?: Server;
  servers?: Partial<Record<Server, Partial<Addresses>>>;
  /**
   * Only a phone's shell can pay here, but for prepaid cards. Left out, it is so wherever a game server or a web API is
   * named: the practice server, which completes orders by itself, is at the page's own host.
   */
  needsShellToPay?: boolean;
}

/** Milliseconds for one try, and between two. */
const PATIENCE = 8_000;
const PAUSE = 1_000;

/** Empty until `readConfig` is through; the addresses are then complete and end without a slash. */
export const config = {} as Config & Addresses;

export async function readConfig(): Promise<typeof config> {
  const written = await fetchConfig();
  const named = { ...written, ...written.servers?.[written.server ?? 'production'] };
  const secure = location.protocol === 'https:' ? 's' : '';
  return Object.assign(config, {
    gameServer: `ws${secure}://${location.host}`,
    webApi: `http${secure}://${location.host}`,
    updateHost: `http${secure}://${location.host}`,
    needsShellToPay: Boolean(named.gameServer || named.webApi),
    ...named,
  });
}

/** Without it there is no game to say that the line is down: it is asked for until it comes. */
async function fetchConfig(): Promise<Config> {
  for (;;) {
    try {
      return await inTime(PATIENCE, async (signal) => (await fetch('res/config.json', { signal })).json());
    } catch (error) {
      log.warn('No configuration yet', error);
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
    }
  }
}
