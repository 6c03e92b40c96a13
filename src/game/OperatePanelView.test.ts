/*
 * Plays the user's side of the betting controls in an opened scene: messages from the table go in,
 * ticks and taps follow, and the tests compare what can be seen with what was sent. The tests
 * start while another player is to act, and `turn` then passes the turn to the user. `sentNow`
 * hands over what was sent since it was last asked, so an earlier call also clears the way for a
 * later check. In what is sent, '17,1' carries an amount, with 0 for a check, and '17,2' is a
 * fold.
 */
import { beforeEach, expect, test } from 'vitest';
import { UserStatus } from '../base/enums.ts';
import { ChangeEvent, type CheckBox } from '../kelo/gui/index.ts';
import { touch } from '../kelo/gui/testing.ts';
import { run } from '../kelo/testing.ts';
import type { OperatePanelView } from './OperatePanelView.ts';
import type { RaiseChipsPanel } from './RaiseChipsPanel.ts';
import { isShown, openScene } from './testing/scene.ts';

let game: ReturnType<typeof openScene>;
let controls: OperatePanelView;
let raise: RaiseChipsPanel;

beforeEach(() => {
  game = openScene();
  controls = game.view.operatePanelView;
  raise = controls.raiseChipsPanel;
  // The first turn is somebody else's.
  game.hear.start({ wCurrentUser: 1 });
  // Opening the scene already sends requests, such as the one for the table's state. They are
  // dropped here so that a test finds just the answers of its own turn.
  game.sentNow();
});

/**
 * The three numbers are the amount to call, the most that may be put in, and the least raise. The
 * least raise is a whole amount and not an addition to the call: with 100 to call and a least
 * raise of 200, the lowest raise sends 200.
 */
const turn = (lTurnLessScore: number, lTurnMaxScore = 1000, lAddLessScore = 200) =>
  game.hear.action({ wAddScoreUser: 1, wCurrentUser: 0, lTurnLessScore, lTurnMaxScore, lAddLessScore });

/** As a finger does it: the box changes, and says so. */
function tick(box: CheckBox): void {
  // The state has to change before the message goes out, since the message carries the new value
  // of `selected`.
  box.state = box.selected ? 0 : 1;
  box.gameObject.sendMessage(ChangeEvent.CHANGE, box.selected);
}

/** Which group of controls can be seen. */
function shown(): string {
  // One control stands for its whole group. Should two groups be visible at once, the names are
  // joined with a comma, as in 'turn,before', and the comparison with a single name fails.
  const groups = {
    turn: controls.qipaiButton,
    before: controls.ranghuoqiButton,
    show: controls.showCards,
    folded: controls.gameEndShowCard,
  };
  return Object.entries(groups)
    .flatMap(([name, part]) => (isShown(part) ? name : []))
    .join();
}

// The label may be shortened, but the amount sent is not: 15000 reads 1.5万, 万 being ten thousand,
// and goes out as 15000. The controls return to 'before' right after the tap, without waiting for
// a message.
test.each([
  [0, 1000, '让牌', 0],
  [800, 800, 'All In', 800],
  [15000, 90000, '跟注1.5万', 15000],
])('with %s to call of %s, the button says "%s"', (toCall, most, text, lScore) => {
  expect(shown()).toBe('before');
  turn(toCall, most);
  expect([shown(), controls.genzhuButton.text]).toEqual(['turn', text]);
  game.tap(controls.genzhuButton);
  expect(game.sentNow()).toEqual([['17,1', { lScore }]]);
  expect(shown()).toBe('before');
});

