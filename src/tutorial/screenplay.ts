import { CardType } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import {
  bets,
  board,
  checks,
  deal,
  folds,
  type News,
  over,
  PUPIL,
  RIVAL,
  showdown,
  THIRD,
  turn,
} from './hand.ts';
import type { Pointed } from './Pointer.ts';

const { tutorialTipText: tip, tutorialBannerTipText: banner } = LanguageConfig;
const { cardType2, cardType3, cardType4, cardType5, cardType6, cardType7, cardType9 } = LanguageConfig;

/** An answer, and what is said to it. */
export interface Choice {
  text: string;
  reply: string;
  isRight?: boolean;
}

export interface Step {
  /** A strip across the screen tells what happens. */
  banner?: string;
  /** What the table hears, one after the other. */
  news?: readonly News[];
  /** What is said to the pupil, and pointed at meanwhile. */
  says?: string;
  points?: Pointed;
  /** A question, which only the right answer ends. */
  asks?: readonly Choice[];
  /** What is said to a pupil who would rather fold or raise. */
  instead?: { fold: string; raise: string };
  /** The rival's time does not run while the pupil thinks. */
  rival?: 'waits' | 'thinks';
  /** What leads on: a tap anywhere, or the pupil's call. Without either it goes on after a moment. */
  until?: 'tap' | 'call' | 'allIn';
}

/** While the pupil reads the first words, the whole table is laid out, after so many seconds each. */
export const PREVIEW: readonly (readonly [seconds: number, news: News])[] = [
  [0, deal(5)],
  [0.5, board(3, CardType.FullHouse)],
  [1, board(4, CardType.FullHouse)],
  [1.3, board(5, CardType.FullHouse)],
];

export const SCREENPLAY: readonly Step[] = [
  { says: tip.step1, points: 'table', until: 'tap' },
  { says: tip.step2, points: 'fullHouse', until: 'tap' },

  // Two cards each. The pupil calls.
  { banner: banner.step1, news: [deal(10)], says: tip.step3, points: 'call', until: 'call' },
  { news: [bets(PUPIL, 10, turn(RIVAL, 5, 395))] },
  { news: [bets(RIVAL, 5, turn(THIRD, 0, 390))] },
  { news: [checks(THIRD, over(390))] },

  // Three cards on the board. Everybody checks.
  { banner: banner.step2, news: [board(3, CardType.DOUBLE, RIVAL)], rival: 'waits' },
  {
    says: tip.step4,
    asks: [
      { text: cardType6, reply: tip.step4_1 },
      { text: cardType5, reply: tip.step4_2 },
      { text: cardType2, reply: tip.step4_3, isRight: true },
    ],
  },
  { rival: 'thinks' },
  { news: [checks(RIVAL, turn(THIRD, 0, 390))] },
  {
    news: [checks(THIRD, turn(PUPIL, 0, 390))],
    says: tip.step5,
    points: 'actions',
    instead: { fold: tip.step5_1, raise: tip.step5_2 },
    until: 'call',
  },

  // The fourth card. The rival bets, the third folds, the pupil calls.
  {
    banner: banner.step3,
    news: [checks(PUPIL, over(390)), board(4, CardType.TWODOUBLE, RIVAL)],
  },
  { news: [bets(RIVAL, 50, turn(THIRD, 50, 390))] },
  { news: [folds(THIRD, turn(PUPIL, 50, 340))], says: tip.step6, until: 'tap' },
  {
    says: tip.step7,
    asks: [
      { text: cardType6, reply: tip.step4_1 },
      { text: cardType3, reply: tip.step7_2, isRight: true },
      { text: cardType4, reply: tip.step7_1 },
    ],
  },
  { says: tip.step8, points: 'call', until: 'call' },

  // The last card. The rival bets again, and the pupil goes all-in.
  {
    banner: banner.step4,
    news: [bets(PUPIL, 50, over(390)), board(5, CardType.FullHouse, RIVAL)],
    rival: 'waits',
    says: tip.step9,
    asks: [
      { text: cardType9, reply: tip.step9_1 },
      { text: cardType7, reply: tip.step9_2, isRight: true },
      { text: cardType4, reply: tip.step7_1 },
    ],
  },
  { rival: 'thinks' },
  { news: [bets(RIVAL, 50, turn(PUPIL, 0, 340))], says: tip.step10, points: 'call', until: 'allIn' },
  { news: [bets(PUPIL, 340, turn(RIVAL, 290, 290))] },
  { news: [bets(RIVAL, 290, over(290, 290))] },

  { news: [showdown], says: tip.step11, until: 'tap' },
  { says: tip.step12, points: 'functions', until: 'tap' },
];
