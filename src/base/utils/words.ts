import { md5 as digest } from 'js-md5';
import { LanguageConfig } from '../LanguageConfig.ts';

/** Puts stars over what players must not write to each other. Each entry of the list may be a pattern. */
export function checkSensitiveWords(words: string): string {
  return LanguageConfig.shieldString.reduce(
    (text, word) => text.replace(new RegExp(word, 'g'), '*'.repeat(word.length)),
    words,
  );
}

/** Bytes as the server counts them: each half of a surrogate pair counts three. */
export function getUtf8Length(str: string): number {
  let length = 0;
  for (let i = 0; i < str.length; i++) {
    const code = str.charCodeAt(i);
    length += code < 0x80 ? 1 : code < 0x800 ? 2 : 3;
  }
  return length;
}

/** Hides two characters in the middle of a name. */
export function hideNickName(name: string): string {
  const kept = Math.floor(name.length / 2) - 1;
  return `${name.slice(0, Math.max(0, kept))}**${name.slice(kept + 2)}`;
}

/** The server compares digests: 32 small hexadecimal digits, of the text in UTF-8. */
export function md5(str: string): string {
  return digest(str);
}

/** A value from the page's address, or null. */
export function GetQueryString(argID: string): string | null {
  return new URLSearchParams(location.search).get(argID);
}
