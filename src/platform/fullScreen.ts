/** The same request under its older names, for browsers that know no other. */
const ENTER = ['requestFullscreen', 'webkitRequestFullscreen', 'webkitRequestFullScreen'];
const LEAVE = ['exitFullscreen', 'webkitExitFullscreen', 'webkitCancelFullScreen'];

export const isFullScreen = (): boolean =>
  outerWidth === globalThis.screen.width && outerHeight === globalThis.screen.height;

/** A browser grants it after a touch only, and some phones never do. */
export const launchFullscreen = (element: Element): Promise<void> => callFirst(element, ENTER);
export const exitFullscreen = (): Promise<void> => callFirst(document, LEAVE);

async function callFirst(target: object, names: string[]): Promise<void> {
  const methods = target as Record<string, (() => unknown) | undefined>;
  const name = names.find((name) => methods[name]);
  try {
    if (name) await methods[name]?.();
  } catch {
    // The page stays as it is, which everybody can see.
  }
}
