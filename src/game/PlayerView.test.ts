/*
 * Feeds server messages into a scene and checks what the seats, the user's buttons, the pot and
 * the sounds make of them, and what the client sends back. A test sets the table with enter,
 * change and initPlayers, lets the game hear a hand through start, action, board and end, and
 * moves time on in between. Many results come from delayed steps, so the waits lie just before or
 * just after the times that PlayerView sets. Whoever changes such a delay there has to move the
 * waits here as well.
 */
import { beforeEach, expect, test } from 'vitest';
import { CardType, UserStatus } from '../base/enums.ts';
import { CheckBoxState } from '../kelo/gui/index.ts';
import { destroyImmediate } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import type { PlayerView } from './PlayerView.ts';
import { byChair, isShown, ME, openScene } from './testing/scene.ts';

let game: ReturnType<typeof openScene>;
/**
 * Indexed by seat. The user begins at chair 0, so seat and chair numbers agree in these tests.
 */
let players: readonly PlayerView[];

// Bets, stacks and steps still to come would carry over from one test to the next, so each gets a
// scene of its own.
beforeEach(() => {
  game = openScene();
  players = game.view.players;
  game.sentNow();
});

const line = (seat: PlayerView) => seat.nickNameLabel.text;
/**
 * One entry for each card, true when its face is in sight. An opponent's card that lies face down
 * gives false although the card itself is there.
 */
const faces = (seat: PlayerView) => seat.cardShows.map(isShown);
/** What the user's hand is called, as far as it is shown. */
const ownHand = () => {
  // A missing label and a hidden one both give null, so text left over in a hidden label does not
  // count as a name.
  const label = players[0].myCardTypeText;
  return label && isShown(label) ? label.text : null;
};

test('a hand begins with blinds, as far as the stacks go', () => {
  // The big blind would be 2 × 50 = 100, but chair 2 has only 30: postBlind takes the smaller
  // amount, which leaves a bet of 30 and a stack of 0. The small blind's 1000 becomes 949 after
  // the ante of 1 and the blind of 50.
  game.hear.start({ PreScore: 1, lCellScore: 50, lTakeMoney: byChair({ 0: 1000, 1: 1000, 2: 30 }) });
  expect(players.slice(0, 3).map(line)).toEqual(['思考中', '小盲注', '大盲注']);
  expect(players.slice(0, 3).map((seat) => seat.moneyLabel.text)).toEqual(['999', '949', '0']);
  expect(players[2].data).toMatchObject({ lTakeMoney: 0, lAddScoreCount: 30, lTotalScore: 30 });
  expect(players.slice(0, 3).map((seat) => isShown(seat.bankerIcon))).toEqual([true, false, false]);
  run(1300);
  expect(ownHand()).toBe('对子');
});

test("the user's hand is named when both cards are there, at a full table too", () => {
  for (const id of [4, 5, 6, 7, 8, 9]) game.enter({ id, chair: id - 1, status: UserStatus.PLAY });
  game.view.initPlayers();
  game.hear.start();
  // With nine players the deal outlasts the usual 1.25 seconds, and the name waits for the longer
  // of the two. At 2.05 seconds the user's second card is still missing; at 2.15 it is there and
  // the pair is named.
  run(2_050);
  expect([faces(players[0]), ownHand()]).toEqual([[true, false], null]);
  run(100);
  expect([faces(players[0]), ownHand()]).toEqual([[true, true], '对子']);
});

test.each([
  [{ lAddScoreCount: 0 }, '让牌', 1000, true],
  [{ lAddScoreCount: 100 }, '跟注', 900, true],
  [{ lAddScoreCount: 300 }, '加注', 700, true],
  [{ lAddScoreCount: 1000 }, 'Allin', 0, false],
  [{ bAddGiveUp: 1 }, '弃牌', 1000, false],
])('%o is judged by the limits of its own turn', (action, text, stack, canGoOn) => {
  game.hear.start();
  // The limits in this message belong to the next turn, at chair 1; the action has to be described
  // by those held since the start. A call of 100 is also twice the small blind of 50, and only the
  // clock still showing at the seat keeps it from being named a big blind.
  game.hear.action({ ...action, wAddScoreUser: 0, wCurrentUser: 1, lTurnLessScore: 0, lTurnMaxScore: 100 });
  expect([line(players[0]), players[0].data?.lTakeMoney]).toEqual([text, stack]);
  expect([line(players[1]), isShown(game.view.lights[1])]).toEqual(['思考中', true]);
  const { gameEndShowCard, ranghuoqiButton } = game.view.operatePanelView;
  // A fold offers the box for showing cards, and an all-in leaves a stack of 0 and therefore no
  // controls at all.
  expect([isShown(gameEndShowCard), isShown(ranghuoqiButton)]).toEqual([text === '弃牌', canGoOn]);
});

