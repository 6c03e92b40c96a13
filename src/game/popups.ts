import { LanguageConfig } from '../base/LanguageConfig.ts';
import type { GameObject } from '../kelo/index.ts';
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
