import { beforeEach, expect, test, vi } from 'vitest';
import { BackStatusConfig } from '../base/enums.ts';
import { LanguageConfig } from '../base/LanguageConfig.ts';
import { RoomData } from '../base/RoomData.ts';
import { openGame, room } from '../base/testing/game.ts';
import { Application } from '../kelo/index.ts';
import type { BaseBehaviour } from '../vek/index.ts';

let game: ReturnType<typeof openGame>;
beforeEach(() => {
  game = openGame();
  game.logIn(1);
});

const invitation = { wTableID: 3, wServerID: 10, szNickName: '小雨点' };

/** Follows the invitation that is shown. */
function accept(): void {
  const banner = vi.mocked(game.module.showBanner).mock.lastCall;
  banner?.[3]?.();
}

test('invites only to a room that is there, and where the player is not yet', () => {
  game.receive('208,115', invitation);
  game.appData.setRoomList(room(10));
  game.receive('208,115', invitation);
  expect(game.shown.banners).toEqual(['小雨点邀请你去盲注50/100房间玩牌']);
  game.appData.currentRoom = game.appData.roomList[0];
  game.appData.userData.tableID = 3;
  game.receive('208,115', invitation);
  expect(game.shown.banners).toHaveLength(1);
});

test('follows an invitation from the lobby, step by step', () => {
  const load = vi.spyOn(Application, 'loadLevel').mockResolvedValue();
  game.appData.setRoomList(room(10));
  const changeServer = vi.fn((target, _isMain, done) => {
    game.appData.currentRoom = target;
    done(true);
  });
  const sitDown = vi.fn((...step) => step.at(-1)(true));
  const sitDownLogic = { gameObject: { active: false }, sitDown };
  Object.assign(game.globalBehaviour, { changeServerLogic: { changeServer }, sitDownLogic });
  game.appData.gameData = { backScene: 'SNGSignUpSceneUI' } as never;
  game.receive('8,300', invitation);
  accept();
  expect(sitDown.mock.lastCall?.slice(0, 6)).toEqual([3, 0, '', 0, 50, 0]);
  expect(sitDownLogic.gameObject.active).toBe(true);
  expect(load).toHaveBeenCalledWith('GameSceneUI');
  expect(game.appData.gameData.backScene).toBe('MainSceneUI');
});

test('asks before it leaves a hand for an invitation', () => {
  game.appData.setRoomList(room(10));
  Application.loadedLevelName = 'GameSceneUI';
  const backPanelView = { isBackstatus: BackStatusConfig.back, checkPlayerisGaming: () => true };
  const showDialog = vi.fn<BaseBehaviour['showDialog']>();
  const table = { backPanelView, changeTableID: 0, leaveRoom: vi.fn(), showDialog };
  game.globalBehaviour.currentScene = table as unknown as BaseBehaviour;
  game.receive('208,115', invitation);
  accept();
  expect(table.leaveRoom).not.toHaveBeenCalled();
  expect(showDialog.mock.lastCall?.[1]).toBe(LanguageConfig.CHANGEROOM_ERROR);
  showDialog.mock.lastCall?.[5]?.();
  expect(table).toMatchObject({ changeTableID: 3, backPanelView: { isBackstatus: BackStatusConfig.invite } });
  expect(table.leaveRoom).toHaveBeenCalled();
});

test('leaves a match for an invitation in the way of its back button, for the lobby in the end', () => {
  game.appData.setRoomList(room(10));
  game.appData.currentRoom = Object.assign(new RoomData(), { gameGenre: 4 });
  game.appData.gameData = { backScene: 'SNGSignUpSceneUI' } as never;
  Application.loadedLevelName = 'GameSceneUI';
  const table = { backPanelView: {}, leaveRoom: vi.fn(), askToLeaveMatch: vi.fn() };
  game.globalBehaviour.currentScene = table as unknown as BaseBehaviour;
  game.receive('208,115', invitation);
  accept();
  expect(table.leaveRoom).not.toHaveBeenCalled();
  table.askToLeaveMatch.mock.lastCall?.[0]();
  expect(table).toMatchObject({ changeTableID: 3, backPanelView: { isBackstatus: BackStatusConfig.invite } });
  expect([table.leaveRoom.mock.calls.length, game.appData.gameData.backScene]).toEqual([1, 'MainSceneUI']);
});
