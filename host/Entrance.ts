import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Socket } from 'node:net';
import { extname } from 'node:path';
import { TLSSocket } from 'node:tls';
import { keyPage } from './keyPage';
import { WrongKeys } from './WrongKeys';

/** None that people take for another when they type it. */
const LETTERS = 'abcdefghjkmnpqrstuvwxyz23456789';
const KEY_LENGTH = 8;
/** How cookies are kept: for a year, and out of reach for scripts. */
const KEPT = 'Path=/; HttpOnly; SameSite=Lax; Max-Age=31536000';
/** So long a key takes to be looked at where somebody guesses. With the right one, people still get in. */
const GUESS_MS = 1000;

/** A browser on this machine that keeps no cookies. */
const THIS_MACHINE = 'this-machine';
const PHONE_BYTES = 10;
/** Says nothing of the phone, so that it may travel where others read it. */
const CAME_ENCRYPTED = 'came-encrypted';

const HOUR_MS = 3_600_000;

interface LentKey {
  phone: string;
  until: number;
}

/**
 * Lets in who comes from this machine, and others only with the key that the app prints with its
 * address. Each phone then gets a pass of its own, by which the host knows it from then on: the key is
 * typed once, and no phone can pass for another.
 */
export class Entrance {
  /** Ends the address that is opened on other machines. */
  readonly key: string;
  readonly #derive: (use: string) => Buffer;
  /**
   * The name of the pass, different for each installation: browsers give the cookies of one port to all others of a
   * machine.
   */
  readonly #passName: string;
  readonly #wrongKeys = new WrongKeys();
  /** Connections whose key waits to be looked at. */
  readonly #waiting = new WeakSet<Socket>();

  /** The phones for which keys were lent, by those keys. */
  readonly #lent = new Map<string, LentKey>();
  readonly #stored: () => readonly string[];

  /**
   * The key is always the same for one secret. `stored` gives the phones for which the app keeps
   * something.
   */
  constructor(secret: Uint8Array, stored: () => readonly string[] = () => []) {
    this.#stored = stored;
    this.#derive = (use) => createHmac('sha256', secret).update(use).digest();
    this.key = inLetters(this.#derive('key').subarray(0, KEY_LENGTH));
    this.#passName = `phone-${this.#derive('name').toString('hex').slice(0, KEY_LENGTH)}`;
  }

  /**
   * Makes a key for a phone that has lost its pass: browsers lose them, and give them to one address only. The first
   * browser to show the key within an hour is that phone.
   */
  lendKey(phone: string): string {
    const key = inLetters(randomBytes(KEY_LENGTH));
    this.#lent.set(key, { phone, until: Date.now() + HOUR_MS });
    return key;
  }

  /**
   * Whether a phone asks without encryption that has come with it before. Its pass isn't sent then, so that it can't
   * prove who it is.
   */
  isKnownEncrypted(request: IncomingMessage): boolean {
    const came = cookieOf(request, CAME_ENCRYPTED) !== '';
    return came && !isEncrypted(request) && this.#passOf(request) === undefined;
  }

  /** Headers of the answer that lets a page connect. */
  headersFor(request: IncomingMessage): string[] {
    return isEncrypted(request) ? [`Set-Cookie: ${CAME_ENCRYPTED}=yes; ${KEPT}`] : [];
  }

  /** Otherwise, the request has got its answer. */
  lets(request: IncomingMessage, response: ServerResponse): boolean {
    const phone = this.#passOf(request);
    const given = keyIn(request.url ?? '/');
    if (given === undefined && (phone || this.usedAppBefore(request))) {
      // A page asks for nothing else before it is there, so that all of it comes from one phone. The pass
      // lasts for a year from the last time that the app was used.
      const opensPage = extname(request.url?.split('?')[0] ?? '') === '';
      if (opensPage) response.setHeader('Set-Cookie', this.#passFor(request, phone));
      return true;
    }
    if (given === undefined) answer(response, 401, keyPage());
    else this.#tryKey(given, request, response);
    return false;
  }

  #tryKey(given: string, request: IncomingMessage, response: ServerResponse): void {
    const { socket } = request;
    const address = socket.remoteAddress ?? '';
    if (this.#waiting.has(socket)) {
      // Browsers wait for an answer before they ask again.
      socket.destroy();
    } else if (this.#wrongKeys.isGuessing(address)) {
      this.#waiting.add(socket);
      setTimeout(() => {
        this.#waiting.delete(socket);
        if (!socket.destroyed) this.#judge(given, request, response);
      }, GUESS_MS);
    } else {
      this.#judge(given, request, response);
    }
  }

  #judge(given: string, request: IncomingMessage, response: ServerResponse): void {
    const known = this.#passOf(request);
    const returning = this.#takeLent(given);
    const isRight = returning !== undefined || isSame(given, this.key);
    if (!isRight) this.#wrongKeys.add(request.socket.remoteAddress ?? '');
    // Bookmarks of those who are known may end with a key of long ago.
    if (isRight || known || this.usedAppBefore(request)) {
      response
        .writeHead(303, {
          Location: '/',
          'Set-Cookie': this.#passFor(request, returning ?? known),
          'Cache-Control': 'no-store',
        })
        .end();
    } else {
      answer(response, 401, keyPage('This is not the key.'));
    }
  }

