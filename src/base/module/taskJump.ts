import type { QuietKey } from '../../vek/index.ts';

/** Where a task can be done: a window, a tab of the shop, or a scene. */
export type Jump = { window: QuietKey } | { tab: number } | { scene: string };

const JUMPS: readonly [requestIDs: readonly number[], jump: Jump][] = [
  [[16, 27, 35, 67], { window: 'prefab/ShopWindowUI' }],
  [[15], { tab: 1 }],
  [[0], { tab: 2 }],
  [[13, 17, 18, 19, 20, 39, 40, 41, 42, 62, 80], { scene: 'RoomListSceneUI' }],
  [[21, 22, 23, 38, 87], { scene: 'SNGSignUpSceneUI' }],
  [[11, 24, 28, 29, 66], { window: 'prefab/FriendsWindowUI' }],
  [[85], { window: 'prefab/LotteryWindowUI' }],
  [[12, 30, 31], { window: 'prefab/MailWindowUI' }],
  [[32, 33], { window: 'prefab/ChatWorldWindowUI' }],
  [[34], { window: 'prefab/TaskWindowUI' }],
  [[64, 65], { window: 'prefab/BlindPhoneWindowUI' }],
  [[68], { window: 'prefab/FeedBackWindowUI' }],
];

/** By what the task asks of the player; some ask for nothing that could be opened. */
export function taskJump(requestID: number): Jump | null {
  return JUMPS.find(([requestIDs]) => requestIDs.includes(requestID))?.[1] ?? null;
}
