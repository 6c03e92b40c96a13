import type { Sprite } from '../kelo/gui/index.ts';
import { Application } from '../kelo/index.ts';
import { BaseBehaviour, type Responses } from '../vek/index.ts';
import { CMDConfig } from './CMDConfig.ts';

/** Sprites that a user's address is under way for. */
interface Waiting {
  sysHeadPath: string;
  avaters: Set<Sprite>;
}

/** Shows avatars: a system head at once, an uploaded photo when the game server has told its address. */
export class HeadLoadLogic extends BaseBehaviour {
  /** The face of those who have uploaded a photo. */
  static readonly CustomFaceID = 9;
  private static instance: HeadLoadLogic;

  override readonly response: Responses<HeadLoadLogic> = { onGetHeadInfo: CMDConfig.GET_GET_HEADPHOTO };

  /** Addresses by user. */
  private readonly headUrlHistory = new Map<number, string>();
  private readonly headSpriteHistory = new Map<number, Waiting>();

  constructor() {
    super();
    HeadLoadLogic.instance = this;
  }

  static getInstance(): HeadLoadLogic {
    return HeadLoadLogic.instance;
  }

  /** `refresh` asks again for a photo that has changed. */
  onSetAvater(
    sprite: Sprite,
    userID: number,
    sysHeadPath: string,
    faceID = HeadLoadLogic.CustomFaceID,
    refresh = false,
  ): void {
    // A seat or row that now shows somebody else must not get the former player's photo later.
    for (const { avaters } of this.headSpriteHistory.values()) avaters.delete(sprite);

    if (faceID !== HeadLoadLogic.CustomFaceID || Application.isWebPlayer) {
      sprite.source = sysHeadPath;
      return;
    }
    if (!refresh) {
      const known = this.headUrlHistory.get(userID);
      sprite.source = known ?? sysHeadPath;
      if (known) return;
    }
    const avaters = this.headSpriteHistory.get(userID)?.avaters ?? new Set();
    this.headSpriteHistory.set(userID, { sysHeadPath, avaters: avaters.add(sprite) });
    this.socket.send(CMDConfig.SEND_GET_HEADPHOTO, { userid: userID });
  }

  onGetHeadInfo({ userid, Data }: { userid: number; Data?: string }): void {
    const waiting = this.headSpriteHistory.get(Number(userid));
    if (!waiting) return;
    const address = Data || waiting.sysHeadPath;
    this.headUrlHistory.set(Number(userid), address);
    for (const sprite of waiting.avaters) if (!sprite.isDestroyed) sprite.source = address;
    waiting.avaters.clear();
  }

  onClearAvaterList(): void {
    this.headSpriteHistory.clear();
  }
}
