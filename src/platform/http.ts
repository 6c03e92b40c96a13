export interface HttpRequest {
  method: 'GET' | 'POST';
  url: string;
  headers?: Record<string, string>;
  body?: string;
}

/** Status 0: there was no connection. */
export type HttpReply = (status: number, text: string) => void;

/** Answers once, later; an aborted request says nothing more. */
export function request(what: HttpRequest, done: HttpReply): { abort(): void } {
  const stop = new AbortController();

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
    if (!stop.signal.aborted) done(...reply);
  });
  return { abort: () => stop.abort() };
}
