export const StringUtils = {
  /** Puts the values in the places "{0}", "{1}" and so on; each value fills the first place of its number. */
  format(text: string, ...values: unknown[]): string {
    return values.reduce<string>((filled, value, i) => filled.replace(`{${i}}`, () => String(value)), text);
  },

  /** True for nothing, an empty text and an empty list. */
  isEmpty(value: unknown): boolean {
    return value == null || (value as { length?: number }).length === 0;
  },

  trim(text: string): string {
    return text.trim();
  },
};
