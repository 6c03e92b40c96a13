/*
 * Plays hands at a table and checks what the user then sees and what the client sends. Each test
 * opens a scene of its own, feeds it news through game.hear, enter, change and receive, acts for
 * the user with tap, and moves the clock on by run, in milliseconds. Reading sentNow uses up what
 * was sent, so a call without names drops earlier messages before the part that matters. Several
 * waits follow SETTLEMENT: 1.8 seconds at the end of a hand, and 1.8 more for each winner.
 */
import { expect, test } from 'vitest';
import { CMDConfig } from '../base/CMDConfig.ts';
import { UserStatus } from '../base/enums.ts';
import { RoomData } from '../base/RoomData.ts';
import { run } from '../kelo/testing.ts';
import { Window } from '../vek/index.ts';
import { byChair, isShown, ME, openScene } from './testing/scene.ts';
import { InviteFriendPanelUI } from './windows/InviteFriendPanelUI.ts';

type Game = ReturnType<typeof openScene>;

const MATCH = 4;
/**
 * An empty array adds nothing in flatMap, so what is left are the positions of the shown seats, in
 * rising order. Positions are not chairs: at a table of five, chair 1 sits at position 2.
 */
const seatsSeen = (game: Game) => game.view.players.flatMap((seat, i) => (isShown(seat) ? i : []));
/**
 * A seat counts as taken by its data alone, even if it is not shown, so the two lists can differ.
 */
const seatsTaken = (game: Game) => game.view.players.flatMap(({ data }, i) => (data ? i : []));

/** A hand in which the user's time runs out. */
function idleHand(game: Game): void {
  // The user does nothing here, so the hand counts towards the two idle ones after which the game
  // steps in.
  game.hear.start();
  run(13_100);
  game.hear.end();
}

test('the table is asked for once, when all seats have started', () => {
  const game = openScene();
  // '43,9' is named only so that the check fails if that message goes out as well.
  expect(game.sentNow('23,1', '43,9')).toEqual([['23,1', { bAllowLookon: 1 }]]);
  expect(seatsTaken(game)).toEqual([0, 1, 2]);
  run(3_100);
  expect(game.sentNow('23,2')).toHaveLength(1);
});

// Positions are fixed places around the table, and a small table leaves some of them out. An
// onlooker has no place 0; position 9 stands in for it. A match shows taken seats only, so no free
// ones appear.
test.each([
  ['a player at nine chairs', { chairs: 9 }, [0, 1, 2, 3, 4, 5, 6, 7, 8]],
  ['a player at five chairs', { chairs: 5 }, [0, 2, 4, 5, 7]],
  ['an onlooker', { status: UserStatus.LOOKON }, [1, 2, 3, 4, 5, 6, 7, 8, 9]],
  ['a player in a match', { genre: MATCH }, [0, 1, 2]],
  ['an onlooker of a match', { genre: MATCH, status: UserStatus.LOOKON }, [1, 2]],
])('the seats for %s', (_, table, seats) => {
  expect(seatsSeen(openScene(table))).toEqual(seats);
});

test('seats come and go with the size of the table', () => {
  const game = openScene({ chairs: 5 });
  RoomData.MAX_PLAYER = 9;
  game.view.initPlayers();
  expect(seatsSeen(game)).toEqual([0, 1, 2, 3, 4, 5, 6, 7, 8]);
  // The same three players move with the layout: chairs 0, 1 and 2 are at positions 0, 1 and 2 of
  // nine, but at 0, 2 and 4 of five.
  expect(seatsTaken(game)).toEqual([0, 1, 2]);
  RoomData.MAX_PLAYER = 5;
  game.view.initPlayers();
  expect(seatsSeen(game)).toEqual([0, 2, 4, 5, 7]);
  expect(seatsTaken(game)).toEqual([0, 2, 4]);
});

