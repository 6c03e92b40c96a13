export { AgreementUI } from './AgreementUI.ts';
export { FindPassWordWindowUI } from './FindPassWordWindowUI.ts';
export { LoginWindowUI } from './LoginWindowUI.ts';
export { RegWindowUI } from './RegWindowUI.ts';
