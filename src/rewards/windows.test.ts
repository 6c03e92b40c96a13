/*
 * Plays the server's part for the reward windows and checks what the player sees and what is sent
 * back. Each test starts from a new session; game.receive delivers a reply, game.sent returns the
 * commands sent since it was last read, and said does the same for banners. Rows are compared by
 * their visible texts, so the wording, the order and the state of a button are checked together.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { MailStorage } from '../base/MailStorage.ts';
import { COINS, columns } from '../base/testing/game.ts';
import { Scroller, TextField } from '../kelo/gui/index.ts';
import { pass, run } from '../kelo/testing.ts';
import { open } from '../vek/testing.ts';
import '../screens.ts';
import { openSession } from '../session/testing.ts';
import type { Window } from '../vek/index.ts';
import type { ActiveGuidWin } from './ActiveGuidWin.ts';
import { ActiveGuidWindowUI } from './ActiveGuidWindowUI.ts';
import { ActiveItem } from './ActiveItem.ts';
import type { ActiveWin } from './ActiveWin.ts';
import { ActiveWindowUI } from './ActiveWindowUI.ts';
import { FreeGiftItem } from './FreeGiftItem.ts';
import { FreeGiftWindowUI } from './FreeGiftWindowUI.ts';
import { LotteryWindowUI } from './LotteryWindowUI.ts';
import { TaskWindowUI } from './TaskWindowUI.ts';

/**
 * A task as the server writes it, by default at 3 of 5. The reward's amount equals the id, so a
 * banner that speaks of 8 coins can only mean task 8. States are 1 for running, 2 for claimable
 * and 3 for claimed; `more` overrides any field.
 */
const task = (TaskID: number, states: number, more: object = {}) => ({
  TaskID,
  PID: 0,
  Title: `task ${TaskID}`,
  Context: '',
  RequestID: 13,
  RequestNum: 5,
  Num: 3,
  Img: 'a.png',
  reward: `1:20:${TaskID}`,
  states,
  ...more,
});

let game: ReturnType<typeof openSession>;
beforeEach(() => {
  game = openSession();
  game.enter();
  game.appData.setShopList(columns([COINS]));
});

/**
 * The type in `ttp` decides which window takes the list: 1 and 15 for daily tasks, 3 for
 * activities, 4 for free gifts.
 */
const list = (ttp: number, ...tasks: object[]) => game.receive('201,103', { ttp, ...columns(tasks) });

/** What stands in each row of the window's list, as far as it can be read. */
function rows(window: Window, name = '任务列表'): string[] {
  pass();
  const found = window.transform.findChildren().find((at) => at.name === name);
  return (found?.children ?? []).map(({ gameObject }) =>
    gameObject
      .getComponentsInChildren(TextField)
      .filter((text) => text.gameObject.renderer.isVisible)
      .map(({ text }) => text)
      .join(' '),
  );
}

/**
 * `row` counts the objects of that name within the window, from 0. The message goes straight to
 * the object, without a position on the screen.
 */
const tap = (window: Window, row: number, button: string) => {
  pass();
  const buttons = window.transform.findChildren().filter(({ name }) => name === button);
  buttons[row].gameObject.sendMessage('onTouchTab');
};
const said = () => game.banners.splice(0);

