export { MangzhuListItemUI as MangzhuListItem } from './MangzhuListItemUI.ts';
export { OverviewListItemUI as OverviewListItem } from './OverviewListItemUI.ts';
export { SNGHelpWindowUI } from './SNGHelpWindowUI.ts';
export { SNGSignUpWindowUI } from './SNGSignUpWindowUI.ts';
