/*
 * Plays the lucky wheel in a simulated session: taps go in through onTouchTab, server replies
 * through game.receive, and the checks read requests, banners, windows asked for and the fields of
 * LotteryWin. open() brings the window to a wheel at rest with its prizes shown; the midnight test
 * builds it by hand, because there the replies before that matter. said() and celebrated() empty
 * what they read, so a check sees only what came since the last one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { MailStorage } from '../base/MailStorage.ts';
import { COINS, columns } from '../base/testing/game.ts';
import { destroyImmediate } from '../kelo/index.ts';
import { pass, run } from '../kelo/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import { Window } from '../vek/index.ts';
import type { LotteryWin } from './LotteryWin.ts';
import { LotteryWindowUI } from './LotteryWindowUI.ts';

const SPIN = '206,11';
const RESULT = '206,111';

let game: ReturnType<typeof openSession>;
let window: LotteryWin;

function cutTheLine(): void {
  game.socket.onClose();
  game.socket.onOpen();
}

/** Ten times the same, and the last is of another kind. */
const prizes = (count: number) => [...Array(9).fill(`1:20:${count}`), '2:购物卡:1'];

/**
 * The list has to come before the prizes, because these are matched by tid against its wheels and
 * dropped when none fits. The 600 ms outlast the 500 ms flight of the cover, and the last call
 * throws away the requests made while opening.
 */
function open({ isHadSigned = false, money = 50_000 } = {}): void {
  Object.assign(game.appData.userData, { isHadSigned, money });
  window = new LotteryWindowUI().init().getComponent(Window) as LotteryWin;
  pass();
  game.receive('206,112', { tasks: ['22000|0', '22001|20000', '22002|50000', '22003|500000'] });
  game.receive('201,107', { tid: isHadSigned ? 22001 : 22000, r: { Rwd: prizes(isHadSigned ? 1 : 0) } });
  game.receive('201,103', { ttp: 60 });
  run(600);
  game.sent();
}

const play = () => window.playLotteryBtn.sendMessage('onTouchTab');
/**
 * Counts as the window does, where wheel 0 is the free one and has no button: choose(2) taps
 * costBtns[1], for the wheel 22002.
 */
const choose = (wheel: number) => window.costBtns[wheel - 1].sendMessage('onTouchTab');
const spins = () => game.sent(SPIN).map(({ data }) => data);
const won = (slot: number) => game.receive(RESULT, { Code: 1, gindex: slot });
const said = () => game.banners.splice(0);
const celebrated = () => game.addWindow.mock.calls.splice(0).map(([key]) => key);

beforeEach(() => {
  game = openSession();
  game.enter();
  game.appData.setShopList(columns([COINS]));
  vi.spyOn(MailStorage, 'onAddSysNotice').mockReturnValue();
});

test('the pointer stops in the slot that the server names, and the free spin is used up', () => {
  open();
  choose(1);
  expect(said()).toEqual([LanguageConfig.useFreeToLottery]);
  play();
  play();
  expect(spins()).toEqual([{ taskid: '22000' }]);
  won(3);
  // Ignored while the wheel turns; were it obeyed, the window would be gone before the prize is
  // shown.
  window.onCloseButton();
  // A slow phone draws few frames.
  for (let frame = 0; frame < 9; frame++) pass(600);
  run(300);
  const { rotation } = window.pointer.transform;
  // A slot spans 36 degrees, so slot 3 holds a rotation from 108 up to, but not including, 144.
  expect(Math.floor(rotation / 36)).toBe(3);
  const lit = window.lotteryItemList.map(({ choosedImg }) => choosedImg.alpha);
  expect(lit.indexOf(1)).toBe(3);
  expect(lit.filter((alpha) => alpha > 0)).toHaveLength(1);
  expect(window.rewardLabel.text).toBe('恭喜你，本次抽奖获得0游戏币');
  expect(game.sent('201,3')).toHaveLength(1);
  expect(celebrated()).toEqual(['prefab/RewardEffectWindowUI']);
  said();
  play();
  expect(said()).toEqual([LanguageConfig.useChipToLottery]);
});

test('whoever has played past midnight has a new free spin', () => {
  game.appData.userData.isHadSigned = true;
  window = new LotteryWindowUI().init().getComponent(Window) as LotteryWin;
  pass();
  // The tasks are asked for before the wheel list, so the day's state is known when
  // onGetTypeListBack picks a wheel. State 1 makes the spin free again, and so the prizes of 22000
  // are fetched, not those of 22001.
  expect(game.sent()[0]).toEqual({ command: '201,3', data: { tp: 0 } });
  game.receive('201,103', { ttp: 0, TaskID: [22000], states: [1] });
  game.receive('206,112', { tasks: ['22000|0', '22001|20000'] });
  expect(game.sent('201,7')).toEqual([{ command: '201,7', data: { taskid: '22000' } }]);
});

