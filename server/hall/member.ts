import type { Account, World } from '../contract.ts';
import { WELCOME } from '../data/catalogue.ts';
import { FIRST_PRIZES, type Prize } from '../data/exchange.ts';
import { type Attachment, FIRST_MAILS, SYSTEM } from '../data/mail.ts';

export interface Mail {
  id: number;
  from: string;
  text: string;
  attached: Attachment;
  read: boolean;
  sentAt: number;
}

export interface Address {
  name: string;
  phone: string;
  address: string;
}

/** An account with what only the hall knows of it. */
export interface Member extends Account {
  /** The name to log in with: a guest's device, or a phone number. */
  name: string;
  /** MD5 of the password, as the client sends it; the password itself never comes here. */
  digest: string;
  phone: string;
  registeredAt: number;
  /** By task id: the day, month or life for which its reward was taken. */
  claimed: Map<number, string>;
  purchases: number;
  today: Today;
  signIns: { month: string; days: number };
  mails: Mail[];
  friends: Set<number>;
  /** Who asked for friendship and got no answer yet. */
  suitors: Set<number>;
  address: Address | null;
  exchanges: { prize: Prize; at: number }[];
  /** Ids of prizes that were won in kind, one for each copy. */
  won: number[];
  questions: { text: string; at: number }[];
}

/** What is counted anew every day. */
export interface Today {
  date: string;
  /** Whoever plays past midnight has not logged in on the new day. */
  hasLoggedIn: boolean;
  spins: number;
  reliefs: number;
  /** Friends who were given coins. */
  givenTo: Set<number>;
  /** Presents ordered for others. */
  presents: number;
}

const two = (number: number) => String(number).padStart(2, '0');

/** As in 2016-12-20 09:05:03, in local time. */
export function timeText(moment: number): string {
  const at = new Date(moment);
  const date = [at.getFullYear(), two(at.getMonth() + 1), two(at.getDate())].join('-');
  return `${date} ${[at.getHours(), at.getMinutes(), at.getSeconds()].map(two).join(':')}`;
}

/** The same for clients to reckon with, who may be anywhere: what names no zone they take for their own time. */
export const momentText = (moment: number) =>
  `${new Date(moment).toISOString().slice(0, 19).replace('T', ' ')} GMT`;

export const dateOf = (moment: number) => timeText(moment).slice(0, 10);
export const monthOf = (moment: number) => timeText(moment).slice(0, 7);

const newDay = (date: string): Today => ({
  date,
  hasLoggedIn: false,
  spins: 0,
  reliefs: 0,
  givenTo: new Set(),
  presents: 0,
});

/** The member's counts of this day; a new day starts them anew. */
export function today(member: Member, now: number): Today {
  const date = dateOf(now);
  if (member.today.date !== date) member.today = newDay(date);
  return member.today;
}

export function signInDays(member: Member, now: number): number {
  return member.signIns.month === monthOf(now) ? member.signIns.days : 0;
}

let lastMail = 0;

/** Clients remember for long which mails they have opened: no number comes again when the server starts anew. */
export function sendMail(to: Member, from: string, text: string, attached: Attachment, now: number): void {
  lastMail = Math.max(lastMail + 1, now);
  to.mails.push({ id: lastMail, from, text, attached, read: false, sentAt: now });
}

export function createMember(
  world: World,
  userID: number,
  name: string,
  digest: string,
  nickName: string,
  gender: number,
): Member {
  const member: Member = {
    userID,
    name,
    digest,
    nickName,
    gender,
    faceID: userID % 7,
    ...WELCOME,
    chips: 0,
    experience: 0,
    vipLevel: 0,
    wins: 0,
    losses: 0,
    phone: '',
    registeredAt: world.now(),
    props: new Map(),
    claimed: new Map(),
    purchases: 0,
    today: newDay(dateOf(world.now())),
    signIns: { month: '', days: 0 },
    mails: [],
    friends: new Set(),
    suitors: new Set(),
    address: null,
    exchanges: [],
    won: [...FIRST_PRIZES],
    questions: [],
  };
  for (const { text, attached } of FIRST_MAILS) sendMail(member, SYSTEM, text, attached, world.now());
  return member;
}
