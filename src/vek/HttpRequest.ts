import {
  Debug,
  DontRequireReceiver,
  HttpEvent,
  HttpRequest as Request,
  RequestMethod,
} from '../kelo/index.ts';
import { globals } from './globals.ts';
import { numbers } from './numbers.ts';
import { withoutSecrets } from './secrets.ts';

/** Seconds. */
const PATIENCE = 5;

type Data = Record<string, string | number | boolean>;

/**
 * A request to the web API. Its reply arrives on this component's object as "onHttpRequestData", parsed. One
 * that is refused, broken or missing arrives as "onHttpRequestError", once; a reply that was only late still
 * follows, unless `oneResult` is set.
 */
export class HttpRequest extends Request {
  /** For a reply that leads on, as to a payment or a login: after the error it is not heard any more. */
  oneResult = false;

  private hasFailed = false;
  /** What has no reply yet, maybe after it was given up. */
  private underWay = '';

  /** Asks the web API: `request.ask('createorder', { propID })`. */
  ask(call: string, data?: Data, method?: RequestMethod): void {
    this.url = globals.httpUrl.url + call;
    this.send(data, method);
  }

  /** The same request is not sent again while its reply may still come, but waited for again. */
  override send(data: Data = {}, method: RequestMethod = RequestMethod.Get): void {
    const request = JSON.stringify([method, this.url, data]);
    if (request !== this.underWay) {
      super.send(data, method);
      this.underWay = request;
      Debug.log(`发送HTTP请求${this.url} 参数：${withoutSecrets(data)}`);
    }
    this.hasFailed = false;
    this.cancelInvoke('timeOut');
    this.invoke('timeOut', PATIENCE);
  }

  override abort(): void {
    this.underWay = '';
    this.cancelInvoke('timeOut');
    super.abort();
  }

  timeOut(): void {
    if (this.oneResult) this.abort();
    this.fail('');
  }

  protected override onReply(status: number, text: string): void {
    this.underWay = '';
    this.cancelInvoke('timeOut');
    const data = status === 200 ? parse(text) : null;
    if (data) {
      Debug.log(`收到HTTP请求数据:${withoutSecrets(data)}`);
      this.sendMessage(HttpEvent.Data, data, DontRequireReceiver);
    } else {
      Debug.log(`HTTP请求出错:${this.url}`);
      this.fail(text);
    }
  }

  private fail(text: string): void {
    if (this.hasFailed) return;
    this.hasFailed = true;
    this.sendMessage(HttpEvent.Error, text, DontRequireReceiver);
  }
}

/** Every reply is an object. The page that some networks put in its place is none. */
function parse(text: string): object | null {
  try {
    const data = numbers(JSON.parse(text));
    return typeof data === 'object' ? data : null;
  } catch {
    return null;
  }
}
