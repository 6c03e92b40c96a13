/*
 * Plays each effect of the layer over the table on made-up seats and boards, moves time on by
 * hand, and looks at what is visible and where. Every test begins with a new table and an empty
 * layer, whose dealer sprite is the start of dealt cards. The helpers seat and boardOf build what
 * effects act on, while seen and flying read the layer back as pictures or texts with rounded
 * positions. Times are in milliseconds and add up within a test, so an added or changed run shifts
 * all the checks after it.
 */
import { Rectangle, Texture } from 'pixi.js';
import { beforeEach, expect, test } from 'vitest';
import { CardType } from '../base/enums.ts';
import { PlayerData } from '../base/PlayerData.ts';
import { Box, Sprite, TextField } from '../kelo/gui/index.ts';
import { destroyImmediate, GameObject, type Transform, Vector2 } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { addFrame } from '../platform/loader.ts';
import { DaShangPanel } from './effects/DaShangPanel.ts';
import { PaopaoText } from './effects/PaopaoText.ts';
import { type EffectSeat, GameEffectPanel } from './GameEffectPanel.ts';
import { PublicCardsPanel } from './PublicCardsPanel.ts';
import { openTable } from './testing/table.ts';

/**
 * All share one white source; only the size of the frame matters, as positions are worked out from
 * it.
 */
const picture = (width: number, height = width) =>
  new Texture({ source: Texture.WHITE.source, frame: new Rectangle(0, 0, width, height) });
const MAGIC = ['start_0', 'start_1', 'end_0', 'end_1'];
for (const name of [
  ...['card_0', 'card_2', 'card_7', 'card_9'].map((card) => `cards.plist/${card}`),
  ...[1, 2, 3, 4, 5].map((i) => `gameScene.plist/score${i}`),
  ...['fanpai0', 'fanpai1'].map((frame) => `gameScene.plist/${frame}`),
  ...['chatFace.plist/face12_0', 'chatFace.plist/face12_1', 'vipface.plist/vip_face5_0'],
  ...MAGIC.map((frame) => `effect_magic/meiyuan.plist/${frame}`),
  ...[...MAGIC, 'fly'].map((frame) => `effect_magic/kafei.plist/${frame}`),
  ...[...'+0123456789.万同花赢比牌前'].map((character) => `gameOverFnt.plist/${character}`),
]) {
  // At 20 by 20, a picture centred on a point has its corner 10 to the left of it and 10 above.
  addFrame(`${name}.png`, picture(20));
}

let table: ReturnType<typeof openTable>;
let layer: GameEffectPanel;

beforeEach(() => {
  table = openTable();
  layer = new GameObject('动画层').addComponent(GameEffectPanel);
  layer.transform.parent = null;
  // Its middle is at (530, 90), where dealt cards set out.
  layer.heguan = sprite(480, 40, 100);
});

/**
 * x and y are the upper left corner, and the size goes both ways.
 */
function sprite(x: number, y: number, size = 20): Sprite {
  const made = new GameObject().addComponent(Sprite);
  made.transform.parent = null;
  Object.assign(made.transform, { x, y });
  Object.assign(made, { width: size, height: size });
  return made;
}

/**
 * Id 1 is the user, whose cards are known; others hold zeros, which are unseen. Whatever is passed
 * in data is applied last and wins.
 */
function seat(id: number, x = 100, data: Partial<PlayerData> = {}): EffectSeat & { shows: number } {
  const player = Object.assign(new PlayerData(), { id, cardData: id === 1 ? [7, 9] : [0, 0], ...data });
  // Starts out inactive, so that it is seen only if an effect turns it on.
  const hidden = (y: number) => {
    const made = sprite(x, y);
    made.gameObject.active = false;
    return made;
  };
  return {
    data: player,
    isMyself: () => id === 1,
    cards: [hidden(210), hidden(220)],
    cardShows: [hidden(230), hidden(240)],
    playerBg: sprite(x, 200, 100),
    victoryLine: hidden(200),
    shows: 0,
    // Merely counts the calls, which lets a test tell whether and how often cards were revealed.
    showCards() {
      this.shows++;
    },
  };
}