test('both lists of tasks are shown as one, and whatever else is listed stays out', () => {
  const window = open(TaskWindowUI);
  list(1, task(9, 3), task(7, 1));
  // Type 4 is neither of the two that TaskWindowView reads, so task 1 must not turn up in the
  // rows.
  list(4, task(1, 2));
  list(15, task(8, 2, { Num: 7 }));
  // The same second list again must not double its tasks: the view joins it to the kept first list
  // instead of adding it to what is shown.
  list(15, task(8, 2, { Num: 7 }));
  // Claimable comes before running and running before claimed. The blank in front is the empty
  // Context, and 7 of 5 reads as finished.
  expect(rows(window)).toEqual([' 已完成 task 8 领取', ' 3/5 task 7 进行中', ' 3/5 task 9 已领取']);

  tap(window, 0, '领取按钮');
  expect(game.sent('201,8')).toEqual([{ command: '201,8', data: { taskid: 8 } }]);
  game.receive('201,108', { code: 1, taskid: 8 });
  expect(said()).toEqual(['任务完成，获得8游戏币！']);
  expect(MailStorage.onGetSysNoticeList().at(-1)?.msg).toBe('任务完成，获得8游戏币！');
  expect(game.addWindow).not.toHaveBeenCalled();
  // The row still shows its button, but the task behind it is already marked as claimed, so this
  // tap sends nothing.
  tap(window, 0, '领取按钮');
  expect(game.sent('201,3', '201,8')).toEqual([{ command: '201,3', data: { tp: 1 } }]);
  list(1, task(9, 3), task(7, 1));
  // The first list alone changes no row; the view waits for the second and then draws both.
  expect(rows(window)[0]).toBe(' 已完成 task 8 领取');
  list(15, task(8, 3, { Num: 7 }));
  expect(rows(window)[1]).toBe(' 已完成 task 8 已领取');
});

test('a task that is paid between two new lists can be claimed in neither', () => {
  const window = open(TaskWindowUI);
  const first = () => list(1, task(7, 2));
  const second = () => list(15, task(8, 1));
  first();
  second();
  first();
  // Task 7 now exists twice, in the rows shown and in the new first list that waits for its
  // second. Both have to be marked, or the next line would bring it back as claimable.
  game.receive('201,108', { code: 1, taskid: 7 });
  second();
  expect(rows(window)).toEqual([' 3/5 task 8 进行中', ' 3/5 task 7 已领取']);
});

// `tp` is the type of list that each screen has to ask for.
describe.each([
  ['tasks', TaskWindowUI, 1],
  ['free gifts', FreeGiftWindowUI, 4],
  ['activities', ActiveWindowUI, 3],
  ['gifts for days signed in', LotteryWindowUI, 60],
])('the list of %s', (_, screen, tp) => {
  const asked = () => {
    // The answer about the VIP's gift comes first, so that a request which waits for it is among
    // those read.
    game.receive('201,106', { get: 0, gold: 0 });
    return game.sent('201,3').map(({ data }) => data);
  };
  beforeEach(() => {
    open(screen);
    // Clears away the requests made on opening, so that the tests below see new ones.
    asked();
  });

  test('tells why a claim is refused and stays as it is, and asks what became of one without an answer', () => {
    game.receive('201,108', { code: 1001, taskid: 8 });
    expect(said()).toEqual(['任务奖励已经领取过了']);
    // A refusal changes nothing in the list, so it is not fetched again. A claim that stays
    // without an answer may have been paid, and so the list is.
    expect(game.sent('201,3')).toEqual([]);
    game.socket.ask('201,8', { taskid: 8 });
    game.waitInVain();
    expect(asked()).toContainEqual({ tp });
  });

  test('comes over the next connection, when the line was cut before it, whatever else has come', () => {
    // A list of another type must not pass for the awaited one, or the request would not be
    // repeated after the line was cut.
    list(0, task(4000, 1));
    game.socket.onClose();
    game.socket.onOpen();
    game.welcome();
    expect(asked()).toContainEqual({ tp });
  });

  test('comes anew when a day begins', () => {
    pass(30 * 60_000 + 3_000);
    expect(asked()).toContainEqual({ tp });
  });
});

/**
 * RequestNum is the limit in coins: with 999 the relief can be claimed, with 1000 it cannot.
 */
const relief = task(5099, 1, { RequestID: 63, RequestNum: 1000, Context: '领取2000', reward: '1:20:2000' });
const phone = task(5100, 1, { RequestID: 64 });

