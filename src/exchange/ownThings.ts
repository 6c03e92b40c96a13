import type { AppData } from '../base/AppData.ts';
import { type ExchangeList, PaidWith, readExchangeGoodInfo } from '../base/ExchangeGoodInfo.ts';
import { enterScene } from '../base/enterScene.ts';
import { MATCH_TICKETS } from '../base/MatchRoomInfo.ts';
import { HORN, type OwnedProps, RENAME_CARD } from '../base/ownedProps.ts';
import { rows } from '../base/rows.ts';
import { Utils } from '../base/Utils.ts';
import type { BaseBehaviour } from '../vek/index.ts';
import { exchange } from './exchange.ts';

/** Something that the player owns, as the list of it shows it. */
export interface OwnThing {
  name: string;
  desc: string;
  /** The address of its picture. */
  path: string;
  /** Pieces or days. */
  left: string | number;
  /** Leads to where it is used; nothing for what works by itself. */
  use: ((view: BaseBehaviour) => void) | null;
}

/** Up to here the numbers stand for VIP cards and balances. */
const LAST_HIDDEN = 100;
const TIME_LIMITED = 1;

const shout = (view: BaseBehaviour) => view.addWindow('prefab/ChatWorldWindowUI');
const rename = (view: BaseBehaviour) => view.addWindow('prefab/ChangeNickNameWindowUI');
const signUp = (view: BaseBehaviour) => enterScene(view, 'SNGSignUpSceneUI');

/** What each prop of the shop is for. */
const USES = new Map([
  [HORN, shout],
  [RENAME_CARD, rename],
  ...MATCH_TICKETS.map((ticket) => [ticket, signUp] as const),
]);

/** Props from the shop, as far as the shop knows them. */
export function ownProps(reply: OwnedProps, appData: AppData): OwnThing[] {
  return rows(reply, 'CateID').flatMap(({ CateID, PropCount }) => {
    const goods = CateID > LAST_HIDDEN && appData.getShopInfo(CateID);
    if (!goods) return [];
    const { name, desc, path, tp } = goods;
    const left = tp === TIME_LIMITED ? Utils.formatCD(PropCount, 'dd日') : PropCount;
    return { name, desc, path, left, use: USES.get(CateID) ?? null };
  });
}

/** Goods that were won and not redeemed yet: the server lists every copy. */
export function wonGoods(reply: ExchangeList, appData: AppData): OwnThing[] {
  const copies = rows(reply, 'GoodID').map(readExchangeGoodInfo);
  const all = new Map(copies.map((goods) => [goods.goodID, goods]));
  return [...all.values()]
    .filter((goods) => appData.showsGoods(goods))
    .map((goods) => ({
      name: goods.goodName,
      desc: goods.goodName,
      path: goods.path,
      left: copies.filter(({ goodID }) => goodID === goods.goodID).length,
      use: (view) => exchange(view, goods, PaidWith.Copy),
    }));
}
