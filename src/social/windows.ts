export { ChatWorldWindowUI } from './ChatWorldWindowUI.ts';
export { FriendInfoWindowUI } from './FriendInfoWindowUI.ts';
export { FriendsWindowUI } from './FriendsWindowUI.ts';
