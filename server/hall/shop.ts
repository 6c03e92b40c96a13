import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { GOODS } from '../data/catalogue.ts';
import { deliver, isVipCard, propList, shopList } from './props.ts';
import type { Services } from './services.ts';

const DONE = 1;
const FAILED = 3;
const TOO_POOR = 5;
const MOST_AT_ONCE = 999;

export const shop: Services = {
  [CMD.SEND_SHOP_PROPLIST](player) {
    player.send(CMD.GET_SHOP_PROPLIST, shopList());
  },

  [CMD.SEND_PROPLIST](player, _, hall) {
    player.send(CMD.GET_PROPRESOURCE, propList(player.account, hall.world.now()));
  },

  [CMD.SEND_BUY_GOODS](player, sent, hall) {
    const goods = GOODS.find(({ id }) => id === sent.int('CateID'));
    const count = sent.int('dwCount');
    const receiver = hall.accounts.get(sent.int('RcvUserID', player.account.userID));
    const answer = (code: number) => player.send(CMD.GET_BUY_RESULT, { code, CateID: sent.int('CateID') });

    if (!goods || !receiver || goods.currency === 'yuan' || count < 1 || count > MOST_AT_ONCE) {
      return answer(FAILED);
    }
    if (receiver !== player.account && goods.prop && isVipCard(goods.prop)) return answer(FAILED);
    const price = goods.price * count;
    if (player.account[goods.currency] < price) return answer(TOO_POOR);
    player.account[goods.currency] -= price;
    deliver(receiver, goods, count, hall.world.now());
    answer(DONE);
  },
};
