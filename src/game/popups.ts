import { LanguageConfig } from '../base/LanguageConfig.ts';
import { type GameObject, hasScreen } from '../kelo/index.ts';
import { type BaseBehaviour, type Handler, Window } from '../vek/index.ts';

/** Does something only when the player confirms it. */
export function ask(owner: BaseBehaviour, question: string, action: Handler): void {
  const { tishi, confirm } = LanguageConfig;
  owner.showDialog(null, question, tishi, confirm, '取消', action, null, owner);
}

/** Opens a window with what it needs to know. */
export function openWindow<Opened extends Window>(
  owner: BaseBehaviour,
  key: string,
  given: object = {},
  opened?: (window: Opened) => void,
): void {
  owner.addWindow(key, (root: GameObject) => {
    const window = Object.assign(root.getComponent(Window) as Opened, given);
    opened?.(window);
  });
}

/** The same for a window that nobody has asked for: while the game does not have it, nothing happens. */
export function offerWindow(owner: BaseBehaviour, key: string, given: object): void {
  if (hasScreen(key)) openWindow(owner, key, given);
}
