/*
 * Answers what players ask about profiles, their own and those of others. A change of personal
 * data takes one of two ways: with `bpsw` set only the password is dealt with, otherwise `change`
 * checks the face and name before it writes anything, and its code goes back with the account's
 * data. A new nickname costs a rename card.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { RENAME_CARD } from '../data/catalogue.ts';
import { laidOut } from '../poker/strength.ts';
import type { Fields } from './fields.ts';
import type { Hall } from './hall.ts';
import { cleaned } from './nickNames.ts';
import type { Player } from './player.ts';
import { charge } from './props.ts';
import { balance } from './record.ts';
import type { Services } from './services.ts';

const DONE = 1;
const FAILED = 2;
const BAD_NICKNAME = 84;
const NICKNAME_TAKEN = 1064;
const NO_RENAME_CARD = 1065;

const LONGEST_NICKNAME = 16;
const DRAWN_FACES = 7;
const UPLOADED_PHOTO = 9;

/** Every change sends all the data, so only what differs is looked at. Answers the code for the client. */
function change(player: Player, sent: Fields, hall: Hall): number {
  const { account } = player;
  const nickName = cleaned(sent.text('szNickname'));
  const faceID = sent.int('wFaceID');
  // Faces 0 to 6 and 9 pass, 7 and 8 do not. Checked before the name, so that a refused face costs
  // no card.
  if ((faceID < 0 || faceID >= DRAWN_FACES) && faceID !== UPLOADED_PHOTO) return FAILED;
  // The cleaned name is compared, so one that differs only by outer spaces or stripped characters
  // costs nothing.
  if (nickName !== account.nickName) {
    if (!nickName || nickName.length > LONGEST_NICKNAME) return BAD_NICKNAME;
    if (hall.accounts.isTaken(nickName, account)) return NICKNAME_TAKEN;
    // The last check, because it takes the card: after it nothing may refuse the change any more.
    if (!charge(player, [RENAME_CARD, 1], hall.world.now())) return NO_RENAME_CARD;
    hall.accounts.rename(account, nickName);
  }
  account.faceID = faceID;
  account.gender = sent.int('nGender') === 0 ? 0 : 1;
  return DONE;
}

export const profile: Services = {
  [CMD.SEND_CHANGEPERSONALDATA](player, sent, hall) {
    const { account } = player;
    const dwUserID = account.userID;
    if (sent.flag('bpsw')) {
      const done = hall.accounts.changePassword(account, sent.text('szPassword'));
      player.send(CMD.GET_ALFTER_CODE, {
        code: done ? DONE : FAILED,
        dwUserID,
        bpsw: true,
        szPassword: account.digest,
      });
      return;
    }
    const code = change(player, sent, hall);
    // After a refusal the name goes back as it was typed, while face and gender are those the
    // account still has.
    player.send(CMD.GET_CHANGEPERSONALDATA, {
      code,
      dwUserID,
      szNickname: code === DONE ? account.nickName : sent.text('szNickname'),
      wFaceID: account.faceID,
      nGender: account.gender,
      bpsw: false,
      lScore: balance(account),
    });
  },

  /** Another player's figures are open to everybody, as at the table. */
  [CMD.SEND_FRIEND_INFO](player, sent, hall) {
    const other = hall.accounts.get(sent.int('dwFriendID'));
    const hands = other ? other.wins + other.losses : 0;
    // Somebody unknown gets zeros and no cards. Without hands the rate is 0 rather than 0/0; 3
    // wins in 8 hands give 38. Each card is two hex digits, so 10 becomes 0a.
    player.send(CMD.GET_BATTLEINFO, {
      lScore: other ? balance(other) : 0,
      mWinScore: other?.bestWin ?? 0,
      lAllCount: hands,
      cbWinRate: other && hands ? Math.round((other.wins / hands) * 100) : 0,
      mCard: laidOut(other?.bestHand ?? [])
        .map((card) => card.toString(16).padStart(2, '0'))
        .join(''),
    });
  },

  /** Photos are uploaded by a phone's shell; no phone has sent one here. */
  [CMD.SEND_GET_HEADPHOTO](player, sent) {
    player.send(CMD.GET_GET_HEADPHOTO, { userid: sent.int('userid'), Data: '' });
  },
};
