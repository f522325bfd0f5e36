/*
 * Fetches over HTTP and HTTPS and follows redirects itself, one exchange for each hop, so that
 * every target is judged anew. An exchange checks the host, sends the request under a single timer
 * and gathers the answer in memory up to a limit. Only the cloud's origin is exempt from the check
 * for public addresses. Any status counts as an answer, while failures of connection, time or size
 * reject.
 */
import { type IncomingMessage, type RequestOptions, request as requestPlain } from 'node:http';
import { request as requestSecure } from 'node:https';
import { parseUrl } from '../app/base/parseUrl';
import type { Http, HttpRequest, HttpResponse } from '../app/platform/Http';
import { checkNumbers, lookupPublic } from './publicAddress';

/**
 * The loop runs for hops 0 to 5, so the sixth redirect in a row is an error.
 */
const MOST_REDIRECTS = 5;
const CONNECT_TIMEOUT_MS = 15_000;
const RECEIVE_TIMEOUT_MS = 30_000;
/** An answer without an end would otherwise take all memory. */
const MOST_BYTES = 64 * 1024 * 1024;

const senders: Readonly<Record<string, typeof requestPlain>> = {
  'http:': requestPlain,
  'https:': requestSecure,
};

/**
 * HTTP from this machine, where no browser rule stands in the way. Services of the machine itself and
 * of its network trust whoever asks from here, so the page reaches none of them but its cloud.
 */
export class HttpClient implements Http {
  /**
   * Scheme, host and port together: another port on the cloud's host is not exempt. While
   * undefined, it equals no origin, so nothing is exempt.
   */
  readonly #cloud: string | undefined;

  constructor(cloudAddress = '') {
    this.#cloud = parseUrl(cloudAddress)?.origin;
  }

  async request(request: HttpRequest): Promise<HttpResponse> {
    let url = new URL(request.url);
    // Once emptied, they stay empty, even if a later hop leads back to the first server.
    let headers = request.headers ?? {};
    for (let hop = 0; hop <= MOST_REDIRECTS; hop += 1) {
      const response = await exchange(url, { ...request, headers }, url.origin === this.#cloud);
      const target = response.headers.location;
      const moved = response.status >= 300 && response.status < 400 && target !== undefined;
      // Other methods get the redirect itself as their answer, so nothing they send is passed on
      // to another address.
      if (!moved || request.method !== 'GET') return response;
      const next = new URL(target, url);
      if (url.protocol === 'https:' && next.protocol !== 'https:') {
        throw new Error(`${url.host} leads from a secure address to ${next.protocol}//`);
      }
      // Headers may hold the user's token, which is for the first server alone.
      if (next.origin !== url.origin) headers = {};
      url = next;
    }
    throw new Error(`${url.host} leads in circles`);
  }
}

function exchange(url: URL, asked: HttpRequest, isCloud: boolean): Promise<HttpResponse> {
  const send = senders[url.protocol];
  if (!send) throw new Error(`Only http and https addresses are fetched, not ${url.protocol}`);
  // Node looks up no name for a numeric host, so the lookup below would never see one; numbers
  // need this check of their own.
  if (!isCloud) checkNumbers(url.hostname);
  const options: RequestOptions = {
    method: asked.method,
    headers: { ...asked.headers },
    ...(!isCloud && { lookup: lookupPublic }),
  };

  return new Promise((resolve, reject) => {
    const request = send(url, options);
    let timer: ReturnType<typeof setTimeout>;
    // Each call replaces the pending timer, so a limit counts from the latest progress, not from
    // the start of the request.
    const allow = (ms: number, what: string) => {
      clearTimeout(timer);
      timer = setTimeout(() => request.destroy(new Error(`${url.host} ${what}`)), ms);
    };
    const allowConnecting = () =>
      allow(asked.connectTimeoutMs ?? CONNECT_TIMEOUT_MS, 'could not be reached in time');
    const allowReceiving = () =>
      allow(asked.receiveTimeoutMs ?? RECEIVE_TIMEOUT_MS, 'did not answer in time');

    allowConnecting();
    request.on('socket', (socket) => {
      // A connection kept from an earlier request is open already and would not announce itself
      // again. For https, the handshake still belongs to the time for connecting.
      if (socket.connecting) {
        socket.once(url.protocol === 'https:' ? 'secureConnect' : 'connect', allowReceiving);
      } else {
        allowReceiving();
      }
    });
    request.on('response', (response) => {
      allowReceiving();
      // With a limit of 30 seconds, a chunk every 20 keeps a long answer going; only a pause ends
      // it.
      response.on('data', allowReceiving);
      collect(response, asked.maxBytes).then(resolve, (error) => {
        request.destroy();
        reject(error);
      });
    });
    request.on('error', (error: NodeJS.ErrnoException) => {
      // The server had just closed a connection that was kept from an earlier request.
      const isStale = request.reusedSocket && error.code === 'ECONNRESET';
      if (isStale) resolve(exchange(url, asked, isCloud));
      else reject(error);
    });
    // Without this, the timer of the last chunk would keep the process alive after the answer is
    // complete.
    request.on('close', () => clearTimeout(timer));
    request.end(asked.body);
  });
}

async function collect(response: IncomingMessage, maxBytes = MOST_BYTES): Promise<HttpResponse> {
  const chunks: Buffer[] = [];
  let size = 0;
  for await (const chunk of response) {
    size += chunk.length;
    // Exactly the limit still passes: of 4 bytes allowed, 4 are kept and 5 fail.
    if (size > maxBytes) throw new Error(`The answer is larger than ${maxBytes} bytes`);
    chunks.push(chunk);
  }
  const headers: Record<string, string> = {};
  for (const [name, value] of Object.entries(response.headers)) {
    if (value !== undefined) headers[name] = Array.isArray(value) ? value.join(', ') : value;
  }
  return { status: response.statusCode ?? 0, headers, body: Buffer.concat(chunks) };
}
