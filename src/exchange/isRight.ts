import type { TextField } from '../kelo/gui/index.ts';

/** Writes below a field what is wrong with it, or that nothing is any more. Answers whether it is right. */
export function isRight(warning: TextField, fault: string): boolean {
  warning.text = fault;
  return fault === '';
}
