/*
 * Three colours, with channels given from 0 to 1 rather than up to 255.
 */
import { Color } from '../kelo/index.ts';

/** Titles and captions. */
export const GOLD = new Color(1, 0.878, 0.439);
export const PALE = new Color(0.914, 0.929, 1);
export const BLUE = new Color(0.725, 0.773, 1);
