import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Account, Guest } from '../contract.ts';
import { COINS, DIAMONDS, type Reward, TICKETS } from '../data/catalogue.ts';
import { GOODS } from '../data/goods.ts';
import { columns } from './columns.ts';
import { balance } from './record.ts';

const BALANCES: Record<number, 'coins' | 'diamonds' | 'tickets'> = {
  [COINS]: 'coins',
  [DIAMONDS]: 'diamonds',
  [TICKETS]: 'tickets',
};
/** The VIP cards among the goods, and the same cards among a player's props; lowest level first. */
const VIP_GOODS = [350, 351, 352, 353];
const VIP_PROPS = [2, 3, 4, 5];

export const isVipCard = (goods: number) => VIP_GOODS.includes(goods);

/** Whatever a player gains comes this way. VIP time is added to a running card. */
export function give(player: Guest, [goods, amount]: Reward, now: number): void {
  const owned = piecesOf(player.account, goods);
  change(player, goods, isVipCard(goods) ? Math.max(owned, now) + amount * 1000 : owned + amount, now);
}

/** Whatever a player pays or uses up goes this way. Answers false, and takes nothing, if it does not suffice. */
export function charge(player: Guest, [goods, amount]: Reward, now: number): boolean {
  const owned = piecesOf(player.account, goods);
  if (isVipCard(goods) || !(amount >= 0 && amount <= owned)) return false;
  if (amount > 0) change(player, goods, owned - amount, now);
  return true;
}

function piecesOf(account: Account, goods: number): number {
  const name = BALANCES[goods];
  return name ? account[name] : (account.props.get(goods) ?? 0);
}

/** The one place where what somebody owns changes. The client hears of it before the answer that it waits for. */
function change(player: Guest, goods: number, left: number, now: number): void {
  const { account } = player;
  const name = BALANCES[goods];
  if (name) {
    account[name] = left;
    player.send(CMD.GET_REFRESH_USERINFO, balances(account));
  } else {
    if (left > 0) account.props.set(goods, left);
    else account.props.delete(goods);
    player.send(CMD.GET_PROPRESOURCE, propList(account, now));
  }
}

/** 21,101. */
export const balances = (account: Account) => ({
  Gold: balance(account),
  Score: account.diamonds,
  TaScore: account.tickets,
});

/** Puts away VIP cards that have run out; the best one left makes the level. */
export function sortOut(account: Account, now: number): void {
  for (const card of VIP_GOODS) if ((account.props.get(card) ?? 0) <= now) account.props.delete(card);
  account.vipLevel = VIP_GOODS.findLastIndex((card) => account.props.has(card)) + 1;
}

/** Pieces left, or seconds of a VIP card, under the number that the client knows the prop by. */
function owned(account: Account, now: number): [prop: number, left: number][] {
  sortOut(account, now);
  return [...account.props].map(([goods, amount]) =>
    isVipCard(goods)
      ? [VIP_PROPS[VIP_GOODS.indexOf(goods)] ?? 0, Math.ceil((amount - now) / 1000)]
      : [goods, amount],
  );
}

/** 39,555: what the player owns, as the login and payments report it. */
export function ownedProps(account: Account, now: number): object {
  const data = owned(account, now).map(([nResID, nTime]) => ({ nResID, nTime }));
  return { num: data.length, data };
}

/** 203,102: the same, as the answer to a question. */
export function propList(account: Account, now: number): object {
  return columns(owned(account, now).map(([CateID, left]) => ({ CateID, PropCount: String(left) })));
}

/** Rewards as the client reads them: type, goods and amount of each. */
export const rewardText = (reward: readonly Reward[], joiner = ';') =>
  reward.map(([goods, amount]) => `1:${goods}:${amount}`).join(joiner);

/** VIP cards have a tab of their own, which knows them by their ids. */
const SHELVES = { coins: 1, vip: 99, props: 3, hidden: 0 };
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
