import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import type { Services } from './services.ts';

const HALL = 0;

/** One socket serves the hall and every room; these commands say whom the player is talking to. */
export const moving: Services = {
  [CMD.SEND_CHANGESERVER](player, sent, hall) {
    if (!sent.has('port')) {
      hall.leaveRoom(player);
      player.send(CMD.GET_CHANGESERVER_SUCESS, { sid: HALL, port: 0 });
      return;
    }
    const port = sent.int('port');
    const next = port ? hall.rooms.at(port) : hall.rooms.fitting(player.account.coins);
    if (!next) {
      player.send(CMD.GET_CHANGESERVER_ERROR, {});
      return;
    }
    if (player.room !== next) hall.leaveRoom(player);
    player.room = next;
    player.send(CMD.GET_CHANGESERVER_SUCESS, { sid: next.config.id, port: next.config.port });
  },

  [CMD.SEND_LOGIN_GAMESERVER](player, sent) {
    const { account, room } = player;
    const known = sent.int('dwUserID') === account.userID && sent.text('szPassWord') === account.digest;
    if (!room || !known) {
      player.send(CMD.GET_ENTERGAME_ERROR, { szErrorDescribe: '房间登录失败，请重新登录后再试' });
      return;
    }
    player.inRoom = true;
    player.send(CMD.GET_ENTERGAME_COMPLETE, {});
    room.room.enter(player);
  },
};
