import type { Sprite } from '../kelo/gui/index.ts';
import { Application } from '../kelo/index.ts';
import { BaseBehaviour, type Responses } from '../vek/index.ts';
import { CMDConfig } from './CMDConfig.ts';

/** The sprites that show a user with a photo, or will when its address has come. */
interface Shown {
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
  private readonly headSpriteHistory = new Map<number, Shown>();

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
    const known = this.headUrlHistory.get(userID);
    if (!refresh) {
      // It stands in until the photo is there.
      sprite.source = sysHeadPath;
      if (known) sprite.source = known;
    }
    const avaters = this.headSpriteHistory.get(userID)?.avaters ?? new Set();
    this.headSpriteHistory.set(userID, { sysHeadPath, avaters: avaters.add(sprite) });
    if (refresh || !known) this.socket.fetch(CMDConfig.SEND_GET_HEADPHOTO, { userid: userID });
  }

  onGetHeadInfo({ userid, Data }: { userid: number; Data?: string }): void {
    const shown = this.headSpriteHistory.get(userid);
    if (!shown) return;
    const address = Data || shown.sysHeadPath;
    this.headUrlHistory.set(userid, address);
    for (const sprite of shown.avaters) {
      if (sprite.isDestroyed) shown.avaters.delete(sprite);
      else sprite.source = address;
    }
  }

  onClearAvaterList(): void {
    this.headSpriteHistory.clear();
  }
}
