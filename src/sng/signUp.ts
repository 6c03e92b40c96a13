/*
 * Checks that the match is open and can be paid for, then moves to the room's server and sends the
 * request from there. A failed check ends in an alert, with nothing sent.
 */
import { CMDConfig } from '../base/CMDConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { MATCH_TICKETS, type MatchRoomInfo } from '../base/MatchRoomInfo.ts';
import type { BaseBehaviour } from '../vek/index.ts';

const MATCH = 4;

/** Signs the player up for a match, in its room. What became of it the sign-up scene hears. */
export function signUp(view: BaseBehaviour, { isOpen, chipsFee, roomData, matchID }: MatchRoomInfo): void {
  const { appData, socket, globalBehaviour } = view;
  const { roomIsNowClosed, matchSignUpError } = LanguageConfig;
  // A balance equal to the fee is enough, and so is owning one of the tickets, whichever match it
  // is for.
  const canPay = chipsFee <= appData.userData.money || MATCH_TICKETS.some((id) => appData.isOwnTool(id));
  if (!isOpen) view.showAlert(null, roomIsNowClosed);
  else if (!canPay) view.showAlert(null, matchSignUpError);
  else {
    globalBehaviour.changeServerLogic.changeServer(roomData, false, (hasMoved) => {
      // Without the move there is no room to sign up in, so the request is dropped.
      if (!hasMoved || !appData.currentRoom) return;
      appData.currentRoom.gameGenre = MATCH;
      socket.ask(CMDConfig.SEND_MATCH_SIGNUP, { dwMatchID: matchID });
    });
  }
}