test('the free spin of a day that begins at the open wheel is offered', () => {
  open();
  const tell = (state: number) => game.receive('201,103', { ttp: 0, TaskID: [22000], states: [state] });
  play();
  won(3);
  run(5_300);
  game.sent();
  play();
  expect(game.sent('201,3', SPIN)).toEqual([{ command: '201,3', data: { tp: 0 } }]);
  tell(3);
  expect(window.zhiZhenImg.source).toContain('zhizhen2');
  choose(2);
  game.receive('201,107', { tid: 22002, r: { Rwd: prizes(2) } });
  // offerFreeSpin leaves paid wheel 2 for the free one, whose prizes are still held, so the next
  // tap spins at once.
  tell(1);
  play();
  expect(spins()).toEqual([{ taskid: '22000' }]);
});

test('over a new connection it is still known that the free spin was had, until the next day', () => {
  open({ isHadSigned: true });
  cutTheLine();
  game.welcome();
  said();
  choose(2);
  // A banner would come if isHadSigned had been lost, so silence shows that it outlived the new
  // login. Further down, isDayGet: 1 clears it.
  expect(said()).toEqual([]);
  cutTheLine();
  game.welcome({ user: { isDayGet: 1 } });
  said();
  choose(3);
  expect(said()).toEqual([LanguageConfig.useFreeToLottery]);
});

test('a wheel costs what it says, to the last coin', () => {
  // One coin less than wheel 2 costs. Only a cost greater than the money is refused, so 50,000
  // will do.
  open({ isHadSigned: true, money: 49_999 });
  choose(2);
  game.sent();
  // Its prizes were lost on their way.
  play();
  // Without prizes the tap fetches them again and stops there, before the money is looked at.
  expect([game.sent().map(({ command }) => command), said()]).toEqual([['201,7'], []]);
  game.receive('201,107', { tid: 22002, r: { Rwd: prizes(2) } });
  play();
  expect([spins(), said()]).toEqual([[], ['游戏币不足，你至少需要5万游戏币才能抽奖']]);
  game.appData.userData.money = 50_000;
  play();
  expect(spins()).toEqual([{ taskid: '22002' }]);
  won(9);
  run(5_300);
  expect(MailStorage.onAddSysNotice).toHaveBeenCalledWith('花费5万游戏币通过大转盘获得1购物卡');
  expect(celebrated()).toEqual(['prefab/RewardEffectWindowUI']);
  // The next one may be free again.
  expect(game.sent('201,3')).toEqual([{ command: '201,3', data: { tp: 0 } }]);
});

test('the wheel stays as it is until the prizes of another have come, and late ones are not shown on a third', () => {
  open({ isHadSigned: true });
  choose(2);
  expect(window.xuanZhuanImg.gameObject.active).toBe(false);
  choose(1);
  // Stored for wheel 2 but not put up, as wheel 1 is chosen again: the slots go on showing 1, not
  // 2.
  game.receive('201,107', { tid: 22002, r: { Rwd: prizes(2) } });
  expect(window.lotteryItemList.map(({ propName }) => propName.text)).toEqual([
    ...Array(9).fill('1'),
    '购物卡',
  ]);
});

// Each fail ends the awaited spin in its own way, and isUsed tells whether the day's spin is gone
// afterwards. Of these four only Code 0 sets isHadSigned; after the others the same tap must be
// able to send a new request.
test.each([
  ['is refused', () => game.receive(RESULT, { Code: 5, gindex: 0 }), false],
  ['was had elsewhere', () => game.receive(RESULT, { Code: 0, gindex: 0 }), true],
  ['is cut off', cutTheLine, false],
  ['gets no answer', () => game.waitInVain(), false],
])('a free spin that %s sets the wheel free, and says why', (_, fail, isUsed) => {
  open();
  play();
  fail();
  expect(said()).toHaveLength(1);
  expect(game.appData.userData.isHadSigned).toBe(isUsed);
  spins();
  play();
  expect(spins()).toHaveLength(isUsed ? 0 : 1);
});

