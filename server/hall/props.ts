import { GOODS, type Reward, type Task } from '../data/catalogue.ts';
import { columns } from './columns.ts';
import type { Member } from './member.ts';

const BALANCES: Record<number, 'coins' | 'diamonds' | 'tickets'> = {
  20: 'coins',
  21: 'diamonds',
  23: 'tickets',
};
/** The VIP cards among the goods, and the same cards among a player's props; lowest level first. */
const VIP_GOODS = [350, 351, 352, 353];
const VIP_PROPS = [2, 3, 4, 5];

export const isVipCard = (goods: number) => VIP_GOODS.includes(goods);

/** The one place where a player gains anything. VIP time is added to a running card. */
export function give(member: Member, [goods, amount]: Reward, now: number): void {
  const balance = BALANCES[goods];
  if (balance) {
    member[balance] += amount;
    return;
  }
  const owned = member.props.get(goods) ?? 0;
  member.props.set(goods, isVipCard(goods) ? Math.max(owned, now) + amount * 1000 : owned + amount);
  sortOut(member, now);
}

export function take(member: Member, goods: number): boolean {
  const owned = member.props.get(goods) ?? 0;
  if (owned < 1 || isVipCard(goods)) return false;
  if (owned === 1) member.props.delete(goods);
  else member.props.set(goods, owned - 1);
  return true;
}

/** Puts away VIP cards that have run out; the best one left makes the level. */
export function sortOut(member: Member, now: number): void {
  for (const card of VIP_GOODS) if ((member.props.get(card) ?? 0) <= now) member.props.delete(card);
  member.vipLevel = VIP_GOODS.findLastIndex((card) => member.props.has(card)) + 1;
}

/** Pieces left, or seconds of a VIP card, under the number that the client knows the prop by. */
function owned(member: Member, now: number): [prop: number, left: number][] {
  sortOut(member, now);
  return [...member.props].map(([goods, amount]) =>
    isVipCard(goods)
      ? [VIP_PROPS[VIP_GOODS.indexOf(goods)] ?? 0, Math.ceil((amount - now) / 1000)]
      : [goods, amount],
  );
}

/** 39,555: what the player owns, as the login and payments report it. */
export function ownedProps(member: Member, now: number): object {
  const data = owned(member, now).map(([nResID, nTime]) => ({ nResID, nTime }));
  return { num: data.length, data };
}

/** 203,102: the same, as the answer to a question. */
export function propList(member: Member, now: number): object {
  return columns(owned(member, now).map(([CateID, left]) => ({ CateID, PropCount: String(left) })));
}

/** Rewards as the client reads them: type, goods and amount of each. */
export const rewardText = (reward: Task['reward']) =>
  reward.map(([goods, amount]) => `1:${goods}:${amount}`).join(';');

const SHELVES = { coins: 1, vip: 2, props: 3, hidden: 0 };
const CURRENCIES = { coins: 1, diamonds: 2, yuan: 3 };

/** 203,101. */
export const shopList = () =>
  columns(
    GOODS.map((goods) => ({
      CateID: goods.id,
      Price: goods.price,
      CateName: goods.name,
      Desc: goods.about,
      ClientType: SHELVES[goods.shelf],
      PropCount: goods.gives[1],
      tp: isVipCard(goods.id) ? 1 : 2,
      Img: goods.picture,
      PayType: CURRENCIES[goods.currency],
      Tag: 0,
      PropID: 0,
      PropNum: 0,
      leftNum: 0,
    })),
  );
