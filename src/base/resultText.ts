import { LanguageConfig } from './LanguageConfig.ts';

/** What the player reads for a result code of the game server. Success, 1, is the caller's to handle. */
export function errorText(code: number | string): string {
  return read(`error_${code}`) ?? LanguageConfig.error_0;
}

/** What the player reads for an `ErrorCode` of the web API: nothing for success and for an unknown session. */
export function httpErrorText(code: number): string | null {
  if (code === 0 || code === 10) return null;
  return read(`httpError_${code}`) ?? LanguageConfig.httpError_1;
}

/** A code comes alone, so nothing could fill the placeholders of its text. */
function read(key: string): string | undefined {
  const text = (LanguageConfig as unknown as Record<string, string | undefined>)[key];
  return text?.replace(/\{\d\}/g, '');
}
