/*
 * Checks the cash rooms from both ends: a single row that is given new data again and again, and
 * the whole scene across a second login. Both build the real object trees, so the wiring of the
 * pieces is tested too.
 */
import { expect, test } from 'vitest';
import type { RoomData } from '../base/RoomData.ts';
import { Application } from '../kelo/index.ts';
import { pass } from '../kelo/testing.ts';
import { openSession } from '../session/testing.ts';
import { RoomListItem, type RoomRow } from './RoomListItem.ts';
import { RoomListItemUI } from './RoomListItemUI.ts';
import { RoomListSceneUI } from './RoomListSceneUI.ts';
import { RoomListView } from './RoomListView.ts';

/**
 * Holds just the four fields that a card reads, hence the cast.
 */
const room = (cellScore: number, preScore = 0, maxTakeScore = 20_000) =>
  ({ cellScore, preScore, baseScore: 2000, maxTakeScore }) as RoomData;

// The blind 100 is second in [50, 100] and gets roomTitle2. A maxTakeScore of 0 means no upper
// limit and changes the text. The second card vanishes and must come back, which a card that stays
// hidden would fail.
test('a row shows other rooms as if it were new', () => {
  openSession();
  const row = new RoomListItemUI().init().getComponent(RoomListItem) as RoomListItem;
  pass();
  const cards = () =>
    [row.card1, row.card2].map(({ gameObject, title, takeMoney, blinds, ante, anteIcon }) =>
      gameObject.renderer.enabled
        ? [title.source, takeMoney.text, blinds.text, ante.text, anteIcon.gameObject.active]
        : null,
    );
  const cellScores = [50, 100];
  const dear = ['roomList.plist/roomTitle2.png', '携带：  2000-2万', '盲注：  100/200', '前注：  10', true];
  const cheap = ['roomList.plist/roomTitle1.png', '携带：  2000以上', '盲注：  50/100', '前注：  0', false];
  row.onDataChange({ room1: room(100, 10), room2: room(50, 0, 0), cellScores });
  expect(cards()).toEqual([dear, cheap]);
  row.onDataChange({ room1: room(50, 0, 0), cellScores });
  expect(cards()).toEqual([cheap, null]);
  row.onDataChange({ room1: room(50, 0, 0), room2: room(100, 10), cellScores });
  expect(cards()).toEqual([cheap, dear]);
});

test('after a lost connection the rooms are where the server says now', () => {
  const game = openSession();
  game.enter();
  new RoomListSceneUI().init();
  const { roomList } = Application.stage.roots
    .map((root) => root.getComponent(RoomListView))
    .find(Boolean) as RoomListView;
  pass();
  const before = roomList.dataSource.source;
  game.enter();
  const [{ room1 }] = roomList.dataSource.source as RoomRow[];
  expect(roomList.dataSource.source).toEqual(before);
  // The lists are equal before and after, so equality proves nothing about a refresh. Identity
  // does: the row must hold the room object that is in the store now.
  expect(room1).toBe(game.appData.normalRoomList[0]);
});
