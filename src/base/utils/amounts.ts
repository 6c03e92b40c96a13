const UNITS = [
  { value: 1e12, name: '兆' },
  { value: 1e8, name: '亿' },
  { value: 1e4, name: '万' },
];

/** The short form of an amount: cut, never rounded. */
export function formatCurrency(num: number | string): string {
  const amount = Number.parseFloat(String(num)) || 0;
  const unit = UNITS.find(({ value }) => amount >= value);
  if (!unit) return toFixed(amount, 0);
  return toFixed(amount / unit.value, 1) + unit.name;
}

/** Cuts what follows the given number of decimals. */
export function toFixed(value: number | string, length: number): string {
  const [whole, decimals] = String(value).split('.');
  return length > 0 && decimals ? `${whole}.${decimals.slice(0, length)}` : whole;
}

export function isInteger(x: number | string): boolean {
  return Number(x) % 1 === 0;
}

/** Groups the digits of a whole number by three. */
export function toThousands(num: number | string | null | undefined): string {
  const text = String(num || 0);
  return text.includes('.') ? text : text.replace(/\B(?=(\d{3})+$)/g, ',');
}
