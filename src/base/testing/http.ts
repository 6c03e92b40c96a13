import type { HttpReply, HttpRequest } from '../../platform/http.ts';

interface Sent {
  /** The name of the call, and what it was told. */
  call: string;
  data: Record<string, string>;
  answer(reply: unknown): void;
  /** There is no way through. */
  fail(): void;
}

/** What was asked of the web API. Stands in for `platform/http.ts`. */
export const requests: Sent[] = [];

export function request({ url, body }: HttpRequest, done: HttpReply): { abort(): void } {
  let isAborted = false;
  const { pathname, searchParams } = new URL(url);
  requests.push({
    call: pathname.replace('/api/', ''),
    data: Object.fromEntries(body ? new URLSearchParams(body) : searchParams),
    answer: (reply) => {
      if (!isAborted) done(200, JSON.stringify(reply));
    },
    fail: () => {
      if (!isAborted) done(0, '');
    },
  });
  return {
    abort: () => {
      isAborted = true;
    },
  };
}