/** What can be seen on the layer. Cards and chips lie there on an object of their own. */
function seen() {
  // Relies on the swarm being the layer's first child. Inactive objects are left out, since used
  // ones may stay there to serve again.
  const [swarm, ...others] = layer.transform.children;
  return [...swarm.children, ...others].filter(({ gameObject }) => gameObject.active);
}

/** The same by picture or text, and where. */
const flying = () =>
  seen().map(({ gameObject, x, y }) => ({
    what: gameObject.getComponent(Sprite)?.source ?? gameObject.getComponentInChildren(TextField)?.text,
    x: Math.round(x),
    y: Math.round(y),
  }));

/**
 * Looks at the object's own flag only, not at those of its parents.
 */
const isShown = ({ gameObject }: Sprite) => gameObject.active;

test('six players are dealt two cards each, one after another', () => {
  const seats = [1, 2, 3, 4, 5, 6].map((id) => seat(id, id * 100));
  // Everybody gets a first card before anybody gets a second, with i as the place in the order of
  // dealing.
  for (const card of [0, 1]) for (const [i, at] of seats.entries()) layer.playCardEffect(at, card, i, 6);
  expect(flying()).toHaveLength(12);
  expect(flying()[0]).toEqual({ what: 'cards.plist/card_0.png', x: 530, y: 90 });

  // Enough for the first card to land, but not for the second.
  run(310);
  expect(isShown(seats[0].cardShows[0])).toBe(true);
  expect(seats[0].cardShows[0].source).toBe('cards.plist/card_7.png');
  expect(isShown(seats[1].cards[0])).toBe(false);

  // The last seat empties while its second card is still to come. That card flies on and makes its
  // sound, but must not appear at the seat.
  seats[5].data = null;
  run(2140);
  expect(isShown(seats[4].cards[1])).toBe(true);
  // After 2450 ms eleven cards are down; the twelfth lands before 2510.
  expect(flying()).toHaveLength(1);
  run(60);
  expect(flying()).toEqual([]);
  expect(isShown(seats[5].cards[1])).toBe(false);
  expect(table.sounds).toHaveLength(12);
});

test('chips wait, go one by one, and serve again', () => {
  const [from, to] = [sprite(100, 100), sprite(600, 200)];
  layer.moveChipsTo(from, to, 900);
  run(890);
  // Ten milliseconds before the wait of 900 is over, all five chips still lie at the start.
  expect(flying().map(({ x }) => x)).toEqual([100, 100, 100, 100, 100]);
  run(260);
  const xs = flying().map(({ x }) => x);
  expect(xs[0]).toBeGreaterThan(320);
  // Chips that set out earlier are further to the right, so falling positions show that they keep
  // their order.
  expect(xs).toEqual([...xs].sort((a, b) => b - a));
  expect(xs.slice(3)).toEqual([100, 100]);
  run(660);
  expect(flying()).toEqual([]);

  // Counted with the used chips still there. Nine volleys of five must then find their 45 chips
  // without a new object being made.
  const { length } = layer.transform.findChildren();
  for (let volley = 0; volley < 9; volley++) layer.moveChipsTo(from, to);
  expect(flying()).toHaveLength(45);
  expect(layer.transform.findChildren()).toHaveLength(length);
});

/** A board on which so many cards lie already. */
function boardOf(cardData: number[], lying: number): PublicCardsPanel {
  // Slots are 100 apart, so the x of a flight tells which slot it belongs to.
  const made = new GameObject().addComponent(PublicCardsPanel);
  made.cards = [0, 1, 2, 3, 4].map((slot) => sprite(slot * 100, 0, 50));
  made.cardTips = made.cards.map(() => sprite(0, 0));
  made.cardRects = made.cards.map(() => new GameObject().addComponent(Box));
  made.resetData();
  made.showCardData(cardData.slice(0, lying));
  // Given only after the first cards were laid, so that the effect finds a difference between what
  // lies there and what should.
  made.cardData = cardData;
  return made;
}

