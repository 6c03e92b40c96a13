/**
 * Trouble on demand, so that tests can see what players see on a bad day. `at` names the message it
 * strikes: a command such as "18,100", in whichever direction it goes, or a path of the web API.
 */
export interface Fault {
  kind: 'lost' | 'late' | 'doubled' | 'broken' | 'cut';
  at: string;
  /** How many messages it strikes; one unless said otherwise. */
  times?: number;
  /** For `late`: by how many milliseconds. */
  by?: number;
}

export class Faults {
  #waiting: Fault[];

  constructor(faults: Fault[] = []) {
    this.#waiting = faults.map((fault) => ({ ...fault }));
  }

  add(...faults: Fault[]): void {
    this.#waiting.push(...faults.map((fault) => ({ ...fault })));
  }

  clear(): void {
    this.#waiting = [];
  }

  /** The fault that strikes this message, if any; it is used up. */
  strike(at: string): Fault | undefined {
    const fault = this.#waiting.find((waiting) => waiting.at === at);
    if (!fault) return undefined;
    fault.times = (fault.times ?? 1) - 1;
    if (fault.times <= 0) this.#waiting.splice(this.#waiting.indexOf(fault), 1);
    return fault;
  }
}
