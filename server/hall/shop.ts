/*
 * Sells goods for coins and diamonds, lists what a player owns and lets horns be shouted to
 * everybody. What is paid and gained goes through charge and give, which also tell the client the
 * new state before the answer here does. Presents for others go to their mailbox instead.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { COINS, DIAMONDS, HORN } from '../data/catalogue.ts';
import { GOODS } from '../data/goods.ts';
import { Pace } from '../net/pace.ts';
import { Kind, notify } from '../notices.ts';
import { isFull, sendPresent } from './mail.ts';
import type { Player } from './player.ts';
import { charge, give, isVipCard, propList, shopList } from './props.ts';
import type { Services } from './services.ts';

const DONE = 1;
const FAILED = 3;
const TOO_POOR = 5;
/** Which the client calls the friend's daily limit. */
const MAILBOX_FULL = 1025;
/** As much as the game's own field holds. */
const LONGEST_SHOUT = 54;
/** In a minute. The strip that shows them to everybody has time for a few. */
const shouts = new Pace<Player>(5, 60_000);

export const shop: Services = {
  [CMD.SEND_SHOP_PROPLIST](player) {
    player.send(CMD.GET_SHOP_PROPLIST, shopList());
  },

  [CMD.SEND_PROPLIST](player, _, hall) {
    player.send(CMD.GET_PROPRESOURCE, propList(player.account, hall.world.now()));
  },

  [CMD.SEND_BUY_GOODS](player, sent, hall) {
    const { account } = player;
    const goods = GOODS.find(({ id }) => id === sent.int('CateID'));
    const count = sent.int('dwCount');
    // 0 stands for the buyer.
    const receiver = hall.accounts.get(sent.int('RcvUserID', -1) || account.userID);
    const answer = (code: number) => player.send(CMD.GET_BUY_RESULT, { code, CateID: sent.int('CateID') });

    if (!goods || goods.currency === 'yuan' || !receiver) return answer(FAILED);
    if (count < 1) return answer(FAILED);
    if (receiver !== account && isVipCard(goods.id)) return answer(FAILED);
    // A full mailbox must be found out before charging, because nothing here would give the money
    // back.
    if (receiver !== account && isFull(receiver, account, hall)) return answer(MAILBOX_FULL);
    const now = hall.world.now();
    // Goods for yuan were turned away above, so whatever does not cost coins costs diamonds.
    const currency = goods.currency === 'coins' ? COINS : DIAMONDS;
    // The last of the checks, since it takes the money as soon as it succeeds.
    if (!charge(player, [currency, goods.price * count], now)) return answer(TOO_POOR);

    const [thing, amount] = goods.gives;
    if (receiver === account) give(player, [thing, amount * count], now);
    else sendPresent(receiver, account, `送您${goods.name}`, [thing, amount * count], hall);
    answer(DONE);
  },

  /** Only the horn is used up by using it. The text is "nickname:shout". */
  [CMD.SEND_USE_MYPROP](player, sent, hall) {
    const text = sent.line('context', 200);
    // "Boss:hello" begins at 5. Without a colon indexOf gives -1, so begin is 0 and the whole text
    // is the shout.
    const begin = text.indexOf(':') + 1;
    const shout = text.slice(begin, begin + LONGEST_SHOUT).trim();
    const now = hall.world.now();
    const isShout = sent.int('PropID') === HORN && shout !== '';
    // The order matters: an empty shout does not reach the pace, and one that comes too fast keeps
    // its horn.
    const done = isShout && !shouts.isTooFast(player, now) && charge(player, [HORN, 1], now);
    player.send(CMD.GET_USE_MYPROP, { code: done ? DONE : FAILED });
    if (!done) return;
    const words = `${player.account.nickName}:${shout}`;
    for (const other of hall.everyone()) notify(other, Kind.Shout, words);
  },
};