/**
 * The first card lies there at once, and the second and third set out from its slot.
 */
const FLOP = [
  [0, 0],
  [0, 0],
];
// Each row gives the cards lying there, the whole board, how many show at once, where the moving
// ones start, and how many show after each further step of 305 ms. Later cards come one after
// another: with all five, the counts go 1, 3, 4, 5.
test.each([
  ['the first three', 0, [7, 9, 2], 1, FLOP, [3]],
  ['the fourth', 3, [7, 9, 2, 7], 3, [[300, 15]], [4]],
  ['the fifth', 4, [7, 9, 2, 7, 9], 4, [[400, 15]], [5]],
  [
    'the last two',
    3,
    [7, 9, 2, 7, 9],
    3,
    [
      [300, 15],
      [400, 15],
    ],
    [4, 5],
  ],
  ['all five at once', 0, [7, 9, 2, 7, 9], 1, [...FLOP, [300, 15], [400, 15]], [3, 4, 5]],
  ['those that lie there already', 3, [7, 9, 2], 3, [], [3]],
])('board cards: %s', (_, lying, cards, atOnce, starts, then) => {
  const made = boardOf(cards, lying);
  const shown = () => made.cards.filter(isShown).length;
  layer.playPublicCardEffect(made);
  expect(shown()).toBe(atOnce);
  expect(flying().map(({ x, y }) => [x, y])).toEqual(starts);
  for (const count of then) {
    run(305);
    expect(shown()).toBe(count);
  }
  expect(flying()).toEqual([]);
});

test('both cards turn before they are shown, unless the next hand has begun', () => {
  const others = [seat(2), seat(3)];
  for (const other of others) layer.flipPlayerCardEffect(other);
  pass();
  expect(others[0].shows).toBe(0);
  // Zeros replace the cards in mid-turn, as a new hand would do. Showing them now would reveal the
  // wrong hand.
  Object.assign(others[1].data ?? {}, { cardData: [0, 0] });
  run(80);
  // Two calls for the one whose cards stayed.
  expect(others.map(({ shows }) => shows)).toEqual([2, 0]);
  expect(flying()).toEqual([]);
});

// A number in brackets at the very front picks a face, with vip_ before it one of the other set.
// After a colon the words count instead, up to the next colon. Anything else, such as a number of
// four digits, is shown as it was written.
test.each([
  ['[12]', 'chatFace.plist/face12_0.png'],
  ['vip_[5]', 'vipface.plist/vip_face5_0.png'],
  ['[3]:hello', 'hello'],
  ['[3]:a:b', 'a'],
  ['hi [3]', 'hi [3]'],
  ['say vip_', 'say vip_'],
  ['[1234]', '[1234]'],
])('chat: %s', (message, what) => {
  layer.addChatMassage(seat(2), message);
  expect(flying().map((thing) => thing.what)).toEqual([what]);
});

test('a player says one thing at a time, for five seconds', () => {
  const [one, other] = [seat(2), seat(3)];
  layer.addChatMassage(one, '[12]');
  layer.addChatMassage(other, 'b');
  run(3000);
  // Takes the place of the same player's face, while the other player's words stay.
  layer.addChatMassage(one, 'c');
  expect(flying().map(({ what }) => what)).toEqual(['b', 'c']);
  // Now at 5500: the words from 0 have gone, and those from 3000 last until 8000.
  run(2500);
  expect(flying().map(({ what }) => what)).toEqual(['c']);
  run(2600);
  expect(flying()).toEqual([]);
});

