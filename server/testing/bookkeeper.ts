// @ts-expect-error: the package brings no types.
import pokersolver from 'pokersolver';
import { expect } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { CONFIG, type Message } from './drivenWorld.ts';

/**
 * The low four bits give the rank and the bits above them the suit, so 26 is rank 10 of suit 1,
 * "Tc" to the solver.
 */
const named = (card: number) => ' A23456789TJQK'[card & 15] + 'dchs'[card >> 4];
const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/** Follows a table as an onlooker hears it, and counts every hand again in a way of its own. */
export class Bookkeeper {
  hands = 0;
  showdowns = 0;
  sidePots = 0;
  /** What each player has won or spent at the table so far, by user id. */
  readonly results = new Map<number, number>();
  /** User ids by chair, now and when the hand was dealt. */
  readonly #sitting = new Map<number, number>();
  #dealt = new Map<number, number>();
  #start: Message | null = null;
  /**
   * Chips put into the current hand, by chair; chairs without a stack stay at 0.
   */
  #paid: number[] = [];
  #folded = new Set<number>();
  #board: number[] = [];

  hear(command: string, data: Message): void {
    if (command === CMD.GET_STATUS_CHANGE) this.#sitting.set(data.wChairID, data.dwUserID);
    else if (command === CMD.GET_HEGUAN) this.#book(this.#sitting.get(data.wChairID), -CONFIG.dealerTip);
    else if (command === CMD.GET_MAGIC_FACE)
      this.#book(this.#sitting.get(data.wChairID), -CONFIG.magicFacePrice);
    else if (command === CMD.GET_GAMESTART) this.#open(data);
    else if (command === CMD.GET_CARDS) this.#board = data.cbCenterCardData;
    else if (command === CMD.GET_GAMEEND) this.#close(data);
    else if (command === CMD.GET_OPERATE) {
      // The count is added up, so it has to be the chips of this one move; chips of somebody who
      // folds stay in.
      this.#paid[data.wAddScoreUser] += data.lAddScoreCount;
      if (data.bAddGiveUp) this.#folded.add(data.wAddScoreUser);
    }
  }

  /**
   * A chair that nobody is known to sit on is booked under user 0.
   */
  #book(userID = 0, coins: number): void {
    this.results.set(userID, (this.results.get(userID) ?? 0) + coins);
  }

  #open(start: Message): void {
    expect(this.#start, 'the hand before has ended').toBeNull();
    expect(sum(start.cbCardData.flat()), 'an onlooker sees no cards').toBe(0);
    this.#start = start;
    this.#paid = start.lTakeMoney.map((stack: number) => (stack > 0 ? start.PreScore : 0));
    const chairs = [...this.#paid.keys()].filter((chair) => start.lTakeMoney[chair] > 0);
    // The nearest chair in play below the big blind, or the highest one: with chairs 2, 5 and 8
    // and the big blind on 2, it is 8.
    const small = chairs.findLast((chair) => chair < start.wMaxChipInUser) ?? chairs[chairs.length - 1];
    this.#paid[small] += start.lCellScore;
    this.#paid[start.wMaxChipInUser] += 2 * start.lCellScore;
    this.#folded.clear();
    // A copy, so that whoever takes a chair during the hand does not get its result.
    this.#dealt = new Map(this.#sitting);
  }

  #close(end: Message): void {
    const shares = this.#shares(end.cbCardData);
    const paid = this.#paid;
    // What a chair gets back is its net result, its stake and its tax: 194 + 100 + 6 makes a pot
    // of 300.
    expect(
      end.lGameScore.map((net: number, chair: number) => net + paid[chair] + end.lGameTax[chair]),
    ).toEqual(shares);
    expect(sum(end.lGameScore) + sum(end.lGameTax)).toBe(0);
    for (const chair of paid.keys())
      if (paid[chair]) this.#book(this.#dealt.get(chair), end.lGameScore[chair]);
    this.hands++;
    if (sum(end.cbLastCardKind) > 0) this.showdowns++;
    if (end.UserRank.includes(2)) this.sidePots++;
    // Comes last, because sharing out odd chips still reads the button from the start message.
    this.#start = null;
  }

  /** Layer by layer: one chip of everybody who put in that many. */
  #shares(cards: number[][]): number[] {
    // Keyed by the chairs that can win. Stakes of 50, 100 and 100 without a fold make "0,1,2" with
    // 150 chips and "1,2" with 100.
    const pots = new Map<string, number>();
    let contenders: number[] = [];
    for (let layer = 1; layer <= Math.max(...this.#paid); layer++) {
      const payers = [...this.#paid.keys()].filter((chair) => this.#paid[chair] >= layer);
      const live = payers.filter((chair) => !this.#folded.has(chair));
      // Where everybody who paid a layer has folded, its chips go to the contenders of the layer
      // below.
      if (live.length) contenders = live;
      pots.set(contenders.join(), (pots.get(contenders.join()) ?? 0) + payers.length);
    }
    const shares = this.#paid.map(() => 0);
    for (const [key, amount] of pots) {
      const winners = this.#winners(key.split(',').map(Number), cards);
      // Dealt out chip by chip, so of 7 chips the first of two winners gets 4.
      for (let chip = 0; chip < amount; chip++) shares[winners[chip % winners.length]]++;
    }
    return shares;
  }

  /** From the left of the button. */
  #winners(rivals: number[], cards: number[][]): number[] {
    if (rivals.length === 1) return rivals;
    const hands = rivals.map((chair) => pokersolver.Hand.solve([...cards[chair], ...this.#board].map(named)));
    const best = pokersolver.Hand.winners(hands);
    // With the button on 3, chair 4 counts as 0 and chair 3 itself as 8; adding 8 keeps it from
    // going negative.
    const fromButton = (chair: number) => (chair - this.#start?.wDUser + 8) % 9;
    return rivals
      .filter((_, index) => best.includes(hands[index]))
      .sort((a, b) => fromButton(a) - fromButton(b));
  }
}
