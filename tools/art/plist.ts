import type { Box, Frame } from './sheet.ts';

export interface Sheet {
  /** File name of the picture beside the list. */
  texture: string;
  width: number;
  height: number;
  /** Pixels per design pixel. */
  scale: number;
  frames: Frame[];
}

type Value = string | number | boolean | { [key: string]: Value };

/** The property list that tells where each frame lies on its sheet. */
export function plist({ texture, width, height, scale, frames }: Sheet): string {
  const list = {
    frames: Object.fromEntries(frames.map((frame) => [frame.name, describe(frame)])),
    metadata: { format: 2, scale, size: pair(width, height), textureFileName: texture },
  };
  return `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
${write(list)}
</plist>
`;
}

// By the format's habit the offset runs from middle to middle, upwards.
function describe({ place, kept, size }: Frame): Value {
  const right = kept.x + kept.width / 2 - size.width / 2;
  const up = size.height / 2 - (kept.y + kept.height / 2);
  return {
    frame: rect(place),
    offset: pair(right, up),
    rotated: false,
    sourceColorRect: rect(kept),
    sourceSize: pair(size.width, size.height),
  };
}

const pair = (a: number, b: number) => `{${a},${b}}`;
const rect = ({ x, y, width, height }: Box) => `{${pair(x, y)},${pair(width, height)}}`;

function write(value: Value): string {
  if (typeof value === 'boolean') return `<${value}/>`;
  if (typeof value === 'number')
    return Number.isInteger(value) ? `<integer>${value}</integer>` : `<real>${value}</real>`;
  if (typeof value === 'string') return `<string>${escaped(value)}</string>`;
  const entries = Object.entries(value).map(([key, inner]) => `<key>${escaped(key)}</key>${write(inner)}`);
  return `<dict>\n${entries.join('\n')}\n</dict>`;
}

const escaped = (text: string) => text.replace(/&/g, '&amp;').replace(/</g, '&lt;');
