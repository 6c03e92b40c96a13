import { DataConfig } from '../base/DataConfig.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { Utils } from '../base/Utils.ts';
import type { DrawnHere, Sprite } from '../kelo/gui/index.ts';
import { Tween, Vector2 } from '../kelo/index.ts';
import type { BitMapLabel } from '../vek/index.ts';
import { cardPicture } from './cardPicture.ts';
import { readChat } from './chatMessage.ts';
import { fillBubble, liftBubble } from './effects/bubble.ts';
import { EffectLayer } from './effects/EffectLayer.ts';
import type { PaopaoText } from './effects/PaopaoText.ts';
import { cornerAround, cornerOf, middleOf, place, pointOf, showAround, showSized } from './effects/places.ts';
import type { PlayerView } from './PlayerView.ts';
import type { PublicCardsPanel } from './PublicCardsPanel.ts';

// Milliseconds.
const DEAL_GAP = 200;
const CARD_FLIGHT = 300;
const CHIP_GAP = 100;
const CHIP_FLIGHT = 500;
const AMOUNT_RISE = 600;
const MAGIC_FLIGHT = 500;
const TIP_FLIGHT = 800;

// Seconds.
const LABELS_STAY = 2.6;
const CHAT_STAYS = 5;
const FLIP_FRAME = 1 / 26;
const CHAT_FRAME = 0.1;
const MAGIC_FRAME = 1 / 30;

/** Seconds that the end of a hand stays for each winner, and once before them. */
export const SETTLEMENT = 1.8;

/** Seconds until the first of so many players has both cards. */
export const dealTime = (players: number) => (players * DEAL_GAP + CARD_FLIGHT) / 1000;

/** Cards that come to the board together. */
const FLOP = 3;

/** What a winner has and gets, in heights of the seat: between cards and name, and over the cards. */
const HAND_OVER_SEAT = 0.35;
const AMOUNT_OVER_SEAT = -0.42;
/** Over the user's seat the blinds are written. */
const AMOUNT_OVER_OWN_SEAT = -0.28;
/** Where a rival's words end, in the same measure: there the user's cards begin beside the next seat. */
const WORDS_END = 0.25;

const CHIPS = [1, 2, 3, 4, 5].map((i) => `gameScene.plist/score${i}.png`);
const CHIP_SIZE = 23 * 1.17;

/** What the effects need of a seat. */
export type EffectSeat = Pick<
  PlayerView,
  'data' | 'isMyself' | 'cards' | 'cardShows' | 'playerBg' | 'victoryLine' | 'showCards'
>;

/** What a player says. */
interface Saying {
  bubble?: PaopaoText;
  end: () => void;
}

/** What flies over the table. Nothing waits for it: a hand goes on at once. */
export class GameEffectPanel extends EffectLayer {
  /** The dealer. */
  heguan!: Sprite;
  /** Where bubbles are drawn, as long as the user has cards that they could hide. */
  speech: DrawnHere | null = null;

  /** What each player has said last. */
  private readonly chat = new Map<number, Saying>();

  /** The words over each winner. */
  private readonly wins = new Map<EffectSeat, BitMapLabel[]>();

  /** Deals the first (0) or second card (1) to the `turn`th of so many players. */
  playCardEffect(seat: EffectSeat, index: number, turn: number, players: number): void {
    const player = seat.data;
    const target = seat.isMyself() ? seat.cardShows[index] : seat.cards[index];
    const delay = (index * players + turn) * DEAL_GAP;
    const card = this.addCard(0, middleOf(this.heguan), seat.cards[index]);
    this.invoke('playCardEffectSound', delay / 1000);
    this.fly(card, cornerOf(target), CARD_FLIGHT, delay, () => {
      this.cards.giveBack(card);
      // The player may have gone meanwhile.
      if (player && seat.data === player) showDealt(seat, index, player.cardData);
    });
  }

  playCardEffectSound(): void {
    this.audioTool.playEffect(DataConfig.sound.effect_newfapai);
  }

