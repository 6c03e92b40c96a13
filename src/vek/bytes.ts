/** Where a frame of bytes has its length and its two numbers, each of two bytes, the lower one first. */
const LENGTH = 0;
const MAIN = 4;
const SUB = 6;

/** Fills in the head of a frame, for which its sender has left the first eight bytes free. */
export function writeHead(frame: ArrayBuffer, main: number, sub: number): void {
  const view = new DataView(frame);
  view.setUint16(LENGTH, frame.byteLength, true);
  view.setUint16(MAIN, main, true);
  view.setUint16(SUB, sub, true);
}

/** The command of a frame, or nothing when it has no whole head. */
export function readCommand(frame: ArrayBuffer): string | null {
  if (frame.byteLength < SUB + 2) return null;
  const view = new DataView(frame);
  return `${view.getUint16(MAIN, true)},${view.getUint16(SUB, true)}`;
}
