import type { Game } from './game.ts';

/** Something asked of the game server that has no answer yet. */
export interface Request {
  readonly cmd: Game['command'];
  readonly data: object;
  /** The command of its answer. */
  readonly answer: string;
}

/** Knows what is under way, and which message answers it. */
export class Requests {
  readonly underWay = new Set<Request>();
  /** The last answer of each kind, as it came, until there is other news of that kind or somebody asks for it. */
  private readonly answers = new Map<string, string>();

  /** Nothing, when the same request is under way. */
  begin(cmd: Game['command'], data: object, answer = above(cmd)): Request | null {
    const text = JSON.stringify(data);
    for (const other of this.underWay) {
      if (other.cmd === cmd && JSON.stringify(other.data) === text) return null;
    }
    const request = { cmd, data, answer };
    this.underWay.add(request);
    this.answers.delete(answer);
    return request;
  }

  has(cmd: string, data?: object): boolean {
    const text = data && JSON.stringify(data);
    return [...this.underWay].some(
      (request) => request.cmd === cmd && (!text || JSON.stringify(request.data) === text),
    );
  }

  /** Answers whether the request was still under way. */
  end(request: Request): boolean {
    return this.underWay.delete(request);
  }

  endAll(): Request[] {
    const all = [...this.underWay];
    this.underWay.clear();
    return all;
  }

  /** After this the same answer is a new one, whoever had asked before. */
  onSend(cmd: string): void {
    this.answers.delete(above(cmd));
  }

  /** Ends the request that a message answers. */
  endAnswered(command: string, reply: unknown): Request | null {
    for (const request of this.underWay) {
      if (request.answer !== command || !isAbout(request, reply)) continue;
      this.end(request);
      return request;
    }
    return null;
  }

  /** Ends the request that a message answers, and tells one that comes a second time from a new one. */
  isNews(command: string, reply: unknown, text: string): boolean {
    if (this.endAnswered(command, reply)) this.answers.set(command, text);
    else if (this.answers.get(command) === text) return false;
    else this.answers.delete(command);
    return true;
  }
}

/**
 * Where an answer names what was asked about (a task, a mail, a friend), it has to be the same. That stands first in
 * a request: the rest may agree in the answer to another one, and differ in the right one, as a name that had bad
 * words does. A list of tasks names its kind, which was asked for as `tp`, as `ttp`, and prizes name their wheel as
 * `tid`. `get` names nothing: 1 asks for money, and 0 answers that there is none.
 */
function isAbout({ data }: Request, reply: unknown): boolean {
  const [[name, id] = ['']] = Object.entries(data).filter(([name]) => name !== 'get');
  const names = reply as Record<string, unknown> | null;
  const named = names?.ttp ?? names?.tid ?? names?.[name];
  return named === undefined || typeof named === 'object' || String(named) === String(id);
}

/** The server answers most commands with the one 100 above: "201,8" with "201,108". */
function above(cmd: string): string {
  const [main, sub] = cmd.split(',').map(Number);
  return `${main},${sub + 100}`;
}
