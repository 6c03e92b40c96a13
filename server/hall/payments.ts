import { randomUUID } from 'node:crypto';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { GOODS, type Goods } from '../data/catalogue.ts';
import type { Hall } from './hall.ts';
import { type Member, sendMail } from './member.ts';
import type { Player } from './player.ts';
import { give, ownedProps } from './props.ts';

/** A prepaid card is paid with a form of its own; every other order pays itself after a moment. */
const PREPAID_CARD = 24;
const PAID_AFTER = 2_000;
const MOST_OPEN = 1_000;

interface Order {
  goods: Goods;
  buyer: Player;
  receiver: Member;
}

/** Orders for play money: nobody is ever charged. */
export class Payments {
  readonly #hall: Hall;
  readonly #open = new Map<string, Order>();

  constructor(hall: Hall) {
    this.#hall = hall;
  }

  /** Answers the order number, or null when there is nothing to buy for that money. */
  order(buyer: Player, goodsID: number, receiverID: number, payWay: number): string | null {
    const goods = GOODS.find(({ id }) => id === goodsID);
    const receiver = this.#hall.accounts.get(receiverID || buyer.account.userID);
    if (!goods || !receiver || goods.currency !== 'yuan' || goods.shelf === 'hidden') return null;
    if (this.#open.size >= MOST_OPEN) return null;
    const id = randomUUID();
    this.#open.set(id, { goods, buyer, receiver });
    if (payWay !== PREPAID_CARD) this.#hall.world.after(PAID_AFTER, () => this.pay(id));
    return id;
  }

  pay(orderID: string): boolean {
    const order = this.#open.get(orderID);
    if (!order) return false;
    this.#open.delete(orderID);
    const { goods, buyer, receiver } = order;
    const now = this.#hall.world.now();
    buyer.account.purchases += 1;
    if (receiver === buyer.account) give(receiver, goods.gives, now);
    else sendMail(receiver, buyer.account.nickName, `送您${goods.name}`, goods.gives, now);
    buyer.send(CMD.GET_PAY_TMP_RESULT, ownedProps(buyer.account, now));
    buyer.send(CMD.GET_PAY_RESULT, { orderId: orderID, nPropertyID: goods.id });
    return true;
  }
}