test.each([
  ['ranghuoqiButton', 0, ['17,1', { lScore: 0 }], 'before'],
  ['ranghuoqiButton', 200, ['17,2', {}], 'folded'],
  ['zidongrangpaiButton', 0, ['17,1', { lScore: 0 }], 'before'],
  ['zidongrangpaiButton', 200, undefined, 'turn'],
  ['genrenhezhuButton', 200, ['17,1', { lScore: 200 }], 'before'],
] as const)('%s chosen before a turn with %s to call', (box, toCall, sent, then) => {
  // Two other choices are ticked first to show that a new one replaces the old. In the last row
  // `genrenhezhuButton` is ticked twice, and still calls 200, because the tick on
  // `zidongrangpaiButton` in between had cleared it. With 200 to call, `zidongrangpaiButton` sends
  // nothing and leaves the turn to the user.
  tick(controls.genrenhezhuButton);
  tick(controls.zidongrangpaiButton);
  if (box !== 'zidongrangpaiButton') tick(controls[box]);
  turn(toCall);
  expect(game.sentNow()[0]).toEqual(sent);
  expect(shown()).toBe(then);
  expect([controls.ranghuoqiButton, controls.genrenhezhuButton].some(({ selected }) => selected)).toBe(false);
  // The time of a turn that is over acts no more.
  if (sent) run(14_000);
  expect(game.sentNow('17,1', '17,2')).toEqual([]);
});

test.each([
  ['more than a call is allowed', [100, 1000, 200], 500, true],
  ['no least raise is told', [0, 1000, 0], 500, true],
  ['a call is all that is allowed', [100, 1000, 100], 500, false],
  ['a call takes everything', [1000, 1000, 1000], 500, false],
  ['no rival has chips left', [100, 1000, 200], 0, false],
] as const)('where %s, a raise is offered or not', (_, [toCall, most, least], stack, isOffered) => {
  // The chips are set before the turn is told, because whether a raise makes sense is decided from
  // the rivals' stacks when the turn arrives.
  for (const player of game.appData.gameData.playerList) player.lTakeMoney = stack;
  turn(toCall, most, least);
  expect([shown(), isShown(controls.jiazhuButton)]).toEqual(['turn', isOffered]);
});

test('rivals who have lost the connection can be raised', () => {
  // Both rivals go offline, so the offer cannot rest on one who is still connected.
  game.change({ id: 2, chair: 1, status: UserStatus.OFFLINE });
  game.change({ id: 3, chair: 2, status: UserStatus.OFFLINE });
  turn(100);
  expect(isShown(controls.jiazhuButton)).toBe(true);
});

test('a second tap takes a choice back', () => {
  tick(controls.ranghuoqiButton);
  tick(controls.ranghuoqiButton);
  // Had the choice still stood, 200 to call would have folded the hand.
  turn(200);
  expect(shown()).toBe('turn');
});

test('a choice made before the line was cut does not act after it', () => {
  tick(controls.genrenhezhuButton);
  // This is how the table is set up again after a lost connection. It resets the controls, so the
  // call ticked before must not answer the turn that the state then reports.
  game.view.initGameView();
  game.sentNow();
  game.hear.state({ wCurrentUser: 0 });
  expect([game.sentNow('17,1', '17,2'), shown()]).toEqual([[], 'turn']);
});

test('an amount being chosen stays when a rival leaves, unless nobody is left to answer it', () => {
  turn(100);
  game.tap(controls.jiazhuButton);
  raise.sliderMoney.value = 50;
  game.hear.action({ wAddScoreUser: 1, bAddGiveUp: 1, wCurrentUser: 0 });
  expect([isShown(raise), raise.sliderMoney.value]).toEqual([true, 50]);
  // With the second rival gone too, no one could call a raise, so the open choice closes although
  // it is still the user's turn.
  game.hear.action({ wAddScoreUser: 2, bAddGiveUp: 1, wCurrentUser: 0 });
  expect(isShown(raise)).toBe(false);
});

test('when the raiser leaves, smaller raises are open, and whoever has nothing left to answer has no turn', () => {
  const quickRaises = () =>
    [raise.jiazhuBtn1, raise.jiazhuBtn2, raise.jiazhuBtn3].map(({ enabled }) => enabled);
  // The quick raises are 300, 500 and 1000. A least raise of 700 rules out the first two, and 1000
  // just fits under the most allowed.
  turn(400, 1000, 700);
  game.tap(controls.jiazhuButton);
  expect(quickRaises()).toEqual([false, false, true]);
  game.hear.action({ wAddScoreUser: 1, bAddGiveUp: 1, wCurrentUser: 0 });
  expect(quickRaises()).toEqual([true, true, true]);
  // Without `wCurrentUser` nobody has the turn. The open choice has to close, and the time of the
  // withdrawn turn must not send anything later.
  game.hear.action({ wAddScoreUser: 1, bAddGiveUp: 1 });
  expect([shown(), isShown(raise), game.view.players[0].nickNameLabel.text]).toEqual(['before', false, 'P1']);
  run(14_000);
  expect(game.sentNow('17,1', '17,2')).toEqual([]);
});

