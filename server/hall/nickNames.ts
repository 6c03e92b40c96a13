import { SYSTEM } from '../data/mail.ts';

/** With one of these in it, a name looks like another's, or ends a line where it stands. */
const UNSEEN = /[\p{Cc}\p{Cf}\p{Cs}\p{Zl}\p{Zp}\p{Default_Ignorable_Code_Point}\u2800]/gu;

/** The house's own name, also in the other script or behind a bracket. */
const HOUSE = new RegExp(`^[\\p{P}\\p{S}]*(${SYSTEM}|系統)`, 'u');

/** What others see of a text on one line. */
export const visible = (text: string) => text.replace(UNSEEN, '').trim();

/** Two names that a reader may take for one another are the same. */
export const readAs = (nickName: string) =>
  visible(nickName).normalize('NFKC').replace(/\s/g, '').toLowerCase();

export const soundsLikeTheHouse = (nickName: string) => HOUSE.test(readAs(nickName));
