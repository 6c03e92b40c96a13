import type { GlobalBehaviour } from './GlobalBehaviour.ts';
import type { Game } from './game.ts';
import type { HttpUrl } from './HttpUrl.ts';
import type { WebSocket } from './WebSocket.ts';

/** The words that the framework itself shows. */
interface Texts {
  ALERT_DEFAULT_TITLE: string;
  ALERT_DEFAULT_BUTTON_CONFIRM_LABEL: string;
  ALERT_DEFAULT_BUTTON_CANCEL_LABEL: string;
  windowLoadFailTip: string;
  noAnswerTip: string;
}

/**
 * What lives for the whole run. Each component enters itself when it is made; the game's data store also
 * hands in the texts. So the framework shows the game's words without knowing the game.
 */
export const globals = {} as {
  socket: WebSocket;
  httpUrl: HttpUrl;
  globalBehaviour: GlobalBehaviour;
  appData: Game['appData'];
  texts: Texts;
};
