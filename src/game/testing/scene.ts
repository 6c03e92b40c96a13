/*
 * Opens a table scene for tests, with the session, the dialogs, the windows and the level loading
 * replaced by recorders. `openScene` first prepares the room and lets the players in, then builds
 * the scene, and returns the view together with tools to play the server and the user. Messages go
 * in through `enter`, `change` and `hear`; what the scene does in return is read from `trips`,
 * `sits`, `questions`, `windows` and `sentNow`. Requests to sit down or change rooms stay open
 * until the test calls their `answer`.
 */
import { vi } from 'vitest';
import { CMDConfig } from '../../base/CMDConfig.ts';
import { UserStatus } from '../../base/enums.ts';
import { NOWHERE } from '../../base/PlayerData.ts';
import { RoomData } from '../../base/RoomData.ts';
import type { ActionResult, HandEnd, HandStart, HandState } from '../../base/tableMessages.ts';
import { room } from '../../base/testing/game.ts';
import {
  Application,
  type Component,
  Debug,
  DontRequireReceiver,
  GameObject,
  type Parser,
} from '../../kelo/index.ts';
import { pass } from '../../kelo/testing.ts';
import { BaseBehaviour, type Handler } from '../../vek/index.ts';
import { GameSceneUI } from '../GameSceneUI.ts';
import type { GameView } from '../GameView.ts';
import { openTable } from './table.ts';

/**
 * Must equal the id that `openTable` logs in with, or the scene would take the user for a
 * stranger.
 */
export const ME = 1;
const TABLE = 3;

/** A list by chair: the given values, then zeros. */
export const byChair = <T>(values: Record<number, T>, otherwise = 0 as T): T[] =>
  Array.from({ length: 9 }, (_, chair) => values[chair] ?? otherwise);

interface Seated {
  id: number;
  chair: number;
  status?: UserStatus;
}

