export { ChatWorldItemUI as ChatWorldItem } from './ChatWorldItemUI.ts';
export { ChatWorldWindowUI } from './ChatWorldWindowUI.ts';
export { FriendInfoWindowUI } from './FriendInfoWindowUI.ts';
export { FriendItemUI } from './FriendItemUI.ts';
export { FriendsWindowUI } from './FriendsWindowUI.ts';