test('a newcomer pays a big blind before the first turn, on the small blind the rest of it', () => {
  game.enter({ id: 4, chair: 3, status: UserStatus.PLAY });
  game.view.initPlayers();
  game.hear.start();
  // The turn stays at chair 0, so chairs 1 and 3 pay with no clock showing. Their 50 and 100 are
  // one and two times the small blind, which is what marks a big blind. The user's 100 comes
  // during a turn and is a call.
  game.hear.action({ wAddScoreUser: 1, lAddScoreCount: 50, wCurrentUser: 0 });
  game.hear.action({ wAddScoreUser: 3, lAddScoreCount: 100, wCurrentUser: 0 });
  game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 100 });
  expect(players.slice(0, 4).map(line)).toEqual(['跟注', '大盲注', '大盲注', '大盲注']);
});

test('whoever wakes long after the time ran out leaves it to the server, where another turn may have begun', () => {
  game.hear.start();
  // The turn lasts 13 seconds, so its end is noticed about 7 seconds late. From 3 seconds on,
  // onTimeOver no longer acts for the user.
  pass(20_000);
  pass();
  expect(game.sentNow('17,1', '17,2')).toEqual([]);
});

test('a player who lets the time pass checks, or folds', () => {
  game.hear.start();
  // The warning is due 3 seconds before the end, at 10 seconds. The clock stands at 9.9 here, then
  // at 12.9 with the warning heard but nothing sent, and at 13.1 the user is folded, since staying
  // in would cost chips.
  run(9_900);
  expect(game.sounds.at(-1)).not.toContain('turn0');
  run(3_000);
  expect(game.sounds.at(-1)).toContain('turn0');
  expect(game.sentNow('17,1', '17,2')).toEqual([]);
  run(200);
  expect(game.sentNow()).toEqual([['17,2', {}]]);
});

test.each([
  ['the hand ends', () => game.hear.end()],
  ['another hand begins', () => game.hear.start({ wCurrentUser: 1 })],
  ['the table is set up again', () => game.view.initPlayers()],
  ['the scene ends', () => destroyImmediate(players[0].gameObject)],
])("no time runs on when %s in the user's turn", (_, happen) => {
  game.hear.start();
  happen();
  // A clock that survived would end after 13 seconds, only one second late, and so would still
  // send something.
  run(14_000);
  expect(game.sentNow('17,1', '17,2')).toEqual([]);
});

test('bets go to the pot with new cards, and the next bets stay', () => {
  game.hear.start();
  game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 100 });
  expect(players[0].chipPanel.data).toBe(100);
  game.hear.board([0x22, 0x05, 0x06], 1);
  // This bet comes before the old ones have reached the pot, half a second after the deal. The
  // deal clears the amounts at once, and moveChipsToDichi later shows what has been bet since, so
  // the 60 stays.
  game.hear.action({ wAddScoreUser: 1, lAddScoreCount: 60, lTurnMaxScore: 900 });
  run(600);
  expect(players.slice(0, 3).map(({ chipPanel }) => chipPanel.data)).toEqual([0, 60, 0]);
  expect(ownHand()).toBe('三张');
  expect(players[0].cardTypeTips.map(isShown)).toEqual([true, true]);
  expect(game.view.publicCardsPanel.cardTips.map(isShown)).toEqual([true, false, false, false, false]);
  // Somebody else's fold leaves the user's hand as it is.
  game.hear.action({ wAddScoreUser: 2, bAddGiveUp: 1 });
  expect(isShown(game.view.publicCardsPanel.cardTips[0])).toBe(true);
});

test('the bet of who leaves belongs to the pot at once, but for what was taken back, also for one who comes back', () => {
  game.hear.start();
  game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 100 });
  game.hear.action({ wAddScoreUser: 2, lAddScoreCount: 500 });
  // A negative amount gives chips back: 100 + 500 − 500 leaves the big blind of 100, which
  // clearPlayerData adds to the pot when the seat empties.
  game.hear.action({ wAddScoreUser: 2, lAddScoreCount: -500, bAddGiveUp: 1 });
  game.change({ id: 3, chair: 2, status: UserStatus.NULL });
  const { dichichipPanel } = game.view;
  expect([dichichipPanel.data, game.gameData.dichiValue]).toEqual([100, 250]);
  const lTableScore = byChair({ 0: 100, 1: 50, 2: 100 });
  // The description still lists the 100 of the empty chair 2. The pot must neither lose it nor
  // count it twice.
  game.hear.state({ lTotalScore: lTableScore, lTableScore });
  expect(dichichipPanel.data).toBe(100);
});

