import { readFileSync } from 'node:fs';
import type { Config } from '../src/platform/config.ts';

/** `res/config.json` for whoever develops or tests: whatever servers it names, the practice server at this host is played on. */
export function practiceConfig(host: string): string {
  const written: Config = JSON.parse(readFileSync('res/config.json', 'utf8'));
  const addresses = { gameServer: `ws://${host}`, webApi: `http://${host}`, updateHost: `http://${host}` };
  return JSON.stringify({ ...written, ...addresses, servers: {}, needsShellToPay: false });
}