test.each([
  [
    'who has coins',
    0,
    1000,
    ['成为尊贵的VIP用户，每日登录最多可获得45000游戏币 立即获取', '领取2000 未达成'],
  ],
  [
    'who has none left',
    0,
    999,
    ['领取2000 领取', '成为尊贵的VIP用户，每日登录最多可获得45000游戏币 立即获取'],
  ],
  ['of VIP level 2', 2, 999, ['您是尊贵的白银VIP用户，每日登录赠送8000游戏币 领取', '领取5000 领取']],
])('a player %s is offered what there is for such a one', (_, vip, money, gifts) => {
  game.appData.userVip.vip = vip as 0;
  game.appData.userData.money = money;
  const window = open(FreeGiftWindowUI);
  game.receive('201,106', { get: 0, gold: vip ? 8000 : 0 });
  // Task 7 is of a kind that is not offered here, and none of the expected rows holds it.
  list(4, relief, task(7, 1, { RequestID: 85 }));
  // The titles are cut off, which leaves the description and the caption of the button or plate.
  expect(rows(window).map((row) => row.replace(/^(VIP每日登录赠送|task \d+) /, ''))).toEqual(gifts);
});

test('the picture of a gift is one of those for tasks, unless it comes with a path', () => {
  const window = open(FreeGiftWindowUI);
  game.receive('201,106', { get: 0, gold: 0 });
  // A name that begins with a slash is taken as a path of its own; the bare icon_libao.png of the
  // VIP's gift is looked up under task.
  list(4, { ...phone, Img: '/prop/phone.png' });
  pass();
  const gifts = window.gameObject.getComponentsInChildren(FreeGiftItem);
  expect(gifts.map(({ taskImage }) => taskImage.source)).toEqual([
    'https://update/selvokelotqrn_Image/task/icon_libao.png',
    'https://update/selvokelotqrn_Image/prop/phone.png',
  ]);
});

test('without any free task there is still the gift of a VIP, which is paid once', () => {
  game.appData.userVip.vip = 1;
  const window = open(FreeGiftWindowUI);
  game.receive('201,106', { get: 0, gold: 2000 });
  // A reply without any columns of tasks has to be read as an empty list.
  game.receive('201,103', { ttp: 4 });
  tap(window, 0, '按钮');
  tap(window, 0, '按钮');
  // The window asks with get 0 when it opens, the first tap claims with get 1, and the second tap
  // adds nothing while the answer is awaited.
  expect(game.sent('201,6').map(({ data }) => data)).toEqual([{ get: 0 }, { get: 1 }]);
  // Two answers that both report payment must still give one banner.
  for (let answers = 0; answers < 2; answers++) game.receive('201,106', { get: 1, gold: 2000 });
  expect(said()).toEqual(['恭喜您完成任务(VIP每日登录赠送),免费获得2000游戏币']);
  expect(rows(window)[0]).toMatch(/今日已领$/);
});

test('a gift tells what it has brought also while all are asked for anew', () => {
  const window = open(FreeGiftWindowUI);
  game.receive('201,106', { get: 0, gold: 0 });
  list(4, task(7, 2), task(8, 2));
  // Starts a new round while the old rows stand. The claim's answer falls into it and must still
  // find the title and reward of task 7.
  game.receive('201,106', { get: 0, gold: 0 });
  game.receive('201,108', { code: 1, taskid: 7 });
  expect(said()).toEqual(['恭喜您完成任务(task 7),免费获得7游戏币']);
  // The VIP's gift and the two tasks; the new list with one task brings it down to two rows.
  expect(rows(window)).toHaveLength(3);
  // The other is no longer on offer.
  list(4, task(7, 3));
  expect(rows(window)).toHaveLength(2);
});

test('a server that does not say whether a gift was claimed has only told how it stands', () => {
  const window = open(FreeGiftWindowUI);
  game.receive('201,106', { gold: 0 });
  list(4, phone);
  expect([rows(window).length, said()]).toEqual([2, []]);
});

test('relief money counts as claimed only when it was paid', () => {
  game.appData.userData.money = 0;
  const window = open(FreeGiftWindowUI);
  game.receive('201,106', { get: 0, gold: 0 });
  list(4, relief, phone);
  expect(game.appData.utilGlobalModule.FreeGiftCanReceiveNum).toBe(1);
  game.sent();
  // Both answers carry get 1, so Score alone tells them apart. With 0 the relief stays claimable
  // in the first row; with 2000 it moves to the last as claimed.
  for (const [Score, row, isPaid] of [
    [0, 0, false],
    [2000, 2, true],
  ] as const) {
    tap(window, 0, '按钮');
    expect(game.sent('201,13')).toHaveLength(1);
    game.receive('201,113', { get: 1, Score });
    expect(rows(window)[row]).toBe(`task 5099 领取2000 ${isPaid ? '已领取' : '领取'}`);
    // The lobby's mark is counted anew.
    expect(game.sent('201,9').length > 0).toBe(isPaid);
  }
});

