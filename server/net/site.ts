import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { fileURLToPath } from 'node:url';
import type { Faults } from './faults.ts';
import { Folder } from './files.ts';
import { Pace } from './pace.ts';

/** Answers a call of the web API from somebody's address, or null for a path it does not know. */
export type WebApi = (path: string, query: URLSearchParams, address?: string) => object | null;

const LONGEST_FORM = 16 * 1024;
/** On one connection. All files of the game are fewer; whoever asks for so many makes all others wait. */
const pace = new Pace<Socket>(500);

/** Pictures that do not come with the game. Each has a smaller twin beside it. */
const REMOTE = 'selvokelotqrn_Image/';

/** The folders behind the first part of an address; everything else is the built client. */
const FOLDERS: [prefix: string, folder: Folder][] = [
  ['res/', projectFolder('res')],
  [REMOTE, projectFolder('res/remote')],
  ['', projectFolder('dist')],
];

/** Which channels show all features, by the last three digits of the channel number. */
const SWITCHES = { '000': 1, '007': 1, '011': 1 };

/** Everything the server says over HTTP: the client's files, the update host's files, the web API. */
export class Site {
  readonly #api: WebApi;
  readonly #faults: Faults;

  constructor(api: WebApi, faults: Faults) {
    this.#api = api;
    this.#faults = faults;
  }

  async answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (pace.isTooFast(request.socket, performance.now())) {
      request.socket.destroy();
      return;
    }
    // A page from another origin (the development server, a phone's shell) may ask as well.
    response.setHeader('access-control-allow-origin', '*');
    response.setHeader('x-content-type-options', 'nosniff');
    const address = addressOf(request);
    if (!address) return refuse(response, 400, 'This address cannot be read.');
    const { path, query } = address;
    if (path.startsWith('api/')) return this.#call(path.slice(4), query, request, response);
    if (request.method !== 'GET' && request.method !== 'HEAD') {
      return refuse(response, 405, 'Files can only be read.');
    }
    if (/^channel\/[^/]+\/[^/]+\/switch\.txt$/.test(path)) return reply(response, SWITCHES);
    const found = FOLDERS.find(([prefix]) => path.startsWith(prefix));
    const name = found && (path.slice(found[0].length) || 'index.html');
    const file = path.startsWith(REMOTE) ? name?.replace(/\.png$/, '.webp') : name;
    if (!found || !file || !(await found[1].serve(file, request, response))) {
      refuse(response, 404, path ? 'There is no such file.' : 'The client is not built yet: npm run build');
    }
  }

  async #call(
    path: string,
    query: URLSearchParams,
    request: IncomingMessage,
    response: ServerResponse,
  ): Promise<void> {
    if (request.method === 'POST') {
      const form = await readForm(request);
      if (!form) return refuse(response, 413, 'This form is too long.');
      for (const [name, value] of form) query.append(name, value);
    } else if (request.method !== 'GET') {
      return refuse(response, 405, 'The web API knows GET and POST.');
    }
    const fault = this.#faults.strike(path);
    if (fault?.kind === 'cut') {
      request.socket.destroy();
      return;
    }
    const result = this.#api(path, query, request.socket.remoteAddress);
    if (!result) return refuse(response, 404, 'The web API has no such call.');
    if (fault?.kind === 'broken') response.end(JSON.stringify(result).slice(0, -1));
    else if (fault?.kind === 'late') setTimeout(() => reply(response, result), fault.by ?? 1000);
    else if (fault?.kind !== 'lost') reply(response, result);
  }
}

function projectFolder(name: string): Folder {
  return new Folder(fileURLToPath(new URL(`../../${name}`, import.meta.url)));
}

function addressOf(request: IncomingMessage): { path: string; query: URLSearchParams } | null {
  try {
    const url = new URL(`http://here${request.url}`);
    const path = decodeURIComponent(url.pathname)
      .replace(/\/{2,}/g, '/')
      .slice(1);
    return path.includes('\0') ? null : { path, query: url.searchParams };
  } catch {
    return null;
  }
}

async function readForm(request: IncomingMessage): Promise<URLSearchParams | null> {
  const parts: Buffer[] = [];
  let length = 0;
  for await (const part of request) {
    length += part.length;
    if (length <= LONGEST_FORM) parts.push(part);
  }
  if (length > LONGEST_FORM) return null;
  return new URLSearchParams(Buffer.concat(parts).toString());
}

function reply(response: ServerResponse, result: object): void {
  response.setHeader('content-type', 'application/json; charset=utf-8');
  response.setHeader('cache-control', 'no-store');
  response.end(JSON.stringify(result));
}

function refuse(response: ServerResponse, status: number, why: string): void {
  response.setHeader('content-type', 'text/plain; charset=utf-8');
  response.writeHead(status).end(`${why}\n`);
}
