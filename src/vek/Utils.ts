const UNITS = [
  { value: 1e12, name: '兆' },
  { value: 1e8, name: '亿' },
  { value: 1e4, name: '万' },
];

/** How names and amounts are made to fit. Whoever makes a screen takes the game's `Utils`, which has them too. */
export const Utils = {
  /** The short form of an amount: cut, never rounded. */
  formatCurrency(amount: number | string, decimals = 2): string {
    const value = Number.parseFloat(String(amount)) || 0;
    const unit = UNITS.find((unit) => value >= unit.value);
    return unit ? Utils.toFixed(value / unit.value, decimals) + unit.name : Utils.toFixed(value, 0);
  },

  /** Cuts what follows the given number of decimals. */
  toFixed(value: number | string, length: number): string {
    const [whole, decimals] = String(value).split('.');
    return length > 0 && decimals ? `${whole}.${decimals.slice(0, length)}` : whole;
  },

  /** Groups the digits before the point: "1234.5万" gives "1,234.5万". */
  formatCutBySymbol(content: number | string, length = 3, symbol = ','): string {
    const ends = new RegExp(`\\B(?=(\\d{${length}})+$)`, 'g');
    return String(content).replace(/\d+/, (digits) => digits.replace(ends, () => symbol));
  },

  /** Cuts a name to a width, with "…" for what is missing. */
  formatStrByLength(name: string | null | undefined, width = 16): string {
    if (!name) return '';
    if (width <= 2 || Utils.getUtf8Length(name) <= width) return name;
    let kept = '';
    for (const character of name) {
      if (Utils.getUtf8Length(kept + character) > width) break;
      kept += character;
    }
    return `${kept}…`;
  },

  /** About how wide a text is drawn: a Latin letter is half as wide as a Chinese character. */
  getUtf8Length(text: string): number {
    let weight = 0;
    for (let i = 0; i < text.length; i++) {
      const code = text.charCodeAt(i);
      weight += code < 0x80 ? 1.5 : code < 0x800 ? 2 : 3;
    }
    return weight;
  },

  /** Gives the target the source's values of what it has itself, when `override` is set. */
  copy(source: object | null, target: object | null, override = false): void {
    if (!source || !target || !override) return;
    const own = Object.keys(target);
    const known = Object.entries(source).filter(([key]) => own.includes(key));
    Object.assign(target, Object.fromEntries(known));
  },
};
