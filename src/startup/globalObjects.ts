/*
 * Builds the tree of objects that the scenes share, with `GlobalBehaviour` at its root. A
 * component that another one needs is made first as a constant, then both handed over as a field
 * and placed on an object of its own. Scenes reach some of them through the root: `LoadView`
 * starts a login by way of `globalBehaviour.loginLogic`.
 */
import { AppData } from '../base/AppData.ts';
import { ChannelConfig } from '../base/ChannelConfig.ts';
import { HeadLoadLogic } from '../base/HeadLoadLogic.ts';
import { PersonalData } from '../base/module/PersonalData.ts';
import { NativeBridge } from '../base/NativeBridge.ts';
import { UtilGlobalModule } from '../base/UtilGlobalModule.ts';
import { GameData } from '../game/GameData.ts';
import { AudioTool, piece, type Thing, thing } from '../kelo/index.ts';
import { Login } from '../login/Login.ts';
import { MailNews } from '../mail/MailNews.ts';
import { config } from '../platform/config.ts';
import { PhoneBinding } from '../profile/PhoneBinding.ts';
import { ChangeServer } from '../session/ChangeServer.ts';
import { Invitations } from '../session/Invitations.ts';
import { SitDown } from '../session/SitDown.ts';
import { SystemMassage } from '../session/SystemMassage.ts';
import { FriendNews } from '../social/FriendNews.ts';
import { GlobalBehaviour, HttpRequest, HttpUrl, WebSocket } from '../vek/index.ts';

/**
 * What lives for the whole run. The order counts: objects start in it, and whoever subscribes to a command
 * first hears it first.
 */
export function globalObjects(): Thing {
  // Made inside the function, so each call gives a fresh set. These three are fields of
  // `GlobalBehaviour` and also stand on their own objects below it; both places must get the same
  // constant, or there would be two of each.
  const loginLogic = piece(Login);
  const changeServerLogic = piece(ChangeServer);
  const sitDownLogic = piece(SitDown);
  const gameData = piece(GameData);
  // Every purpose has its own request, because listeners are tied to the request object, as
  // `LoadView` does with its two.
  const getThirdPartyLoginHttpRequest = piece(HttpRequest);
  const dealWeiXinOrderHttpRequest = piece(HttpRequest);
  const dealShengFuTongHttpRequest = piece(HttpRequest);
  const creatOrderHttpRequest = piece(HttpRequest);
  const getBlindStateHttpRequest = piece(HttpRequest);
  // This one belongs to `PhoneBinding`, though its object hangs beside the four requests of
  // `utilGlobalModule`.
  const blindHttpRequest = piece(HttpRequest);
  const utilGlobalModule = piece(UtilGlobalModule, {
    dealWeiXinOrderHttpRequest,
    dealShengFuTongHttpRequest,
    creatOrderHttpRequest,
    getBlindStateHttpRequest,
  });

  // `LoadView` searches below this root for `ChannelConfig` and goes on at its 'start' event, so
  // it has to stay in the tree; as the last child it starts after its siblings. The address for
  // `HttpUrl` ends in a slash because names are appended directly, as in
  // `${this.httpUrl.url}getversioninfo`.
  return thing(
    '全局对象集合',
    [piece(GlobalBehaviour, { loginLogic, changeServerLogic, sitDownLogic })],
    [
      thing(
        'NativeBridge',
        [piece(NativeBridge, { getThirdPartyLoginHttpRequest })],
        [thing('验证第三方信息http', [getThirdPartyLoginHttpRequest])],
      ),
      thing('WebSocket', [piece(WebSocket, { serverList: [config.gameServer] })]),
      thing('HttpUrl', [piece(HttpUrl, { serverList: [`${config.webApi}/api/`] })]),
      thing('AppData', [piece(AppData, { gameData, utilGlobalModule })]),
      thing('Login', [loginLogic]),
      thing('ChangeServer', [changeServerLogic]),
      thing('SitDownLogic', [sitDownLogic]),
      thing('GameData', [gameData]),
      thing('SystemMassage', [piece(SystemMassage)]),
      thing(
        'UtilGlobalModule',
        [
          utilGlobalModule,
          piece(FriendNews),
          piece(Invitations),
          piece(MailNews),
          piece(PersonalData),
          piece(PhoneBinding, { blindHttpRequest }),
        ],
        [
          thing('微信下单http', [dealWeiXinOrderHttpRequest]),
          thing('提交盛付通点密http', [dealShengFuTongHttpRequest]),
          thing('请求订单号http', [creatOrderHttpRequest]),
          thing('获取手机绑定状态http', [getBlindStateHttpRequest]),
          thing('绑定手机http', [blindHttpRequest]),
        ],
      ),
      thing('AudioTool', [piece(AudioTool)]),
      thing('头像加载逻辑', [piece(HeadLoadLogic)]),
      thing('ChannelConfig', [piece(ChannelConfig)]),
    ],
  );
}
