import { readFileSync } from 'node:fs';
import type { Config } from '../src/platform/config.ts';

/** `res/config.json` for development and tests: whatever it names, they play on the practice server at this host. */
export function practiceConfig(host: string): string {
  const written: Config = JSON.parse(readFileSync('res/config.json', 'utf8'));
  const addresses = { gameServer: `ws://${host}`, webApi: `http://${host}`, updateHost: `http://${host}` };
  return JSON.stringify({ ...written, ...addresses, servers: {}, needsShellToPay: false });
}
