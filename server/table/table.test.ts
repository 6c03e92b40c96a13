/*
 * Plays hands at a real Table and checks what the visitors hear. Time moves when world.pass is
 * called, so pauses and turns can be measured exactly, and the seed fixes the cards. take hands
 * over what a visitor has heard and removes it, which is why it is also called just to clear the
 * way for the part that matters. heads serves the tests of betting, friends those of chairs and
 * the big blind.
 */
import { expect, test } from 'vitest';
import { CONFIG, DrivenWorld, Visitor } from '../testing/drivenWorld.ts';
import { Table } from './table.ts';

const BLINDS = { smallBlind: 50, leastBuyIn: 1000, usualBuyIn: 5000, mostBuyIn: 10_000, rake: 0.05 };
const NONE = [0, 0];
const NO_FIVE = [0, 0, 0, 0, 0];

/** Two people with 5000 chips each, at the chairs 0 and 4. The seed gives them Q-J against J-6. */
function heads() {
  const world = new DrivenWorld(1);
  const table = new Table(1, { ...CONFIG, ...BLINDS }, world);
  const ann = new Visitor(1, 20_000);
  const ben = new Visitor(2, 20_000);
  table.sit(ann, 0);
  table.sit(ben, 4);
  for (const player of [ann, ben]) {
    table.ready(player);
    player.take();
  }
  // Ben got ready after Ann's messages were taken, so she has heard one more since.
  ann.take();
  return { world, table, ann, ben };
}

test('a hand as one of its players hears it', () => {
  const { world, table, ann, ben } = heads();
  const { dealer } = table;
  const status = (dwUserID: number, wChairID: number, cbUserStatus: number) => [
    '8,101',
    { dwUserID, wTableID: 1, wChairID, cbUserStatus },
  ];
  const limits = (lTurnLessScore: number, lTurnMaxScore: number, lAddLessScore: number) => ({
    lTurnLessScore,
    lTurnMaxScore,
    lAddLessScore,
  });
  const action = (wAddScoreUser: number, lAddScoreCount: number, wCurrentUser: number, next: object) => [
    '17,101',
    { wAddScoreUser, lAddScoreCount, bAddGiveUp: 0, wCurrentUser, ...next },
  ];

  world.pass(300);
  // Ann's small blind leaves her 4950 of 5000. 50 more calls the big blind of 100, and 150 is that
  // call with a raise of 100 on top. Ben's cards are blank for her.
  expect(ann.take()).toEqual([
    status(1, 0, 5),
    status(2, 4, 5),
    [
      '17,100',
      {
        wCurrentUser: 0,
        wDUser: 0,
        wMaxChipInUser: 4,
        lCellScore: 50,
        PreScore: 0,
        ...limits(50, 4950, 150),
        cbCardData: [[54, 11], NONE, NONE, NONE, NONE, NONE, NONE, NONE, NONE],
        lTakeMoney: [5000, 0, 0, 0, 5000, 0, 0, 0, 0],
      },
    ],
  ]);

  dealer.bet(ann, 50);
  dealer.bet(ben, 0);
  // Nobody acts while the cards fall.
  dealer.bet(ben, 0);
  world.pass(500);
  expect(ann.take()).toEqual([
    action(0, 50, 4, limits(0, 4900, 100)),
    action(4, 0, 65535, limits(0, 4900, 100)),
    [
      '17,103',
      { cbCenterCardData: [53, 38, 60, 0, 0], wCurrentUser: 4, cbLastCardKind: [2, 0, 0, 0, 0, 0, 0, 0, 0] },
    ],
  ]);

  dealer.bet(ben, 300);
  dealer.bet(ann, 4900);
  dealer.bet(ben, 4600);
  // The last two cards come one by one.
  world.pass(1500 + 1500 + 1500);
  const heard = ann.take('17,101', '17,103', '17,104');
  expect(heard.map(([command]) => command)).toEqual([
    '17,101',
    '17,101',
    '17,101',
    '17,103',
    '17,103',
    '17,104',
  ]);
  expect(heard[3][1]).toMatchObject({ cbCenterCardData: [53, 38, 60, 51, 0], wCurrentUser: 65535 });
  // Ben's 300 and 4600 match Ann's 4900; with 100 each from the first round the pot is 10,000. The
  // rake of 0.05 takes 500, so Ben gets 9500, 4500 more than he brought.
  expect(heard[5][1]).toEqual({
    lTakeMoney: [0, 0, 0, 0, 9500, 0, 0, 0, 0],
    lGameScore: [-5000, 0, 0, 0, 4500, 0, 0, 0, 0],
    lGameTax: [0, 0, 0, 0, 500, 0, 0, 0, 0],
    cbCardData: [[54, 11], NONE, NONE, NONE, [28, 27], NONE, NONE, NONE, NONE],
    cbLastCenterCardData: [
      [54, 11, 38, 60, 7],
      ...[NO_FIVE, NO_FIVE, NO_FIVE],
      [28, 27, 38, 60, 7],
      ...[NO_FIVE, NO_FIVE, NO_FIVE, NO_FIVE],
    ],
    cbLastCardKind: [2, 0, 0, 0, 2, 0, 0, 0, 0],
    UserRank: [0, 0, 0, 0, 1, 0, 0, 0, 0],
  });
});

