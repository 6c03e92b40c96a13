/*
 * Keeps friendships, open requests and daily gifts between accounts, and sends the lists that show
 * them. A friendship stands in the friends of both accounts, while a request is only the asker's
 * id among the other's suitors. Asking adds a suitor; agreeing or asking back turns the request
 * into a friendship through befriend, and refusing drops it. The accounts change whether or not
 * the other player is online, but only somebody online is told at once.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { Genre } from '../contract.ts';
import { COINS, FRIEND_GIFT } from '../data/catalogue.ts';
import { Pace } from '../net/pace.ts';
import { columns } from './columns.ts';
import type { Hall } from './hall.ts';
import { isFull, sendPresent } from './mail.ts';
import { type Member, today } from './member.ts';
import type { Player } from './player.ts';
import { NO_CHAIR } from './record.ts';
import type { Services } from './services.ts';

const DONE = 1;
const FAILED = 2;
const FRIENDS_ALREADY = 1020;
const ASKED_ALREADY = 1021;
const NO_SUCH_REQUEST = 1022;
const GIVEN_TODAY = 1023;
const GIVEN_TOO_MUCH = 1024;
const FRIEND_HAS_ENOUGH = 1025;
const NOT_A_FRIEND = 1030;
/** To one player in a minute: each lies over the game for a while. */
const invitations = new Pace<Player>(6, 60_000);
/**
 * Counted for the receiver, not the asker, so all who ask the same player share these six.
 */
const requests = new Pace<Player>(6, 60_000);
/** How many may wait for one player's answer. */
const MOST_SUITORS = 100;

/** What one player may see of another in a list. */
function entry(member: Member, hall: Hall) {
  // Also works for somebody offline: online gives undefined, and the row then says Online 0,
  // ServerID 0 and NO_CHAIR.
  const player = hall.online(member.userID);
  const room = player?.room;
  return {
    NickName: member.nickName,
    Gender: member.gender,
    FaceID: member.faceID,
    Online: player ? 1 : 0,
    ServerID: room?.config.id ?? 0,
    TableID: (player && room?.placeOf(player)?.table) ?? NO_CHAIR,
  };
}

/**
 * Ids without an account are left out, so callers may pass ids that they have not checked.
 */
const known = (ids: Iterable<number>, hall: Hall) =>
  [...ids].map((id) => hall.accounts.get(id)).filter((member) => member !== undefined);

/**
 * Changes both accounts together, so that neither has a friend who does not have it. Requests go
 * in both directions, or one could outlive the friendship it asked for.
 */
function befriend(one: Member, other: Member): void {
  for (const [member, { userID }] of [
    [one, other],
    [other, one],
  ] as const) {
    member.suitors.delete(userID);
    member.friends.add(userID);
  }
}

