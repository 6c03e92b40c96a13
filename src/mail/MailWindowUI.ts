/*
 * Builds the object tree of the mailbox: two tabs, a list for mails, a list for notices, the panel
 * of the open mail and two hints. The parts are constants, made from the inside out because the
 * larger objects contain the smaller ones, and are handed to MailWin as members as well. Both
 * lists begin at the same place, and MailWin shows only one of them at a time.
 */
import { Button, Layout, List, Scroller, Sprite } from '../kelo/gui/index.ts';
import { Parser, piece, Rect, Resource, sheet, thing } from '../kelo/index.ts';
import {
  buttonObject,
  CAPTION,
  countDot,
  LARGE_SOFT,
  label,
  picture,
  twoTabs,
  verticalList,
  windowObjects,
  windowParts,
} from '../vek/ui/index.ts';
import { MailAttechmentItemUI } from './MailAttechmentItemUI.ts';
import { MailItemUI } from './MailItemUI.ts';
import { MailSystemItemUI } from './MailSystemItemUI.ts';
import { MailWin } from './MailWin.ts';

/**
 * Gives the path of a picture in the mail sheet: 'bg5' becomes 'mail.plist/bg5.png'.
 */
const drawn = (name: string) => `mail.plist/${name}.png`;
const quiet = { color: CAPTION, height: 30 };

const parts = windowParts();
/**
 * The dot with the number of unread mails is made first, since it is passed to the tabs and
 * becomes part of them; MailWin still holds it to show or hide it.
 */
const { number: hotTipsLabel, object: hotTipsObj } = countDot(-8, -10);
const { tabs, object: tabsObject } = twoTabs(['个人消息', '系统消息'], [hotTipsObj]);

/**
 * Each list makes its rows from the tree given here, so the data MailWin passes to refresh must
 * suit that row: MailRow here, notices for the other.
 */
const mailList = piece(List, { itemRenderer: Resource.load(MailItemUI) });
const sysList = piece(List, { itemRenderer: Resource.load(MailSystemItemUI) });
const noItemTips = thing('没有消息的提示label', { x: 53, y: 242 }, [
  label({ ...quiet, text: '非常遗憾，您目前没有新的消息！', size: 24, width: 670, height: 80 }),
]);
const systips = thing('系统消息保存提示', { x: 320, y: 78 }, [
  label({ ...quiet, text: '系统消息保存1天', size: 20, width: 300, textAlign: 'left' }),
]);

const mailDetialLabel = label({
  size: 20,
  width: 320,
  height: 230,
  textAlign: 'left',
  verticalAlign: 'top',
});
const detailScroller = piece(Scroller, { width: 320, height: 230, direction: 'Vertical' });
const attechmentList = piece(List, { itemRenderer: Resource.load(MailAttechmentItemUI) });
/**
 * The disabled picture appears once MailWin finds that the open mail has nothing left to claim.
 */
const receiveButton = piece(Button, { disabled: drawn('btn_yilingqu'), touchDeley: 0 });
/**
 * Hidden as a whole for a mail without attachments. The view is 210 wide and an attachment 83: two
 * take 166, a third would need 249, so from three on the list scrolls sideways.
 */
const fujianObj = thing(
  '附件',
  { x: 10, y: 286 },
  [],
  [
    picture('背景', 0, 0, drawn('bg5')),
    buttonObject('领取按钮', receiveButton, {
      x: 280,
      y: 50.5,
      source: drawn('btn_lingqu'),
      width: 104,
      height: 45,
      pressedScale: 0.9,
    }),
    thing('附件listView', { x: 8, y: 8 }, [
      attechmentList,
      piece(Layout, { type: 'Horizontal' }),
      piece(Scroller, { width: 210, height: 84, direction: 'Horizontal', bounceEnabled: false }),
    ]),
  ],
);
const panel = {
  source: drawn('bg7'),
  width: 360,
  height: 400,
  scale9Rect: new Rect(20, 20, 20, 20),
  mouseEnabled: true,
};
/**
 * The list of mails ends at 25 + 360 = 385, so the panel at 392 leaves a gap of 7. The notices are
 * 725 wide and reach across this place, which is why MailWin hides the panel on their tab.
 */
const mailInfoObj = thing(
  '个人消息',
  { x: 392, y: 120 },
  [],
  [
    thing('右边背景', [piece(Sprite, panel)]),
    thing('保存7天提示', { x: 10, y: 6 }, [
      label({ ...quiet, text: '邮件保存7天，最多保存40封邮件', size: 18, width: 340 }),
    ]),
    picture('描述背景', 10, 38, drawn('bg4')),
    thing('描述', { x: 20, y: 45 }, [detailScroller], [thing('邮件描述', [mailDetialLabel])]),
    fujianObj,
  ],
);

export class MailWindowUI extends Parser {
  /**
   * Both sheets are needed: the pictures named here and in the rows are in 'mail', while 'public'
   * is listed for the window as well.
   */
  override readonly resource = [...sheet('public'), ...sheet('mail')];
  readonly root = thing(
    'MailWindowUI',
    [
      piece(MailWin, {
        ...parts,
        tabs,
        mailList,
        sysList,
        noItemTips,
        systips,
        hotTipsObj,
        hotTipsLabel,
        mailInfoObj,
        mailDetialLabel,
        detailScroller,
        fujianObj,
        attechmentList,
        receiveButton,
      }),
    ],
    windowObjects(parts, LARGE_SOFT, [
      picture('邮箱', 348, 28, drawn('txt_title_youxiang')),
      tabsObject,
      thing('mailListView', { x: 25, y: 120 }, verticalList(mailList, 7, { width: 360, height: 400 })),
      thing('sysListView', { x: 25, y: 120 }, verticalList(sysList, 0, { width: 725, height: 400 })),
      mailInfoObj,
      systips,
      noItemTips,
    ]),
  );
}
