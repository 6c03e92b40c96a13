import { request } from '../../platform/http.ts';
import { Behaviour } from '../core/Behaviour.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';

/** What a request tells the behaviours of its object. */
export const HttpEvent = {
  Open: 'onHttpRequestOpen',
  /** With the reply, parsed. */
  Data: 'onHttpRequestData',
  /** With whatever text came back, maybe none. */
  Error: 'onHttpRequestError',
} as const;

export const RequestMethod = { Get: 0, Post: 1 } as const;
export type RequestMethod = (typeof RequestMethod)[keyof typeof RequestMethod];

const OPENED = 1;
const DONE = 4;

type Value = string | number | boolean;

/** One request at a time; a new one drops the one under way. */
export class HttpRequest extends Behaviour {
  url = '';
  /** Names and values in turn. */
  requestHeader = 'Content-Type,application/x-www-form-urlencoded';

  private current: { abort(): void } | null = null;

  send(data: Record<string, Value>, method: RequestMethod): void {
    this.abort();
    const isGet = method === RequestMethod.Get;
    const form = encode(data);
    const mine = request(
      {
        method: isGet ? 'GET' : 'POST',
        url: isGet ? `${this.url}?${form}` : this.url,
        headers: pairs(this.requestHeader),
        body: isGet ? undefined : form,
      },
      {
        change: (state) => {
          if (state < DONE) this.onHttpStatusChange(state, 0, '');
        },
        done: (status, text) => {
          // Before anyone hears of it: who does may send the next request.
          if (this.current === mine) this.current = null;
          this.onHttpStatusChange(DONE, status, text);
        },
      },
    );
    this.current = mine;
  }

  /** Every step of the request, for subclasses to follow; status 0 at its end means: no connection. */
  onHttpStatusChange(state: number, status: number, text: string): void {
    if (state === OPENED) this.tell(HttpEvent.Open);
    if (state !== DONE) return;
    if (status === 200) this.tell(HttpEvent.Data, JSON.parse(text));
    else this.tell(HttpEvent.Error, text);
  }

  /** Drops the request under way; nothing more is heard of it. */
  abort(): void {
    this.current?.abort();
    this.current = null;
  }

  onDestroy(): void {
    this.abort();
  }

  private tell(message: string, value?: unknown): void {
    this.sendMessage(message, value, DontRequireReceiver);
  }
}

function encode(data: Record<string, Value>): string {
  return Object.entries(data)
    .map((pair) => pair.map(encodeURIComponent).join('='))
    .join('&');
}

function pairs(list: string): Record<string, string> {
  const words = list.split(',');
  const result: Record<string, string> = {};
  for (let i = 0; i + 1 < words.length; i += 2) result[words[i]] = words[i + 1];
  return result;
}
