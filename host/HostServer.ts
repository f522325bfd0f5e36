import { randomBytes } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import {
  createServer,
  type IncomingMessage,
  type RequestListener,
  type Server,
  type ServerResponse,
} from 'node:http';
import { type AddressInfo, isIP } from 'node:net';
import { hostname } from 'node:os';
import type { Duplex } from 'node:stream';
import { TLSSocket } from 'node:tls';
import { type RawData, type WebSocket, WebSocketServer } from 'ws';
import { newestWins } from '../app/base/newestWins';
import {
  ALIVE_EVERY_MS,
  CLOSED_OUTDATED,
  CLOSED_REPLACED,
  SOCKET_PATH,
  TOKEN_PATH,
  type TokenAnswer,
} from '../app/platform/host/protocol';
import { type Entrance, isSame } from './Entrance';
import type { HostPlatform } from './HostPlatform';
import { logProblem } from './logProblem';
import { type Front, openToBoth } from './openToBoth';
import { PageSession } from './PageSession';
import { writeWhole } from './writeWhole';

const SILENT_CHECKS_UNTIL_LOST = 3;

export interface HostServerOptions {
  platform: HostPlatform;
  /** Answers everything that is not for the host itself. */
  page: RequestListener;
  /** Names the version of the page, so that an open one notices when it is outdated. */
  build: string;
  address: string;
  /** 0 takes a free one. */
  port: number;
  server?: Server;
  /** With its key: others in the network can then come over a secure connection. */
  certificate?: string | undefined;
  /** Needed as soon as others can reach the address. */
  entrance?: Entrance | undefined;
  /** Keeps which page was served last: phones sleep for longer than hosts run. */
  pageFile?: string;
}

interface ServedPage {
  id: string;
  socket: WebSocket;
  session?: PageSession;
  /** Since it was last heard. */
  silentChecks: number;
}

