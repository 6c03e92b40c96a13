import { randomUUID } from 'node:crypto';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { GOODS, type Goods } from '../data/goods.ts';
import type { Hall } from './hall.ts';
import { isFull, sendPresent } from './mail.ts';
import { type Member, today } from './member.ts';
import type { Player } from './player.ts';
import { give, ownedProps } from './props.ts';

/** These are paid in a second step of their own; every other order pays itself after a moment. */
const IN_TWO_STEPS = [23, 24];
const PAID_AFTER = 2_000;
/** Of one buyer. */
const MOST_OPEN = 20;
/** Nobody is charged, so presents would cost nothing. */
const PRESENTS_A_DAY = 10;

interface Order {
  goods: Goods;
  receiver: Member;
}

/** Orders for play money: nobody is ever charged. */
export class Payments {
  readonly #hall: Hall;
  /** By number, the oldest first. */
  readonly #open = new WeakMap<Player, Map<string, Order>>();

  constructor(hall: Hall) {
    this.#hall = hall;
  }

  /** Answers the order number, or null when there is nothing to buy for that money. */
  order(buyer: Player, goodsID: number, receiverID: number, payWay: number): string | null {
    const goods = GOODS.find(({ id }) => id === goodsID);
    const receiver = this.#hall.accounts.get(receiverID || buyer.account.userID);
    if (!goods || !receiver || goods.currency !== 'yuan' || goods.shelf === 'hidden') return null;
    if (receiver !== buyer.account) {
      const day = today(buyer.account, this.#hall.world.now());
      if (day.presents >= PRESENTS_A_DAY || isFull(receiver, buyer.account, this.#hall)) return null;
      day.presents += 1;
    }
    const own = this.#open.get(buyer) ?? new Map<string, Order>();
    this.#open.set(buyer, own);
    const id = randomUUID();
    own.set(id, { goods, receiver });
    // What has not been paid for so long makes room.
    const [oldest] = own.keys();
    if (own.size > MOST_OPEN) own.delete(oldest);
    if (!IN_TWO_STEPS.includes(payWay)) this.payLater(buyer, id);
    return id;
  }

  has(buyer: Player, orderID: string): boolean {
    return this.#open.get(buyer)?.has(orderID) ?? false;
  }

  payLater(buyer: Player, orderID: string): void {
    this.#hall.world.after(PAID_AFTER, () => this.pay(buyer, orderID));
  }

  pay(buyer: Player, orderID: string): void {
    const order = this.#open.get(buyer)?.get(orderID);
    if (!order) return;
    this.#open.get(buyer)?.delete(orderID);
    const { goods, receiver } = order;
    const now = this.#hall.world.now();
    buyer.account.purchases += 1;
    if (receiver === buyer.account) give(buyer, goods.gives, now);
    else sendPresent(receiver, buyer.account, `送您${goods.name}`, goods.gives, this.#hall);
    buyer.send(CMD.GET_PAY_TMP_RESULT, ownedProps(buyer.account, now));
    buyer.tell(CMD.GET_PAY_RESULT, { orderId: orderID, nPropertyID: goods.id });
  }
}
