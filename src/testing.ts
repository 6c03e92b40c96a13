import type { GameObject } from './kelo/index.ts';
import { BaseBehaviour, type Opened, type WindowKey } from './vek/index.ts';

/** What a window cannot open without. */
const words: { [Key in WindowKey]?: (window: Opened<Key>) => void } = {
  'prefab/FriendInfoWindowUI': (card) => {
    card.setPlayerInfo({ userID: 5, nickName: '', gender: 0, faceID: 0, online: 0, isFriend: false });
  },
  'prefab/signUpScene/SNGSignUpWindowUI': (window) => {
    const texts = { title: '', smallType: 1, type: 1 };
    const numbers = { matchID: 1, wServerID: 1, chipsFee: 0, intScore: 1500, tableUserCount: 6 };
    window.data = { ...texts, ...numbers, isOpen: false, roomData: null, reward: {} };
  },
  'prefab/UpdateWindowUI': (window) => {
    window.data = { msg: 'new', newUrl: '' };
  },
};

/** Tells a window that was just built what its openers tell it, as far as it needs that to start. */
export function tell(key: string, root: GameObject): void {
  words[key as WindowKey]?.(root.getComponent(BaseBehaviour) as never);
}
