/*
 * Runs a hall on simulated time and plays a person through a test caller, to see how computer
 * players make friends with somebody. One test follows a newcomer from the first request to
 * meeting the friend at tables; the other sets up the friendship by hand and follows a gift, an
 * invitation and a shared table. Both depend on how much time has passed, so the order and length
 * of the passes matter.
 */
import { expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { Hall } from '../hall/hall.ts';
import { Caller } from '../testing/caller.ts';
import { DrivenWorld } from '../testing/drivenWorld.ts';

/** Somebody who has just come for the first time, while the server was running. */
function arrive() {
  const world = new DrivenWorld(1);
  const hall = new Hall(world, () => {});
  world.pass(60_000);
  const ann = new Caller(hall);
  ann.register('ann');
  return { world, hall, ann };
}

test('a newcomer has time for the lesson, then gets a friend, and finds the friend at a table', () => {
  const { world, hall, ann } = arrive();
  // The two passes, 150 and then 200 seconds in all, lie on either side of the three-minute
  // welcome wait.
  world.pass(150_000);
  expect(ann.heard.has(CMD.GET_FRIEND_REQUEST)).toBe(false);
  world.pass(50_000);
  const { dwFriendID } = ann.heard.get(CMD.GET_FRIEND_REQUEST) ?? {};
  ann.say(CMD.SEND_AGREE_ADD_FRIEND, { dwFriendID });
  let visits = 0;
  for (let minute = 0; minute < 10; minute += 0.5) {
    world.pass(30_000);
    const { FriendID = [], TableID = [] } = ann.ask(CMD.SEND_FRIEND_LIST, {}, CMD.GET_FRIEND_LIST) ?? {};
    expect(FriendID).toContain(dwFriendID);
    if (TableID.some((table: number) => table !== 65535)) visits++;
    // Whoever is sent away from one table goes to another.
    const friend = hall.online(dwFriendID);
    friend?.room?.handle(friend, CMD.SEND_LEAVE_ROOM, {});
  }
  // Ten minutes in half-minute steps give 20 looks, so at least 6 must find a friend at a table.
  expect(visits).toBeGreaterThan(5);
});

test('a friend gives coins, then asks to a table, keeps a chair there and stays', () => {
  const { world, hall, ann } = arrive();
  const [{ account: person }] = hall.people();
  const [{ account: friend }] = hall.everyone();
  // Computer players are picked as friends by their own list, so the person's list alone would
  // bring no gift.
  friend.friends.add(person.userID);
  person.friends.add(friend.userID);
  world.pass(3 * 60_000);
  expect(person.mails.at(-1)).toMatchObject({ from: friend.nickName });

  // The gift is used up for today, so the next turn falls through to the invitation.
  world.pass(3 * 60_000);
  const { wServerID, wTableID } = ann.heard.get(CMD.GET_INVITEFRIEND) ?? expect.fail();
  world.pass(20_000);
  ann.enter(hall.rooms.get(wServerID)?.config.port ?? 0);
  ann.say(CMD.SEND_SIT, { wTableID, wChairID: 0 });
  const placeOf = (userID: number) => {
    const player = hall.online(userID);
    return player?.room?.placeOf(player)?.table;
  };
  world.pass(20_000);
  expect([placeOf(person.userID), placeOf(friend.userID)]).toEqual([wTableID, wTableID]);
});
