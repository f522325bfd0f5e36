import { createHmac, timingSafeEqual } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { TLSSocket } from 'node:tls';
import { keyPage } from './keyPage';

/** None that people take for another when they type it. */
const LETTERS = 'abcdefghjkmnpqrstuvwxyz23456789';
const KEY_LENGTH = 8;
const YEAR_SECONDS = 31_536_000;
/** Whoever mistypes needs a few, whoever guesses needs billions. */
const MOST_WRONG_KEYS = 20;
const WRONG_KEYS_COUNT_MS = 60_000;

/**
 * Lets in who comes from this machine, and others only with the key that the app prints with its
 * address. Their browser then keeps a proof of it, so that the key is typed once.
 */
export class Entrance {
  /** Ends the address that is opened on other machines. */
  readonly key: string;
  readonly #proof: string;
  #wrongKeys: number[] = [];

  /** The key is always the same for one secret. */
  constructor(secret: Uint8Array) {
    const derive = (use: string) => createHmac('sha256', secret).update(use).digest();
    this.key = Array.from(
      derive('key').subarray(0, KEY_LENGTH),
      (byte) => LETTERS[byte % LETTERS.length],
    ).join('');
    this.#proof = derive('proof').toString('base64url');
  }

  /** Otherwise, the request has got its answer. */
  lets(request: IncomingMessage, response: ServerResponse): boolean {
    if (isFromHere(request)) return true;
    const proof = this.#proofFor(request);
    if (this.#hasProof(request)) {
      // It lasts for a year from the last time that the app was used.
      response.setHeader('Set-Cookie', proof);
      return true;
    }
    const given = keyIn(request.url ?? '/');
    if (given === undefined) {
      answer(response, 401, keyPage());
    } else if (this.#isGuessing()) {
      answer(response, 429, keyPage('Too many wrong keys were typed. Try again in a minute.'));
    } else if (isSame(given, this.key)) {
      response
        .writeHead(303, { Location: '/', 'Set-Cookie': proof, 'Cache-Control': 'no-store' })
        .end();
    } else {
      this.#wrongKeys.push(Date.now());
      answer(response, 401, keyPage('This is not the key.'));
    }
    return false;
  }

  #proofFor(request: IncomingMessage): string {
    const cookie = `${nameFor(request)}=${this.#proof}${isEncrypted(request) ? '; Secure' : ''}`;
    return `${cookie}; Path=/; HttpOnly; SameSite=Lax; Max-Age=${YEAR_SECONDS}`;
  }

  #hasProof(request: IncomingMessage): boolean {
    const start = `${nameFor(request)}=`;
    const kept = request.headers.cookie?.split('; ').find((cookie) => cookie.startsWith(start));
    return kept !== undefined && isSame(kept.slice(start.length), this.#proof);
  }

  #isGuessing(): boolean {
    const since = Date.now() - WRONG_KEYS_COUNT_MS;
    this.#wrongKeys = this.#wrongKeys.filter((time) => time > since);
    return this.#wrongKeys.length >= MOST_WRONG_KEYS;
  }
}

type Asked = Pick<IncomingMessage, 'socket'>;

const isEncrypted = ({ socket }: Asked) => socket instanceof TLSSocket;

/**
 * Browsers give the cookies of one port to all others of a machine. One that was given encrypted
 * never travels without, where others in the Wi-Fi could read it; who comes that way has another.
 */
const nameFor = (request: Asked) =>
  `${isEncrypted(request) ? '__Secure-' : ''}entrance-${request.socket.localPort}`;

const isFromHere = ({ socket }: IncomingMessage) =>
  ['127.0.0.1', '::1', '::ffff:127.0.0.1'].includes(socket.localAddress ?? '');

/** As the end of the address, or typed into the page that asks for it. */
function keyIn(address: string): string | undefined {
  const [path = '', query] = address.split('?');
  const typed = new URLSearchParams(query).get('key') ?? /^\/(\w{8})$/.exec(path)?.[1];
  return typed?.toLowerCase().replace(/\s/g, '');
}

function answer(response: ServerResponse, status: number, page: string): void {
  response
    .writeHead(status, { 'Content-Type': 'text/html; charset=utf-8', 'Cache-Control': 'no-store' })
    .end(page);
}

export function isSame(text: string, expected: string): boolean {
  const given = Buffer.from(text);
  const wanted = Buffer.from(expected);
  return given.length === wanted.length && timingSafeEqual(given, wanted);
}
