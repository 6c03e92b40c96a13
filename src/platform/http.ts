export interface HttpRequest {
  method: 'GET' | 'POST';
  url: string;
  headers?: Record<string, string>;
  body?: string;
}

/** Status 0: there was no connection, or no answer. */
export type HttpReply = (status: number, text: string) => void;

/** Milliseconds. Out in a dead spot nobody says that no answer will come. */
const PATIENCE = 30_000;

/** Answers once, later; an aborted request says nothing more. */
export function request(what: HttpRequest, done: HttpReply): { abort(): void } {
  const stop = new AbortController();
  let isDropped = false;
  const patience = setTimeout(() => stop.abort(), PATIENCE);

  async function send(): Promise<[status: number, text: string]> {
    try {
      const { url, method, headers, body } = what;
      const reply = await fetch(url, { method, headers, body, signal: stop.signal });
      return [reply.status, await reply.text()];
    } catch {
      return [0, ''];
    }
  }

  send().then((reply) => {
    clearTimeout(patience);
    if (!isDropped) done(...reply);
  });
  return {
    abort: () => {
      isDropped = true;
      stop.abort();
    },
  };
}
