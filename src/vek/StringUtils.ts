export const StringUtils = {
  /**
   * Puts the values in the places "{0}", "{1}" and so on; each value fills the first place of its number. A value
   * that reads like a place is none: players may call themselves "{1}".
   */
  format(text: string, ...values: unknown[]): string {
    const filled = new Set<string>();
    return text.replace(/\{(\d+)\}/g, (place, number) => {
      if (number >= values.length || filled.has(place)) return place;
      filled.add(place);
      return String(values[number]);
    });
  },

  /** True for nothing, an empty text and an empty list. */
  isEmpty(value: unknown): boolean {
    return value == null || (value as { length?: number }).length === 0;
  },

  trim(text: string): string {
    return text.trim();
  },
};
