import { request } from '../../platform/http.ts';
import { Behaviour } from '../core/Behaviour.ts';
import { Event } from '../core/Event.ts';
import { DontRequireReceiver } from '../core/SendMessageOptions.ts';

/** What a request tells the behaviours of its object. */
export class HttpEvent extends Event {
  /** It is on its way. */
  static readonly Open = 'onHttpRequestOpen';
  /** With the reply, parsed. */
  static readonly Data = 'onHttpRequestData';
  /** With whatever text came back, maybe none. */
  static override readonly Error = 'onHttpRequestError';
}

export const RequestMethod = { Get: 0, Post: 1 } as const;
export type RequestMethod = (typeof RequestMethod)[keyof typeof RequestMethod];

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
    this.current = request(
      {
        method: isGet ? 'GET' : 'POST',
        url: isGet ? `${this.url}?${form}` : this.url,
        headers: pairs(this.requestHeader),
        body: isGet ? undefined : form,
      },
      (status, text) => {
        // Forgotten before anyone hears of it: whoever does may send the next request.
        this.current = null;
        this.onReply(status, text);
      },
    );
    this.tell(HttpEvent.Open);
  }

  /** The end of a request that was not dropped; status 0 means that there was no connection. */
  protected onReply(status: number, text: string): void {
    const data = status === 200 ? parse(text) : undefined;
    if (data === undefined) this.tell(HttpEvent.Error, text);
    else this.tell(HttpEvent.Data, data);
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

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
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
