import { expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { Hall } from '../hall/hall.ts';
import type { Connection } from '../net/connection.ts';
import { DrivenWorld } from '../testing/drivenWorld.ts';
import { md5 } from '../testing/testClient.ts';

// biome-ignore lint/suspicious/noExplicitAny: a test reads messages as they come
type Message = Record<string, any>;

/** Somebody who has just come for the first time. */
function arrive() {
  const world = new DrivenWorld(1);
  const hall = new Hall(world, () => {});
  const heard = new Map<string, Message>();
  const phone = {
    onFrame: (_: { command: string; data: unknown }) => {},
    send: (command: string, data: Message) => void heard.set(command, data),
  };
  const say = (command: string, data: object) => phone.onFrame({ command, data });
  hall.welcome(phone as unknown as Connection);
  say(CMD.SEND_REGIST, { szAccounts: 'ann', szPassWord: md5('ann'), szTrueName: 'ann' });
  return { world, hall, heard, say };
}

test('somebody who is alone in the lobby gets a friend, and finds the friend at a table', () => {
  const { world, heard, say } = arrive();
  world.pass(100_000);
  const { dwFriendID } = heard.get(CMD.GET_FRIEND_REQUEST) ?? {};
  say(CMD.SEND_AGREE_ADD_FRIEND, { dwFriendID });
  let visits = 0;
  for (let minute = 0; minute < 10; minute += 0.5) {
    world.pass(30_000);
    say(CMD.SEND_FRIEND_LIST, {});
    const { FriendID = [], TableID = [] } = heard.get(CMD.GET_FRIEND_LIST) ?? {};
    expect(FriendID).toContain(dwFriendID);
    if (TableID.some((table: number) => table !== 65535)) visits++;
  }
  expect(visits).toBeGreaterThan(5);
});

test('a friend gives coins, then asks to a table and keeps a chair there', () => {
  const { world, hall, heard, say } = arrive();
  const [{ account: person }] = hall.people();
  const [{ account: friend }] = hall.everyone();
  friend.friends.add(person.userID);
  person.friends.add(friend.userID);
  world.pass(3 * 60_000);
  expect(person.mails.at(-1)).toMatchObject({ from: friend.nickName });

  world.pass(3 * 60_000);
  const { wServerID, wTableID } = heard.get(CMD.GET_INVITEFRIEND) ?? expect.fail();
  world.pass(20_000);
  say(CMD.SEND_CHANGESERVER, { port: hall.rooms.get(wServerID)?.config.port });
  say(CMD.SEND_LOGIN_GAMESERVER, { dwUserID: person.userID, szPassWord: person.digest });
  say(CMD.SEND_SIT, { wTableID, wChairID: 0 });
  const placeOf = (userID: number) => {
    const player = hall.online(userID);
    return player?.room?.placeOf(player)?.table;
  };
  expect([placeOf(person.userID), placeOf(friend.userID)]).toEqual([wTableID, wTableID]);
});
