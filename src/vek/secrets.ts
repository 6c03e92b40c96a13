const FIELDS = new Set([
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
]);

/** Digests, and the guest accounts made of a device id, which are all it takes to log such a guest in. */
const TELLING = /[0-9a-f]{32}|^(android|ios|web|windows|null|User)_/i;

/** A value as JSON for the log, without its secrets at any depth. */
export function withoutSecrets(value: unknown): string {
  return JSON.stringify(value, (key, item) =>
    FIELDS.has(key.toLowerCase()) || (typeof item === 'string' && TELLING.test(item)) ? '***' : item,
  );
}
