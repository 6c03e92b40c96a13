/*
 * Simulates the native side of a phone app for a page in a browser. A small HTTP server hands out
 * the game's files and also takes the calls of a bridge that is put into the page before its
 * scripts run. The bridge sends synchronous requests, since the game expects its answers at once,
 * while news for the game goes the other way by evaluating script in the page. Written files live
 * in memory and come before those on the disk. Call open before anything that reaches into the
 * page, and close at the end.
 */
import { existsSync, readFileSync } from 'node:fs';
import { createServer, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import type { Answers, Calls, NativeShell, Operations, System } from '../src/platform/shell.ts';
import type { Manifest } from '../src/platform/update.ts';

/** Where newer files come from: a test answers there. */
export const UPDATE_HOST = 'https://updates.invalid';
const MANIFEST = 'res/project.manifest';
/**
 * Paths that begin like this are complete, and are not looked up in the search paths.
 */
const WRITABLE = '/kept/';
const TYPES: Record<string, string> = {
  html: 'text/html; charset=utf-8',
  js: 'text/javascript',
  css: 'text/css',
};

/** As small a shell as a phone's can be, with a player who pays, logs in and takes photos whenever the game asks. */
export class Shell {
  /** All that the game has asked for. */
  readonly asked: [operation: string, told: string][] = [];
  searchPaths: string[] = [];
  private readonly written = new Map<string, Buffer>();
  /**
   * A GET reads a file of the game, and a POST is a call of the bridge with the operation in its
   * path. Null becomes a 404, whereas an empty file is still a 200.
   */
  private readonly app = createServer(async (request, response) => {
    const { pathname } = new URL(request.url ?? '', 'http://app');
    const path = decodeURIComponent(pathname.slice(1)) || 'index.html';
    const content =
      request.method === 'POST' ? this.do(path.split('/'), await bodyOf(request)) : this.read(path);
    response.setHeader('content-type', TYPES[path.split('.').at(-1) ?? ''] ?? 'application/octet-stream');
    // After an update the same address can have other content, so the browser must keep nothing.
    response.setHeader('cache-control', 'no-store');
    response.writeHead(content === null ? 404 : 200).end(content);
  });
  /**
   * Set by open. Whatever calls into the page needs it.
   */
  private page!: Page;

  constructor(
    private readonly system: System,
    channel: `${number}`,
  ) {
    // Fields are set up before this body runs, so the channel given here replaces the one in the
    // list below.
    this.operations.getChannelId = () => channel;
  }

  readonly operations: Operations = {
    getNetworkInfo: () => '1',
    ping: () => 'success',
    getVersion: () => '1.0',
    getChannelId: () => '110000',
    getIMEI: () => 'device-of-mine',
    getMACAddress: () => '',
    // Not waited for: the page stands still in its synchronous request until this call has
    // returned, and can take the answer only afterwards.
    doSDKLogin: ({ loginType }) => void this.tell('onGetSDKLoginSuccess', `${loginType}|ace|the-token|more`),
    doSDKPay: () => void this.leave().then(() => this.tell('onGetPayResult', '')),
    localPhoto: () => void this.leave().then(() => this.tell('getHttpPhoto', '')),
    onAddUMEvent() {},
    downLoad: () => void this.tell('downLoading', '3,,'),
    delFolder: (folder) => {
      // Folders exist only as beginnings of paths, so everything that starts with the name goes.
      for (const path of this.written.keys()) if (path.startsWith(folder)) this.written.delete(path);
    },
    coldUpData() {},
    quit() {},
  };

  /** Puts itself around a page, and answers where that comes from. */
  async open(page: Page): Promise<string> {
    this.page = page;
    const manifest: Manifest = {
      ...this.manifest,
      remoteManifestUrl: `${UPDATE_HOST}/${MANIFEST}`,
      packageUrl: `${UPDATE_HOST}/`,
    };
    // Stored as a written file, which read prefers to the one on the disk. That is how the page
    // learns the address of the update host.
    this.written.set(MANIFEST, Buffer.from(JSON.stringify(manifest)));
    // The function is sent to the page as text and sees nothing of this module, so what it needs
    // is passed along.
    await page.addInitScript(putBridge, { system: this.system, writablePath: WRITABLE });
    // Port 0 lets the system choose a free one, and the address is known only once the server
    // listens.
    await new Promise<void>((resolve) => this.app.listen(0, resolve));
    return `http://localhost:${(this.app.address() as AddressInfo).port}/`;
  }

  close(): void {
    this.app.close();
    // Connections that the browser keeps open would otherwise hold up the end of the server.
    this.app.closeAllConnections();
  }

  /** The list of the files that the game runs on. */
  get manifest(): Manifest {
    // Read anew each time and through the search paths, so after an update it can be the newer
    // list.
    return JSON.parse(String(this.read(MANIFEST)));
  }

  tell<Name extends keyof Answers>(answer: Name, text: Answers[Name]): Promise<void> {
    return this.call('answer', `base.NativeBridge.${answer}('${text}')`);
  }

  /** By its name, as apps call into a page. */
  async call(name: keyof Calls, ...values: unknown[]): Promise<void> {
    // Values are written as JSON and joined by commas: keyboard with 2 and 1 becomes
    // nativeShell.keyboard?.(2,1). Where the page has set no such function, nothing happens.
    await this.page.evaluate(`nativeShell.${name}?.(${values.map((value) => JSON.stringify(value))})`);
  }

  /** Something else is in front for a moment. */
  private async leave(): Promise<void> {
    await this.call('pause');
    await this.call('resume');
  }

  private do([what, ...rest]: string[], told: Buffer): string | Buffer | null {
    // Joining restores a leading slash: write//kept/a splits into write, an empty part, kept and
    // a, and the path is /kept/a again.
    const path = rest.join('/');
    if (what === 'read') return this.read(path);
    if (what === 'call') return this.begin(path as keyof Operations, String(told));
    // What remains is the search: with a body it sets the paths, without one it only asks for
    // them.
    if (what === 'write') this.written.set(path, told);
    else if (told.length > 0) this.searchPaths = JSON.parse(String(told));
    return JSON.stringify(this.searchPaths);
  }

  private begin(operation: keyof Operations, told: string): string {
    this.asked.push([operation, told]);
    const begin = this.operations[operation] as (told: unknown) => string | undefined;
    // Objects arrive as JSON and are recognised by their brace; other text is passed on as it is.
    // An operation without a result answers with an empty string.
    return begin(told.startsWith('{') ? JSON.parse(told) : told) ?? '';
  }

  /** From the first place that has it. */
  read(path: string): Buffer | null {
    // Search paths are tried in their order, and the plain path comes last. Folder and path are
    // simply put together, so a folder has to end with a slash.
    const places = path.startsWith(WRITABLE) ? [''] : [...this.searchPaths, ''];
    const place = places.find((folder) => this.written.has(folder + path));
    if (place !== undefined) return this.written.get(place + path) as Buffer;
    // Resources lie in the working directory, and everything else comes from the built game in
    // dist.
    const file = join(path.startsWith('res/') ? '.' : 'dist', path);
    return existsSync(file) ? readFileSync(file) : null;
  }
}

/** Runs in the page, which can wait for an answer only in this way. */
function putBridge({ system, writablePath }: { system: System; writablePath: string }): void {
  const ask = (what: string, told: string | Uint8Array<ArrayBuffer> = '') => {
    const request = new XMLHttpRequest();
    // The false makes the request synchronous, so the script goes on only when the answer is
    // there.
    request.open('POST', `/${what}`, false);
    // With this charset each byte becomes one character whose low eight bits are that byte, so
    // binary files survive as text.
    request.overrideMimeType('text/plain; charset=x-user-defined');
    request.send(told);
    return request.status === 200 ? request.responseText : null;
  };
  const nativeShell: NativeShell = {
    system,
    call: (operation, told) => ask(`call/${operation}`, told) ?? '',
    files: {
      writablePath,
      get searchPaths() {
        return JSON.parse(ask('search') ?? '');
      },
      set searchPaths(paths) {
        ask('search', JSON.stringify(paths));
      },
      read(path) {
        const text = ask(`read/${path}`);
        // The array keeps the low eight bits: byte 255 arrives as the code 0xF7FF and becomes 255
        // again. Null stays apart from an empty file.
        return text === null ? null : Uint8Array.from(text, (byte) => byte.charCodeAt(0));
      },
      write: (path, content) => void ask(`write/${path}`, new Uint8Array(content)),
    },
  };
  Object.assign(globalThis, { nativeShell });
}

async function bodyOf(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  for await (const part of request) parts.push(part);
  return Buffer.concat(parts);
}
