import { dontDestroyOnLoad } from '../kelo/index.ts';
import { BaseBehaviour } from '../vek/index.ts';
import { AppType } from './enums.ts';
import { NativeBridge } from './NativeBridge.ts';

/** Channels that log in and pay through a platform of their own. */
const PLATFORMS: Record<number, AppType> = {
  100011: AppType.XiaoMi,
  110011: AppType.XiaoMi,
  100002: AppType.BaiDu,
  110002: AppType.BaiDu,
  100030: AppType.WPay,
  100134: AppType.Quenta,
  100133: AppType.UC,
};

/** Through which channel this copy of the game came to the player, and what follows from it. */
export class ChannelConfig extends BaseBehaviour {
  static channelID = 0;
  static appTyppe: AppType | null = null;
  /** The folder of this game on the update host. */
  static gameName: 'selvotqrn' | 'tqrn' | null = null;

  /** Sent with the request for the shop's list. */
  static readonly payType = 18;

  /** Login types. */
  static readonly type_Normal = 0;
  static readonly Type_WeiXin = 15;
  static readonly type_QQ = 16;
  static readonly Type_SinaWeibo = 17;

  static GetAppTypeByChannelId(channelID: number): AppType {
    return PLATFORMS[channelID] ?? AppType.Normal;
  }

  /** Whoever listens for "start" on this object finds everything set. */
  start(): void {
    dontDestroyOnLoad(this);
    ChannelConfig.channelID = NativeBridge.getInstance().getChannelId();
    ChannelConfig.appTyppe = ChannelConfig.GetAppTypeByChannelId(ChannelConfig.channelID);
    ChannelConfig.gameName = String(ChannelConfig.channelID).slice(1, 3) === '10' ? 'selvotqrn' : 'tqrn';
  }
}
