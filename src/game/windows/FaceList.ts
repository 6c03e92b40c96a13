/*
 * Fills both lists of faces once at the start and then only switches between them. The messages
 * from faceMessages are cut into rows of four, and each row becomes the data of one list item. Tab
 * 0 is open to everybody, tab 1 only while vip is above 0.
 */
import { LanguageConfig } from '../../base/LanguageConfig.ts';
import { ChangeEvent, type List, type Sprite } from '../../kelo/gui/index.ts';
import { BaseBehaviour, type TabBar } from '../../vek/index.ts';
import { faceMessages } from '../chatMessage.ts';

/**
 * It must not exceed the faces that a FaceListItem holds, or the messages beyond them would not be
 * drawn.
 */
const IN_A_ROW = 4;

/** The faces to send: some for everybody, some for those with a VIP card. */
export class FaceList extends BaseBehaviour {
  faceTabbar!: TabBar;
  normallist!: List;
  vipFacelist!: List;
  /** Each darkens its tab while the other is chosen. */
  normalFaceBg!: Sprite;
  vipFaceBg!: Sprite;

  start(): void {
    this.addEvent(ChangeEvent.CHANGE, this.faceTabbar, this.onFaceTabbarChange);
    this.normallist.refresh(inRows(faceMessages(false)));
    this.vipFacelist.refresh(inRows(faceMessages(true)));
    this.showTab(0);
  }

  onFaceTabbarChange(tab: number): void {
    if (tab === 0 || this.appData.userVip.vip > 0) {
      this.showTab(tab);
      return;
    }
    this.showAlert(null, LanguageConfig.error_5004);
    // The bar has already moved to the VIP tab and is put back. The lists were not touched, so the
    // normal one still shows.
    this.faceTabbar.selected = 0;
  }

  private showTab(tab: number): void {
    this.setVisible(this.normallist.gameObject, tab === 0);
    this.setVisible(this.vipFacelist.gameObject, tab === 1);
    this.normalFaceBg.visible = tab === 1;
    this.vipFaceBg.visible = tab === 0;
  }
}

/**
 * Rounding up keeps a last row that is not full: 23 faces make six rows, the last with three. No
 * faces make no rows.
 */
function inRows(faces: readonly string[]): string[][] {
  return Array.from({ length: Math.ceil(faces.length / IN_A_ROW) }, (_, row) =>
    faces.slice(row * IN_A_ROW, (row + 1) * IN_A_ROW),
  );
}
