export { FriendInfoWindowUI } from './FriendInfoWindowUI.ts';
export { FriendsWindowUI } from './FriendsWindowUI.ts';
