export { FeedBackItemUI as FeedBackItem } from './FeedBackItemUI.ts';
export { FeedBackWindowUI } from './FeedBackWindowUI.ts';
export { HelpWindowUI } from './HelpWindowUI.ts';
export { SettingWindowUI } from './SettingWindowUI.ts';
