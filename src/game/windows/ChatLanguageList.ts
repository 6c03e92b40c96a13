import { LanguageConfig } from '../../base/LanguageConfig.ts';
import type { List } from '../../kelo/gui/index.ts';
import { BaseBehaviour } from '../../vek/index.ts';

/** What is often said at a table. */
export class ChatLanguageList extends BaseBehaviour {
  list!: List;

  start(): void {
    this.list.refresh([...LanguageConfig.quickChatList]);
  }
}
