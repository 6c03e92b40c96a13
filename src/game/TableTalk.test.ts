/*
 * Plays server messages into an open scene and checks what the table makes of chat, thrown things,
 * tips and daily tasks. Effects are watched through spies or through the visibility of their
 * objects. The cases turn on who has a seat: those without one are heard, but nothing is drawn for
 * them.
 */
import { expect, test, vi } from 'vitest';
import { UserStatus } from '../base/enums.ts';
import { PaopaoText } from './effects/PaopaoText.ts';
import { isShown, openScene } from './testing/scene.ts';

const NOWHERE = 65535;

test('everybody is heard, but only players speak from a seat', () => {
  const game = openScene();
  const bubble = vi.spyOn(game.view.gameEffectPanel, 'addChatMassage');
  game.enter({ id: 9, chair: NOWHERE, status: UserStatus.LOOKON });
  // 2 has a seat, 9 looks on and 77 is unknown here, so its line enters the history without a
  // player.
  for (const dwSendUserID of [2, 9, 77]) game.receive('23,200', { szChatMessage: '好', dwSendUserID });
  expect(game.gameData.chatWindowData?.chatData.map(({ playerData }) => playerData?.id)).toEqual([
    2,
    9,
    undefined,
  ]);
  expect(bubble.mock.calls.map(([seat]) => seat.data?.id)).toEqual([2]);
});

test('the words of a player go with the player', () => {
  const game = openScene();
  game.receive('23,200', { szChatMessage: '好', dwSendUserID: 2 });
  const words = game.view.gameEffectPanel.gameObject.getComponentsInChildren(PaopaoText);
  expect(words.map(isShown)).toEqual([true]);
  game.change({ id: 2, chair: NOWHERE, status: UserStatus.NULL });
  expect(words.map(isShown)).toEqual([false]);
});

test('things fly between players', () => {
  const game = openScene();
  const thrown = vi.spyOn(game.view.gameEffectPanel, 'playMagicFaceEffect');
  game.receive('17,152', { wChairID: NOWHERE, wToChairID: 1, expId: 2 });
  // Without a seat at both ends there is no path to draw, so the message is dropped.
  expect(thrown).not.toHaveBeenCalled();
  game.receive('17,152', { wChairID: 0, wToChairID: 1, expId: 2 });
  expect(thrown.mock.calls).toMatchObject([[{ x: 483, y: 488 }, { x: 288, y: 488 }, 2]]);
});

test('the dealer takes tips from players alone', () => {
  const game = openScene({ status: UserStatus.LOOKON });
  // Takes away what opening the scene has sent, so that the check below sees the tap alone.
  game.sentNow();
  game.tap(game.view.daShangBtn);
  expect([game.sentNow('17,53'), game.shown.banners]).toEqual([[], ['旁观不能打赏荷官!']]);
});

test('the daily tasks are marked while one can be claimed', () => {
  const game = openScene();
  for (const [states, isMarked] of [
    [[1, 2], true],
    [[1, 3], false],
  ] as const) {
    // A single claimable task, state 1, is enough for the mark; 2 and 3 do not count.
    game.receive('201,103', { ttp: 1, TaskID: [5, 6], states });
    // The free gifts have a mark of their own, in the lobby.
    game.receive('201,103', { ttp: 4, TaskID: [7], states: [isMarked ? 1 : 2] });
    // The second list says the opposite of the first, so the mark would be wrong if lists of
    // another type touched it.
    expect(isShown(game.view.dayTaskTrack)).toBe(isMarked);
  }
  // A list without any tasks must clear the mark as well.
  game.receive('201,103', { ttp: 1 });
  expect(isShown(game.view.dayTaskTrack)).toBe(false);
});
