const VIP = 'vip_';
const FACE = /^\[(\d{1,3})\]$/;
/** Older clients put the sender's face and a colon before the words. */
const TAG = /\[\d{1,3}\]/;

/** What was said: a face, "[12]" or "vip_[5]", by the frames that show it, or else words. */
export function readChat(message: string): { frames: string } | { words: string } {
  const isVip = message.startsWith(VIP);
  const words = isVip ? message.slice(VIP.length) : message;
  const face = FACE.exec(words)?.[1];
  if (face) return { frames: `${isVip ? 'vipface.plist/vip_face' : 'chatFace.plist/face'}${face}_{0}.png` };
  return { words: TAG.test(words) && words.includes(':') ? words.split(':')[1] : words };
}