test('relief money is on offer no longer when another gift has brought coins', () => {
  game.receive('21,101', { Gold: 0 });
  const window = open(FreeGiftWindowUI);
  game.receive('201,106', { get: 0, gold: 0 });
  const gifts = () => {
    // Answers with a list just when one was asked for, as a server would.
    if (game.sent('201,3').length > 0) list(4, relief, task(7, 2));
    return rows(window).filter((row) => row.endsWith('领取2000 领取')).length;
  };
  expect(gifts()).toBe(1);
  // 1000 coins reach the limit of the relief, although the list still gives it the state it had.
  game.receive('21,101', { Gold: 1000 });
  game.receive('201,108', { code: 1, taskid: 7 });
  expect(gifts()).toBe(0);
});

test('an activity pays one reward with each tap, and then leads to where it is played', () => {
  const window = open<ActiveWin>(ActiveWindowUI);
  // Tasks 2 and 3 name task 1 as their parent through PID and appear within its activity. 12 of 10
  // is shown as 10/10, and a RequestNum of 0 shows no progress.
  list(
    3,
    task(1, 2, { Title: '夺杯9527', Context: '来玩' }),
    task(2, 2, { PID: 1, Context: '\n玩满', Num: 12, RequestNum: 10 }),
    task(3, 2, { PID: 1, RequestNum: 0 }),
  );
  expect([window.activeDetialLabel.text, window.joinButton.text]).toEqual(['来玩\n\n玩满10/10', '领取']);
  // Each tap claims one task, the parent first, and both banners bear the parent's title without
  // its digits. Task 3 is not claimed, though its state is 2.
  for (const taskid of [1, 2]) {
    window.onJoinBtn();
    expect(game.sent('201,8')).toEqual([{ command: '201,8', data: { taskid } }]);
    game.receive('201,108', { code: 1, taskid });
    expect(said()).toEqual([`恭喜您完成任务(夺杯),免费获得${taskid}游戏币`]);
  }
  expect(window.joinButton.text).toBe('立即参与');
  window.onJoinBtn();
  expect(game.loadLevel).toHaveBeenLastCalledWith('RoomListSceneUI');
});

test('whoever has turned to another activity stays there when the claim is paid', () => {
  const window = open<ActiveWin>(ActiveWindowUI);
  list(3, task(1, 2), task(2, 1, { Context: 'chosen' }));
  window.onJoinBtn();
  window.onGetChoosedActive(2);
  game.receive('201,108', { code: 1, taskid: 1 });
  expect(window.activeDetialLabel.text).toBe('chosen');
  // The payment was noted for activity 1 even while 2 was shown, so its button no longer claims.
  window.onGetChoosedActive(1);
  expect(window.joinButton.text).toBe('立即参与');
});

test('only the activity that is shown lies in the light, however long the list, and a new one begins with the first', () => {
  const window = open<ActiveWin>(ActiveWindowUI);
  const rows = () => window.listView.gameObject.getComponentsInChildren(ActiveItem);
  const inLight = (percent: number) => {
    window.listView.getComponent(Scroller)?.jumpToPercentVertical(percent);
    pass();
    const lit = rows().filter(({ maskObj }) => !maskObj.active);
    return lit.map(({ iconImg }) => iconImg.source.split('/').at(-1));
  };
  const ids = Array.from({ length: 20 }, (_, i) => i + 1);
  const tell = () => list(3, ...ids.map((id) => task(id, 1, { Img: `${id}.png` })));
  tell();
  expect(inLight(0)).toEqual(['1.png']);
  rows()[1].iconImg.sendMessage('onTouchTab');
  // At the far end the chosen row is out of sight and no other may be lit in its stead; back at
  // the top it is lit again.
  expect([inLight(100), inLight(0)]).toEqual([[], ['2.png']]);
  tell();
  expect(inLight(0)).toEqual(['1.png']);
});

