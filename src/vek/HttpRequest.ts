import {
  Debug,
  DontRequireReceiver,
  HttpEvent,
  HttpRequest as Request,
  RequestMethod,
} from '../kelo/index.ts';
import { withoutSecrets } from './secrets.ts';

const PATIENCE = 5;

/**
 * A request to the web API. The reply arrives on this component's object as "onHttpRequestData", parsed. A
 * refused, broken or missing one arrives as "onHttpRequestError", once; the reply that is only late still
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
    this.hasFailed = false;
    super.send(data, method);
    Debug.log(`发送HTTP请求${this.url} 参数：${withoutSecrets(data)}`);
    this.invoke('timeOut', PATIENCE);
  }

  override abort(): void {
    this.cancelInvoke('timeOut');
    super.abort();
  }

  timeOut(): void {
    if (this.oneResult) this.abort();
    this.hasFailed = true;
    this.sendMessage(HttpEvent.Error, '', DontRequireReceiver);
  }

  protected override onReply(status: number, text: string): void {
    this.cancelInvoke('timeOut');
    const data = status === 200 ? parse(text) : undefined;
    if (data !== undefined) Debug.log(`收到HTTP请求数据:${withoutSecrets(data)}`);
    else Debug.log(`HTTP请求出错:${this.url}`);
    if (data !== undefined || !this.hasFailed) super.onReply(status, text);
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
