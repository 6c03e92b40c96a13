import { LanguageConfig } from './LanguageConfig.ts';
import { Utils } from './Utils.ts';

/** What is wrong with a new password; "" when nothing is. */
export function passwordFault(password: string): string {
  return (
    lengthFault(password) || (Utils.checkChineseChar(password) ? LanguageConfig.passwordContainsChines : '')
  );
}

/** The same for one that may have any characters. */
export function lengthFault(password: string): string {
  const { passwordNull, passwordFormatError } = LanguageConfig;
  if (!password) return passwordNull;
  return password.length < 6 || password.length > 12 ? passwordFormatError : '';
}
