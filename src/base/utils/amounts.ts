// Not by way of the whole framework: a test of the practice server reads prizes as the game does.
import { Utils } from '../../vek/Utils.ts';

/** The short form of an amount: cut, never rounded. */
export const formatCurrency = (num: number | string): string => Utils.formatCurrency(num, 1);

export function isInteger(x: number | string): boolean {
  return Number(x) % 1 === 0;
}

/** Groups the digits of a whole number by three. */
export function toThousands(num: number | string | null | undefined): string {
  const text = String(num || 0);
  return text.includes('.') ? text : text.replace(/\B(?=(\d{3})+$)/g, ',');
}