  /** Turns the cards of a player face up. */
  flipPlayerCardEffect(seat: EffectSeat): void {
    const cards = seat.data?.cardData;
    const { bubble } = this.chat.get(seat.data?.id ?? 0) ?? {};
    if (bubble) liftBubble(bubble, cornerOf(seat.cardShows[0]).y);
    for (const shown of seat.cardShows) {
      this.setVisible(shown.gameObject, false);
      const face = this.faces.take();
      this.play(face, 'gameScene.plist/fanpai{0}.png', FLIP_FRAME, middleOf(shown), () => {
        this.faces.giveBack(face);
        // Those of a hand that has begun meanwhile are still to be dealt.
        if (seat.data?.cardData === cards) seat.showCards();
      });
    }
  }

  /** Chips go from one place to another, after so many milliseconds. */
  moveChipsTo(from: Sprite, to: Sprite, delay = 0): void {
    const [start, end] = [cornerOf(from), cornerOf(to)];
    for (const [i, source] of CHIPS.entries()) {
      const chip = this.chips.take();
      showSized(chip, source, CHIP_SIZE, CHIP_SIZE);
      place(chip, start);
      this.fly(chip, end, CHIP_FLIGHT, delay + i * CHIP_GAP, () => this.chips.giveBack(chip));
    }
  }

  /** Tells with what a player has won, and how much. Whoever has won an earlier pot has been seen. */
  gameEndSettlementEffect(seat: EffectSeat): void {
    if (!seat.data) return;
    const { cardType, lGameScore, userRank } = seat.data;
    for (const [other, labels] of this.wins) {
      if (other.data?.userRank !== userRank) this.gameEndSettlementEffectComplete(labels, other);
    }
    const { theCardBeforeEffectLabel, victoryUILabel } = LanguageConfig;
    const hand = LanguageConfig[`cardType${cardType}`] + victoryUILabel;
    // The user's cards lie beside the seat, and must stay in sight.
    const end = seat.isMyself() ? cornerOf(seat.cardShows[0]).x : Number.POSITIVE_INFINITY;
    const words = cardType ? hand : theCardBeforeEffectLabel;
    const labels = [
      this.addLabel(words, pointOf(seat.playerBg, 0.5, HAND_OVER_SEAT), end),
      this.addLabel(`+${Utils.formatCurrency(lGameScore)}`, pointOf(seat.playerBg, 0.5, 0), end),
    ];
    const height = seat.isMyself() ? AMOUNT_OVER_OWN_SEAT : AMOUNT_OVER_SEAT;
    const top = pointOf(seat.playerBg, 0, height).y;
    Tween.to(labels[1].transform, AMOUNT_RISE, { y: top });
    this.setVisible(seat.victoryLine.gameObject, true);
    this.wins.set(seat, labels);
    this.invoke('gameEndSettlementEffectComplete', LABELS_STAY, labels, seat);
  }

  gameEndSettlementEffectComplete(labels: BitMapLabel[], seat: EffectSeat): void {
    if (this.wins.get(seat) !== labels) return;
    for (const label of labels) this.labels.giveBack(label);
    this.setVisible(seat.victoryLine.gameObject, false);
    this.wins.delete(seat);
  }

  /** Nobody is a winner any more when the next hand begins. */
  endSettlement(): void {
    for (const [seat, labels] of this.wins) this.gameEndSettlementEffectComplete(labels, seat);
  }

  /** Nothing that belongs to one table goes on at another. */
  override clear(): void {
    this.endSettlement();
    this.chat.clear();
    this.cancelInvoke('playCardEffectSound');
    super.clear();
  }

  /** Brings in what has been added to the board: the first three cards together, then one after the other. */
  playPublicCardEffect(board: PublicCardsPanel): void {
    this.audioTool.playEffect(DataConfig.sound.effect_fapai2);
    const added = [...board.cardData.keys()].filter((slot) => !board.isShown(slot));
    const [flop, later] = [added.filter((slot) => slot < FLOP), added.filter((slot) => slot >= FLOP)];
    if (flop.length > 0) board.showCardDataIndex(0);
    for (const slot of flop) if (slot > 0) this.addToBoard(board, slot, cornerOf(board.cards[0]));
    const first = flop.length > 0 ? 1 : 0;
    for (const [i, slot] of later.entries()) this.raiseToBoard(board, slot, (first + i) * CARD_FLIGHT);
  }

  /** A face such as "[12]", or words in a bubble. It takes the place of what the player said before. */
  addChatMassage(seat: EffectSeat, message: string): void {
    if (!seat.data) return;
    const { id } = seat.data;
    this.endChat(id);
    const saying = this.say(seat, message);
    this.chat.set(id, saying);
    this.invoke('paopaoFinish', CHAT_STAYS, id, saying);
  }

