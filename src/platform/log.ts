type Kind = 'log' | 'warn' | 'error';

const KEPT = 200;
const errors: string[] = [];
const listeners = new Set<(error: unknown) => void>();

function write(kind: Kind, values: unknown[]) {
  if (kind === 'error') {
    errors.push(values.map(describe).join(' '));
    if (errors.length > KEPT) errors.shift();
  }
  console[kind](...values);
}

function describe(value: unknown): string {
  if (value instanceof Error) return value.stack ?? value.message;
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** The console's three channels. The latest errors are kept for whoever inspects the page. */
export const log = {
  info: (...values: unknown[]) => write('log', values),
  warn: (...values: unknown[]) => write('warn', values),
  error: (...values: unknown[]) => write('error', values),
  errors: (): readonly string[] => errors,
};

/** Hears of every error that nobody caught. The answer ends it. */
export function onUncaught(listener: (error: unknown) => void): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

export function watchUncaught(): void {
  const report = (error: unknown) => {
    log.error(error);
    for (const listener of listeners) listener(error);
  };
  addEventListener('error', (event) => report(event.error ?? event.message));
  addEventListener('unhandledrejection', (event) => report(event.reason));
}
