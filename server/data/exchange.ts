import { COINS, HORN, RENAME_CARD, type Reward, VIP } from './catalogue.ts';

/** What tickets are exchanged for, or what was won in kind. */
export interface Prize {
  id: number;
  name: string;
  /** 1 is phone credit, 12 coins, 50 VIP, 60 to 70 props; anything else goes to a postal address. */
  kind: number;
  /** In tickets. */
  price: number;
  /** What the account gets at once; of everything else somebody would have to take care. */
  gives?: Reward;
}

/** In the order of the shop's shelf. */
export const PRIZES: Prize[] = [
  { id: 1, name: '10元话费', kind: 1, price: 1_000 },
  { id: 2, name: '30元话费', kind: 1, price: 2_900 },
  { id: 3, name: '50元话费', kind: 1, price: 4_800 },
  { id: 4, name: '100元话费', kind: 1, price: 9_500 },
  { id: 5, name: '耳机', kind: 2, price: 12_000 },
  { id: 6, name: '充电宝', kind: 2, price: 15_000 },
  { id: 7, name: '手机', kind: 2, price: 200_000 },
  { id: 8, name: '礼品篮', kind: 2, price: 20_000 },
  { id: 9, name: '1万游戏币', kind: 12, price: 200, gives: [COINS, 10_000] },
  { id: 10, name: '10万游戏币', kind: 12, price: 1_800, gives: [COINS, 100_000] },
  { id: 11, name: 'VIP周卡', kind: 50, price: 600, gives: [VIP, 7 * 86_400] },
  { id: 12, name: '喇叭5个', kind: 60, price: 150, gives: [HORN, 5] },
  { id: 13, name: '改名卡', kind: 61, price: 100, gives: [RENAME_CARD, 1] },
];

/** Copies that every newcomer has won already, to see how that is. */
export const FIRST_PRIZES = [9, 9, 1, 5];
