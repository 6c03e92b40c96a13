import { readFileSync } from 'node:fs';

/** A picture or sound that the game asks for. */
export interface Entry {
  /** Below `res/`; `{n}` stands for a number that the game fills in. */
  address: string;
  /** The game cuts this picture by its full size to stretch its middle. */
  stretched: boolean;
}

export function readCatalogue(file: string): Entry[] {
  const [, ...rows] = readFileSync(file, 'utf8').trim().split('\n');
  return rows.map((row) => {
    const [address, , middle] = row.split('\t');
    return { address, stretched: !!middle };
  });
}

/** The addresses that nothing was made for. */
export function missing(catalogue: Entry[], made: string[]): string[] {
  const addresses = new Set([...made, ...made.map((address) => address.replace(/\d+(?=\.\w+$)/, '{n}'))]);
  return catalogue.map(({ address }) => address).filter((address) => !addresses.has(address));
}
