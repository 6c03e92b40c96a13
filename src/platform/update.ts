import { md5 } from 'js-md5';
import { readPieces } from './pieces.ts';
import { type PhoneFiles, shell } from './shell.ts';
import { storage } from './storage.ts';
import { inTime } from './timeLimit.ts';

/**
 * Lists the program's files; one lies in the program, a newer one with the same form on the update host. The build
 * writes it.
 */
export interface Manifest {
  /** Any other than the program's own is newer. A folder bears its name. */
  version: string;
  /** Address of the newer manifest. */
  remoteManifestUrl: string;
  /** Address of the folder with the files themselves. */
  packageUrl: string;
  assets: Record<string, { md5: string }>;
  searchPaths?: string[];
}

export type UpdateNews =
  | { event: 'noLocalManifest' | 'noRemoteManifest' | 'badRemoteManifest' | 'upToDate' | 'finished' }
  | { event: 'progress'; percent: number; message: string }
  /** Some files came broken, or could not be kept; `retry` asks for them again. */
  | { event: 'failed' }
  /** The host says nothing more. What has come is there for the next start. */
  | { event: 'silentHost' };

export interface Update {
  start(): void;
  retry(): void;
  /** Nothing more is heard of it. */
  release(): void;
  /** Where the program's newest files lie, to be looked through first. */
  readonly searchPaths: string[];
}

const MANIFEST = 'res/project.manifest';
/** In the phone's writable folder: holds a folder for each version, which has what that one changed. */
const VERSIONS = 'res/';

/** Milliseconds that may pass without a byte, while the player waits for the game. */
const PATIENCE = 5_000;

/** Where a phone keeps and finds the program's files. A browser finds them on the page's host. */
export const files = {
  writablePath: shell.files?.writablePath ?? './',
  get searchPaths(): string[] {
    return shell.files?.searchPaths ?? [];
  },
  set searchPaths(paths: string[]) {
    if (shell.files) shell.files.searchPaths = paths;
    storage.set('HotUpdateSearchPaths', JSON.stringify(paths));
  },
};

/** Loads the program anew, from wherever its files now are. */
export function restart(): void {
  location.reload();
}

/** Brings a phone's program up to date. In a browser the page is always the newest. */
export function openUpdate(tell: (news: UpdateNews) => void): Update {
  let released = false;
  const report = (news: UpdateNews) => {
    if (!released) tell(news);
  };
  const release = () => {
    released = true;
  };
  const { files } = shell;
  if (files) return Object.assign(updateFiles(files, report), { release });
  const start = () => void setTimeout(report, 0, { event: 'upToDate' });
  return { start, retry: start, release, searchPaths: [] };
}

export function updateFiles(phone: PhoneFiles, report: (news: UpdateNews) => void): Omit<Update, 'release'> {
  let newest: Manifest;
  let missing: string[] = [];
  const folder = () => `${phone.writablePath}${VERSIONS}${newest.version}/`;

  async function start(): Promise<void> {
    const local = parse(phone.read(MANIFEST));
    if (!local) return report({ event: 'noLocalManifest' });
    // The digests vouch for the files, so nobody on the way may change them.
    if (!local.remoteManifestUrl.startsWith('https:')) return report({ event: 'noRemoteManifest' });
    const reply = await fetchWhole(local.remoteManifestUrl);
    if (!reply?.ok) return report({ event: 'noRemoteManifest' });
    const remote = parse(reply.content);
    if (!remote) return report({ event: 'badRemoteManifest' });
    newest = remote;
    if (newest.version === local.version) return report({ event: 'upToDate' });
    missing = Object.keys(newest.assets).filter(
      (path) => newest.assets[path].md5 !== local.assets[path]?.md5,
    );
    await download();
  }

  async function download(): Promise<void> {
    const wanted = missing;
    missing = [];
    for (const [i, path] of wanted.entries()) {
      // An earlier start may have brought it.
      if (!isRight(path, phone.read(folder() + path))) {
        const reply = await fetchWhole(newest.packageUrl + path);
        // Nobody answers for the rest either.
        if (!reply) return report({ event: 'silentHost' });
        if (!isRight(path, reply.content) || !keep(path, reply.content)) missing.push(path);
      }
      report({ event: 'progress', percent: (100 * (i + 1)) / wanted.length, message: path });
    }
    const isDone = missing.length === 0 && keep(MANIFEST, new TextEncoder().encode(JSON.stringify(newest)));
    report({ event: isDone ? 'finished' : 'failed' });
  }

  const isRight = (path: string, content: Uint8Array | null) =>
    content !== null && md5(content) === newest.assets[path].md5;

  /** A full phone keeps nothing. */
  function keep(path: string, content: Uint8Array): boolean {
    try {
      phone.write(folder() + path, content);
      return true;
    } catch {
      return false;
    }
  }

  return {
    start,
    retry: download,
    get searchPaths() {
      return [folder(), ...(newest?.searchPaths ?? []).map((path) => folder() + path)];
    },
  };
}

/** Slow as it may be, a file comes as long as something of it arrives. */
async function fetchWhole(address: string): Promise<{ ok: boolean; content: Uint8Array } | null> {
  try {
    return await inTime(PATIENCE, async (signal, renew) => {
      const reply = await fetch(address, { signal });
      const file = await readPieces(reply, renew);
      return { ok: reply.ok, content: new Uint8Array(await file.arrayBuffer()) };
    });
  } catch {
    return null;
  }
}

/** One that is cut off is as good as none. */
function parse(content: Uint8Array | null): Manifest | null {
  try {
    const manifest = JSON.parse(new TextDecoder().decode(content ?? undefined));
    return manifest.assets && /^\w[\w.-]*$/.test(manifest.version) ? manifest : null;
  } catch {
    return null;
  }
}