test('cards stay hidden after a fold until their owner shows them', () => {
  const { world, table, ann, ben } = heads();
  world.pass(300);
  // Has no effect while Ann still plays: otherwise a '17,107' would come first below, and it
  // carries no cbCardData.
  table.dealer.show(ann);
  table.dealer.fold(ann);
  expect(ben.take('17,107', '17,104')[0][1].cbCardData.flat()).not.toContain(54);
  table.dealer.show(ann);
  table.dealer.show(ann);
  expect(ben.take('17,107')).toEqual([['17,107', { wChairID: 0, card: [54, 11] }]]);
});

test('whoever leaves after a raise takes back what nobody has called, and the others hear of it', () => {
  const { world, table, ann, ben } = heads();
  const cleo = new Visitor(3, 20_000);
  table.sit(cleo, 6);
  table.ready(cleo);
  world.pass(300);
  ben.take();
  table.dealer.bet(ann, 600);
  table.moveOn(ann);
  const told = ben.take('17,101').map(([, data]) => data);
  // The highest other bet is the big blind of 100, so 500 of Ann's 600 go back and she ends with
  // 19,900. Ben has his small blind of 50 in and needs 50 more to call.
  expect(told.map(({ lAddScoreCount, bAddGiveUp }) => [lAddScoreCount, bAddGiveUp])).toEqual([
    [600, 0],
    [-500, 1],
  ]);
  expect(told[1]).toMatchObject({ wCurrentUser: 4, lTurnLessScore: 50 });
  expect(ann.account).toMatchObject({ coins: 19_900, chips: 0 });
});

test('whoever opens the table finds the bets before the players, and the end while others still see it', () => {
  const { world, table, ann, ben } = heads();
  const stranger = new Visitor(3, 20_000);
  table.lookOn(stranger);
  const openedBy = (guest: Visitor) => {
    guest.take();
    table.open(guest);
    // Bets of zero are dropped; undefined stands for a message without lTableScore.
    return guest.take().map(([command, data]) => [command, data.lTableScore?.filter(Boolean)]);
  };
  world.pass(300);
  table.dealer.bet(ann, 50);
  table.dealer.bet(ben, 0);
  expect(openedBy(ann)[1]).toEqual(['23,101', [100, 100]]);
  world.pass(500);
  table.dealer.bet(ben, 300);
  table.dealer.fold(ann);
  expect(openedBy(ann)).toEqual([
    ['23,100', undefined],
    ['23,101', [300]],
    ['17,104', undefined],
  ]);
  // Once the hand is over an onlooker finds no bets, though Ann, who played it, still does until
  // the 3600 below have passed.
  expect(openedBy(stranger)[1]).toEqual(['23,101', undefined]);
  world.pass(3_600);
  expect(openedBy(ann)[1]).toEqual(['23,101', undefined]);
});