test('the buttons behind the choice of an amount are gone while it is open', () => {
  const { shopButton, dayTaskButton, bgArea } = game.view;
  const seen = () => [raise, shopButton, dayTaskButton].map(isShown);
  turn(100);
  game.tap(controls.jiazhuButton);
  expect(seen()).toEqual([true, false, false]);
  // A tap beside the panels runs `closePanels`, which ends the choice of an amount without sending
  // one and brings the buttons back.
  game.tap(bgArea);
  expect(seen()).toEqual([false, true, true]);
});

test('a finger that meant what was there before touches nothing', () => {
  turn(0);
  // `touch` comes at once after the controls have changed, and is ignored; after `run(400)` the
  // same controls react. Without this pause, the second touch of a double tap on `jiazhuButton`
  // would already send the raise.
  touch(controls.genzhuButton);
  expect(game.sentNow()).toEqual([]);
  run(400);
  // A double tap opens the choice of the amount, and no more.
  touch(controls.jiazhuButton);
  touch(controls.jiazhuButton);
  expect([isShown(raise), game.sentNow()]).toEqual([true, []]);
  run(400);
  touch(controls.jiazhuButton);
  touch(controls.genrenhezhuButton);
  expect([game.sentNow(), controls.genrenhezhuButton.selected]).toEqual([[['17,1', { lScore: 200 }]], false]);
  run(400);
  touch(controls.genrenhezhuButton);
  expect(controls.genrenhezhuButton.selected).toBe(true);
});

// A quick raise must lie between the call and the most allowed: 1000 is off when 800 is the most,
// and 300 is off when 400 is to call. The amounts themselves stay the same in all three rows.
test.each([
  [100, 1200, [true, true, true]],
  [100, 800, [true, true, false]],
  [400, 1200, [false, true, true]],
])('quick raises with %s to call of %s', (toCall, most, enabled) => {
  turn(toCall, most);
  game.tap(controls.jiazhuButton);
  const buttons = [raise.jiazhuBtn1, raise.jiazhuBtn2, raise.jiazhuBtn3];
  expect(buttons.map(({ text }) => text)).toEqual(['300', '500', '1000']);
  expect(buttons.map((button) => button.enabled)).toEqual(enabled);
  game.tap(raise.jiazhuBtn2);
  expect(game.sentNow()).toEqual([['17,1', { lScore: 500 }]]);
  expect([isShown(raise), shown()]).toEqual([false, 'before']);
  run(14_000);
  expect(game.sentNow()).toEqual([]);
});

// The slider runs from the lowest raise to the most allowed, in percent. With 100 as the lowest
// and 1000 as the most, 50 gives 100 + 900 / 2 = 550. A least raise above the most is cut down to
// it, so 2000 against 1500 offers 1500 even at 0.
test.each([
  ['the least raise', 100, 200, 1000, 0, '200', 200],
  ['a big blind where there is none', 100, 0, 1000, 50, '550', 550],
  ['nothing below the call', 400, 0, 1000, 0, '400', 400],
  ['everything', 100, 200, 1000, 100, 'Allin', 1000],
  ['less than the least raise', 100, 2000, 1500, 0, 'Allin', 1500],
])('the slider offers %s', (_, toCall, least, most, value, text, lScore) => {
  turn(toCall, most, least);
  game.tap(controls.jiazhuButton);
  raise.sliderMoney.value = value;
  raise.sliderMoney.sendMessage(ChangeEvent.CHANGE);
  expect(raise.moneyLabel.text).toBe(text);
  // The sound belongs to the end of the slider and not to the label: the last row reads 'Allin' at
  // 0 and stays silent.
  expect(game.sounds.some((sound) => sound.includes('huakuaidaoding'))).toBe(value === 100);
  // The button that opened the choice also confirms it, so this second tap sends the amount.
  game.tap(controls.jiazhuButton);
  expect(game.sentNow()).toEqual([['17,1', { lScore }]]);
});