test('after a lost connection the players are back as soon as they are reported, and what was open still is', () => {
  const game = openScene();
  game.tap(game.view.backButton);
  // A new login is followed by both init calls, and only then are the players reported again,
  // their chairs being their places in the list. The back panel was opened before all this and
  // must outlast it.
  game.receive(CMDConfig.GET_LOGINSUCESS, { dwUserID: ME });
  game.view.initPlayers();
  game.view.initGameView();
  for (const [chair, id] of [ME, 2, 3].entries()) game.enter({ id, chair });
  game.hear.state({});
  expect(seatsTaken(game)).toEqual([0, 1, 2]);
  expect(isShown(game.view.backPanelView)).toBe(true);
});

test('whoever comes back as a hand ends sees everybody, and no offer to show cards that are not there', () => {
  const game = openScene();
  game.receive(CMDConfig.GET_LOGINSUCESS, { dwUserID: ME });
  game.view.initPlayers();
  for (const [chair, id] of [ME, 2, 3].entries()) game.enter({ id, chair, status: UserStatus.PLAY });
  game.change({ id: ME, chair: 0 });
  game.hear.end();
  // The state comes after the end of the hand and lacks these two fields, so the view has to cope
  // with undefined here. The money is still expected to read 1000 at all three seats.
  game.hear.state({ wDUser: undefined, lTotalScore: undefined });
  expect(game.view.players.slice(0, 3).map(({ moneyLabel }) => moneyLabel.text)).toEqual([
    '1000',
    '1000',
    '1000',
  ]);
  expect([seatsTaken(game), isShown(game.view.operatePanelView.showCards)]).toEqual([[0, 1, 2], false]);
});

test('an onlooker who comes back as a hand ends also sees whoever waits for the next', () => {
  const game = openScene({ status: UserStatus.LOOKON });
  game.receive(CMDConfig.GET_LOGINSUCESS, { dwUserID: ME });
  game.view.initPlayers();
  game.enter({ id: ME, chair: 65535, status: UserStatus.LOOKON });
  game.enter({ id: 2, chair: 1, status: UserStatus.PLAY });
  game.enter({ id: 3, chair: 2, status: UserStatus.READY });
  game.hear.end();
  game.change({ id: 2, chair: 1 });
  // Player 3 is only READY and took no part in the hand, and no change is reported for them after
  // it. They must still be seated, beside the one who played.
  game.hear.state({ wDUser: undefined, lTotalScore: undefined });
  expect(seatsTaken(game)).toEqual([1, 2]);
});

test.each([
  ['', 0],
  [', also when only the message before tells that a hand runs', undefined],
])('whoever comes back in their own turn may raise%s', (_, wDUser) => {
  const game = openScene();
  for (const [chair, id] of [ME, 2, 3].entries()) game.change({ id, chair, status: UserStatus.PLAY });
  // In the second case the state that follows has no wDUser, so this message is all that tells of
  // a running hand. Chair 0 is the user's, hence the button to raise and the open cards.
  game.receive(CMDConfig.GET_GAMECONFIG, { bGameStatus: 100 });
  game.hear.state({ wCurrentUser: 0, wDUser });
  const { operatePanelView, players } = game.view;
  expect([operatePanelView.jiazhuButton, players[0].cardShows[0]].map(isShown)).toEqual([true, true]);
});

test('whoever comes late to a match is seen', () => {
  const game = openScene({ genre: MATCH });
  game.enter({ id: 9, chair: 5 });
  game.change({ id: 9, chair: 5 });
  expect(seatsSeen(game)).toEqual([0, 1, 2, 5]);
});

test('whoever is out of a match looks on from their own place, and sees all others', () => {
  const game = openScene({ genre: MATCH });
  // Seats are turned so that the user's chair comes first. From chair 5 of nine, chair 0 lands at
  // (0 - 5 + 9) % 9 = 4, and chairs 1 and 2 at 5 and 6. The later change to chair 65535 gives
  // nothing to turn by, so the old place has to be kept.
  game.change({ id: ME, chair: 5 });
  game.enter({ id: 9, chair: 0 });
  game.view.initPlayers();
  game.view.backPanelView.askToLookOn();
  game.change({ id: ME, chair: 65535, status: UserStatus.LOOKON });
  expect(seatsSeen(game)).toEqual([4, 5, 6]);
  expect(seatsTaken(game)).toEqual([4, 5, 6]);
});

