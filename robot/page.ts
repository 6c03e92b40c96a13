/** What the game's clock knows of the page around it. It looks once, so this has to be there before the game. */
const document = Object.assign(new EventTarget(), { hidden: false });
Object.assign(globalThis, { document });

/** Puts something else in front of the game, or the game in front again. */
export function setHidden(isHidden: boolean): void {
  if (document.hidden === isHidden) return;
  document.hidden = isHidden;
  document.dispatchEvent(new Event('visibilitychange'));
}
