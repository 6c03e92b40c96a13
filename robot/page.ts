/** Wherever the tests run, the server's day ends at the robots' midnight. */
process.env.TZ = 'UTC';

const page = Object.assign(new EventTarget(), { hidden: false });

/** The game looks once whether there is a page around it, so this comes before all of the game's own files. */
Object.assign(globalThis, { document: page });

/** Puts something else in front of the game, or the game in front again. */
export function setHidden(isHidden: boolean): void {
  if (page.hidden === isHidden) return;
  page.hidden = isHidden;
  page.dispatchEvent(new Event('visibilitychange'));
}