test('whoever leaves while the hand is shown stays until its end, unless somebody takes the chair', () => {
  const game = openScene();
  game.hear.start();
  game.hear.end();
  game.change({ id: 2, chair: 1, status: UserStatus.NULL });
  game.change({ id: 3, chair: 2, status: UserStatus.NULL });
  expect(seatsTaken(game)).toEqual([0, 1, 2]);
  // Chair 2 is taken again before the 1.8 seconds of the ending are over, so the clearing that is
  // due for those who left must pass it by. Only chair 1 becomes empty.
  game.enter({ id: 3, chair: 2 });
  game.change({ id: 3, chair: 2 });
  run(2_000);
  expect(seatsTaken(game)).toEqual([0, 2]);
});

test('the next hand waits for the winners to be shown', () => {
  const game = openScene();
  game.gameData.autoBuyScoreFlag = 1;
  run(3_100);
  game.hear.start();
  game.hear.end({ lGameScore: byChair({ 0: 100, 1: 100 }), UserRank: byChair({ 0: 1, 1: 2 }) });
  game.change({ id: ME, chair: 0 });
  game.sentNow();
  // Two winners make (1 + 2) * 1.8 = 5.4 seconds. After 5.3 nothing may have been sent, and after
  // 5.5 both messages must be out.
  run(5_300);
  expect(game.sentNow('23,2', '17,6')).toEqual([]);
  run(200);
  expect(game.sentNow('23,2', '17,6')).toEqual([['23,2'], ['17,6', { lTakeMoney: 1000 }]]);
});

test('an empty pot announces the next hand until it begins', () => {
  const game = openScene();
  const { nextFrameTip } = game.view;
  game.hear.start();
  game.hear.end();
  game.gameData.dichiValue = 0;
  game.view.updataDiChi();
  // The second call must not set off a second announcement beside the first, or the dots would no
  // longer grow by one for each sample.
  game.view.updataDiChi();
  run(1_050);
  // The text is read before the clock moves, so the first sample is taken at 1050 ms and the
  // others 300 ms apart. After three dots the count starts again at none.
  const texts = Array.from({ length: 5 }, () => {
    const { text } = nextFrameTip;
    run(300);
    return text.replace('下一局即将开始', '');
  });
  expect(texts).toEqual(['', '.', '..', '...', '']);
  // The start of the next hand was lost with the connection.
  game.view.initGameView();
  run(1_500);
  expect(isShown(nextFrameTip)).toBe(false);
  // Whoever comes between two hands is told what to wait for.
  game.gameData.gameStatus = 0;
  game.view.onReConnected({ lTakeMoney: [] } as never);
  run(1_050);
  expect(isShown(nextFrameTip)).toBe(true);
  // The hand that runs was described only now.
  game.hear.state({});
  run(1_050);
  expect(isShown(nextFrameTip)).toBe(false);
});

test('after two idle hands a match plays for the user, until a tap or a new login', () => {
  const game = openScene({ genre: MATCH });
  const { hostingRct, operatePanelView } = game.view;
  // Both ways out are tried in turn on the same table. The second round also proves that the tap
  // set the count back to zero, since its first idle hand again leaves hosting off.
  for (const end of [() => game.tap(hostingRct), () => game.view.initGameView()]) {
    idleHand(game);
    expect(hostingRct.gameObject.active).toBe(false);
    idleHand(game);
    expect([hostingRct.gameObject.active, operatePanelView.isHosting]).toEqual([true, true]);
    game.sentNow();
    game.hear.start();
    expect(game.sentNow('17,2')).toHaveLength(1);
    end();
    expect([hostingRct.gameObject.active, operatePanelView.isHosting]).toEqual([false, false]);
    game.hear.start();
    expect(game.sentNow('17,1', '17,2')).toEqual([]);
  }
});

