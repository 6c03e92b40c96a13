/**
 * The names of accounts among them (a phone number, a user of another platform, or all that a guest has), and where
 * somebody lives.
 */
const FIELDS = new Set([
  'szaccounts',
  'accounts',
  'account',
  'szpassword',
  'sztablepass',
  'pass',
  'password',
  'sessionid',
  'mobile',
  'pin',
  'token',
  'uin',
  'uniquetoken',
  'cardnum',
  'cardpass',
  'ac1',
  'ac2',
  'uname',
  'phone',
  'address',
]);

/** A digest, or a phone number somewhere in what a player has written. */
const SECRET = /[0-9a-f]{32}|(?:^|\D)1[3-9]\d{9}(?!\d)/i;

/** A value as JSON for the log, without its secrets at any depth. */
export function withoutSecrets(value: unknown): string {
  return JSON.stringify(value, (key, item) =>
    FIELDS.has(key.toLowerCase()) || (typeof item === 'string' && SECRET.test(item)) ? '***' : item,
  );
}
