import { pass } from '../kelo/testing.ts';
import type { openSession } from '../session/testing.ts';
import { Window } from '../vek/index.ts';
import type { MailWin } from './MailWin.ts';
import { MailWindowUI } from './MailWindowUI.ts';

type Session = Pick<ReturnType<typeof openSession>, 'receive'>;

/** Opens the only mail there is, and answers what a tap on its button does. */
export function claimMail({ receive }: Session) {
  const window = new MailWindowUI().init().getComponent(Window) as MailWin;
  pass();
  receive('207,102', { Mid: [5], PropID: [20], PropNum: [500], Times: ['2099-01-01 12:00:00'] });
  return () => window.onReceiveBtn();
}
