import { log } from '../../platform/log.ts';

export const LogType = { Error: 0, Log: 1, Warning: 2 } as const;
export type LogType = (typeof LogType)[keyof typeof LogType];

/** No tool that traces calls is connected, so there is never a stack. */
export type LogCallback = (message: string, stack: undefined, type: LogType) => void;

let callBack: LogCallback | null = null;

const channel =
  (write: (...message: unknown[]) => void, type: LogType) =>
  (...message: unknown[]): void => {
    if (!Debug.isDebugBuild) return;
    callBack?.(message.join(' '), undefined, type);
    write(...message);
  };

/** The engine's three channels to the console. */
export const Debug = {
  /** Switched off, nothing is written, nor told to anybody. */
  isDebugBuild: true,

  log: channel(log.info, LogType.Log),
  logWarning: channel(log.warn, LogType.Warning),
  logError: channel(log.error, LogType.Error),

  /** Hears every message before the console does; null ends that. */
  registerLogCallback(listener: LogCallback | null): void {
    callBack = listener;
  },

  /** Where the program is, and who has called it there. */
  getStack: (): string => new Error().stack ?? '',
  getFunctionName: (method: (...values: never[]) => unknown): string | null => method.name || null,
};
