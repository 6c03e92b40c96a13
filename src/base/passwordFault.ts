import { LanguageConfig } from './LanguageConfig.ts';
import { Utils } from './Utils.ts';

/** What is wrong with a new password; "" when nothing is. */
export function passwordFault(password: string): string {
  const { passwordNull, passwordFormatError, passwordContainsChines } = LanguageConfig;
  if (!password.trim()) return passwordNull;
  if (password.length < 6 || password.length > 12) return passwordFormatError;
  return Utils.checkChineseChar(password) ? passwordContainsChines : '';
}
