/*
 * Gathers what the hall can do for a logged-in player into one table from command to handler. A
 * handler sends its own answers and returns nothing. If two groups named the same command, the one
 * spread later would win.
 */
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { exchange } from './exchange.ts';
import type { Fields } from './fields.ts';
import { friends } from './friends.ts';
import type { Hall } from './hall.ts';
import { mail } from './mail.ts';
import { moving } from './moving.ts';
import type { Player } from './player.ts';
import { profile } from './profile.ts';
import { balances } from './props.ts';
import { shop } from './shop.ts';
import { tasks } from './tasks.ts';
import { wheels } from './wheel.ts';

/** Answers one command of a logged-in player. */
export type Service = (player: Player, sent: Fields, hall: Hall) => void;
export type Services = Record<string, Service>;

const basics: Services = {
  [CMD.SEND_SESSIONID](player) {
    player.send(CMD.GET_SESSIONID, { SessionID: player.sessionID });
  },
  [CMD.SEND_REFRESH_USERINFO](player) {
    // Whoever asks for the balance is evidently reading the line, so payment results told before
    // this count as heard and are not repeated at the next login.
    player.hasHeard();
    player.send(CMD.GET_REFRESH_USERINFO, balances(player.account));
  },
};

/** All that the hall does for a player, by command. */
export const services: Services = {
  ...basics,
  ...moving,
  ...shop,
  ...tasks,
  ...wheels,
  ...mail,
  ...friends,
  ...exchange,
  ...profile,
};
