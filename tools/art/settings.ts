export interface Look {
  /** Pixels per design pixel. */
  scale: number;
  /** Quality of the WebP picture, 0 to 100. */
  quality: number;
}

const usual: Look = { scale: 2, quality: 80 };

// The first match counts.
const exceptions: [RegExp, Partial<Look>][] = [
  // What moves fast needs no more pixels than the design.
  [/^resource\/(effect_magic\/|chatFace|vipface|loading\.)/, { scale: 1 }],
  // Soft scenery behind everything.
  [
    /^resource\/(mainBg|gameBg|loginBg|shopBg|loadGameScene|loadScene\/loadScenebg)\./,
    { scale: 1.5, quality: 72 },
  ],
  // All that a newcomer on a slow line waits for, and most of all the lobby.
  [/^resource\/(mainScene|npc_main)\./, { quality: 60 }],
  [/^resource\/(loadScene\/loadSceneloading|(public|taskWindow|gameScene)\.)/, { quality: 72 }],
  // Longer than phones can hold at twice the size.
  [/^resource\/agreementText/, { scale: 1.4 }],
];

export function lookOf(address: string): Look {
  const found = exceptions.find(([pattern]) => pattern.test(address));
  return { ...usual, ...found?.[1] };
}
