export interface HttpRequest {
  method: 'GET' | 'POST';
  url: string;
  headers?: Record<string, string>;
  body?: string;
}

export interface HttpEvents {
  /** 1 sent, 2 headers arrived, 3 text arriving, 4 through. */
  change(state: number): void;
  /** Status 0: there was no connection. */
  done(status: number, text: string): void;
}

/** An aborted request says nothing more. */
export function request(what: HttpRequest, on: HttpEvents): { abort(): void } {
  const stop = new AbortController();
  const tell = (state: number) => {
    if (!stop.signal.aborted) on.change(state);
  };

  async function send(): Promise<[status: number, text: string]> {
    try {
      const { method, headers, body } = what;
      const reply = await fetch(what.url, { method, headers, body, signal: stop.signal });
      tell(2);
      tell(3);
      return [reply.status, await reply.text()];
    } catch {
      return [0, ''];
    }
  }

  setTimeout(async () => {
    if (stop.signal.aborted) return;
    tell(1);
    const [status, text] = await send();
    tell(4);
    if (!stop.signal.aborted) on.done(status, text);
  });
  return { abort: () => stop.abort() };
}
