import { GameConfig } from './GameConfig.ts';

const key = (name: string) => `${GameConfig.kindID}${name}`;

/** The keys of the local settings. */
export const StorageKeys = {
  /** The last account that logged in with a password. */
  account: key('account'),
  /** The digest of its password, never the password. */
  password: key('password'),
  /** The same two, new, while nobody knows whether the server has taken them. */
  newAccount: key('newAccount'),
  newPassword: key('newPassword'),
  /** The account that this device's guest has become. */
  boundAccount: key('boundAccount'),
  /** 0 after a guest's login, 1 after any other. */
  isGuest: key('isGuest'),
  /** The login type of the last login that was no guest's. */
  isLoginType: key('isLoginType'),
  /** The switches hold "true" or "false". */
  musicValue: key('musicValue'),
  soundValue: key('soundValue'),
  shakeValue: key('shakeValue'),
  autoLogin: key('autoLogin'),
  /** "true" once the tutorial was offered. */
  isHadShowGuid: key('isHadShowGuid'),
  /** The numbers of the last orders for friends. */
  giftOrders: key('giftOrders'),
  /** The id of this device where no shell gives one. */
  imei_web: key('imei_web'),
};
