/** How names and amounts are made to fit. */
export const Utils = {
  /** Groups the digits before the point: "1234.5万" gives "1,234.5万". */
  formatCutBySymbol(content: number | string, length = 3, symbol = ','): string {
    const ends = new RegExp(`\\B(?=(\\d{${length}})+$)`, 'g');
    return String(content).replace(/\d+/, (digits) => digits.replace(ends, () => symbol));
  },

  /** Cuts a name to a width, with "…" for what is missing. */
  formatStrByLength(name: string | null | undefined, width = 16): string {
    if (!name) return '';
    if (width <= 2 || weigh(name) <= width) return name;
    let kept = '';
    for (const character of name) {
      if (weigh(kept + character) > width) break;
      kept += character;
    }
    return `${kept}…`;
  },
};

/** About how wide a text is drawn: a Latin letter is half as wide as a Chinese character. */
function weigh(text: string): number {
  let weight = 0;
  for (let i = 0; i < text.length; i++) {
    const code = text.charCodeAt(i);
    weight += code < 0x80 ? 1.5 : code < 0x800 ? 2 : 3;
  }
  return weight;
}