test('after two idle hands a cash table lets the user stand up, who then buys nothing', () => {
  const game = openScene();
  game.gameData.autoBuyScoreFlag = 1;
  idleHand(game);
  game.hear.start();
  // One move of the user between idle hands starts the count anew. So the third hand is only the
  // first idle one, and the request to stand up comes after the fourth.
  game.tap(game.view.operatePanelView.genzhuButton);
  game.hear.end();
  idleHand(game);
  expect(game.sentNow('8,2')).toEqual([]);
  idleHand(game);
  expect(game.sentNow('8,2')).toMatchObject([['8,2', { wTableID: 3, wChairID: 65535 }]]);
  expect(game.shown.alerts).toHaveLength(1);
  game.change({ id: ME, chair: 65535, status: UserStatus.LOOKON });
  run(3_000);
  expect(game.sentNow('17,6', '23,2')).toEqual([]);
  expect(seatsSeen(game)).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9]);
  expect(seatsTaken(game)).toEqual([1, 2]);
});

// Taps report chairs, not positions. At the table of five, position 7 is the last of 0, 2, 4, 5, 7
// and so chair 4; position 9 of an onlooker is chair 0.
test.each([
  ['a free seat', 3, { status: UserStatus.LOOKON }, 'BuySitDownUI', { type: 1, chairID: 3 }],
  ["the user's place", 9, { status: UserStatus.LOOKON }, 'BuySitDownUI', { type: 1, chairID: 0 }],
  ['a seat at a small table', 7, { status: UserStatus.LOOKON, chairs: 5 }, 'BuySitDownUI', { chairID: 4 }],
  ['a player', 1, {}, 'DeskPlayerInfoWindowUI', { playerData: { id: 2 } }],
  ['a free seat while playing', 3, {}, 'InviteFriendPanelUI', {}],
  ['a free seat in a match', 3, { genre: MATCH }, undefined, undefined],
])('a tap on %s', (_, seat, table, window, given) => {
  const game = openScene(table);
  const { playerBg } = game.view.players[seat];
  game.tap(playerBg);
  // The second tap must not open the same window again.
  game.tap(playerBg);
  expect(game.windows.map(({ key }) => key.split('/').at(-1))).toEqual(window ? [window] : []);
  if (given) expect(game.windows[0].window).toMatchObject(given);
});

test.each([
  ['once', {}, ['prefab/ChangeRoomWindowUI']],
  ['not in a match', { genre: MATCH }, []],
])('a better room is offered %s', (_, table, offers) => {
  const game = openScene(table);
  if (game.appData.currentRoom) game.appData.currentRoom.changeScore = 500;
  for (const _ of [1, 2]) {
    game.hear.start();
    game.hear.end();
    run(2_000);
  }
  expect(game.windows.map(({ key }) => key)).toEqual(offers);
});

test('a better room waits until the player has closed what is open', () => {
  const game = openScene();
  if (game.appData.currentRoom) game.appData.currentRoom.changeScore = 500;
  // This window is made directly and does not show up in game.windows, so that list stays empty as
  // long as no offer is made. After closing, another hand is played before the offer is expected.
  const window = new InviteFriendPanelUI().init().getComponent(Window);
  const hand = () => {
    game.hear.start();
    game.hear.end();
    run(2_000);
  };
  hand();
  expect(game.windows).toEqual([]);
  window?.close();
  hand();
  expect(game.windows.map(({ key }) => key)).toEqual(['prefab/ChangeRoomWindowUI']);
});

