import { NativeBridge } from './NativeBridge.ts';

/** What the phone's analytics hear of the player. */
const Event = { Enters: 0, LeavesGame: 2, PageBegins: 3, PageEnds: 4 } as const;

const tell = (event: number, info: Record<string, string>) =>
  NativeBridge.getInstance().onAddUMEvent(event, info);

/** The player has come to a page; each is told by the name of its view. */
export function beginVisit(page: string): void {
  tell(Event.Enters, { level: page });
  tell(Event.PageBegins, { pageName: page });
}

export function endVisit(page: string): void {
  tell(Event.PageEnds, { pageName: page });
}

/** The player signs out, or ends the game on purpose. */
export function leaveGame(): void {
  tell(Event.LeavesGame, {});
}