test('a button that has paid rests for a moment before it leads elsewhere', () => {
  const activities = open<ActiveWin>(ActiveWindowUI);
  const gifts = open(FreeGiftWindowUI);
  game.receive('201,106', { get: 0, gold: 0 });
  list(3, task(7, 2));
  list(4, task(7, 2));
  const areResting = () => {
    pass();
    const [first] = gifts.gameObject.getComponentsInChildren(FreeGiftItem);
    return [activities.joinButton, first.getBtn].map(({ sprite }) => sprite?.isResting);
  };
  // Both buttons must be awake before the payment, or finding them at rest afterwards would prove
  // nothing.
  run(500);
  expect(areResting()).toEqual([false, false]);
  game.receive('201,108', { code: 1, taskid: 7 });
  expect(areResting()).toEqual([true, true]);
});

test('a finger that is down while its gift is paid is not led elsewhere', () => {
  const window = open(FreeGiftWindowUI);
  game.receive('201,106', { get: 0, gold: 0 });
  list(4, task(7, 2));
  pass();
  // Set on the prototype, so every scroller reports a finger that is down.
  vi.spyOn(Scroller.prototype, 'isPressed', 'get').mockReturnValue(true);
  game.receive('201,108', { code: 1, taskid: 7 });
  tap(window, 0, '按钮');
  expect(game.loadLevel).not.toHaveBeenCalledWith('RoomListSceneUI');
  expect(game.sent('201,8')).toEqual([]);
});

test('whoever is to look what became of a claim finds the same activity, or the one chosen meanwhile', () => {
  const window = open<ActiveWin>(ActiveWindowUI);
  const tell = () => list(3, task(1, 1, { Context: 'other' }), task(2, 2, { Context: 'chosen' }));
  tell();
  window.onGetChoosedActive(2);
  for (const [meanwhile, text] of [
    [2, 'chosen'],
    [1, 'other'],
  ] as const) {
    window.onJoinBtn();
    game.waitInVain();
    // The player stays with activity 2 in the first round and turns to 1 in the second. The list
    // then comes twice, and the choice has to outlast both.
    window.onGetChoosedActive(meanwhile);
    tell();
    tell();
    expect(window.activeDetialLabel.text).toBe(text);
  }
});

test('the popups of the lobby go on once, whichever way the recommended activity is left', () => {
  // Counts how often the lobby is told to show its next popup.
  let next = 0;
  const popups = { onShowWindow: () => void next++ };
  const recommend = () => {
    const guide = open<ActiveGuidWin>(ActiveGuidWindowUI);
    guide.setData({ taskID: 2 } as never, popups);
    // Back is not meant for what nobody has seen yet.
    guide.onApplicationQuit();
    pass();
    expect([guide.isDestroyed, guide.gameObject.renderer.isVisible]).toEqual([false, false]);
    // The guide stays unseen until its picture has loaded; this event reports that it has.
    guide.activeImg.tell('complete', guide.activeImg);
    expect(guide.gameObject.renderer.isVisible).toBe(true);
    return guide;
  };
  recommend().onMaskBg();
  pass();
  expect(next).toBe(1);

  // Joining leads on to the activities, so the lobby still waits and the count stays at 1. It goes
  // on when that window is closed.
  recommend().onJoinBtn();
  pass();
  expect(next).toBe(1);
  const window = open<ActiveWin>(ActiveWindowUI);
  // addWindow is a mock that opens nothing, so the callback it was given is called by hand with
  // the window opened above.
  game.addWindow.mock.lastCall?.[1]?.(window.gameObject, window as never);
  list(3, task(1, 1), task(2, 1, { Context: 'chosen' }));
  expect(window.activeDetialLabel.text).toBe('chosen');
  window.onCloseButton();
  pass();
  expect(next).toBe(2);
});
