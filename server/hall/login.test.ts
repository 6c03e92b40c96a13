import { afterAll, beforeAll, expect, test } from 'vitest';
import { CMDConfig as CMD } from '../../src/base/CMDConfig.ts';
import { type GameServer, startServer } from '../main.ts';
import { md5, TestClient } from './testClient.ts';

let server: GameServer;
beforeAll(async () => {
  server = await startServer({ seed: 1 });
});
afterAll(() => server.close());

test('a new guest registers, gets all lists in order and takes a chair', async () => {
  const client = await TestClient.open(server.url);
  const login = { ChannelID: 110000, szAccounts: 'web_1', szPassWord: md5('web_1') };
  expect(await client.ask(CMD.SEND_LOGIN, login, CMD.GET_LOGINFAILURE)).toEqual({ lErrorCode: 1 });

  client.send(CMD.SEND_REGIST, { ...login, szTrueName: 'Guest_1', cbGender: 255 });
  const user = await client.next(CMD.GET_LOGINSUCESS);
  expect(user).toMatchObject({ accounts: 'web_1', nickname: 'Guest_1', wChairID: 65535, isDayGet: 1 });
  await client.next(CMD.GET_TOOL_UPDATA);
  expect(await client.next(CMD.GET_LASTSERVERID)).toEqual({ ServerID: 0 });
  const rooms = await client.next(CMD.GET_ROOMDATA);
  await client.next(CMD.GET_ROOMDATA_COMPLETE);
  expect(new Set(rooms.wServerPort).size).toBe(rooms.wServerID.length);
  expect(rooms.wServerID.length).toBeGreaterThanOrEqual(8);

  expect((await client.ask(CMD.SEND_SESSIONID, {}, CMD.GET_SESSIONID)).SessionID).toBeTruthy();
  const shop = await client.ask(CMD.SEND_SHOP_PROPLIST, { paytype: 18 }, CMD.GET_SHOP_PROPLIST);
  expect(shop.CateID).toContain(226);

  const quick = await client.ask(
    CMD.SEND_CHANGESERVER,
    { addr: 'localhost', port: 0 },
    CMD.GET_CHANGESERVER_SUCESS,
  );
  expect(rooms.wServerPort).toContain(quick.port);
  const entry = { dwUserID: user.dwUserID, szPassWord: user.pass, dwProcessVersion: 0 };
  await client.ask(CMD.SEND_LOGIN_GAMESERVER, entry, CMD.GET_ENTERGAME_COMPLETE);
  const seat = await client.ask(CMD.SEND_SIT, { wTableID: 0, wChairID: 65535 }, CMD.GET_STATUS_CHANGE);
  expect(seat).toMatchObject({ dwUserID: user.dwUserID, cbUserStatus: 2 });
});
