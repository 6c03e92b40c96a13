/*
 * Asks over HTTP for the match rooms on behalf of a view, which lends its own request and takes
 * the reply in its onGetMatchList.
 */
import { HttpEvent } from '../kelo/index.ts';
import type { BaseBehaviour, HttpRequest } from '../vek/index.ts';
import { ChannelConfig } from './ChannelConfig.ts';
import { GameConfig } from './GameConfig.ts';
import type { MatchRecord } from './MatchRoomInfo.ts';

export interface MatchList {
  ErrorCode: number;
  Data: MatchRecord[];
}

interface Asking extends BaseBehaviour {
  getMatchList: HttpRequest;
  onGetMatchList(list: MatchList): void;
}

/** The list is the same for the whole run. */
export function askForMatches(view: Asking): void {
  const { appData, getMatchList } = view;
  // An empty list counts as not fetched yet, so the next view asks again.
  if (appData.matchRoomList.length > 0) return;
  view.addEvent(HttpEvent.Data, getMatchList, view.onGetMatchList);
  getMatchList.ask('getmatchroomlist', {
    sessionID: appData.sessionID,
    kindID: GameConfig.kindID,
    channelId: ChannelConfig.channelID,
  });
}