export const friends: Services = {
  [CMD.SEND_FRIEND_LIST](player, _, hall) {
    const { givenTo } = today(player.account, hall.world.now());
    const rows = known(player.account.friends, hall).map((friend) => ({
      FriendID: friend.userID,
      ...entry(friend, hall),
      Donated: givenTo.has(friend.userID) ? 1 : 0,
    }));
    player.send(CMD.GET_FRIEND_LIST, columns(rows));
  },

  [CMD.SEND__SEARCH_PLAYER](player, sent, hall) {
    const called = hall.accounts.called(sent.text('szSearch'));
    // The same text is tried as a number and as a name, so "1234" can find two players; the Set
    // keeps one row if both are the same. Where a try finds nothing, 0 takes its place.
    const found = known(new Set([sent.int('szSearch'), called?.userID ?? 0]), hall);
    const rows = found.map((member) => ({ UserID: member.userID, ...entry(member, hall) }));
    player.send(CMD.GET_SEARCH_PLAYER, columns(rows));
  },

  [CMD.SEND_FRIEND_APPLYFOR_LIST](player, _, hall) {
    const rows = known(player.account.suitors, hall).map((suitor) => ({
      UserID: suitor.userID,
      ...entry(suitor, hall),
    }));
    player.send(CMD.GET_FRIEND_APPLYFOR_LIST, columns(rows));
  },

  [CMD.SEND_FRIEND_ADD](player, sent, hall) {
    const { account } = player;
    const other = hall.accounts.get(sent.int('dwFriendID'));
    const answer = (code: number) => player.send(CMD.GET_FRIEND_ADD, { code });
    // Asking oneself gets the same answer as asking a friend.
    if (other === account || account.friends.has(sent.int('dwFriendID'))) return answer(FRIENDS_ALREADY);
    if (other?.suitors.has(account.userID)) return answer(ASKED_ALREADY);
    const agrees = other && account.suitors.has(other.userID);
    // A full list turns away new requests only. Whoever was asked by the other may still agree,
    // since that adds no suitor there.
    if (!other || (!agrees && other.suitors.size >= MOST_SUITORS)) return answer(FAILED);
    // Goes out before the two cases part, so the asker has the result before any news of the
    // friendship.
    answer(DONE);
    // Two who ask each other agree.
    if (agrees) {
      befriend(account, other);
      player.send(CMD.GET_FRIEND_BE_FRIEND, { szNickname: other.nickName });
      hall.online(other.userID)?.send(CMD.GET_FRIEND_BE_FRIEND, { szNickname: account.nickName });
      return;
    }
    other.suitors.add(account.userID);
    const receiver = hall.online(other.userID);
    // The list has it all the same. A computer player, who has no screen to fill, hears of everybody.
    if (receiver?.connection && requests.isTooFast(receiver, hall.world.now())) return;
    receiver?.send(CMD.GET_FRIEND_REQUEST, { dwFriendID: account.userID, szNickname: account.nickName });
  },

  [CMD.SEND_AGREE_ADD_FRIEND](player, sent, hall) {
    const { account } = player;
    const suitor = hall.accounts.get(sent.int('dwFriendID'));
    // Only a waiting request can be agreed to. Any other id changes nothing and gets
    // NO_SUCH_REQUEST.
    const asked = suitor !== undefined && account.suitors.has(suitor.userID);
    if (asked) {
      befriend(account, suitor);
      hall.online(suitor.userID)?.send(CMD.GET_FRIEND_BE_FRIEND, { szNickname: account.nickName });
    }
    player.send(CMD.GET_AGREE_ADD_FRIEND, { code: asked ? DONE : NO_SUCH_REQUEST });
  },

  [CMD.SEND_REFUSE_ADD_FRIEND](player, sent) {
    // Set.delete tells whether the id was there, so one call both checks and removes. The suitor
    // hears nothing.
    const asked = player.account.suitors.delete(sent.int('dwFriendID'));
    player.send(CMD.GET_REFUSE_ADD_FRIEND, { code: asked ? DONE : NO_SUCH_REQUEST });
  },

  [CMD.SEND_DELETE_FRIEND](player, sent, hall) {
    const friendID = sent.int('dwFriendID');
    const were = player.account.friends.delete(friendID);
    // The other side goes too, even if the friend is offline. The answer depends only on the
    // player's own list.
    hall.accounts.get(friendID)?.friends.delete(player.account.userID);
    player.send(CMD.GET_DELETE_FRIEND, { code: were ? DONE : NOT_A_FRIEND });
  },

  /** The coins come from the house, by mail. */
  [CMD.SEND_FRIEND_GAMEMONEY](player, sent, hall) {
    const { account } = player;
    const now = hall.world.now();
    const dwFriendID = sent.int('dwFriendID');
    const friend = account.friends.has(dwFriendID) ? hall.accounts.get(dwFriendID) : undefined;
    const { givenTo } = today(account, now);
    const answer = (code: number) => player.send(CMD.GET_FRIEND_GAMEMONEY, { code, dwFriendID });
    if (!friend) return answer(NOT_A_FRIEND);
    if (givenTo.has(dwFriendID)) return answer(GIVEN_TODAY);
    if (givenTo.size >= FRIEND_GIFT.friendsADay) return answer(GIVEN_TOO_MUCH);
    if (isFull(friend, account, hall)) return answer(FRIEND_HAS_ENOUGH);
    // Noted only after every check has passed, so a refused gift uses up neither this friend nor
    // one of the day's gifts.
    givenTo.add(dwFriendID);
    sendPresent(friend, account, '送您一份免费游戏币', [COINS, FRIEND_GIFT.amount], hall);
    answer(DONE);
  },

  [CMD.SEND_INVITEFRIEND](player, sent, hall) {
    const { account, room } = player;
    const place = room?.placeOf(player);
    const friendID = sent.int('dwUserID');
    // An invitation needs a place in a cash room and a friend to go to. Whoever invites gets no
    // answer, whether it is sent or dropped.
    if (room?.config.genre !== Genre.Cash || !place || !account.friends.has(friendID)) return;
    const friend = hall.online(friendID);
    if (!friend || invitations.isTooFast(friend, hall.world.now())) return;
    friend.send(CMD.GET_INVITEFRIEND, {
      wTableID: place.table,
      wServerID: room.config.id,
      IsLock: 0,
      CellScore: room.config.smallBlind,
      PreScore: room.config.ante,
      szNickName: account.nickName,
    });
  },
};
