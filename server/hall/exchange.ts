/*
 * Lets a player swap tickets, or a copy of a prize won earlier, for prizes from a fixed list. An
 * order passes faultOf, then pay, then give; the first two can stop it with a text for the player.
 * What lasts is kept in the account: won, address and exchanges. Lists go out through columns, so
 * a list without rows arrives as an empty object.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { TICKETS } from '../data/catalogue.ts';
import { PRIZES, type Prize } from '../data/exchange.ts';
import { columns } from './columns.ts';
import type { Fields } from './fields.ts';
import { timeText } from './member.ts';
import { isPhone } from './pins.ts';
import type { Player } from './player.ts';
import { charge, give } from './props.ts';
import type { Services } from './services.ts';

/**
 * Compared with tp in an order, where it tells how to pay. In a request for a list, tp is the kind
 * of prize instead.
 */
const WITH_COPY = 1;
const MOST_AT_ONCE = 99;
/** The list names the latest. */
const MOST_LISTED = 100;

/** Nobody looks at orders here, so they stay as they came; what the account gets is there at once. */
const NOT_REVIEWED = 1;
const SENT = 3;

const PHONE_CREDIT = 1;

const row = ({ id, name, kind, price }: Prize) => ({
  GoodID: id,
  GoodName: name,
  tp: kind,
  Price: price,
  GameLevel: 0,
  VipLevel: 0,
});

/** Where there is nobody to give it to, nothing is taken. */
function faultOf({ kind, gives }: Prize, sent: Fields): string {
  if (gives) return '';
  if (!isPhone(sent.text('Phone'))) return '请填写正确的手机号码';
  return kind === PHONE_CREDIT || sent.text('Address', 200).trim() ? '' : '请先填写收货地址';
}

/**
 * Returns the text of a refusal, or an empty string once the payment is taken. Three pieces at a
 * price of 20 cost 60 tickets.
 */
function pay(player: Player, { id, price }: Prize, count: number, paidWith: number, now: number): string {
  if (paidWith !== WITH_COPY) return charge(player, [TICKETS, price * count], now) ? '' : '奖券不足';
  const { won } = player.account;
  // A copy pays for exactly one piece, so an order for two is refused even if the player holds two
  // copies.
  if (count !== 1 || !won.includes(id)) return '您没有该物品';
  // Takes out one copy only; a prize won twice stays in the list once. The check above has to come
  // first, because indexOf would give -1 for a missing id and splice would then remove the last
  // entry.
  won.splice(won.indexOf(id), 1);
  return '';
}

export const exchange: Services = {
  [CMD.SEND_EXCHANGE_TYPE](player) {
    player.send(CMD.GET_EXCHANGE_TYPE, { TypeID: [...new Set(PRIZES.map(({ kind }) => kind))] });
  },

  [CMD.SEND_EXCHANGE_TP_LIST](player, sent) {
    const more = { BDate: '', EDate: '', Tag: 0, PropID: 0, PropNum: 0 };
    const rows = PRIZES.filter(({ kind }) => kind === sent.int('tp')).map((prize) => ({
      ...row(prize),
      ...more,
    }));
    player.send(CMD.GET_EXCHANGE_TP_LIST, columns(rows));
  },

  [CMD.SEND_EXCHANGE_MY_LIST](player) {
    // An id that no longer matches a prize turns into an empty array, which flatMap drops. A prize
    // won twice gives two rows.
    const copies = player.account.won.flatMap((won) => PRIZES.find(({ id }) => id === won) ?? []);
    player.send(CMD.GET_EXCHANGE_MY_LIST, columns(copies.map((prize, Rid) => ({ ...row(prize), Rid }))));
  },

  [CMD.SEND_EXCHANGE_SVAE_ADDRESS](player) {
    const { address } = player.account;
    const rows = address ? [{ UName: address.name, Phone: address.phone, Address: address.address }] : [];
    player.send(CMD.GET_EXCHANGE_SVAE_ADDRESS, columns(rows));
  },

  [CMD.SEND_EXCHANGE_UPDATE_ADDRESS](player, sent) {
    player.account.address = {
      name: sent.text('UName'),
      phone: sent.text('Phone'),
      address: sent.text('Address', 200),
    };
    player.send(CMD.GET_EXCHANGE_UPDATE_ADDRESS, {});
  },

  [CMD.SEND_EXCHANGE_GOODS](player, sent, hall) {
    const prize = PRIZES.find(({ id }) => id === sent.int('GoodID'));
    const count = sent.int('Num');
    const now = hall.world.now();
    const refuse = (cs: string) => player.send(CMD.GET_EXCHANGE_GOODS, { c: 1, cs });
    if (!prize || count < 1 || count > MOST_AT_ONCE) return refuse('没有该商品');
    // The order matters: pay runs only if faultOf finds nothing, so an order without a proper
    // phone number costs nothing.
    const fault = faultOf(prize, sent) || pay(player, prize, count, sent.int('tp'), now);
    if (fault) return refuse(fault);
    // The amount is for one piece: a prize that gives 500, ordered three times, brings 1500.
    if (prize.gives) give(player, [prize.gives[0], prize.gives[1] * count], now);
    const { exchanges } = player.account;
    // One entry an order, whatever its count. As entries come singly, one shift is enough to stay
    // within the limit, and it drops the oldest.
    exchanges.push({ prize, at: now });
    if (exchanges.length > MOST_LISTED) exchanges.shift();
    player.send(CMD.GET_EXCHANGE_GOODS, { c: 0, cs: '' });
  },

  [CMD.SEND_EXCHANGE_LOG_LIST](player) {
    // Copied first, because reverse works in place and would turn the account's own list around,
    // whose oldest entry must stay in front.
    const newestFirst = [...player.account.exchanges].reverse();
    const rows = newestFirst.map(({ prize, at }) => ({
      Times: timeText(at),
      GoodName: prize.name,
      Status: prize.gives ? SENT : NOT_REVIEWED,
    }));
    player.send(CMD.GET_EXCHANGE_LOG_LIST, columns(rows));
  },
};