/** The table's scene as it opens for a user in chair 0 of table 3, with two others in chairs 1 and 2. */
export function openScene({
  Scene = GameSceneUI as new () => Parser,
  chairs = 9,
  status = UserStatus.SIT,
  genre = 0,
} = {}) {
  const game = openTable();
  // Without files there are no pictures, which is said.
  vi.spyOn(Debug, 'logWarning').mockReturnValue();
  const { appData, globalBehaviour, receive } = game;
  const inRoom = new RoomData();
  inRoom.setData(room(5, { MaxScore: 8000 }));
  // Set before the scene is built, because windows and views read the current room from `appData`.
  appData.currentRoom = inRoom;
  vi.spyOn(globalBehaviour.socket, 'isLoggedIn', 'get').mockReturnValue(true);
  Application.loadedLevelName = 'GameSceneUI';

  /** Everything that the scene asks of the session, and the answers to give. */
  const trips: { room: RoomData | null; answer: (succeeded: boolean) => void }[] = [];
  const sits: { table: number; chair: number; answer: (succeeded: boolean) => void }[] = [];
  const { changeServerLogic, sitDownLogic } = globalBehaviour;
  // The callback is the seventh argument: two are named, and `rest[4]` is the fifth of the others.
  // It is kept and not called, so a test can look at the time between the request and its answer.
  vi.spyOn(sitDownLogic, 'sitDown').mockImplementation((table, chair, ...rest) => {
    sits.push({ table, chair, answer: rest[4] as (succeeded: boolean) => void });
  });
  // The current room changes at once, but the answer waits for the test.
  vi.spyOn(changeServerLogic, 'changeServer').mockImplementation((to, _isMain, answer) => {
    appData.currentRoom = to;
    trips.push({ room: to, answer: answer as (succeeded: boolean) => void });
  });
  const questions: { text: string; confirm: () => void }[] = [];
  // Replaced on the prototype, so it also holds for behaviours that are created later. `confirm`
  // runs the handler of the ok button with the owner as `this`, as the handler expects to be a
  // method.
  vi.spyOn(BaseBehaviour.prototype, 'showDialog').mockImplementation(
    (_key, text, _title, _ok, _cancel, ok, _no, owner) =>
      void questions.push({ text, confirm: () => (ok as Handler).call(owner) }),
  );
  /** Those opened, with what they were given. */
  const windows: { key: string; window: object }[] = [];
  // The `opened` callback runs immediately and gets a bare object with the members that callers
  // use, so no real window is built.
  vi.spyOn(BaseBehaviour.prototype, 'addWindow').mockImplementation((key, opened) => {
    const window = {
      setData: vi.fn(),
      historyRecordList: { refresh: vi.fn() },
      gameObject: new GameObject(),
    };
    windows.push({ key, window });
    opened?.({} as GameObject, window as never);
  });
  const loadLevel = vi.spyOn(Application, 'loadLevel').mockResolvedValue();

  const enter = ({ id, chair, status = UserStatus.SIT }: Seated, table = TABLE) =>
    receive(CMDConfig.GET_PLAYER_ENTER, {
      dwUserID: id,
      nickname: `P${id}`,
      wTableID: table,
      wChairID: chair,
      cbUserStatus: status,
      UserScoreInfo: { lScore: 1000 },
    });
  const change = ({ id, chair, status = UserStatus.SIT }: Seated, table = TABLE) =>
    receive(CMDConfig.GET_STATUS_CHANGE, {
      dwUserID: id,
      wTableID: table,
      wChairID: chair,
      cbUserStatus: status,
    });

  // The room's configuration comes before the players, and the players before the scene, which
  // thus opens at a table that is already occupied. An onlooker enters without a chair, so chair 0
  // stays free.
  receive(CMDConfig.GET_ROOMCONFIG, { wChairCount: chairs, wTableCountCount: 9, wGameGenre: genre });
  enter({ id: ME, chair: status === UserStatus.LOOKON ? NOWHERE : 0, status });
  enter({ id: 2, chair: 1 });
  enter({ id: 3, chair: 2 });
  const scene = new Scene().init();
  const view = globalView(scene);
  pass();
  pass();

  const limits = { lTurnLessScore: 100, lTurnMaxScore: 1000, lAddLessScore: 200 };
  const hear = {
    /** A hand of all three players, with chair 2 for the big blind. */
    start(more: Partial<HandStart> = {}) {
      // The index in the list is the chair: user 1 gets chair 0, user 2 chair 1 and user 3 chair
      // 2. They must be playing before the hand starts.
      for (const [chair, id] of [ME, 2, 3].entries()) change({ id, chair, status: UserStatus.PLAY });
      receive(CMDConfig.GET_GAMECONFIG, { bGameStatus: 100 });
      // `more` is spread last and replaces whole fields. A test that gives `lTakeMoney` must
      // therefore list all nine chairs.
      receive(CMDConfig.GET_GAMESTART, {
        ...limits,
        wCurrentUser: 0,
        wDUser: 0,
        wMaxChipInUser: 2,
        lCellScore: 50,
        PreScore: 0,
        cbCardData: byChair({ 0: [0x02, 0x12] }, [0, 0]),
        lTakeMoney: byChair({ 0: 1000, 1: 1000, 2: 1000 }),
        ...more,
      });
    },
    action: (more: Partial<ActionResult>) =>
      receive(CMDConfig.GET_OPERATE, {
        ...limits,
        lAddScoreCount: 0,
        bAddGiveUp: 0,
        wCurrentUser: NOWHERE,
        ...more,
      }),
    // The cards are padded with zeros to five places: three cards give a list of those three and
    // two zeros.
    board: (cards: number[], wCurrentUser = NOWHERE) =>
      receive(CMDConfig.GET_CARDS, {
        cbCenterCardData: [...cards, 0, 0, 0, 0, 0].slice(0, 5),
        wCurrentUser,
        cbLastCardKind: byChair({}),
      }),
    /** Without winners, unless told otherwise. */
    end(more: Partial<HandEnd> = {}) {
      // The chairs that are not named share one and the same `[0, 0]` array, so it must not be
      // changed in place.
      receive(CMDConfig.GET_GAMEEND, {
        lTakeMoney: byChair({ 0: 1000, 1: 1000, 2: 1000 }),
        lGameScore: byChair({}),
        lGameTax: byChair({}),
        cbCardData: byChair({ 0: [0x02, 0x12] }, [0, 0]),
        cbLastCenterCardData: byChair({}, [0, 0, 0, 0, 0]),
        cbLastCardKind: byChair({}),
        UserRank: byChair({}),
        ...more,
      });
    },
    state: (more: Partial<HandState>) =>
      receive(CMDConfig.GET_GAMESTATUS, {
        ...limits,
        wDUser: 0,
        lCellScore: 50,
        cbCenterCardData: [0, 0, 0, 0, 0],
        lTotalScore: byChair({}),
        lTableScore: byChair({}),
        lTakeMoney: byChair({ 0: 1000, 1: 1000, 2: 1000 }),
        cbPlayStatus: byChair({ 0: 1, 1: 1, 2: 1 }),
        cbHandCardData: [0x02, 0x12],
        wCurrentUser: NOWHERE,
        ...more,
      }),
  };

  // `sentNow` empties the whole record even when it is asked for certain commands. The others are
  // dropped and cannot be read by a later call, so a test that needs two commands must name both
  // at once.
  return {
    ...game,
    view,
    hear,
    enter,
    change,
    trips,
    sits,
    questions,
    windows,
    loadLevel,
    sitDownLogic,
    /** A tap on a control, whether it can be seen or not. */
    tap: ({ gameObject }: Component) => gameObject.sendMessage('onTouchTab', null, DontRequireReceiver),
    /** What was sent since the last call, of the given commands or all. */
    sentNow: (...wanted: string[]) =>
      game.sent.splice(0).filter(([command]) => wanted.length === 0 || wanted.includes(command)),
  };
}

/**
 * Takes the behaviour from the first child, so the object with the view must stay the first one in
 * its group.
 */
function globalView(scene: GameObject): GameView {
  return scene.transform.children[0].gameObject.getComponent(BaseBehaviour) as GameView;
}

export const isShown = ({ gameObject }: Component): boolean => gameObject.renderer.isVisible;
