import { SYSTEM } from '../data/mail.ts';

/**
 * With one of these in it, a name looks like another's, or ends a line where it stands. After a colon comes what
 * somebody says.
 */
const DECEPTIVE = /[\p{Cc}\p{Cf}\p{Cs}\p{Zl}\p{Zp}\p{Default_Ignorable_Code_Point}\u2800\ufffc:：﹕︓∶꞉]/gu;

/** The house's own name, also in the other script or behind a bracket. */
const HOUSE = new RegExp(`^[\\p{P}\\p{S}]*(${SYSTEM}|系統)`, 'u');

/** A name as it may be shown to others. */
export const cleaned = (nickName: string) => nickName.replace(DECEPTIVE, '').trim();

/** Two names that a reader may take for one another are the same, also with a dot or an accent more. */
export const readAs = (nickName: string) =>
  cleaned(nickName)
    .normalize('NFKD')
    .replace(/[\s\p{M}]/gu, '')
    .toLowerCase();

export const soundsLikeTheHouse = (nickName: string) => HOUSE.test(readAs(nickName));