test('the server plays for a silent player, check or else fold, and waits only once in a hand', () => {
  const { world, table, ann, ben } = heads();
  const actions = () => ben.take('17,101').map(([, data]) => [data.wAddScoreUser, data.bAddGiveUp]);
  // A turn lasts 15,000, so nothing may happen before the last 100. Ann has 50 to call, hence the
  // fold; in the next hand she has nothing to pay and checks.
  world.pass(300 + 14_900);
  expect(actions()).toEqual([]);
  world.pass(100);
  expect(actions()).toEqual([[0, 1]]);

  table.ready(ann);
  table.ready(ben);
  world.pass(4_000);
  table.dealer.bet(ben, 50);
  world.pass(15_000);
  // Too early, since the flop has yet to fall and Ann acts before Ben: the list below holds one
  // check of his. The next 1500 cover the flop and Ann's shortened turn.
  table.dealer.bet(ben, 0);
  world.pass(1_500);
  table.dealer.bet(ben, 0);
  expect(actions()).toEqual([
    [4, 0],
    [0, 0],
    [0, 0],
    [4, 0],
  ]);

  // Whoever comes back in a short turn has the whole time again.
  world.pass(1_000);
  table.connect(ann, false);
  table.connect(ann, true);
  world.pass(14_900);
  expect(actions()).toEqual([]);
  world.pass(100);
  expect(actions()).toEqual([[0, 0]]);
});

/** A table to come to and to leave. Everybody gives up each hand at once. */
function friends() {
  const world = new DrivenWorld(1);
  const table = new Table(1, CONFIG, world);
  const sit = (chair: number) => {
    const player = new Visitor(chair, 10_000);
    table.sit(player, chair);
    return player;
  };
  /** Answers who of those who are ready gets cards. */
  const play = (...ready: Visitor[]) => {
    for (const player of ready) table.ready(player);
    world.pass(15_000);
    const dealt = ready.filter((player) => table.dealer.isPlaying(player));
    // Goes round again as long as the hand runs, because the order of chairs need not be the order
    // of turns.
    while (table.dealer.running) for (const player of dealt) table.dealer.fold(player);
    return dealt;
  };
  return { table, sit, play };
}

test('a newcomer who is ready keeps the chair, and waits one hand for the big blind, whoever else sits down', () => {
  const { sit, play } = friends();
  const others = [0, 2, 4, 6].map(sit);
  for (let hands = 0; hands < 2; hands++) play(...others);
  const newcomer = sit(7);
  for (let hands = 0; hands < 3; hands++) play(...others);
  // The big blind went to the chairs 4, 6, 0, 2 and 4, passing over the newcomer, who was not
  // ready. It is now at 6 and reaches 7 in the hand after, when the newcomer gets cards.
  expect(play(...others, newcomer)).toEqual(others);
  expect(play(...others, newcomer, sit(3))).toContain(newcomer);
});

test('the big blind moves on by one player, whoever comes or goes', () => {
  const { table, sit, play } = friends();
  const [ann, ben, cleo] = [0, 2, 4].map(sit);
  const bigBlind = (...players: Visitor[]) => {
    play(...players);
    return cleo.take('17,100')[0][1].wMaxChipInUser;
  };
  expect(bigBlind(ann, ben, cleo)).toBe(4);
  const dan = sit(1);
  // Dan's chair 1 lies between Ann's 0 and Ben's 2, so the blind comes to him right after Ann.
  // When either leaves, it goes on from the chair that paid last.
  expect(bigBlind(ann, dan, ben, cleo)).toBe(0);
  expect(bigBlind(ann, dan, ben, cleo)).toBe(1);
  table.moveOn(ann);
  expect(bigBlind(dan, ben, cleo)).toBe(2);
  table.moveOn(dan);
  expect(bigBlind(ben, cleo)).toBe(4);
});

test('nobody pays two big blinds running because the newcomer who waited for the second has left', () => {
  const { table, sit, play } = friends();
  const [ann, ben, cleo] = [0, 2, 4].map(sit);
  for (let hands = 0; hands < 3; hands++) play(ann, ben, cleo);
  const dan = sit(8);
  // The big blind went to 4, 0 and 2 and is now back at 4, Cleo's chair; Dan at 8 would be next.
  // With him gone it has to fall to the new player at 6, not to Cleo again.
  expect(play(ann, ben, cleo, dan)).not.toContain(dan);
  for (const player of [ann, ben, dan]) table.moveOn(player);
  cleo.take();
  play(cleo, sit(6));
  expect(cleo.take('17,100')[0][1].wMaxChipInUser).toBe(6);
});
