/*
 * Lays out a row of three cards for the list of goods. Each card's texts and image are placed in
 * its object and also given to its ExchangeCard, which fills them. ShopExchangeItem holds the
 * cards in the order of their places, from left to right.
 */
import { Button, Sprite, Through } from '../kelo/gui/index.ts';
import { Color, Parser, piece, sheet, thing } from '../kelo/index.ts';
import { label, picture } from '../vek/ui/index.ts';
import { ExchangeCard } from './ExchangeCard.ts';
import { ShopExchangeItem } from './ShopExchangeItem.ts';

const YELLOW = new Color(1, 1, 0.4);

function exchangeCard(name: string, x: number) {
  const image = piece(Sprite, { source: 'public.plist/toumingtu.png', width: 168, height: 141 });
  const priceLabel = label({ size: 20, width: 110, height: 30 });
  const nameLabel = label({ size: 20, width: 180, height: 30, color: YELLOW });
  const card = piece(ExchangeCard, { image, priceLabel, nameLabel });
  const background = piece(Sprite, { source: 'shop.plist/shopbg7.png', width: 215, height: 243 });
  // The image and the name are centred on the background, which is 215 wide: (215 - 168) / 2 =
  // 23.5 and (215 - 180) / 2 = 17.5.
  const object = thing(
    name,
    { x },
    [background, piece(Button), card],
    [
      picture('icon', 52, 196, 'mainScene.plist/bottom_ticket.png', { width: 30, height: 30 }),
      thing('image', { x: 23.5, y: 46 }, [image]),
      thing('价格label', { x: 70, y: 196 }, [priceLabel]),
      thing('名称label', { x: 17.5, y: 6 }, [nameLabel]),
    ],
  );
  return { card, object };
}

const cells = [exchangeCard('item0', 0), exchangeCard('item1', 240.5), exchangeCard('item2', 477.5)];

/** Lets a drag that begins on a card scroll the list. */
export class ShopExchangeItemUI extends Parser {
  /**
   * The card's background, the ticket icon and the first image come from these three sheets, in
   * this order.
   */
  override readonly resource = [...sheet('shop'), ...sheet('mainScene'), ...sheet('public')];
  readonly root = thing(
    'ShopExchangeItemUI',
    [piece(ShopExchangeItem, { cards: cells.map(({ card }) => card) }), piece(Through)],
    cells.map(({ object }) => object),
  );
}