test('the end of a hand and what follows count once, however often they are told', () => {
  const game = openScene();
  run(3_100);
  game.hear.start();
  game.hear.action({ wAddScoreUser: 0, lAddScoreCount: 100 });
  game.sentNow();
  // Everything is told twice. The user's score of 150 plus the 100 they put in gives 250, and
  // adding the bet a second time would spoil that sum.
  for (const _ of [1, 2]) {
    game.hear.end({
      lTakeMoney: byChair({ 0: 1150, 1: 950, 2: 900 }),
      lGameScore: byChair({ 0: 150, 1: -50, 2: -100 }),
      UserRank: byChair({ 0: 1 }),
    });
    for (const [chair, id] of [ME, 2].entries()) game.change({ id, chair });
    game.change({ id: 3, chair: 2, status: UserStatus.NULL });
  }
  run(1_900);
  // Destructuring copies the number, so it has to be read after the hand has ended twice. It is 1
  // because the hand counts once as idle.
  const { players, isNotOperateCount } = game.view;
  expect(players[0].data).toMatchObject({ lTakeMoney: 1150, lGameScore: 250 });
  expect([players[0].moneyLabel.text, game.gameData.dichiValue, isNotOperateCount]).toEqual(['1150', 0, 1]);
  run(2_000);
  expect(game.sentNow('23,2')).toHaveLength(1);
  expect(seatsTaken(game)).toEqual([0, 1]);
});

// The last column names the message the window must show: the result wins over the word of
// dissolution whenever both have come. The `as const` keeps the strings literal, so they can index
// `tell` and `data`.
test.each([
  ['before the hand ends', ['result', 'end'], 'result'],
  ['twice', ['end', 'result', 'result'], 'result'],
  ['with word that the table is dissolved', ['end', 'dissolved', 'result', 'dissolved'], 'result'],
  ['by that word alone', ['end', 'dissolved', 'dissolved'], 'dissolved'],
] as const)("a match's result that comes %s waits for the showdown, and opens once", (_, news, told) => {
  const game = openScene({ genre: MATCH });
  const data = { result: { wRank: 3, cbEndState: 0 }, dissolved: { wMessageType: 1, szContent: 14 } };
  const tell = {
    end: () => game.hear.end({ lGameScore: byChair({ 1: 300 }), UserRank: byChair({ 1: 1 }) }),
    result: () => game.receive(CMDConfig.GET_MATCH_RESULT, data.result),
    dissolved: () => game.receive(CMDConfig.GET_SYSMESSAGE, data.dissolved),
  };
  game.hear.start();
  for (const what of news) tell[what]();
  // One winner makes (1 + 1) * 1.8 = 3.6 seconds, so the window is still missing after 3.5 and
  // there after 3.7.
  run(3_500);
  expect(game.windows).toEqual([]);
  run(200);
  expect(game.windows).toMatchObject([
    { key: 'prefab/signUpScene/SNGResultWindowUI', window: { data: data[told] } },
  ]);
  for (const what of news) tell[what]();
  run(5_000);
  expect(game.windows).toHaveLength(1);
  // Nothing is lost any more by leaving, so nobody is warned.
  game.tap(game.view.macthBackButton);
  expect(game.sentNow('8,5')).toHaveLength(1);
});

test('whoever wants to leave before the outcome is shown reads it first, and once', () => {
  const game = openScene({ genre: MATCH });
  const { operatePanelView } = game.view;
  game.hear.start();
  // The game has begun to play for one who sleeps.
  game.view.isNotOperateCount = 1;
  // With the count set to 1, this flag lets the end of the hand switch hosting on, without two
  // idle hands being played.
  operatePanelView.isOperateFlag = true;
  game.hear.end({ UserRank: byChair({ 1: 1 }) });
  expect(operatePanelView.isHosting).toBe(true);
  game.receive(CMDConfig.GET_MATCH_RESULT, { wRank: 2, cbEndState: 1, bHave: true });
  // The tap comes before the 3.6 seconds are over. It brings up the result instead of leaving, and
  // the wait that is still running must not open it again. Only the next tap sends '8,5'.
  game.tap(game.view.macthBackButton);
  run(5_000);
  expect([game.windows.length, game.sentNow('8,5'), operatePanelView.isHosting]).toEqual([1, [], false]);
  game.tap(game.view.macthBackButton);
  expect(game.sentNow('8,5')).toHaveLength(1);
});
