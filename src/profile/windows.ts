export { BlindPhoneWindowUI } from './BlindPhoneWindowUI.ts';
export { ChangeNickNameWindowUI } from './ChangeNickNameWindowUI.ts';
export { ChangePassWordWindowUI } from './ChangePassWordWindowUI.ts';
export { ChooseAvaterWindowUI } from './ChooseAvaterWindowUI.ts';
export { PhoneAvaterWindowUI } from './PhoneAvaterWindowUI.ts';
export { UserInfoWindowUI } from './UserInfoWindowUI.ts';
