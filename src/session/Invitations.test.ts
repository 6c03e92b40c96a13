/*
 * Checks which invitations are shown and what following one sets off. The first two tests run on
 * the globals that are opened anew before each test, with the moves to a server and a chair
 * replaced by fakes that succeed at once. The last one opens a real table scene, where leaving has
 * to be confirmed first.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { UserStatus } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { NOWHERE } from '../base/PlayerData.ts';
import { openGlobals, room } from '../base/testing/game.ts';
import { ME, openScene } from '../game/testing/scene.ts';
import { Application } from '../kelo/index.ts';

let game: ReturnType<typeof openGlobals>;
beforeEach(() => {
  game = openGlobals();
  game.logIn(1);
});

const invitation = { wTableID: 3, wServerID: 10, szNickName: '小雨点' };

/** Follows the invitation that is shown. */
function accept({ module }: Pick<typeof game, 'module'>): void {
  // The fourth argument of showBanner is what runs when the player agrees.
  const banner = vi.mocked(module.showBanner).mock.lastCall;
  banner?.[3]?.();
}

test('invites only to a room that is there, and where the player is not yet', () => {
  // Room 10 is not in the list yet, so this one shows nothing. The next one gives the single
  // banner, with a cellScore of 50 and its double, 100.
  game.receive('208,115', invitation);
  game.appData.setRoomList(room(10));
  game.receive('208,115', invitation);
  expect(game.shown.banners).toEqual(['小雨点邀请你去盲注50/100房间玩牌']);
  game.appData.currentRoom = game.appData.roomList[0];
  // Room and table both match now, so the count of banners stays at one.
  game.appData.userData.tableID = 3;
  game.receive('208,115', invitation);
  expect(game.shown.banners).toHaveLength(1);
});

test('follows an invitation from the lobby, step by step', () => {
  const load = vi.spyOn(Application, 'loadLevel').mockResolvedValue();
  game.appData.setRoomList(room(10));
  // Sets currentRoom before it answers, in the order that the real move keeps.
  const changeServer = vi.fn((target, _isMain, done) => {
    game.appData.currentRoom = target;
    done(true);
  });
  const sitDown = vi.fn((...step) => step.at(-1)(true));
  const sitDownLogic = { gameObject: { active: false }, sitDown };
  Object.assign(game.globalBehaviour, { changeServerLogic: { changeServer }, sitDownLogic });
  // A leftover from a match, which following the invitation has to replace.
  game.appData.gameData = { backScene: 'SNGSignUpSceneUI' } as never;
  game.receive('8,300', invitation);
  accept(game);
  expect(sitDown.mock.lastCall?.slice(0, 6)).toEqual([3, 0, '', 0, 50, 0]);
  expect(sitDownLogic.gameObject.active).toBe(true);
  expect(load).toHaveBeenCalledWith('GameSceneUI');
  expect(game.appData.gameData.backScene).toBe('MainSceneUI');
});

test.each([
  ['a hand', 0, LanguageConfig.CHANGEROOM_ERROR, 'RoomListSceneUI'],
  ['a match', 4, LanguageConfig.onBackButtonisMatch, 'MainSceneUI'],
])('asks before it leaves %s for an invitation', (_, genre, question, backScene) => {
  const table = openScene({ genre });
  table.hear.start();
  table.gameData.backScene = 'RoomListSceneUI';
  table.appData.setRoomList(room(10));
  table.receive('208,115', invitation);
  accept(table);
  expect(table.questions.map(({ text }) => text)).toEqual([question]);
  // Nothing may be sent until the question is confirmed.
  expect(table.sentNow('8,5')).toEqual([]);
  table.questions[0].confirm();
  expect(table.sentNow('8,5')).toHaveLength(1);
  // The trip to the other room starts only after this change has taken the player off the chair.
  table.change({ id: ME, chair: NOWHERE, status: UserStatus.NULL }, NOWHERE);
  expect(table.trips).toMatchObject([{ room: { id: 10 } }]);
  table.trips[0].answer(true);
  expect(table.sits).toMatchObject([{ table: 3, chair: 0 }]);
  expect(table.gameData.backScene).toBe(backScene);
});
