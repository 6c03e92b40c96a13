import type { Account, Place } from '../contract.ts';

/** "No chair", and "any chair" where one is asked for. */
export const NO_CHAIR = 65535;

/** The balance that a player is shown, also while some of the coins lie on a table. */
export const balance = (account: Account) => account.coins + account.chips;

export const scoreBlock = (account: Account) => ({
  lScore: balance(account),
  lGameGold: 0,
  lInterScore: 0,
  lInsureScore: 0,
  lMatchScore: 0,
  dwCoupon: 0,
  lWinCount: account.wins,
  lLostCount: account.losses,
  lDrawCount: 0,
  lFleeCount: 0,
  lExperience: account.experience,
});

/** A player as the login reply (18,100) and every table (8,100) describe one. */
export const playerRecord = (account: Account, place: Place) => ({
  dwUserID: account.userID,
  nickname: account.nickName,
  accounts: account.nickName,
  cbGender: account.gender,
  cbMember: account.vipLevel,
  dwFortuneCoin: balance(account),
  dwGold: account.diamonds,
  dwScore: account.tickets,
  wFaceID: account.faceID,
  wTableID: place.table,
  wChairID: place.chair,
  cbUserStatus: place.status,
  dwExperience: account.experience,
  UserScoreInfo: scoreBlock(account),
});