  #takeLent(given: string): string | undefined {
    for (const [key, { phone, until }] of this.#lent) {
      if (Date.now() > until) this.#lent.delete(key);
      else if (isSame(given, key)) {
        this.#lent.delete(key);
        return phone;
      }
    }
    return undefined;
  }

  /** Whether a phone asks that has a pass. */
  knows(request: IncomingMessage): boolean {
    return this.#passOf(request) !== undefined;
  }

  /** Which phone asks. */
  phoneOf(request: IncomingMessage): string | undefined {
    return this.#passOf(request) ?? (isFromHere(request) ? THIS_MACHINE : undefined);
  }

  /**
   * Whether somebody may have used the app when all phones shared what was stored. Whoever is at this machine may have;
   * all others had the same proof then.
   */
  usedAppBefore(request: IncomingMessage): boolean {
    const proof = cookieOf(request, nameFor(request, `entrance-${request.socket.localPort}`));
    return isFromHere(request) || isSame(proof, this.#derive('proof').toString('base64url'));
  }

  #passFor(
    request: IncomingMessage,
    phone = this.#earlierPhone(request) ?? randomBytes(PHONE_BYTES).toString('hex'),
  ): string {
    const pass = `${nameFor(request, this.#passName)}=${phone}.${this.#sign(phone)}`;
    const secure = isEncrypted(request) ? '; Secure' : '';
    return `${pass}${secure}; ${KEPT}`;
  }

  #passOf(request: IncomingMessage): string | undefined {
    // A phone that came without encryption first, and with it later to use the microphone, is still the same one.
    for (const name of [nameFor(request, this.#passName), this.#passName]) {
      const [phone = '', signature = ''] = cookieOf(request, name).split('.');
      if (phone !== '' && isSame(signature, this.#sign(phone))) return phone;
    }
    return undefined;
  }

  /**
   * A phone that has shown the key may still have a pass of an earlier secret. That lets nobody in any more, but
   * tells whose folder is theirs: nobody else knows its name.
   */
  #earlierPhone({ headers }: IncomingMessage): string | undefined {
    const passes = headers.cookie?.matchAll(/\bphone-\w+=([\da-f]{20})\./g) ?? [];
    return [...passes]
      .map(([, phone = '']) => phone)
      .find((phone) => this.#stored().includes(phone));
  }

  #sign(phone: string): string {
    return this.#derive(`phone ${phone}`).toString('base64url');
  }
}

const inLetters = (bytes: Uint8Array) =>
  Array.from(bytes, (byte) => LETTERS[byte % LETTERS.length]).join('');

type Asked = Pick<IncomingMessage, 'socket'>;

const isEncrypted = ({ socket }: Asked) => socket instanceof TLSSocket;

/**
 * The name of a cookie. One that was given encrypted never travels without, where others in the Wi-Fi could read it:
 * phones that come without encryption get another.
 */
const nameFor = (request: Asked, name: string) =>
  `${isEncrypted(request) ? '__Secure-' : ''}${name}`;

function cookieOf({ headers }: IncomingMessage, name: string): string {
  const start = `${name}=`;
  const kept = headers.cookie?.split('; ').find((cookie) => cookie.startsWith(start));
  return kept?.slice(start.length) ?? '';
}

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