test.each([
  ['好', 37],
  ['好'.repeat(30), 112],
])('a bubble fits its words: %s', (words, height) => {
  layer.addChatMassage(seat(2, 300), words);
  // What was said last is the last child, and its body comes before its label.
  const bubble = layer.transform.children.at(-1) as Transform;
  const [body, label] = bubble.children;
  // Centred on the player's picture, which reaches from 300 to 400: 350 - 100 = 250.
  expect(body.bounds).toMatchObject({ x: 250, width: 200, height });
  expect(label.gameObject.renderer.bounds.y).toBe(body.bounds.y + 6);
});

/**
 * Cards of another player that are known, and so lie open.
 */
const open = { cardData: [7, 9] };
test.each([
  ["the user's", 1, {}, () => {}],
  ['open ones', 2, open, () => {}],
  [
    'those that are turned up meanwhile',
    2,
    {},
    (speaker: EffectSeat) => layer.flipPlayerCardEffect(Object.assign(speaker, { data: { id: 2, ...open } })),
  ],
  ["the user's, beside a rival", 2, {}, () => {}, 245],
])('long words end above cards: %s', (_, id, cards, happen, end = 230) => {
  // The default of 230 is the top of the upper open card that seat makes. Just the row without
  // open cards names another end.
  const speaker = seat(id, 100, cards);
  speaker.playerBg.transform.y = 220;
  layer.addChatMassage(speaker, '好'.repeat(30));
  const [words] = layer.gameObject.getComponentsInChildren(PaopaoText);
  // Runs once the words are up, so a bubble already on show has to move when cards are turned
  // beneath it.
  happen(speaker);
  const { bounds } = words.paopaoBg.transform;
  expect(bounds.y + bounds.height).toBe(end);
});

test('what is thrown flies, when it can, and then ends at the other player', () => {
  const [from, to] = [new Vector2(100, 100), new Vector2(600, 300)];
  // Kind 2 has a picture for the flight, so it travels first and plays its end at the target from
  // about 500 ms.
  layer.playMagicFaceEffect(from, to, 2);
  run(100);
  expect(flying()[0].what).toBe('effect_magic/kafei.plist/fly.png');
  run(400);
  expect(flying()[0].x).toBeGreaterThan(400);
  run(60);
  expect(flying()[0]).toMatchObject({ x: 590, y: 290 });
  run(100);
  expect(flying()).toEqual([]);

  layer.playMagicFaceEffect(from, to, 3);
  // Kind 3 is at the target already, at a time when kind 2 would still be on its way.
  run(60);
  expect(flying()[0]).toMatchObject({ x: 590, y: 290 });
  layer.playMagicFaceEffect(from, to, 7);
  // The one thing left is from kind 3; kind 7 is unknown and adds nothing.
  expect(flying()).toHaveLength(1);
});

test('nothing that goes on at one table ends at the next', () => {
  const [own, other] = [seat(1), seat(2, 300, { cardType: CardType.STRAIGHT })];
  const [from, to] = [new Vector2(100, 100), new Vector2(600, 300)];
  const board = boardOf([7, 9, 2], 0);
  // Starts every kind of effect at once, some of them with a delay, so that clear meets both
  // running and waiting ones.
  const setOff = () => {
    layer.playCardEffect(own, 0, 0, 2);
    layer.moveChipsTo(sprite(100, 100), sprite(600, 200), 900);
    layer.flipPlayerCardEffect(other);
    layer.playPublicCardEffect(board);
    layer.addChatMassage(own, '[12]');
    layer.addChatMassage(other, '好');
    layer.playMagicFaceEffect(from, to, 2);
    layer.playDaShangHeGuan(from, 100);
    layer.gameEndSettlementEffect(other);
  };
  setOff();
  // Read before any time passes, to be compared with the same moment of the second round.
  const { length } = flying();
  run(30);
  const heard = table.sounds.length;
  layer.clear();
  expect(flying()).toEqual([]);
  // Four seconds in small steps, so that something that shows up only briefly is caught as well.
  for (const _ of Array(40)) {
    run(100);
    expect(flying()).toEqual([]);
  }
  expect([other.shows, isShown(other.victoryLine), isShown(own.cardShows[0])]).toEqual([0, false, false]);
  // The first board card was laid at once and stays. The other two must not follow, nor may any
  // late sound.
  expect([board.cards.filter(isShown).length, table.sounds.length]).toEqual([1, heard]);
  // All of it serves again.
  setOff();
  expect(flying()).toHaveLength(length);
});

