import { afterEach, expect, test } from 'vitest';
import { fingers, type Game, openGame } from './game.ts';
import { ways } from './ways.ts';

let game: Game;
afterEach(() => game?.close());

/** The small blind of the room in which the player has a chair. */
const seat = () => {
  const [player] = game.server.hall.people();
  return player.room?.placeOf(player) && player.room.config.smallBlind;
};

test('rooms are browsed with a finger, and the one that is tapped is entered', async () => {
  game = await openGame();
  await ways.rooms(game);
  const blinds = async () => (await game.findAll('盲注1')).map(({ text }) => text);
  const first = await blinds();
  expect(first).toContain('盲注：  10/20');
  const finger = await fingers(game.page);
  await finger.down({ id: 1, x: 260, y: 450 });
  for (let y = 440; y >= 150; y -= 10) await finger.move({ id: 1, x: 260, y });
  // A finger that rests hurls nothing: the dearest rooms would not let the player in.
  await game.page.waitForTimeout(200);
  await finger.up();
  await expect.poll(blinds).not.toEqual(first);
  expect(await game.scene()).toBe('RoomListSceneUI');

  const card = await game.waitFor('盲注2');
  await game.tap('盲注2');
  await game.waitForScene('GameSceneUI');
  expect(card.text).toContain(`${seat()}/`);
});
