import { randomBytes } from 'node:crypto';
import {
  createServer,
  type IncomingMessage,
  type RequestListener,
  type Server,
  type ServerResponse,
} from 'node:http';
import { type AddressInfo, isIP, type Socket } from 'node:net';
import { hostname } from 'node:os';
import type { Duplex } from 'node:stream';
import { TLSSocket } from 'node:tls';
import { WebSocketServer } from 'ws';
import {
  ALIVE_EVERY_MS,
  CLOSED_FULL,
  SOCKET_PATH,
  TOKEN_PATH,
  type TokenAnswer,
} from '../app/platform/host/protocol';
import { addressElsewhere } from './addressElsewhere';
import { Entrance, isSame } from './Entrance';
import { logProblem } from './logProblem';
import { nameOfPhone } from './nameOfPhone';
import { oneOfMany } from './oneOfMany';
import { type Front, openToBoth } from './openToBoth';
import { type OpenPhone, ServedPhone, type Visitor } from './ServedPhone';
import { Strangers } from './Strangers';

/** How many phones can use the app at once. Each has a conversation of its own with every light. */
export const MOST_PHONES = 8;

export interface HostServerOptions {
  /** `usedAppBefore`: also at a time when all phones shared what was stored. */
  openPhone: (id: string, usedAppBefore: boolean) => Promise<OpenPhone>;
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
}

/** Serves the app to browsers, and to each phone a platform of its own. */
export class HostServer {
  readonly #options: HostServerOptions;
  readonly #server: Server;
  /** Where it listens. */
  readonly #front: Front;
  /** One message of each phone after the other: none that sends without end keeps the others waiting. */
  readonly #sockets = new WebSocketServer({ noServer: true, allowSynchronousEvents: false });
  readonly #token = randomBytes(32).toString('base64url');
  readonly #alive: ReturnType<typeof setInterval>;
  readonly #entrance: Entrance;
  readonly #strangers = new Strangers();
  readonly #phones = new Map<string, ServedPhone>();

  private constructor(options: HostServerOptions) {
    this.#options = options;
    this.#entrance = options.entrance ?? new Entrance(randomBytes(32));
    this.#server = options.server ?? createServer();
    const { certificate } = options;
    this.#front = certificate ? openToBoth(this.#server, certificate) : this.#server;
    this.#front.on('connection', (socket: Socket) => this.#strangers.add(socket));
    this.#server.on('request', (request, response) => this.#answer(request, response));
    this.#server.on('upgrade', (request, socket, head) => this.#upgrade(request, socket, head));
    // Only now is it sure that the browser takes the certificate for all that the app needs.
    this.#sockets.on('headers', (headers, request) =>
      headers.push(...this.#entrance.headersFor(request)),
    );
    this.#alive = setInterval(() => {
      for (const phone of this.#phones.values()) phone.check();
    }, ALIVE_EVERY_MS);
  }

  static async start(options: HostServerOptions): Promise<HostServer> {
    const host = new HostServer(options);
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
    await Promise.all([...this.#phones.values()].map((phone) => phone.close()));
  }

  #answer(request: IncomingMessage, response: ServerResponse): void {
    if (this.#entrance.knows(request)) this.#strangers.know(request.socket);
    response.setHeader('X-Content-Type-Options', 'nosniff');
    response.setHeader('X-Frame-Options', 'DENY');
    if (!isOwnName(request)) {
      response.writeHead(421).end('This address does not belong to the app.');
    } else if (hasOtherAddress(request)) {
      const address = originOf(request).replace('localhost', '127.0.0.1');
      response.writeHead(302, { Location: address + request.url }).end();
    } else if (
      this.#options.certificate &&
      request.url !== TOKEN_PATH &&
      this.#entrance.isKnownEncrypted(request)
    ) {
      // What the phone has is there. As somebody else, it would find the app empty.
      response.writeHead(302, { Location: `https://${request.headers.host}${request.url}` }).end();
    } else if (!this.#entrance.lets(request, response)) {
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
    const phone = this.#entrance.phoneOf(request);
    const mayEnter =
      isOwnName(request) &&
      request.headers.origin === originOf(request) &&
      isSame(searchParams.get('token') ?? '', this.#token);
    if (!mayEnter || !phone) {
      // The connection ends in any case: whether its other side doesn't wait for the answer, or would stay after it.
      socket.on('error', () => socket.destroy());
      socket.end('HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n', () => socket.destroy());
      return;
    }
    this.#strangers.know(request.socket);
    const usedAppBefore = this.#entrance.usedAppBefore(request);
    this.#sockets.handleUpgrade(request, socket, head, (webSocket) => {
      webSocket.on('error', (error) => logProblem('The connection to the page', error));
      this.#admit(phone, usedAppBefore, {
        socket: webSocket,
        id: searchParams.get('page') ?? '',
        takeOver: searchParams.get('takeOver') === 'true',
        name: nameOfPhone(request.headers['user-agent']),
        address: addressElsewhere(request.socket),
      }).catch((error) => {
        logProblem('A page could not be served', error);
        webSocket.terminate();
      });
    });
  }

  async #admit(id: string, usedAppBefore: boolean, visitor: Visitor): Promise<void> {
    const others = [...this.#phones].flatMap(([other, phone]) =>
      other !== id && phone.isHere ? phone : [],
    );
    if (others.length >= MOST_PHONES) {
      const spare = oneOfMany(others, visitor.address);
      if (!spare) {
        visitor.socket.close(CLOSED_FULL);
        return;
      }
      spare.giveWay();
    }
    const phone =
      this.#phones.get(id) ?? new ServedPhone(() => this.#options.openPhone(id, usedAppBefore));
    this.#phones.set(id, phone);
    await phone.admit(visitor);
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

/** By its two addresses, browsers would take this machine for two, and be two phones here. */
const hasOtherAddress = ({ url, headers, socket }: IncomingMessage): boolean =>
  url === '/' &&
  /^localhost\b/i.test(headers.host ?? '') &&
  socket.localAddress?.endsWith('127.0.0.1') === true;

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