test('the pointer is dull after a spin that a paid wheel has refused, until a wheel is shown anew', () => {
  open({ isHadSigned: true });
  play();
  // The refusal passes isHadSigned itself to showSigned, so the needle goes dull even on a paid
  // wheel. Putting up wheel 2 uses the default instead, which is true only on the free wheel.
  game.receive(RESULT, { Code: 5, gindex: 0 });
  expect(window.zhiZhenImg.source).toBe('lottery.plist/zhizhen2.png');
  choose(2);
  game.receive('201,107', { tid: 22002, r: { Rwd: prizes(2) } });
  expect(window.zhiZhenImg.source).toBe('lottery.plist/zhizhen.png');
});

test('an answer that is only late turns the wheel all the same', () => {
  open();
  play();
  // The line still stands, so onNoAnswer frees the button but keeps spun; without that the late
  // result would be dropped.
  game.waitInVain();
  // Meanwhile the tasks tell whether the spin was had.
  expect(game.sent('201,3')).toContainEqual({ command: '201,3', data: { tp: 0 } });
  won(5);
  run(5_300);
  expect(celebrated()).toHaveLength(1);
});

// Either path counts the spin once: when the result arrives, or in onDestroy while spun is still
// awaited. The 6,000 ms outlast the turn, so a callback that survived the window would be caught.
test.each([
  ['while the pointer turns', true],
  ['before the server has answered', false],
])('a spin from which the player is called away %s is used up, and counts without a word', (_, isTurning) => {
  open();
  play();
  if (isTurning) won(2);
  run(1_000);
  destroyImmediate(window.gameObject);
  run(6_000);
  expect([said(), celebrated()]).toEqual([[], []]);
  expect(game.sent('21,1')).not.toEqual([]);
  expect(MailStorage.onAddSysNotice).not.toHaveBeenCalled();
  expect(game.appData.userData.isHadSigned).toBe(true);
});

// For code 1 LotteryWin stays silent and tellsClaim returns false, so the banner comes from
// elsewhere; for 1003 the window shows errorText. A single banner in both cases shows that nothing
// is told twice.
test.each([
  [1, '领取成功'],
  [1003, '任务未完成'],
])('what became of a task claimed elsewhere is told over the wheel, too: code %i', (code, text) => {
  open();
  game.receive('201,108', { code, taskid: 8 });
  expect(said()).toEqual([text]);
});

// The second gift asks for 7 days and has 3, yet is ready: button and caption follow the state,
// not the numbers.
test('the button of a gift lights up for the days signed in, and its caption tells the state', () => {
  open();
  const gifts = [
    { TaskID: 1, RequestNum: 3, Num: 3, states: 1 },
    { TaskID: 2, RequestNum: 7, Num: 3, states: 2 },
    { TaskID: 3, RequestNum: 3, Num: 3, states: 3 },
  ];
  game.receive('201,103', { ttp: 60, ...columns(gifts) });
  expect(
    window.signRewardItemList
      .slice(0, 3)
      .map(({ getBtn, stateLabel }) => [getBtn.sprite?.source, stateLabel.text]),
  ).toEqual([
    ['lottery.plist/lotterybtn_4.png', '累计3天'],
    ['lottery.plist/lotterybtn_3.png', '领取'],
    ['lottery.plist/lotterybtn_3.png', '已领取'],
  ]);
});

test('a gift for days signed in is claimed once, and tells what is in it', () => {
  open();
  const gift = {
    TaskID: 1,
    RequestNum: 3,
    Num: 3,
    states: 2,
    Context: '1000游戏币\n喇叭',
    reward: '1:20:1000',
  };
  game.receive('201,103', { ttp: 60, ...columns([gift, { ...gift, TaskID: 2, RequestNum: 7, states: 1 }]) });
  const [ready, later] = window.signRewardItemList;
  expect([window.signDayLabel.text, ready.stateLabel.text, later.stateLabel.text]).toEqual([
    '3',
    '领取',
    '累计7天',
  ]);

  // Both gifts carry the same Context, so the empty text of this one shows that the tap on the
  // other closed it, not that it had nothing to tell.
  later.onChoosedItem();
  ready.onChoosedItem();
  expect([ready.descLabel.text, later.descLabel.text]).toEqual([gift.Context, '']);
  run(3_100);
  expect(ready.descLabel.text).toBe('');

  later.onGetBtn();
  expect(said()).toEqual(['你已签到3天，累积签到7天才能领取该奖励！']);
  ready.onGetBtn();
  ready.onGetBtn();
  expect(game.sent('201,8')).toHaveLength(1);
  game.receive('201,108', { code: 1, taskid: 1 });
  expect([said(), celebrated()]).toEqual([['恭喜你成功领取累计签到3天奖励1000游戏币+喇叭'], []]);
  ready.onGetBtn();
  expect([game.sent('201,8'), ready.stateLabel.text]).toEqual([[], '已领取']);
});