test('the dealer is tipped in plain figures', () => {
  layer.playDaShangHeGuan(new Vector2(100, 500), 12000);
  // Not shortened with 万, unlike the amounts of winners.
  expect(flying()).toEqual([{ what: '12000', x: 100, y: 500 }]);
  run(900);
  expect(flying().filter(({ what }) => what === '12000')).toEqual([]);
  // On one line.
  layer.playDaShangHeGuan(new Vector2(100, 500), 1_200_000);
  pass();
  // A height of 20 is that of a single row, so even seven digits must not wrap.
  expect(layer.gameObject.getComponentInChildren(DaShangPanel)?.label.height).toBe(20);
});

test.each([
  [CardType.STRAIGHT, 15000, '同花赢', '+1.5万'],
  [CardType.ERROR, 800, '比牌前赢', '+800'],
])('a winner of kind %s', (cardType, lGameScore, hand, amount) => {
  const winner = seat(2, 300, { cardType, lGameScore });
  layer.gameEndSettlementEffect(winner);
  run(700);
  const labels = seen();
  // Each character is a picture of its own. The fifth from the end of its name, just before .png,
  // is the character itself.
  const texts = labels.map((label) =>
    label.children.map((item) => item.gameObject.getComponentInChildren(Sprite)?.source.at(-5)).join(''),
  );
  expect(texts).toEqual([hand, amount]);
  // Both labels are centred on the player's picture: 300 + 50 = 350.
  expect(labels.map(({ bounds: { x, y, width } }) => [x + width / 2, y])).toEqual([
    [350, 235],
    [350, 158],
  ]);
  expect(isShown(winner.victoryLine)).toBe(true);
  run(2000);
  expect(flying()).toEqual([]);
  expect(isShown(winner.victoryLine)).toBe(false);

  layer.gameEndSettlementEffect(winner);
  // Ends at once what would otherwise stay for more than two seconds.
  layer.endSettlement();
  expect([flying(), isShown(winner.victoryLine)]).toEqual([[], false]);
});

test('what the user has won is written beside their cards', () => {
  const winner = seat(1, 300, { lGameScore: 1_234_000 });
  layer.gameEndSettlementEffect(winner);
  const labels = seen();
  // The right edges meet the left edge of the user's picture at 300, however wide each label is.
  expect(labels.map(({ bounds: { x, width } }) => x + width)).toEqual([300, 300]);
});

test('each pot has its winners, and those who share one are seen together', () => {
  // The first wins one pot alone, and the other two share the next, as userRank tells.
  const winners = [1, 2, 2].map((userRank, i) => seat(i + 2, 300, { userRank, lGameScore: 100 }));
  layer.gameEndSettlementEffect(winners[0]);
  run(1_800);
  layer.gameEndSettlementEffect(winners[1]);
  layer.gameEndSettlementEffect(winners[2]);
  // A new rank takes the former winner's line away at once, while an equal rank leaves it.
  expect(winners.map(({ victoryLine }) => isShown(victoryLine))).toEqual([false, true, true]);
  run(2_500);
  // The first winner's time runs out during this wait, and must not end the show of the later
  // ones.
  expect(winners.map(({ victoryLine }) => isShown(victoryLine))).toEqual([false, true, true]);
});

test('nothing arrives on a layer that is gone', () => {
  const other = seat(2);
  layer.playCardEffect(other, 1, 0, 1);
  layer.flipPlayerCardEffect(other);
  // Both effects are still under way, so what they had left to do must go with the layer, sounds
  // included.
  destroyImmediate(layer.gameObject);
  run(1000);
  expect(isShown(other.cards[1])).toBe(false);
  expect(other.shows).toBe(0);
  expect(table.sounds).toEqual([]);
});
