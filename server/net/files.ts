import { readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.manifest': 'application/json; charset=utf-8',
  '.mp3': 'audio/mpeg',
  '.ogg': 'audio/ogg',
  '.plist': 'application/xml; charset=utf-8',
  '.png': 'image/png',
  '.svg': 'image/svg+xml; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.wav': 'audio/wav',
  '.webmanifest': 'application/manifest+json; charset=utf-8',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

const PACKERS = {
  br: (body: Buffer) => promisify(brotliCompress)(body, { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } }),
  gzip: (body: Buffer) => promisify(gzip)(body),
};

/** Serves a folder. Each file is read once and kept, and so is what is packed for the way: many may ask at once. */
export class Folder {
  readonly #root: string;
  readonly #kept = new Map<string, { tag: string; body: Promise<Buffer> }>();

  constructor(root: string) {
    this.#root = resolve(root);
  }

  /** Answers false when the folder holds no such file. */
  async serve(path: string, request: IncomingMessage, response: ServerResponse): Promise<boolean> {
    const file = resolve(this.#root, `.${sep}${path}`);
    if (!file.startsWith(this.#root + sep)) return false;
    const facts = await stat(file).catch(() => null);
    if (!facts?.isFile()) return false;

    const type = TYPES[extname(file)] ?? 'application/octet-stream';
    const tag = `${facts.size.toString(36)}-${Math.round(facts.mtimeMs).toString(36)}`;
    const packing = /charset|wasm/.test(type) ? acceptedPacking(request) : null;
    response.setHeader('content-type', type);
    response.setHeader('etag', `W/"${tag}"`);
    response.setHeader('vary', 'accept-encoding');
    response.setHeader('cache-control', lifetimeOf(path));
    if (request.headers['if-none-match']?.includes(tag)) {
      response.writeHead(304).end();
      return true;
    }
    // Where capitals make no difference, a file has thousands of names.
    const body = await this.#read(file, `${packing} ${facts.dev} ${facts.ino}`, tag, packing);
    if (packing) response.setHeader('content-encoding', packing);
    response.setHeader('content-length', body.length);
    response.writeHead(200).end(request.method === 'HEAD' ? undefined : body);
    return true;
  }

  #read(file: string, key: string, tag: string, packing: keyof typeof PACKERS | null): Promise<Buffer> {
    const known = this.#kept.get(key);
    if (known?.tag === tag) return known.body;
    const plain = readFile(file);
    const body = packing ? plain.then(PACKERS[packing]) : plain;
    this.#kept.set(key, { tag, body });
    body.catch(() => this.#kept.delete(key));
    return body;
  }
}

function lifetimeOf(path: string): string {
  // The build gives each of its assets a name of its own content, so those never change.
  if (path.startsWith('assets/')) return 'public, max-age=31536000, immutable';
  // The page and the game both ask for the first pictures; a moment later they may have been drawn anew.
  return path.endsWith('.html') ? 'no-cache' : 'max-age=10';
}

function acceptedPacking(request: IncomingMessage): keyof typeof PACKERS | null {
  const accepted = String(request.headers['accept-encoding'] ?? '');
  if (/\bbr\b/.test(accepted)) return 'br';
  return /\bgzip\b/.test(accepted) ? 'gzip' : null;
}
