import type { ShopInfo } from '../base/ShopInfo.ts';
import { Utils } from '../base/Utils.ts';
import { type Button, type Sprite, type TextField, TouchEvent } from '../kelo/gui/index.ts';
import { BaseBehaviour } from '../vek/index.ts';

/** As texts are weighed: there is room for one line of each. */
const NAME_WIDTH = 54;
const LINE_WIDTH = 66;

/** A coin pack on offer, with a button that buys it. */
export class PackRow extends BaseBehaviour {
  nameLabel!: TextField;
  descLabel!: TextField;
  img!: Sprite;
  buyBtn!: Button;

  private pack: ShopInfo | null = null;

  start(): void {
    this.addEvent(TouchEvent.TouchTab, this.buyBtn, () => {
      if (this.pack) this.appData.utilGlobalModule.dealBuyProp(this.pack);
    });
  }

  /** Without a pack the row is not there. */
  show(pack: ShopInfo | null): void {
    this.pack = pack;
    this.gameObject.renderer.enabled = pack !== null;
    if (!pack) return;
    this.nameLabel.text = Utils.formatStrByLength(pack.name, NAME_WIDTH);
    this.descLabel.text = Utils.formatStrByLength(pack.desc.replaceAll('\n', ''), LINE_WIDTH);
    this.img.source = pack.path;
  }
}
