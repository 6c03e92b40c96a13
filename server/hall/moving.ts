import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { RoomConfig } from '../contract.ts';
import { balance } from './record.ts';
import type { Services } from './services.ts';

const HALL = 0;

/** What a good player takes from a room in an hour: ten big blinds. */
const earnings = ({ smallBlind }: RoomConfig) => smallBlind * 20;

/** One socket serves the hall and every room; these commands say whom the player is talking to. */
export const moving: Services = {
  [CMD.SEND_CHANGESERVER](player, sent, hall) {
    if (!sent.has('port')) {
      hall.leaveRoom(player);
      player.send(CMD.GET_CHANGESERVER_SUCESS, { sid: HALL, port: 0 });
      return;
    }
    const port = sent.int('port');
    const next = port ? hall.rooms.at(port) : hall.rooms.fitting(balance(player.account));
    if (!next) {
      player.send(CMD.GET_CHANGESERVER_ERROR, {});
      return;
    }
    if (player.room !== next) hall.leaveRoom(player);
    player.room = next;
    player.send(CMD.GET_CHANGESERVER_SUCESS, { sid: next.config.id, port: next.config.port });
  },

  /** The line has logged in already; the game may not have heard that its password is a new one. */
  [CMD.SEND_LOGIN_GAMESERVER](player, sent) {
    const { account, room } = player;
    if (!room || sent.int('dwUserID') !== account.userID) {
      player.send(CMD.GET_ENTERGAME_ERROR, { szErrorDescribe: '房间登录失败，请重新登录后再试' });
      return;
    }
    player.inRoom = true;
    player.send(CMD.GET_ENTERGAME_COMPLETE, {});
    room.enter(player);
  },

  /** Which room would suit the player better, as a list of four numbers, the first not used; an empty one for none. */
  [CMD.SEND_GET_CHANGE_ROOM_INFO](player, _, hall) {
    const better = hall.rooms.fitting(balance(player.account));
    const here = player.room;
    if (!here || !better || better === here) return player.send(CMD.GET_CHANGE_ROOM_INFO, []);
    player.send(CMD.GET_CHANGE_ROOM_INFO, [
      0,
      earnings(here.config),
      better.config.id,
      earnings(better.config),
    ]);
  },
};
