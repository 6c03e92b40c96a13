import { type Currency, GOODS, type Goods } from '../data/catalogue.ts';
import type { Member } from './accounts.ts';
import { columns } from './columns.ts';

const DAY = 86_400_000;
/** VIP cards, lowest level first. They run out by time; all other props are counted. */
const VIP_CARDS = [2, 3, 4, 5];

export const isVipCard = (prop: number) => VIP_CARDS.includes(prop);

/** Pieces left, or seconds for a VIP card. Cards that have ended are put away. */
function left(member: Member, now: number): [prop: number, left: number][] {
  for (const [prop, amount] of member.props) {
    if (amount <= (isVipCard(prop) ? now : 0)) member.props.delete(prop);
  }
  member.vipLevel = VIP_CARDS.findLastIndex((card) => member.props.has(card)) + 1;
  return [...member.props].map(([prop, amount]) => [
    prop,
    isVipCard(prop) ? Math.ceil((amount - now) / 1000) : amount,
  ]);
}

/** 39,555: what the player owns, as the login and payments report it. */
export function ownedProps(member: Member, now: number): object {
  const data = left(member, now).map(([nResID, nTime]) => ({ nResID, nTime }));
  return { num: data.length, data };
}

/** 203,102: the same, as the answer to a question. */
export function propList(member: Member, now: number): object {
  return columns(left(member, now).map(([CateID, amount]) => ({ CateID, PropCount: String(amount) })));
}

/** For a VIP card `count` is days, which are added to a running card. */
export function addProp(member: Member, prop: number, count: number, now: number): void {
  const owned = member.props.get(prop) ?? 0;
  member.props.set(prop, isVipCard(prop) ? Math.max(owned, now) + count * DAY : owned + count);
  left(member, now);
}

export function takeProp(member: Member, prop: number): boolean {
  const owned = member.props.get(prop) ?? 0;
  if (owned < 1 || isVipCard(prop)) return false;
  if (owned === 1) member.props.delete(prop);
  else member.props.set(prop, owned - 1);
  return true;
}

export function deliver(member: Member, goods: Goods, count: number, now: number): void {
  if (goods.kind === 'coins') member.coins += goods.count * count;
  else if (goods.prop) addProp(member, goods.prop, goods.count * count, now);
}

const KINDS: Record<Goods['kind'], number> = { coins: 1, vip: 2, treasure: 3 };
const CURRENCIES: Record<Currency, number> = { coins: 1, diamonds: 2, yuan: 3 };

/** 203,101. */
export const shopList = () =>
  columns(
    GOODS.map((goods) => ({
      CateID: goods.id,
      Price: goods.price,
      CateName: goods.name,
      Desc: goods.about,
      ClientType: KINDS[goods.kind],
      PropCount: goods.count,
      tp: goods.kind === 'vip' ? 1 : 2,
      Img: goods.picture,
      PayType: CURRENCIES[goods.currency],
      Tag: 0,
      PropID: goods.prop ?? 0,
      PropNum: goods.prop ? goods.count : 0,
      leftNum: 0,
    })),
  );
