import type { Game } from '../game.ts';
import { showdown, table, waysOut } from './play.ts';

/** What a button opens over the table. */
const opened = (button: string, window: string) => async (game: Game) => {
  await table(game);
  await game.tap(button);
  await game.waitFor(window);
};

async function lookingOn(game: Game): Promise<void> {
  await waysOut(game);
  await game.tap('站起按钮');
  await game.tap('DialogUI/内容/确认按钮');
  await game.waitFor('player9');
}

/** The first seat beside the player's that is taken, or free. */
async function tapSeat(game: Game, isTaken: boolean): Promise<void> {
  for (const seat of [1, 2, 3, 4, 5, 6, 7, 8]) {
    const player = await game.find(`player${seat}/玩家信息`);
    if (Boolean(player?.visible) === isTaken) return game.tap(`player${seat}/背景`);
  }
}

async function chat(game: Game): Promise<void> {
  await table(game);
  await game.tap('按钮组/聊天按钮');
  await game.waitFor('ChatWindowUI');
}

const chatTab = (tab: string) => async (game: Game) => {
  await chat(game);
  await game.tap(`左边工具栏/${tab}`);
};

/** All rivals at once, in as many words as there may be, in few, and with a face. */
async function rivalsTalk(game: Game): Promise<void> {
  await table(game);
  const [player] = people(game);
  const tableOf = (guest: typeof player) => player.room?.placeOf(guest)?.table;
  const isRival = (guest: typeof player) =>
    guest !== player && guest.room === player.room && tableOf(guest) === tableOf(player);
  const rivals = game.server.hall.everyone().filter(isRival);
  const lines = ['快点吧，当小说看呢？！我等到花儿也谢了，您倒是下注呀', '好牌！', '[12]'];
  for (const [i, { account }] of rivals.entries()) {
    player.send('23,200', { szChatMessage: lines[i % lines.length], dwSendUserID: account.userID });
  }
  await game.waitFor('PaopaoTextUI/背景');
}

/** Those who are logged in; the others are computer players. */
const people = (game: Game) => game.server.hall.everyone().filter(({ connection }) => connection);

async function invitation(game: Game): Promise<void> {
  await table(game);
  const friends = game.server.hall.everyone().slice(0, 12);
  for (const { account } of people(game))
    for (const friend of friends) account.friends.add(friend.account.userID);
  await tapSeat(game, false);
  await game.waitFor('InviteFriendItem');
}

/** Offered at the end of a hand to whoever has become rich. */
async function betterRoom(game: Game): Promise<void> {
  await table(game);
  for (const { account } of people(game)) account.coins += 1_000_000;
  while (!(await game.find('ChangeRoomWindowUI'))?.visible) {
    if ((await game.find('跟注按钮'))?.visible) await game.tap('跟注按钮');
    await game.page.waitForTimeout(100);
  }
  // It is there before it has something to say.
  await game.waitFor('ChangeRoomWindowUI');
}

/** The table as one who plays a match sees it end. */
async function matchResult(game: Game): Promise<void> {
  await showdown(game);
  const [player] = people(game);
  const PrzieInfo = [
    { wType: 1, dwCount: 5_000_000, gName: '' },
    { wType: 4, dwCount: 1, gName: '购物卡一百元' },
    { wType: 6, dwCount: 1_000, gName: '' },
  ];
  player.send('43,104', { wRank: 2, cbEndState: 0, bHave: true, PrzieInfo });
  await game.waitFor('SNGResultWindowUI/内容/背景');
}

export const tableWays = {
  'looking on': lookingOn,
  'add chips': opened('按钮组/增加筹码', 'BuySitDownUI/窗口内容/背景'),
  'buy in': async (game: Game) => {
    await lookingOn(game);
    await game.tap('player9');
    await game.waitFor('BuySitDownUI/窗口内容/背景');
  },
  'chat faces': chat,
  'chat phrases': chatTab('文字消息'),
  'chat history': async (game: Game) => {
    await rivalsTalk(game);
    await game.tap('按钮组/聊天按钮');
    await game.tap('左边工具栏/消息记录');
    await game.waitFor('HistoryRecordListItemUI');
  },
  'rivals talk': rivalsTalk,
  'player card': async (game: Game) => {
    await table(game);
    await tapSeat(game, true);
    await game.waitFor('DeskPlayerInfoWindowUI');
  },
  'invite friends': invitation,
  'better room': betterRoom,
  'table rooms': opened('按钮组/更换房间', 'GameSceneRoomListUI'),
  'table tasks': opened('按钮组/每日任务', 'GameSceneTaskUI'),
  'match result': matchResult,
};
