import { Utils as Framework } from '../vek/Utils.ts';
import * as amounts from './utils/amounts.ts';
import * as checks from './utils/checks.ts';
import * as dates from './utils/dates.ts';
import * as levels from './utils/levels.ts';
import * as lists from './utils/lists.ts';
import * as words from './utils/words.ts';

/** The small helpers that every screen uses: the framework's, and the game's own, which count where both have one. */
export const Utils = { ...Framework, ...amounts, ...checks, ...dates, ...levels, ...lists, ...words };
