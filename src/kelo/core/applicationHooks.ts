import { onCover } from '../../platform/page.ts';
import { CallList } from './CallList.ts';

/** Who hears what happens to the whole application, by the name of the hook. */
export const applicationHooks = {
  onApplicationQuit: new CallList(),
  /** Something else covers the game, or the game is in front again. */
  onApplicationPause: new CallList(),
  onApplicationFocus: new CallList(),
};

onCover((isCovered) => applicationHooks[isCovered ? 'onApplicationPause' : 'onApplicationFocus'].run());