test('whoever comes into a running hand sees it as it stands', () => {
  game.hear.start({ wCurrentUser: 1 });
  game.change({ id: 2, chair: 1, status: UserStatus.OFFLINE });
  game.view.initPlayers();
  game.hear.state({
    wCurrentUser: 0,
    cbPlayStatus: byChair({ 0: 8, 1: 1 }),
    lTotalScore: byChair({ 0: 100, 1: 1000, 2: 100 }),
    lTableScore: byChair({ 0: 100, 1: 900, 2: 0 }),
  });
  expect(players.slice(0, 3).map(line)).toEqual(['思考中', 'Allin', '弃牌']);
  expect(players.slice(0, 3).map((seat) => seat.moneyLabel.text)).toEqual(['900', '0', '900']);
  expect([faces(players[0]), players[1].cards.map(isShown)]).toEqual([
    [true, true],
    [true, true],
  ]);
  expect(players[0].progressTimer.percent).toBeCloseTo((8 / 13) * 100, 0);
  // The clock starts with the 8 seconds that are left, not with a whole turn.
  run(8_100);
  expect(game.sentNow('17,2')).toHaveLength(1);
});

test('whoever is not dealt in waits, without a bet and without buttons', () => {
  game.hear.start();
  game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 100 });
  game.hear.end();
  game.change({ id: ME, chair: 0, status: UserStatus.SIT });
  game.receive('17,100', {
    wCurrentUser: 1,
    wDUser: 1,
    wMaxChipInUser: 2,
    lCellScore: 50,
    PreScore: 10,
    cbCardData: byChair({}, [0, 0]),
    lTakeMoney: byChair({ 1: 1000, 2: 1000 }),
  });
  // Long enough for a hand to be named, had the user been dealt in. The bet of 100 from the last
  // hand must be gone too.
  run(1_300);
  expect([line(players[0]), players[0].chipPanel.data, players[0].moneyLabel.text]).toEqual([
    '等待下一局',
    0,
    '1000',
  ]);
  expect(isShown(game.view.operatePanelView.ranghuoqiButton)).toBe(false);
  expect(ownHand()).toBeNull();
});

test('winners take their shares one after the other', () => {
  const cards = [0x22, 0x05, 0x06, 0x17, 0x18];
  game.hear.start({ lTakeMoney: byChair({ 0: 300, 1: 1000, 2: 1000 }) });
  game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 300, lTurnMaxScore: 900 });
  game.hear.board(cards);
  // The user's bet of 300 was met by 100 at most, so 200 comes back and the pot is 100 + 50 + 100
  // = 250. The stack stays at 450 − 250 = 200 until the share arrives. Rank 2 doubles the wait for
  // it, which ends between 3.5 and 3.7 seconds.
  game.hear.end({
    lTakeMoney: byChair({ 0: 450, 1: 950, 2: 1000 }),
    lGameScore: byChair({ 0: 150, 1: -50, 2: -100 }),
    cbCardData: byChair({ 0: [0x02, 0x12], 2: [0x25, 0x15] }, [0, 0]),
    cbLastCenterCardData: byChair({ 0: [0x02, 0x12, 0x22, 0x17, 0x18] }, [0, 0, 0, 0, 0]),
    cbLastCardKind: byChair<CardType>({ 0: CardType.THREE }),
    UserRank: byChair({ 0: 2 }),
  });
  const told = () => [line(players[0]), players[0].moneyLabel.text, game.gameData.dichiValue];
  // Nobody sees who has won before the cards do. What nobody has called is back at once.
  expect(told()).toEqual(['加注', '200', 250]);
  run(1_500);
  expect(told()).toEqual(['三张', '200', 250]);
  run(2_000);
  expect(told()).toEqual(['三张', '200', 250]);
  run(200);
  expect(told()).toEqual(['三张赢', '450', 0]);
  run(300);
  const { cards: board, cardRects } = game.view.publicCardsPanel;
  // The three board cards of the winning hand are moved, and the other two get the rectangles.
  expect(board.map(({ transform }) => transform.y < 0)).toEqual([true, false, false, true, true]);
  expect(cardRects.map(isShown)).toEqual([false, true, true, false, false]);
});

test('whoever wins without a showdown is named at once, with what the others have lost', () => {
  game.hear.start();
  game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 900, wCurrentUser: 1 });
  game.hear.end({
    lTakeMoney: byChair({ 0: 1150, 1: 950, 2: 900 }),
    lGameScore: byChair({ 0: 150, 1: -50, 2: -100 }),
    UserRank: byChair({ 0: 1 }),
  });
  // The 250 is the gain of 150 plus the user's own 100 in the pot. Without five cards to compare,
  // nameHand runs at once instead of after the cards turn.
  expect([line(players[0]), players[0].data?.lGameScore]).toEqual(['比牌前赢', 250]);
  // The rest is back in the stack.
  expect([players[0].moneyLabel.text, players[0].chipPanel.data]).toEqual(['900', 100]);
});

