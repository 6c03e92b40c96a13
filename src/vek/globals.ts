import type { AppData } from '../base/AppData.ts';
import type { LanguageConfig } from '../base/LanguageConfig.ts';
import type { GlobalBehaviour } from './GlobalBehaviour.ts';
import type { HttpUrl } from './HttpUrl.ts';
import type { WebSocket } from './WebSocket.ts';

/**
 * What lives for the whole run. Each component enters itself when it is made; the game's data store also
 * hands in the texts. So the framework shows the game's words without knowing the game.
 */
export const globals = {} as {
  socket: WebSocket;
  httpUrl: HttpUrl;
  globalBehaviour: GlobalBehaviour;
  appData: AppData;
  texts: typeof LanguageConfig;
};
