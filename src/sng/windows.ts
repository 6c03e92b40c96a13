export { MangzhuListItem } from './MangzhuListItem.ts';
export { OverviewListItem } from './OverviewListItem.ts';
export { SNGHelpWindowUI } from './SNGHelpWindowUI.ts';
export { SNGSignUpWindowUI } from './SNGSignUpWindowUI.ts';
