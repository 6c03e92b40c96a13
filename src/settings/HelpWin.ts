import { ChangeEvent, Scroller, Sprite } from '../kelo/gui/index.ts';
import type { GameObject } from '../kelo/index.ts';
import { type TabBar, Window } from '../vek/index.ts';

/** The help: a page behind each tab. */
export class HelpWin extends Window {
  btnsTabBar!: TabBar;
  pages!: readonly GameObject[];

  override start(): void {
    super.start();
    this.addEvent(ChangeEvent.CHANGE, this.btnsTabBar, this.setSelectUI);
    for (const page of this.pages) this.addEvent('complete', pictureOf(page), this.showWait);
    this.setSelectUI(0);
  }

  setSelectUI(select: number): void {
    for (const [i, page] of this.pages.entries()) page.active = i === select;
    // A long page begins at its top again.
    this.pages[select].getComponent(Scroller)?.refresh();
    this.showWait();
  }

  /** While the page in view is still on its way. */
  private showWait(): void {
    const page = this.pages.find(({ active }) => active);
    if (page && pictureOf(page).contentWidth === 0) this.showWindowLoading();
    else this.hideWindowLoading();
  }
}

const pictureOf = (page: GameObject) => page.getComponentInChildren(Sprite) as Sprite;
