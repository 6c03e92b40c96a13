import { SystemMessage, type SystemRecord } from '../base/SystemRecord.ts';
import { StringUtils } from '../vek/index.ts';

export const isAnnouncement = ({ wMessageType }: SystemRecord) => wMessageType === SystemMessage.Announcement;

/** Whether a system message is for everybody to read. */
export const isForAll = (message: SystemRecord) =>
  isAnnouncement(message) || message.wMessageType === SystemMessage.WorldShout;

/** The text on one line. A shout begins with the name of whoever shouts, which `form` sets off from the rest. */
export function said(message: SystemRecord, form: string): string {
  const content = String(message.szContent).replace(/\s*\n\s*/g, ' ');
  const end = content.indexOf(':');
  if (message.wMessageType !== SystemMessage.WorldShout || end < 0) return content;
  return StringUtils.format(form, content.slice(0, end), content.slice(end + 1));
}
