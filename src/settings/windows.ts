export { FeedBackWindowUI } from './FeedBackWindowUI.ts';
export { HelpWindowUI } from './HelpWindowUI.ts';
export { SettingWindowUI } from './SettingWindowUI.ts';
