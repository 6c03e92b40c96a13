/*
 * Measures how long the mail window takes to show 500 mails, then how long a frame of scrolling
 * through them takes. Each round of the first part opens a fresh window outside the clock. The
 * second part scrolls the window that the last of those rounds left open, so the order matters.
 */
import { Scroller } from '../../../src/kelo/gui/index.ts';
import { destroyImmediate, Resource, stage } from '../../../src/kelo/index.ts';
import { MailWin } from '../../../src/mail/MailWin.ts';
import { MailWindowUI } from '../../../src/mail/MailWindowUI.ts';
import { waitFor } from '../measure.ts';
import { draw, openSurroundings, pass } from '../scenery.ts';

const MAILS = 500;
/** Design pixels that a quick finger moves in a frame. */
const STEP = 60;

const each = <T>(make: (i: number) => T): T[] => Array.from({ length: MAILS }, (_, i) => make(i));
/**
 * One array for each property: index i in all of them is one mail. Odd ones get PropID 20 and
 * PropNum 500, even ones 0 in both.
 */
const mails = {
  Mid: each((i) => i + 1),
  NickName: each((i) => `山间明月${i}`),
  Msg: each(() => '送您一份免费游戏币，祝您牌运亨通！'.repeat(5)),
  Times: each((i) => `2026-12-${(i % 28) + 1} 12:00:00`),
  PropID: each((i) => (i % 2) * 20),
  PropNum: each((i) => (i % 2) * 500),
  RewardType: each(() => 0),
  isLook: each(() => 0),
};

const { socket } = openSurroundings();
await Resource.loadResources(new MailWindowUI().resource);

let window: MailWin | null = null;
function open(): void {
  if (window) destroyImmediate(window.gameObject);
  window = new MailWindowUI().init().getComponent(MailWin) as MailWin;
  pass();
  draw(stage.node);
}

waitFor(
  `Opening ${MAILS} mails`,
  open,
  () => {
    socket.sendMessage('207,102', mails);
    pass();
    draw(stage.node);
  },
  { most: 30 },
);

/**
 * The cast is needed because TypeScript still takes the variable for null here: it does not see
 * that `open` assigns it.
 */
const scroller = (window as MailWin | null)?.mailList.getComponent(Scroller) as Scroller;
const { x, y } = scroller.computeBounds();
/**
 * The finger is never lifted: frame 1 is 60 pixels above the start, frame 100 is 6000.
 */
const finger = (frame: number) => ({ id: 1, x, y: y - frame * STEP });
let frame = 0;
scroller.take(finger(frame));
waitFor(
  'A frame of scrolling through them',
  () => {},
  () => {
    scroller.move(finger(++frame));
    pass();
    draw(stage.node);
  },
  { most: 4 },
);
