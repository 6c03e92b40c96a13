import { createServer, type Server } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { networkInterfaces } from 'node:os';
import { pathToFileURL } from 'node:url';
import { type WebSocket, WebSocketServer } from 'ws';
import { Hall } from './hall/hall.ts';
import { webApi } from './hall/webApi.ts';
import { Clock } from './net/clock.ts';
import { Connection } from './net/connection.ts';
import { type Fault, Faults } from './net/faults.ts';
import { Site } from './net/site.ts';

export interface ServerOptions {
  /** 0 takes any free port. */
  port?: number;
  /** The same seed gives the same cards and computer players. Left out, nothing can be foretold. */
  seed?: number;
  /** How many times as fast as real time the tables play. */
  speed?: number;
  faults?: Fault[];
  /** Takes the server's log, where codes "sent by SMS" appear. */
  log?: (line: string) => void;
}

/** Players write a few hundred characters at most; to read much more keeps all others waiting. */
const LONGEST_FRAME = 8 * 1024;
const PING_EVERY = 20_000;
/** Milliseconds that a line may rest between two requests: a far player waits for a new one as long as for a file. */
const LINE_RESTS = 60_000;
/** From one address: thirty phones that come to a party open some two hundred. */
const MOST_LINES = 300;

/** Starts the practice server in this process. Accounts and tables live as long as the returned object. */
export async function startServer({ port = 0, seed, speed, faults, log = console.log }: ServerOptions = {}) {
  const clock = new Clock(speed, seed);
  const hall = new Hall(clock, log);
  const trouble = new Faults(faults);
  const site = new Site(webApi(hall), trouble);

  const http = createServer((request, response) => {
    site.answer(request, response).catch((error) => {
      // Whoever hangs up in the middle of a request is nobody's fault.
      if (request.complete) console.error(`Request ${request.url} failed:`, error);
      response.destroy();
    });
  });
  http.keepAliveTimeout = LINE_RESTS;
  leaveLinesToOthers(http);
  const sockets = new WebSocketServer({ server: http, maxPayload: LONGEST_FRAME });
  // The web server reports its own errors.
  sockets.on('error', () => {});
  sockets.on('connection', (socket, request) => {
    dropWhenDead(socket);
    hall.welcome(new Connection(socket, trouble, request.socket.remoteAddress));
  });

  const listen = (wanted: number) =>
    new Promise<void>((resolve, reject) => {
      http.once('error', reject);
      http.listen(wanted, () => {
        http.off('error', reject);
        resolve();
      });
    });
  const stop = () =>
    new Promise<void>((resolve) => {
      for (const socket of sockets.clients) socket.terminate();
      http.close(() => resolve());
      http.closeAllConnections();
    });

  await listen(port);
  const real = (http.address() as AddressInfo).port;
  return {
    port: real,
    url: `http://localhost:${real}/`,
    faults: trouble,
    hall,
    /** Lets so much time have passed, as a night. */
    skip: (ms: number) => clock.skip(ms),
    /** Cuts everybody off and answers nobody, as if the machine were down. */
    stop,
    /** Back on the same port, with accounts and tables as they were. */
    start: () => listen(real),
    async close() {
      clock.stop();
      await stop();
    },
  };
}

export type GameServer = Awaited<ReturnType<typeof startServer>>;

/** The machine holds only so many lines: whoever had them all would keep everybody else out. */
function leaveLinesToOthers(http: Server): void {
  const lines = new Set<Socket>();
  http.on('connection', (line) => {
    const isFull = () => {
      const own = [...lines].filter((one) => !one.destroyed && one.remoteAddress === line.remoteAddress);
      return own.length >= MOST_LINES;
    };
    // Those that rest make way.
    if (isFull()) http.closeIdleConnections();
    if (isFull()) return line.destroy();
    lines.add(line);
    line.on('close', () => lines.delete(line));
  });
}

/** The browser answers pings by itself, even for a page asleep in the background. */
function dropWhenDead(socket: WebSocket): void {
  let alive = true;
  socket.on('pong', () => {
    alive = true;
  });
  const pings = setInterval(() => {
    if (!alive) return socket.terminate();
    alive = false;
    socket.ping();
  }, PING_EVERY);
  socket.on('close', () => clearInterval(pings));
}

async function startOnFreePort(wanted: number): Promise<GameServer> {
  try {
    return await startServer({ port: wanted });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return startOnFreePort(wanted + 1);
  }
}

const startedByHand = import.meta.url === pathToFileURL(process.argv[1] ?? '').href;
if (startedByHand) {
  const { port, url } = await startOnFreePort(Number(process.env.PORT ?? 8099));
  console.log(`The practice server is ready: ${url}`);
  const others = Object.values(networkInterfaces())
    .flatMap((own) => own ?? [])
    .filter(({ family, internal }) => family === 'IPv4' && !internal)
    .map(({ address }) => `http://${address}:${port}/`);
  if (others.length > 0) console.log(`Friends on your network open ${others.join(' or ')}`);
}
