import { PlayerPrefs } from '../kelo/index.ts';
import { ChannelConfig } from './ChannelConfig.ts';
import { StorageKeys } from './StorageKeys.ts';
import { storedPassword } from './storedPassword.ts';

/** How the player of this device logged in last. */
export function lastLogin() {
  return {
    isGuest: PlayerPrefs.getNumber(StorageKeys.isGuest, 0) !== 1,
    /** Of a platform, or normal for an account of the game's own. */
    type: PlayerPrefs.getNumber(StorageKeys.isLoginType, ChannelConfig.type_Normal),
    /** The last account that logged in with a password, whoever came after it. */
    account: PlayerPrefs.getString(StorageKeys.account, ''),
    /** The digest, as the server wants it. */
    password: storedPassword(),
  };
}

/** Everybody can come in as a guest, but on a channel with a login of its own: there one has to be known. */
export function canLogInAlone(): boolean {
  const { appTyppe, type_Normal } = ChannelConfig;
  return appTyppe === type_Normal || lastLogin().type > type_Normal;
}

/** From now on this account logs in by itself. */
export function rememberAccount(account: string, digest: string): void {
  PlayerPrefs.setNumber(StorageKeys.isGuest, 1);
  PlayerPrefs.setNumber(StorageKeys.isLoginType, ChannelConfig.type_Normal);
  PlayerPrefs.setString(StorageKeys.account, account);
  PlayerPrefs.setString(StorageKeys.password, digest);
  settleLogin(account);
}

/** The account has this phone or this password by now. Whoever came in through a platform goes on doing so. */
export function rememberPhone(phone: string, digest: string): void {
  const { isGuest, type } = lastLogin();
  rememberAccount(phone, digest);
  if (!isGuest) PlayerPrefs.setNumber(StorageKeys.isLoginType, type);
}

/** The server has taken this password. Another tab of the browser may have remembered somebody else meanwhile. */
export function rememberPassword(account: string, digest: string): void {
  if (account !== '' && account === lastLogin().account) PlayerPrefs.setString(StorageKeys.password, digest);
  settleLogin(account);
}

/** The one that the server may have taken without a word; mostly "", for none. */
export const expectedLogin = () => ({
  account: PlayerPrefs.getString(StorageKeys.newAccount, ''),
  password: PlayerPrefs.getString(StorageKeys.newPassword, ''),
});

const NONE = { account: '', password: '' };
/** The one expected before the last, and the account that the guest had become by then. */
let former = { ...NONE, bound: '' };

/** The server is asked to take a new password, or a phone for a guest. The answer may never come. */
export function expectLogin(account: string, digest: string): void {
  const expected = expectedLogin();
  const isAskedAgain = account === expected.account && digest === expected.password;
  // Refused now, it may have been taken the first time; unless the guest may have had another phone by then.
  const hadPhone = former.account !== '' && former.account === former.bound;
  if (!isAskedAgain || !hadPhone) former = { ...expected, bound: boundAccount() };
  store({ account, password: digest });
}

/** It is known what became of it. */
function settleLogin(account: string): void {
  if (account === expectedLogin().account) store(NONE);
}

/** It was refused. The one before may have been taken all the same, when its answer was lost. */
export function expectFormer(account: string): void {
  if (account !== expectedLogin().account) return;
  store(former);
  rememberBoundAccount(former.bound);
}

function store({ account, password }: typeof NONE): void {
  PlayerPrefs.setString(StorageKeys.newAccount, account);
  PlayerPrefs.setString(StorageKeys.newPassword, password);
}

/** The account that this device's guest has become, as far as it is known here. */
export const boundAccount = () => PlayerPrefs.getString(StorageKeys.boundAccount, '');

export function rememberBoundAccount(account: string): void {
  PlayerPrefs.setString(StorageKeys.boundAccount, account);
}

export function rememberGuest(): void {
  PlayerPrefs.setNumber(StorageKeys.isGuest, 0);
}
