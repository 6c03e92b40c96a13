/** Nobody sees them, or they turn words around. Those that join or vary characters are needed, as in emoji. */
const UNSEEN =
  /(?![\p{Join_Control}\p{Variation_Selector}\p{Emoji_Component}])[\p{Cs}\p{Default_Ignorable_Code_Point}\u2800\ufff9-\ufffc]/gu;

/** What a client sent, read without trust: whatever is of the wrong kind counts as missing. */
export class Fields {
  readonly #values: Record<string, unknown>;

  constructor(sent: unknown) {
    this.#values = typeof sent === 'object' && sent !== null ? (sent as Record<string, unknown>) : {};
  }

  has(name: string): boolean {
    return Object.hasOwn(this.#values, name);
  }

  /** A whole number; it may have come as text. */
  int(name: string, otherwise = 0): number {
    const value = this.has(name) ? this.#values[name] : undefined;
    const number = typeof value === 'string' && value.trim() ? Number(value) : value;
    return Number.isSafeInteger(number) ? (number as number) : otherwise;
  }

  text(name: string, longest = 64): string {
    const value = this.has(name) ? this.#values[name] : undefined;
    if (typeof value === 'number') return String(value);
    return typeof value === 'string' ? value.slice(0, longest) : '';
  }

  /** With a line break or many blanks in it, a text could go on as if somebody else had said the rest. */
  line(name: string, longest?: number): string {
    return this.text(name, longest)
      .replace(UNSEEN, '')
      .replace(/[\p{Cc}\p{Z}]+/gu, ' ');
  }

  flag(name: string): boolean {
    return this.has(name) && [true, 1, 'true', '1'].includes(this.#values[name] as string);
  }
}
