/**
 * What the framework has to know of the game that it serves: its data, its commands, its windows. The
 * framework knows no game, so it leaves this empty, and `src/screens.ts` fills it in.
 */
// biome-ignore lint/suspicious/noEmptyInterface: see above
export interface Game {}

/** The keys that open windows, and the rows and other small things that they are made of. */
export type WindowKey = keyof Game['windows'];

/** The window of that key, as its openers know it. */
export type Opened<Key extends WindowKey> = NonNullable<Game['windows'][Key]>;

/** The keys of those that open without a word. */
export type QuietKey = {
  [Key in WindowKey]-?: undefined extends Game['windows'][Key] ? Key : never;
}[WindowKey];