  paopaoFinish(id: number, saying: Saying): void {
    if (this.chat.get(id) === saying) this.endChat(id);
  }

  /** The player says nothing any more. */
  endChat(id: number): void {
    this.chat.get(id)?.end();
    this.chat.delete(id);
  }

  /** One player throws something at another. */
  playMagicFaceEffect(from: Vector2, to: Vector2, id: number): void {
    const magic = DataConfig.magicProps[id];
    if (!magic) return;
    const { source, start, fly, end } = magic;
    const face = this.faces.take();
    const arrive = () => this.play(face, source + end, MAGIC_FRAME, to, () => this.faces.giveBack(face));
    this.play(face, source + start, MAGIC_FRAME, from, () => {
      if (!fly) return arrive();
      showAround(face.sprite, source + fly, from);
      this.fly(face, cornerAround(to, face.sprite), MAGIC_FLIGHT, 0, arrive);
    });
  }

  /** Somebody tips the dealer, who blows a kiss back. */
  playDaShangHeGuan(from: Vector2, chips: number): void {
    const tip = this.tips.take();
    tip.label.text = String(chips);
    place(tip, from);
    const dealer = pointOf(this.heguan, 0.5, 0.7);
    const end = new Vector2(dealer.x - tip.transform.bounds.width / 2, dealer.y);
    this.fly(tip, end, TIP_FLIGHT, 0, () => {
      this.tips.giveBack(tip);
      this.playMagicFaceEffect(dealer, from, 0);
    });
  }

  private addCard(value: number, corner: Vector2, { width, height }: Sprite): Sprite {
    const card = this.cards.take();
    card.alpha = 1;
    showSized(card, cardPicture(value), width, height);
    place(card, corner);
    return card;
  }

  private addToBoard(board: PublicCardsPanel, slot: number, from: Vector2, delay = 0): Sprite {
    const target = board.cards[slot];
    const card = this.addCard(board.cardData[slot], from, target);
    this.fly(card, cornerOf(target), CARD_FLIGHT, delay, () => {
      this.cards.giveBack(card);
      board.showCardDataIndex(slot);
    });
    return card;
  }

  private raiseToBoard(board: PublicCardsPanel, slot: number, delay: number): void {
    const card = this.addToBoard(board, slot, pointOf(board.cards[slot], 0, 0.3), delay);
    card.alpha = 0;
    card.validateNow();
    Tween.to(card, CARD_FLIGHT, { alpha: 1, delay });
  }

  /** Around the given point, unless it would go beyond `end`. */
  private addLabel(text: string, { x, y }: Vector2, end: number): BitMapLabel {
    const label = this.labels.take();
    label.text = text;
    place(label, { x: Math.min(x - label.width / 2, end - label.width), y });
    return label;
  }

  private say(seat: EffectSeat, message: string): Saying {
    const said = readChat(message);
    if ('words' in said) {
      const bubble = this.bubbles.take();
      fillBubble(bubble, said.words, pointOf(seat.playerBg, 0.5, 0));
      // Nobody's words hide the speaker's open cards. What others say lies under the user's cards and bet.
      const isOpen = seat.isMyself() || seat.data?.cardData.some((card) => card > 0);
      const end = isOpen ? cornerOf(seat.cardShows[0]) : pointOf(seat.playerBg, 0.5, WORDS_END);
      liftBubble(bubble, end.y);
      if (!seat.isMyself()) this.speech?.add(bubble);
      return { bubble, end: () => this.bubbles.giveBack(bubble) };
    }
    const face = this.faces.take();
    this.play(face, said.frames, CHAT_FRAME, middleOf(seat.playerBg));
    const end = () => {
      face.stop();
      this.faces.giveBack(face);
    };
    return { end };
  }
}

/** The user's card lies face up, another player's face down. */
function showDealt(seat: EffectSeat, index: number, cards: readonly number[]): void {
  if (seat.isMyself()) {
    seat.cardShows[index].source = cardPicture(cards[index]);
    seat.cardShows[index].gameObject.active = cards[0] > 0;
  } else {
    seat.cards[index].gameObject.active = !cards[index];
  }
}
