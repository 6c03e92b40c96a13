export { MailWindowUI } from './MailWindowUI.ts';
