import { CMDConfig } from '../src/base/CMDConfig.ts';
import { PublicCardsPanel } from '../src/game/PublicCardsPanel.ts';
import { Button } from '../src/kelo/gui/index.ts';
import { piece } from '../src/kelo/index.ts';
import { LoginWin } from '../src/login/LoginWin.ts';
import { BaseBehaviour, type Responses } from '../src/vek/index.ts';

/** Mistakes that the compiler has to find. Nothing here ever runs: the types are the test. */
export class Mistakes extends BaseBehaviour {
  // @ts-expect-error: the method is called otherwise.
  override readonly response: Responses<Mistakes> = { onRoomLst: '19,101' };
  onRoomList(): void {}

  ask(): void {
    // @ts-expect-error: that is what the server answers.
    this.socket.send(CMDConfig.GET_SHOP_PROPLIST);
    // @ts-expect-error: the server answers nothing to that.
    this.socket.ask(CMDConfig.SEND_MAIL_LOOKOVER, { mid: 1 });
  }

  open(): void {
    // @ts-expect-error: there is no such window.
    this.addWindow('prefab/LoginWindow');
    // @ts-expect-error: it has to be told what is new.
    this.addWindow('prefab/UpdateWindowUI');
    // @ts-expect-error: it does not take that.
    this.addWindow('prefab/ShopWindowUI', (_, shop) => shop.setChoosedIndex('props'));
  }
}

// @ts-expect-error: the window cannot do without its fields.
export const unwired = piece(LoginWin, { loginButton: piece(Button) });

// @ts-expect-error: nor the board without its cards.
export const bare = piece(PublicCardsPanel);