/** Serves the app to browsers, and the platform to one page at a time. */
export class HostServer {
  readonly #options: HostServerOptions;
  readonly #server: Server;
  /** Where it listens. */
  readonly #front: Front;
  readonly #sockets = new WebSocketServer({ noServer: true });
  readonly #token = randomBytes(32).toString('base64url');
  readonly #alive: ReturnType<typeof setInterval>;
  #current: ServedPage | undefined;
  /** The page that was served last. What other pages know may be from before it changed something. */
  #lastPage: string | undefined;
  readonly #keepLastPage = newestWins(async (id: string) => {
    const { pageFile } = this.#options;
    if (pageFile) await writeWhole(pageFile, id);
  });
  #lastEnding: Promise<unknown> = Promise.resolve();

  private constructor(options: HostServerOptions) {
    this.#options = options;
    this.#server = options.server ?? createServer();
    const { certificate } = options;
    this.#front = certificate ? openToBoth(this.#server, certificate) : this.#server;
    this.#server.on('request', (request, response) => this.#answer(request, response));
    this.#server.on('upgrade', (request, socket, head) => this.#upgrade(request, socket, head));
    this.#alive = setInterval(() => this.#checkPage(), ALIVE_EVERY_MS);
  }

  static async start(options: HostServerOptions): Promise<HostServer> {
    const host = new HostServer(options);
    const { pageFile } = options;
    if (pageFile) host.#lastPage = await readFile(pageFile, 'utf8').catch(() => undefined);
    try {
      await new Promise<void>((resolve, reject) => {
        host.#front.once('error', reject);
        host.#front.listen(options.port, options.address, resolve);
      });
    } catch (error) {
      clearInterval(host.#alive);
      throw error;
    }
    return host;
  }

  get port(): number {
    return (this.#front.address() as AddressInfo).port;
  }

  async close(): Promise<void> {
    clearInterval(this.#alive);
    for (const socket of this.#sockets.clients) socket.terminate();
    const closed = new Promise((resolve) => this.#front.close(resolve));
    this.#front.closeAllConnections();
    await closed;
    await this.#end(this.#current);
  }

  #answer(request: IncomingMessage, response: ServerResponse): void {
    response.setHeader('X-Content-Type-Options', 'nosniff');
    response.setHeader('X-Frame-Options', 'DENY');
    if (!isOwnName(request)) {
      response.writeHead(421).end('This address does not belong to the app.');
    } else if (this.#options.entrance?.lets(request, response) === false) {
      // It has answered already.
    } else if (request.url !== TOKEN_PATH) {
      this.#options.page(request, response);
    } else if (isFromElsewhere(request)) {
      response.writeHead(403).end();
    } else {
      const answer: TokenAnswer = { token: this.#token, build: this.#options.build };
      response
        .writeHead(200, { 'Content-Type': 'application/json', 'Cache-Control': 'no-store' })
        .end(JSON.stringify(answer));
    }
  }

  #upgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const [pathname, query] = (request.url ?? '/').split('?');
    const searchParams = new URLSearchParams(query);
    if (pathname !== SOCKET_PATH) {
      // A development server listens here as well, for sockets of its own.
      if (this.#server.listenerCount('upgrade') === 1) socket.destroy();
      return;
    }
    const mayEnter =
      isOwnName(request) &&
      request.headers.origin === originOf(request) &&
      isSame(searchParams.get('token') ?? '', this.#token);
    if (!mayEnter) {
      // Whoever doesn't wait for the answer is no problem.
      socket.on('error', () => socket.destroy());
      socket.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n');
      return;
    }
    this.#sockets.handleUpgrade(request, socket, head, (webSocket) => {
      const id = searchParams.get('page') ?? '';
      this.#admit(webSocket, id, searchParams.get('takeOver') === 'true').catch((error) => {
        logProblem('A page could not be served', error);
        webSocket.terminate();
      });
    });
  }

  async #admit(socket: WebSocket, id: string, takeOver: boolean): Promise<void> {
    // This page comes back by itself, after its phone slept for example. It must not push out the page
    // that is in use, nor go on with what it knew before another page changed it.
    if (this.#lastPage !== id && !takeOver) {
      socket.close(this.#current ? CLOSED_REPLACED : CLOSED_OUTDATED);
      return;
    }
    this.#lastPage = id;
    this.#keepLastPage(id).catch((error) => logProblem('The last page is not kept', error));
    const previous = this.#current;
    const page: ServedPage = { id, socket, silentChecks: 0 };
    this.#current = page;
    socket.on('close', () => void this.#end(page));
    socket.on('error', (error) => logProblem('The connection to the page', error));
    socket.on('pong', () => {
      page.silentChecks = 0;
    });
    socket.on('message', (data: RawData) => this.#receive(page, data as Buffer));
    previous?.socket.close(CLOSED_REPLACED);
    await this.#end(previous);
    if (this.#current !== page) return;
    page.session = new PageSession(this.#options.platform, (message) => socket.send(message));
  }

  #receive(page: ServedPage, data: Buffer): void {
    try {
      page.session?.receive(data);
    } catch (error) {
      logProblem('The page sent what the host does not understand', error);
      page.socket.terminate();
    }
  }

  #end(page: ServedPage | undefined): Promise<unknown> {
    if (page && this.#current === page) this.#current = undefined;
    if (page?.session) {
      this.#lastEnding = Promise.all([this.#lastEnding, page.session.end()]);
      delete page.session;
    }
    return this.#lastEnding;
  }

  #checkPage(): void {
    const page = this.#current;
    if (!page) return;
    page.silentChecks += 1;
    if (page.silentChecks > SILENT_CHECKS_UNTIL_LOST) {
      page.socket.terminate();
      return;
    }
    page.socket.ping();
    page.session?.sayAlive();
  }
}

/**
 * Whether the request names this machine. A foreign name that leads here may belong to a web site
 * that wants to pass for the app; numbers can't.
 */
function isOwnName(request: IncomingMessage): boolean {
  const name = (request.headers.host ?? '').replace(/:\d+$/, '').toLowerCase();
  const own = hostname().toLowerCase();
  return (
    isIP(name.replace(/^\[|\]$/g, '')) !== 0 || ['localhost', own, `${own}.local`].includes(name)
  );
}

/** Of the app's own page, if it has come the same way. */
const originOf = ({ socket, headers }: IncomingMessage): string =>
  `${socket instanceof TLSSocket ? 'https' : 'http'}://${headers.host}`;

/** Whether a page of another origin asks. */
function isFromElsewhere(request: IncomingMessage): boolean {
  const { headers } = request;
  const site = headers['sec-fetch-site'];
  const { origin } = headers;
  return (
    (site !== undefined && site !== 'same-origin') ||
    (origin !== undefined && origin !== originOf(request))
  );
}
