export interface Look {
  /** Pixels per design pixel. */
  scale: number;
  /** Quality of the WebP picture, 0 to 100. */
  quality: number;
}

const usual: Look = { scale: 2, quality: 75 };

// What moves fast or is a soft backdrop looks the same with fewer pixels. The first match counts.
const exceptions: [RegExp, Partial<Look>][] = [
  [/^resource\/(effect_magic\/|chatFace|vipface|loading\.)/, { scale: 1 }],
  [/^resource\/agreementText/, { scale: 1.4 }],
];

export function lookOf(address: string): Look {
  const found = exceptions.find(([pattern]) => pattern.test(address));
  return { ...usual, ...found?.[1] };
}
