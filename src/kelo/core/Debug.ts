import { log } from '../../platform/log.ts';

/** The engine's three channels to the console. */
export const Debug = {
  log: (...message: unknown[]): void => log.info(...message),
  logWarning: (...message: unknown[]): void => log.warn(...message),
  logError: (...message: unknown[]): void => log.error(...message),
};
