import {
  Debug,
  DontRequireReceiver,
  HttpEvent,
  HttpRequest as Request,
  RequestMethod,
} from '../kelo/index.ts';
import { withoutSecrets } from './secrets.ts';

/** Seconds. */
const PATIENCE = 5;

/**
 * A request to the web API. Its reply arrives on this component's object as "onHttpRequestData", parsed. One
 * that is refused, broken or missing arrives as "onHttpRequestError", once; a reply that was only late still
 * follows, unless `oneResult` is set.
 */
export class HttpRequest extends Request {
  /** For whoever listens to both messages: a request that has failed is over. */
  oneResult = false;

  private hasFailed = false;

  override send(
    data: Record<string, string | number | boolean> = {},
    method: RequestMethod = RequestMethod.Get,
  ): void {
    super.send(data, method);
    Debug.log(`发送HTTP请求${this.url} 参数：${withoutSecrets(data)}`);
    this.hasFailed = false;
    this.invoke('timeOut', PATIENCE);
  }

  override abort(): void {
    this.cancelInvoke('timeOut');
    super.abort();
  }

  timeOut(): void {
    if (this.oneResult) this.abort();
    this.fail('');
  }

  protected override onReply(status: number, text: string): void {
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
    const data = JSON.parse(text);
    return typeof data === 'object' ? data : null;
  } catch {
    return null;
  }
}
