/*
 * Opens the social windows for tests. The friends window is filled the way real data comes:
 * person() makes a record, columns() packs the records, and the session receives them as messages.
 * The card needs no message for its player, who is handed over directly.
 */
import { columns } from '../base/testing/game.ts';
import { pass } from '../kelo/testing.ts';
import type { openSession } from '../session/testing.ts';
import { Window } from '../vek/index.ts';
import { FriendInfoWindowUI } from './FriendInfoWindowUI.ts';
import type { FriendPlayerWin } from './FriendPlayerWin.ts';
import { FriendsItem } from './FriendsItem.ts';
import type { FriendsWin } from './FriendsWin.ts';
import { FriendsWindowUI } from './FriendsWindowUI.ts';

type Session = ReturnType<typeof openSession>;

/** A player as the server lists one. */
export const person = (id: number, more: object = {}) => ({
  FriendID: id,
  UserID: id,
  NickName: `友${id}`,
  Gender: 0,
  FaceID: 3,
  Online: 1,
  ServerID: 0,
  TableID: 65535,
  Donated: 0,
  ...more,
});

/** The friends window, with these friends and these requests. */
export function openFriends(
  { receive }: Pick<Session, 'receive'>,
  friends: object[],
  requests: object[] = [],
) {
  const window = new FriendsWindowUI().init().getComponent(Window) as FriendsWin;
  // Lets the window start and send its requests before the answers below arrive.
  pass();
  receive('208,101', columns(friends));
  receive('208,108', columns(requests));
  pass();
  return {
    window,
    // A function, so that rows are read as they are after the latest message.
    rows: () => window.listView.getComponentsInChildren(FriendsItem),
    show(tab: 0 | 1) {
      window.tabs.selected = tab;
      pass();
    },
  };
}

export function openCard(isFriend: boolean): FriendPlayerWin {
  const card = new FriendInfoWindowUI().init().getComponent(Window) as FriendPlayerWin;
  // Set before the first pass, so the card has its player by then.
  card.setPlayerInfo({ userID: 5, nickName: '友', gender: 0, faceID: 3, online: 1, isFriend });
  pass();
  return card;
}
