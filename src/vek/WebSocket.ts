import { BinaryType, Debug, DontRequireReceiver, dontDestroyOnLoad, Socket } from '../kelo/index.ts';
import { readCommand, writeHead } from './bytes.ts';
import { Event } from './Event.ts';
import type { Game } from './game.ts';
import { globals } from './globals.ts';
import { numbers } from './numbers.ts';
import { type Request, Requests } from './requests.ts';
import { withoutSecrets } from './secrets.ts';
import { Window } from './Window.ts';

/** Seconds. A line that is dead is noticed sooner. */
const PATIENCE = 10;
/** The same for something to show: a window waits a little longer. */
const SECOND_TRY = 5;

/** Why there is no answer: it has not come, or nothing was sent. */
type Reason = 'noAnswerTip' | 'windowLoadFailTip';

/**
 * The connection to the game server. A command is a text of two numbers, "18,11". What the server sends
 * arrives as a message of that name on this component's object; behaviours subscribe by their `response`.
 */
export class WebSocket extends Socket {
  /** The addresses of the game servers, and which of them is used. */
  serverList: readonly string[] = [];
  currentURL = 0;
  override binaryType: BinaryType = BinaryType.Arraybuffer;

  private readonly requests = new Requests();
  /** What was fetched and has not come. */
  private readonly wanted = new Requests();

  constructor() {
    super();
    globals.socket = this;
  }

  static getInstance(): WebSocket {
    return globals.socket;
  }

  /** The line is up, and the last login on it is through. */
  get isLoggedIn(): boolean {
    return this.connected && globals.globalBehaviour.loginLogic.isComplete;
  }

  awake(): void {
    this.url = this.serverList[this.currentURL];
    dontDestroyOnLoad(this);
  }

  override connect(): void {
    Debug.log(`正在连接${this.url}`);
    this.giveUpOn(this.requests.endAll());
    super.connect();
  }

  /**
   * Sends what must not happen twice: a purchase, a claim, a change. The same request is not sent again while
   * its answer is awaited; that arrives like any other message, but once. When none comes, or the line is cut,
   * the player is told. `data` begins with what it is about, by which the answer is known. Answers whether it was
   * sent.
   */
  ask<Command extends Game['command']>(
    cmd: Command,
    data: object = {},
    ...answer: Game['answers'][Command]
  ): boolean {
    const request = this.requests.begin(cmd, data, answer[0]);
    if (!request) return false;
    this.send(cmd, data);
    if (this.connected) this.invoke('endWait', PATIENCE, request);
    else this.endWait(request, 'windowLoadFailTip');
    return this.connected;
  }

  /**
   * Asks for something to show. When it does not come it is asked for once more, and when the line is cut before
   * that, after the next login.
   */
  fetch<Command extends Game['command']>(
    cmd: Command,
    data: object = {},
    ...answer: Game['answers'][Command]
  ): void {
    const request = this.wanted.begin(cmd, data, answer[0]);
    this.send(cmd, data);
    if (request) this.invoke('fetchOnceMore', SECOND_TRY, request);
  }

  fetchOnceMore(request: Request): void {
    if (this.isLoggedIn && this.wanted.underWay.has(request)) this.send(request.cmd, request.data);
  }

  /** The server knows the player again. */
  fetchAgain(): void {
    for (const { cmd, data } of this.wanted.underWay) this.send(cmd, data);
  }

  /** Somebody else plays from now on, for whom none of it was meant. */
  forgetFetched(): void {
    this.wanted.endAll();
  }

  /**
   * Whether what was fetched has not come yet. The server answers in turn: when a reply does not say whom it is about,
   * and this is still to come, it was about somebody else.
   */
  isFetching(cmd: Game['command'], data: object): boolean {
    return this.wanted.has(cmd, data);
  }

  /** Whether such a request has no answer yet. */
  isAsking(cmd: Game['command']): boolean {
    return this.requests.has(cmd);
  }

  endWait(request: Request, why?: Reason): void {
    if (this.requests.end(request)) this.giveUpOn([request], why);
  }

  /**
   * While the connection is down the command is lost, and the message "socketCloseNotSend" says so. Bytes go out as
   * they are, behind a head for which their first eight are kept free.
   */
  override send(cmd: Game['command'], data?: object): void {
    this.requests.onSend(cmd);
    if (!this.connected) {
      this.sendMessage(Event.socketCloseNotSend, { cmd, data }, DontRequireReceiver);
      return;
    }
    const [m, s] = cmd.split(',').map(Number);
    if (data instanceof ArrayBuffer) {
      writeHead(data, m, s);
      Debug.log(`发送：${m},${s} 数据：ArrayBuffer:${data.byteLength}`);
      super.send(data);
      return;
    }
    const d = data ?? {};
    Debug.log(`发送：${m},${s} 数据：${withoutSecrets(d)}`);
    super.send(JSON.stringify({ m, s, d }));
  }

  override onOpen(): void {
    Debug.log('网络连接成功');
    super.onOpen();
  }

  override onClose(): void {
    Debug.log('网络连接关闭');
    super.onClose();
    this.giveUpOn(this.requests.endAll());
  }

  override onError(): void {
    Debug.log('网络连接出错');
    super.onError();
  }

  override onMessage(message: string | ArrayBuffer): void {
    if (typeof message === 'string') this.readText(message);
    else this.readBytes(message);
  }

  private readBytes(frame: ArrayBuffer): void {
    const cmd = readCommand(frame);
    if (!cmd) return;
    Debug.log(`收到：${cmd} 数据：ArrayBuffer`);
    this.sendMessage(cmd, frame, DontRequireReceiver);
  }

  private readText(text: string): void {
    const frame = parse(text);
    if (!frame) {
      Debug.logError('收到的数据不是JSON');
      return;
    }
    const { m, s, d = {} } = frame;
    const command = `${m},${s}`;
    Debug.log(`收到：${command} 数据：${withoutSecrets(d)}`);
    const isWanted = this.wanted.endAnswered(command, d) !== null;
    const isNews = this.requests.isNews(command, d, text);
    if (isNews || isWanted) this.sendMessage(command, d, DontRequireReceiver);
  }

  /** However much is lost at a time, the player is told once. What was sent may be done all the same. */
  private giveUpOn(lost: readonly Request[], why: Reason = 'noAnswerTip'): void {
    if (lost.length === 0) return;
    for (const window of Window.windowLists) window.hideWindowLoading();
    globals.globalBehaviour.showBanner(null, globals.texts[why]);
    for (const { cmd, data } of lost) this.sendMessage(Event.noAnswer, { cmd, data }, DontRequireReceiver);
  }
}

/** The parser's own error would quote the text, and with it perhaps a secret. */
function parse(text: string): { m?: number; s?: number; d?: unknown } | null {
  try {
    return numbers(JSON.parse(text)) as ReturnType<typeof parse>;
  } catch {
    return null;
  }
}
