import { UserStatus } from './enums.ts';

export interface MagicFace {
  /** Also its place in the list, and what travels to the server. */
  id: number;
  path: string;
  name: string;
  /** The sheet with the frames named here. */
  source: string;
  start: string;
  /** What flies to the other player; null when nothing does. */
  fly: string | null;
  end: string;
}

function magicFace(id: number, path: string, name: string, sheet: string, fly: string | null): MagicFace {
  const source = `effect_magic/${sheet}.plist/`;
  return { id, path, name, source, start: 'start_{0}.png', fly, end: 'end_{0}.png' };
}

const effect = (name: string) => `sound/gameScene/gameEffect/${name}.mp3`;

function opponent(id: number, name: string, face: number, chair: number) {
  return {
    dwUserID: id,
    accounts: name,
    nickname: name,
    wFaceID: face,
    cbGender: 0,
    dwVIP: 0,
    wTableID: 0,
    wChairID: chair,
    cbUserStatus: UserStatus.SIT,
    UserScoreInfo: {
      lScore: 3777,
      lWinCount: 29,
      lLostCount: 15,
      lDrawCount: 0,
      lFleeCount: 39,
      lExperience: 232,
    },
  };
}

// biome-ignore format: ten levels a row
const thresholds = [
  0, 1, 9, 30, 72, 147, 267, 446, 702, 1053,
  1519, 2124, 2892, 3849, 5025, 6450, 8156, 10179, 12555, 15322,
  18522, 22197, 26391, 31152, 36528, 42569, 49329, 56862, 65224, 74475,
  84675, 95886, 108174, 121605, 136247, 152172, 169452, 188161, 208377, 230178,
  253644, 278859, 305907, 334874, 365850, 398925, 434191, 471744, 511680, 554097,
  599097, 646782, 697256, 750627, 807003, 866494, 929214, 995277, 1064799, 1137900,
  1214700, 1295321, 1379889, 1468530, 1561372, 1658547, 1760187, 1866426, 1977402, 2093253,
  2214119, 2340144, 2471472, 2608249, 2750625, 2898750, 3052776, 3212859, 3379155, 3551822,
  3731022, 3916917, 4109671, 4309452, 4516428, 4730769, 4952649, 5182242, 5419724, 5665275,
  5919075, 6181306, 6452154, 6731805, 7020447, 7318272, 7625472, 7942241, 8268777,
];

/** Tables that never change. */
export const DataConfig = {
  /** The least experience of each level, by the level, 1 to 99. */
  upExp: Object.fromEntries(thresholds.map((least, i) => [i + 1, least])) as Record<number, number>,

  /** Sound files by key; `bg` is the music. */
  sound: {
    bg: 'sound/bg.mp3',
    effect_magic: 'sound/effect_magic.mp3',
    effect_newfapai: effect('effect_newfapai'),
    effect_fapai2: effect('effect_fapai2'),
    effect_newpass: effect('effect_newpass'),
    effect_chip: effect('effect_chip'),
    effect_add: effect('effect_add'),
    effect_EveryoneFold: effect('effect_EveryoneFold'),
    effect_sit: effect('effect_sit'),
    effect_turn2: effect('effect_turn2'),
    effect_turn0: effect('effect_turn0'),
    effect_huakuaidaoding: effect('effect_huakuaidaoding'),
    effect_chipflychizi: effect('effect_chipflychizi'),
    effect_chipflypeople: effect('effect_chipflypeople'),
    effect_win: effect('effect_win'),
    effect_newzhuanpan: effect('effect_newzhuanpan'),
    effect_newzhuanpanwin: effect('effect_newzhuanpanwin'),
  },

  /** What players throw at each other; the first is the dealer's thanks for a tip. */
  magicProps: [
    magicFace(0, 'fanqie.png', '荷官飞吻', 'heguanfeiwen', 'fly.png'),
    magicFace(1, 'fanqie.png', '番茄', 'fanqie', 'start_0.png'),
    magicFace(2, 'kafei.png', '咖啡', 'kafei', 'fly.png'),
    magicFace(3, 'meiyuan.png', '美元', 'meiyuan', null),
    magicFace(4, 'pijiu.png', '啤酒', 'pijiu', 'start_0.png'),
    magicFace(5, 'xiyan.png', '吸烟', 'xiyan', null),
    magicFace(6, 'yanhua.png', '烟花', 'yanhua', null),
  ],

  /** Goods that cannot be bought for somebody else. */
  cannotGiveProp: [200, 201, 202, 203, 350, 351, 352, 353],

  /** Icons of the rewards of tasks, in the sheet of the task window. */
  awardType: {
    20: { type: 20, name: '游戏币', path: 'gold_68_1.png' },
    21: { type: 21, name: '钻石', path: 'diamond_300.png' },
    23: { type: 23, name: '奖券', path: 'exchange_1.png' },
  } as Record<string, { type: number; name: string; path: string } | undefined>,

  /** The two opponents of the tutorial, as the server would describe them. */
  tutorialData: [opponent(1052200, 'a010253', 8, 3), opponent(1052201, 'a010288', 6, 7)],
};
