import { CallList } from './CallList.ts';

/** Who is asked before the application ends. */
export const quitCallbacks = new CallList();
