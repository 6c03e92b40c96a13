import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { EXCHANGE, TICKETS } from '../data/catalogue.ts';
import { columns } from './columns.ts';
import { timeText } from './member.ts';
import { charge } from './props.ts';
import type { Services } from './services.ts';

const WITH_TICKETS = 2;
/** State of an order that nobody has looked at yet; here nobody ever will. */
const NOT_REVIEWED = 1;
const MOST_AT_ONCE = 99;

export const exchange: Services = {
  [CMD.SEND_EXCHANGE_TYPE](player) {
    player.send(CMD.GET_EXCHANGE_TYPE, { TypeID: [...new Set(EXCHANGE.map(({ kind }) => kind))] });
  },

  [CMD.SEND_EXCHANGE_TP_LIST](player, sent) {
    const rows = EXCHANGE.filter(({ kind }) => kind === sent.int('tp')).map(({ id, name, kind, price }) => ({
      GoodID: id,
      GoodName: name,
      tp: kind,
      Price: price,
      GameLevel: 0,
      VipLevel: 0,
      BDate: '',
      EDate: '',
      Tag: 0,
      PropID: 0,
      PropNum: 0,
    }));
    player.send(CMD.GET_EXCHANGE_TP_LIST, columns(rows));
  },

  /** Goods won in kind: there are none here. */
  [CMD.SEND_EXCHANGE_MY_LIST](player) {
    player.send(CMD.GET_EXCHANGE_MY_LIST, {});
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
    const { account } = player;
    const goods = EXCHANGE.find(({ id }) => id === sent.int('GoodID'));
    const count = sent.int('Num');
    const refuse = (cs: string) => player.send(CMD.GET_EXCHANGE_GOODS, { c: 1, cs });
    if (!goods || count < 1 || count > MOST_AT_ONCE) return refuse('没有该商品');
    if (sent.int('tp') !== WITH_TICKETS) return refuse('您没有该物品');
    const now = hall.world.now();
    if (!charge(player, [TICKETS, goods.price * count], now)) return refuse('奖券不足');
    account.exchanges.push({ name: goods.name, at: now });
    player.send(CMD.GET_EXCHANGE_GOODS, { c: 0, cs: '' });
  },

  [CMD.SEND_EXCHANGE_LOG_LIST](player) {
    const newestFirst = [...player.account.exchanges].reverse();
    const rows = newestFirst.map(({ name, at }) => ({
      Times: timeText(at),
      GoodName: name,
      Status: NOT_REVIEWED,
    }));
    player.send(CMD.GET_EXCHANGE_LOG_LIST, columns(rows));
  },
};
