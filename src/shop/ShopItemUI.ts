/*
 * Lays out one row of the shop list, two cards side by side. goodsCard builds each card and
 * returns it twice over: the GoodsCard piece, through which ShopItem fills it, and the object that
 * goes into the tree.
 */
import { Button, Sprite, Through } from '../kelo/gui/index.ts';
import { Color, Parser, piece, sheet, thing } from '../kelo/index.ts';
import { DESCRIPTION, label, picture } from '../vek/ui/index.ts';
import { GoodsCard } from './GoodsCard.ts';
import { ShopItem } from './ShopItem.ts';

function goodsCard(name: string, x: number) {
  const propImg = piece(Sprite, { source: 'public.plist/toumingtu.png', width: 90, height: 90 });
  const titleLabel = label({ size: 20, width: 280, height: 35, color: new Color(1, 1, 0.4) });
  const descLabel = label({ size: 20, width: 196, height: 90, textAlign: 'left', color: DESCRIPTION });
  const buyBtnLabel = label({ size: 20, width: 110, height: 30 });
  const exchangeBtnLabel = label({ size: 18, width: 110, height: 30 });
  // Both prices share this place, as GoodsCard shows the one for real money or the one for coins,
  // never both.
  const price = { x: 98, y: 133 };
  const buyBtn = thing('购买按钮', price, [], [thing('价格label', { x: 15, y: 1 }, [buyBtnLabel])]);
  const exchangeBtn = thing(
    '兑换按钮',
    price,
    [],
    [
      picture('金币图标', 7, 3, 'public.plist/goldIcon.png', { width: 26, height: 26 }),
      thing('TextField', { x: 25, y: 1 }, [exchangeBtnLabel]),
    ],
  );
  const parts = { propImg, titleLabel, descLabel, buyBtn, buyBtnLabel, exchangeBtn, exchangeBtnLabel };
  const card = piece(GoodsCard, parts);
  // Button and GoodsCard sit on the object of the background, so the whole card takes the tap, and
  // hiding that object's renderer hides an empty card.
  const object = thing(
    name,
    { x },
    [piece(Sprite, { source: 'shop.plist/shopbg5.png', width: 336, height: 178 }), piece(Button), card],
    [
      thing('道具img', { x: 24, y: 42 }, [propImg]),
      thing('道具名称label', { x: 28, y: 3 }, [titleLabel]),
      thing('描述label', { x: 128, y: 42 }, [descLabel]),
      buyBtn,
      exchangeBtn,
    ],
  );
  return { card, object };
}

const left = goodsCard('item0', 0);
/**
 * A card is 336 wide, so 358 leaves a gap of 22.
 */
const right = goodsCard('item1', 358);

/** Lets a drag that begins on a card scroll the list. */
export class ShopItemUI extends Parser {
  override readonly resource = [...sheet('shop'), ...sheet('public')];
  readonly root = thing(
    'ShopItemUI',
    [piece(ShopItem, { card0: left.card, card1: right.card }), piece(Through)],
    [left.object, right.object],
  );
}