test('the result is seen when the winner has lost the connection, when a bet was not called, and by one who stands up', () => {
  game.hear.start({ lTakeMoney: byChair({ 0: 1000, 1: 300, 2: 1000 }) });
  game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 800 });
  game.hear.action({ wAddScoreUser: 1, lAddScoreCount: 250, lTurnMaxScore: 250 });
  game.hear.action({ wAddScoreUser: 2, bAddGiveUp: 1 });
  game.change({ id: 2, chair: 1, status: UserStatus.OFFLINE });
  game.hear.end({
    lTakeMoney: byChair({ 0: 700, 1: 700, 2: 900 }),
    lGameScore: byChair({ 0: -300, 1: 400, 2: -100 }),
    cbCardData: byChair({ 0: [0x02, 0x12], 1: [0x25, 0x15] }, [0, 0]),
    cbLastCenterCardData: byChair({ 1: [0x25, 0x15, 0x35, 0x17, 0x18] }, [0, 0, 0, 0, 0]),
    cbLastCardKind: byChair<CardType>({ 1: CardType.THREE }),
    UserRank: byChair({ 1: 1 }),
  });
  // Chair 1 is all-in with 50 + 250 = 300, so only 300 of the user's bet counts: 300 + 300 + 100 =
  // 700.
  expect([game.gameData.dichiValue, game.gameData.forbidActionTime]).toEqual([700, 3.6]);
  run(800);
  expect(faces(players[1])).toEqual([false, false]);
  run(600);
  // The cards have begun to turn, 1.4 seconds after the end. Neither the return of chair 1 nor the
  // user's standing up nor a new description may cancel the steps still to come, which name the
  // winner and empty the pot.
  game.enter({ id: 2, chair: 1 });
  game.change({ id: ME, chair: 65535, status: UserStatus.LOOKON });
  game.receive('23,100', { bGameStatus: 0 });
  game.hear.state({ wDUser: undefined });
  expect(faces(players[1])).toEqual([true, true]);
  run(600);
  expect([line(players[1]), game.gameData.dichiValue]).toEqual(['三张赢', 0]);
});

test.each([
  ['after a fold with the box ticked', 1, CheckBoxState.down, [['17,7', {}]], false],
  ['after a fold', 1, CheckBoxState.up, [], true],
  ['when the others have folded', 0, CheckBoxState.up, [], true],
])('the user may show the cards %s', (_, bAddGiveUp, state, sent, canShow) => {
  const { showCards, gameEndShowCard } = game.view.operatePanelView;
  game.hear.start();
  game.hear.action({ wAddScoreUser: 0, bAddGiveUp });
  // The box is read when the hand ends. Ticked after a fold, it sends the request at once and the
  // button is not offered.
  gameEndShowCard.state = state;
  game.hear.end();
  expect(game.sentNow('17,7')).toEqual(sent);
  expect(isShown(showCards)).toBe(canShow);
  game.receive('17,107', { wChairID: 1, card: [0x0d, 0x1d] });
  run(1_000);
  expect(faces(players[1])).toEqual([true, true]);
});

test('the cards that can be shown are in sight, also when the hand ends before the table was described', () => {
  for (const [chair, id] of [ME, 2, 3].entries()) game.change({ id, chair, status: UserStatus.PLAY });
  game.view.initPlayers();
  // No start and no description came before, so offerCards itself has to bring the user's cards
  // into sight.
  game.hear.end();
  expect([isShown(game.view.operatePanelView.showCards), faces(players[0])]).toEqual([true, [true, true]]);
});

test('chips brought between two hands are in the stack at once, and announced when they were asked for', () => {
  Object.assign(game.appData.currentRoom ?? {}, { tableFree: 10 });
  // Nothing was asked for yet, so the stack changes without a banner.
  game.receive('17,105', { wChairID: 0, lTakeMoney: 5000 });
  expect([game.gameData.ownStack, game.shown.banners]).toEqual([5000, []]);
  game.gameData.buyScoreValue = 6000;
  game.receive('17,105', { wChairID: 0, lTakeMoney: 6000 });
  expect(game.shown.banners).toHaveLength(1);
});

test('chips bought are announced with the hand that brings them', () => {
  game.gameData.buyScoreValue = 2000;
  // The user is the big blind here. The stack has to be compared with the 2000 asked for before
  // the blind of 100 is taken, or it would no longer match.
  game.hear.start({ wMaxChipInUser: 0, lTakeMoney: byChair({ 0: 2000, 1: 1000, 2: 1000 }) });
  expect(game.shown.banners).toEqual(['系统已将您筹码增加至2000，祝您赢钱多多!']);
  // The announcement sets the amount asked for back to 0, so another hand does not repeat it.
  game.hear.start();
  expect(game.shown.banners).toHaveLength(1);
});
