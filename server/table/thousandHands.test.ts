// @ts-expect-error: the package brings no types.
import pokersolver from 'pokersolver';
import { expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { RoomConfig } from '../contract.ts';
import { DrivenWorld, type Message, Visitor } from './drivenWorld.ts';
import { createRoom } from './room.ts';

const CONFIG: RoomConfig = {
  id: 1,
  port: 9001,
  name: '1',
  seats: 9,
  tables: 2,
  smallBlind: 5,
  ante: 1,
  leastBuyIn: 100,
  usualBuyIn: 500,
  mostBuyIn: 1000,
  tableFee: 2,
  rake: 0.02,
  dealerTip: 10,
  magicFacePrice: 10,
};

const named = (card: number) => ' A23456789TJQK'[card & 15] + 'dchs'[card >> 4];

/** One hand as somebody writes it down who looks on. */
interface Notes {
  start: Message;
  paid: number[];
  folded: Set<number>;
  board: number[];
}

function open(start: Message): Notes {
  const paid = start.lTakeMoney.map((stack: number) => (stack > 0 ? start.PreScore : 0));
  const chairs = [...paid.keys()].filter((chair) => paid[chair] > 0);
  const small = chairs.findLast((chair) => chair < start.wMaxChipInUser) ?? chairs[chairs.length - 1];
  paid[small] += start.lCellScore;
  paid[start.wMaxChipInUser] += 2 * start.lCellScore;
  return { start, paid, folded: new Set(), board: [] };
}

/** The shares of the pot, counted layer by layer: one chip of everybody who put in that many. */
function shares({ start, paid, folded, board }: Notes, cards: number[][]): number[] {
  const result = paid.map(() => 0);
  const pots = new Map<string, number>();
  let contenders: number[] = [];
  for (let layer = 1; layer <= Math.max(...paid); layer++) {
    const payers = [...paid.keys()].filter((chair) => paid[chair] >= layer);
    const live = payers.filter((chair) => !folded.has(chair));
    if (live.length) contenders = live;
    const key = contenders.join();
    pots.set(key, (pots.get(key) ?? 0) + payers.length);
  }
  for (const [key, amount] of pots) {
    const rivals = key.split(',').map(Number);
    const hands = rivals.map((chair) =>
      rivals.length > 1 ? pokersolver.Hand.solve([...cards[chair], ...board].map(named)) : chair,
    );
    const best = rivals.length > 1 ? pokersolver.Hand.winners(hands) : hands;
    const winners = rivals.filter((_, index) => best.includes(hands[index]));
    const fromButton = (chair: number) => (chair - start.wDUser + 8) % 9;
    winners.sort((a, b) => fromButton(a) - fromButton(b));
    for (let chip = 0; chip < amount; chip++) result[winners[chip % winners.length]]++;
  }
  return result;
}

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

test('a thousand hands between computer players end with every chip accounted for', () => {
  const world = new DrivenWorld(11);
  const room = createRoom(CONFIG, world);
  const onlooker = new Visitor(100_001, 0);
  let notes: Notes | null = null;
  let hands = 0;
  let showdowns = 0;
  let sidePots = 0;

  onlooker.onHear = (command, data) => {
    if (command === CMD.GET_GAMESTART) {
      expect(notes).toBeNull();
      expect(data.cbCardData.flat()).toEqual(Array(18).fill(0));
      notes = open(data);
    } else if (command === CMD.GET_OPERATE && notes) {
      notes.paid[data.wAddScoreUser] += data.lAddScoreCount;
      if (data.bAddGiveUp) notes.folded.add(data.wAddScoreUser);
    } else if (command === CMD.GET_CARDS && notes) {
      notes.board = data.cbCenterCardData;
    } else if (command === CMD.GET_GAMEEND && notes) {
      const expected = shares(notes, data.cbCardData);
      const { paid, start } = notes;
      expect(
        data.lGameScore.map((net: number, chair: number) => net + paid[chair] + data.lGameTax[chair]),
      ).toEqual(expected);
      for (const chair of paid.keys()) {
        if (paid[chair])
          expect(data.lTakeMoney[chair]).toBe(start.lTakeMoney[chair] + data.lGameScore[chair]);
      }
      expect(sum(data.lGameScore) + sum(data.lGameTax)).toBe(0);
      hands++;
      if (data.cbLastCardKind.some((kind: number) => kind > 0)) showdowns++;
      if (data.UserRank.includes(2)) sidePots++;
      notes = null;
    }
  };

  room.enter(onlooker);
  room.handle(onlooker, CMD.SEND_LOOK_SIDE, { wTableID: 1, wChairID: 65535 });
  const FIVE_MINUTES = 5 * 60_000;
  while (hands < 1000) {
    const before = hands;
    world.pass(FIVE_MINUTES);
    expect(hands).toBeGreaterThan(before);
  }
  expect(showdowns).toBeGreaterThan(200);
  expect(sidePots).toBeGreaterThan(10);
});
