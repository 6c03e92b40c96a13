/** One message of the game socket: `{"m": main, "s": sub, "d": payload}`. */
export interface Frame {
  /** Main and sub number joined by a comma. */
  command: string;
  data: unknown;
}

export function readFrame(text: string): Frame | null {
  let frame: unknown;
  try {
    frame = JSON.parse(text);
  } catch {
    return null;
  }
  if (typeof frame !== 'object' || frame === null) return null;
  const { m, s, d } = frame as Record<string, unknown>;
  if (!Number.isInteger(m) || !Number.isInteger(s)) return null;
  return { command: `${m},${s}`, data: d ?? {} };
}

export function writeFrame(command: string, data: unknown): string {
  const [m, s] = command.split(',').map(Number);
  return JSON.stringify({ m, s, d: data });
}
