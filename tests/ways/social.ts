/*
 * Gives the player company on the server and shows where it appears: in the lobby, in the friends'
 * window and in the world chat. company() comes first, and the ways go on from withFriends(),
 * which waits until a friend is listed.
 */
import { ComputerPlayer } from '../../server/people/computerPlayer.ts';
import type { Game } from '../game.ts';
import { lobby } from './play.ts';

/** With friends everywhere, one of them at a table, and two more people who want to be friends. */
async function company(game: Game): Promise<void> {
  const { hall } = game.server;
  await game.waitForScene('MainSceneUI');
  const people = hall.everyone();
  const me = people.find((player) => !(player instanceof ComputerPlayer));
  const others = people.filter((player) => player instanceof ComputerPlayer);
  if (!me) throw new Error('Nobody has logged in.');
  // Friendship is entered on both sides, a wish for it only with the player: the first 12 become
  // friends, numbers 12 and 13 suitors.
  for (const { account } of others.slice(0, 12)) {
    account.friends.add(me.account.userID);
    me.account.friends.add(account.userID);
  }
  for (const { account } of others.slice(12, 14)) me.account.suitors.add(account.userID);

  // The last of the twelve friends; with fewer than twelve computer players there is nobody here
  // and the next line throws.
  const player = others[11];
  const { userID, digest } = player.account;
  Object.assign(player.account, { nickName: '名字长得没有尽头的老朋友', coins: 123_456_789_012 });
  // The order counts: the friend gives ID and digest before asking for a table.
  player.say('100,1', { port: 9001 });
  player.say('7,11', { dwUserID: userID, szPassWord: digest });
  player.say('8,1', { wTableID: 0, wChairID: 65535 });
}

async function withFriends(game: Game): Promise<void> {
  await company(game);
  await lobby(game);
  await game.waitFor('FriendsListItemUI');
}

async function friends(game: Game): Promise<void> {
  await withFriends(game);
  await game.tap('好友按钮');
  await game.waitFor('FriendItemUI');
}

async function worldChat(game: Game): Promise<void> {
  await withFriends(game);
  const long =
    '今晚有人一起打 SNG 吗？我在小桌等大家，输了请喝茶，赢了也请喝茶，不来的是小狗汪汪汪汪汪汪汪汪汪';
  // The last text holds a placeholder, a tag and a pattern that String.replace would expand, so it
  // comes out changed wherever it is treated as more than plain text.
  for (const [wMessageType, szContent] of [
    [4, '恭喜玩家 山间明月 在牌桌上赢得 1.2亿 游戏币！'],
    [8, `名字长得没有尽头的老朋友:${long}`],
    [8, 'Leo陈:20:30 好牌好牌 {0} <b>$&'],
  ]) {
    for (const player of game.server.hall.everyone()) player.send('23,300', { wMessageType, szContent });
  }
  await game.tap('修改按钮');
  await game.waitFor('ChatWorldItem');
}

export const socialWays = {
  'world chat': worldChat,
  'lobby with friends': withFriends,
  friends,
  'friend requests': async (game: Game) => {
    await friends(game);
    await game.tap('申请列表按钮');
  },
  'friend card': async (game: Game) => {
    await friends(game);
    await game.tap('FriendItemUI/昵称label');
    await game.waitFor('胜率label');
  },
};
