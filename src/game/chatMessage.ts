const VIP = 'vip_';
const FACE = /^\[([1-9]\d?)\]$/;
/** Older clients put the sender's face and a colon before the words. */
const TAG = /\[\d{1,3}\]/;

/** How many faces there are: for everybody, and for those with a VIP card. */
const NORMAL_FACES = 24;
const VIP_FACES = 23;

/** The messages that stand for the faces of either kind: "[12]" and "vip_[5]". */
export const faceMessages = (isVip: boolean): string[] =>
  Array.from({ length: isVip ? VIP_FACES : NORMAL_FACES }, (_, i) => `${isVip ? VIP : ''}[${i + 1}]`);

/** What was said: a face, by the frames that show it, or else words. */
export function readChat(message: string): { frames: string } | { words: string } {
  const isVip = message.startsWith(VIP);
  const face = Number(FACE.exec(isVip ? message.slice(VIP.length) : message)?.[1]);
  if (face <= (isVip ? VIP_FACES : NORMAL_FACES)) {
    return { frames: `${isVip ? 'vipface.plist/vip_face' : 'chatFace.plist/face'}${face}_{0}.png` };
  }
  return { words: TAG.test(message) && message.includes(':') ? message.split(':')[1] : message };
}
