import { Button } from '../../kelo/gui/index.ts';
import { Color, piece } from '../../kelo/index.ts';
import { mask } from '../../vek/ui/index.ts';

/** What somebody says, and what is said about rooms. */
export const WORDS = new Color(0.65, 0.8, 1);

/** How much of a panel at the screen's edge lies beyond it, and shows where a notch keeps the rest away. */
export const BEHIND_EDGE = 100;

/** The table stays to be seen around its windows. */
export const tableWindowParts = () => ({ maskBg: mask(0), closeButton: piece(Button) });
