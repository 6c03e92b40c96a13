export { MailAttechmentItemUI } from './MailAttechmentItemUI.ts';
export { MailItemUI } from './MailItemUI.ts';
export { MailWindowUI } from './MailWindowUI.ts';
