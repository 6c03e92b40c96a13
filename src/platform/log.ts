type Kind = 'log' | 'warn' | 'error';

const KEPT = 200;
const errors: string[] = [];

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

/** Logs every error that nobody caught. */
export function watchUncaught(): void {
  addEventListener('error', (event) => log.error(event.error ?? event.message));
  addEventListener('unhandledrejection', (event) => log.error(event.reason));
}
