import { createHash, createHmac, randomBytes, randomInt, randomUUID } from 'node:crypto';
import { existsSync } from 'node:fs';
import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { dirname } from 'node:path';
import type { Settings } from '../../app/platform/Settings';
import { type Account, type Json, newAccount, profileOf } from './Account';
import {
  type Answer,
  type OpenEndpoint,
  openEndpoints,
  refusals,
  type UserEndpoint,
  userEndpoints,
} from './endpoints';

/** What the cloud does instead of answering as it should. */
export type Trouble =
  | { kind: 'gone' }
  | { kind: 'slow'; until: Promise<unknown> }
  | { kind: 'status'; status: number }
  | { kind: 'garbled'; text: string };

export interface Mail {
  to: string;
  code: string;
}

export interface CloudVisit {
  path: string;
  /** With which authorization it came. */
  token?: string;
}

const basePath = '/rovel';
const avatarPath = '/user/avatar/get/';
const largestBody = 4 * 1024 * 1024;
const signatureWords = 'virtual|home';
const passwordSalt = 'evening';
const passwordMask = 90;

/**
 * A cloud of one's own on this machine: accounts, e-mailed codes, devices and groups. It speaks
 * the maker's protocol with code of its own, so that a mistake on either side shows.
 */
export class VirtualCloud {
  readonly accounts = new Map<string, Account>();
  /** Every e-mail that was sent, the newest last. */
  readonly mails: Mail[] = [];
  readonly visits: CloudVisit[] = [];
  readonly usageBatches: Json[] = [];
  /** What the maker shows to everyone on the home page. */
  news: Json = {};
  /** Holds for every request, or for those whose path it is stored under. */
  trouble: Trouble | undefined;
  readonly troubleAt = new Map<string, Trouble>();
  /** Called for every e-mail, for example to show it in a terminal. */
  onMail: ((mail: Mail) => void) | undefined;

  readonly #server: Server;
  readonly #accessKey = randomBytes(8).toString('hex');
  readonly #secretKey = randomBytes(16).toString('hex');
  readonly #codes = new Map<string, { email: string; code: string; verified: boolean }>();
  readonly #pictures = new Map<string, Uint8Array>();
  readonly #open: Record<string, OpenEndpoint> = { ...openEndpoints };
  readonly #forUsers: Record<string, UserEndpoint> = { ...userEndpoints };

  readonly #file: string | undefined;
  #stored = '';

  private constructor(file: string | undefined) {
    this.#file = file;
    this.#server = createServer((request, response) => {
      this.#serve(request, response).catch((error: unknown) => {
        if (!response.headersSent) response.writeHead(500);
        response.end(String(error));
      });
    });
  }

  /** With a file, its accounts outlive the process. */
  static async start(file?: string): Promise<VirtualCloud> {
    const cloud = new VirtualCloud(file);
    await cloud.#load();
    await new Promise<void>((resolve, reject) => {
      cloud.#server.once('error', reject);
      cloud.#server.listen(0, '127.0.0.1', resolve);
    });
    return cloud;
  }

  async close(): Promise<void> {
    const closed = new Promise((resolve) => this.#server.close(resolve));
    this.#server.closeAllConnections();
    await closed;
  }

  get address(): string {
    return `http://127.0.0.1:${(this.#server.address() as AddressInfo).port}${basePath}`;
  }

  /** What an app must know to use this cloud. */
  get settings(): Settings {
    return {
      cloudAddress: this.address,
      cloudAccessKey: this.#accessKey,
      cloudSignatureWords: signatureWords,
      cloudPasswordSalt: passwordSalt,
      cloudPasswordMask: String(passwordMask),
    };
  }

  /** The secret keys that the app's host signs with. */
  get signingKeys(): Readonly<Record<string, string>> {
    return { cloud: this.#secretKey };
  }

  /** An account that was made elsewhere. */
  addAccount(email: string, password: string): Account {
    const digest = createHash('md5').update(`@${password}@${passwordSalt}`).digest();
    const account = newAccount(
      email,
      Buffer.from(digest.map((byte) => byte ^ passwordMask)).toString('hex'),
    );
    this.accounts.set(email, account);
    return account;
  }

  /** The code of the newest e-mail to an address. */
  codeFor(email: string): string | undefined {
    return this.mails.findLast(({ to }) => to === email)?.code;
  }

  /** From now on, the tokens that apps hold have to be renewed. */
  expireTokens(): void {
    for (const account of this.accounts.values()) account.token = randomUUID();
  }

  /** Adds an endpoint, or replaces one; the path begins after the base address. */
  answer(path: string, endpoint: OpenEndpoint): void {
    this.#open[path] = endpoint;
  }

  accountWith(wanted: Partial<Account>): Account | undefined {
    const [[key, value] = []] = Object.entries(wanted);
    return [...this.accounts.values()].find((account) => account[key as keyof Account] === value);
  }

  /** Gives the token that the answer to the code has to name. */
  mailCode(to: string): string {
    const mail = { to, code: String(randomInt(1_000_000)).padStart(6, '0') };
    const token = randomUUID();
    this.#codes.set(token, { email: to, code: mail.code, verified: false });
    this.mails.push(mail);
    this.onMail?.(mail);
    return token;
  }

  verify(token: string, code: string): string | undefined {
    const sent = this.#codes.get(token);
    if (!sent || sent.code !== code) return undefined;
    this.#codes.delete(token);
    const verifiedToken = randomUUID();
    this.#codes.set(verifiedToken, { ...sent, verified: true });
    return verifiedToken;
  }

  /** The address that a verified token stands for; it can be used once. */
  takeVerified(token: string): string | undefined {
    const sent = this.#codes.get(token);
    if (!sent?.verified) return undefined;
    this.#codes.delete(token);
    return sent.email;
  }

  async #serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { pathname } = new URL(request.url ?? '/', 'http://cloud');
    const path = pathname.startsWith(basePath) ? pathname.slice(basePath.length) : pathname;
    const token = tokenOf(request);
    this.visits.push({ path, ...(token === undefined ? {} : { token }) });
    const body = await readBody(request);

    const trouble = this.troubleAt.get(path) ?? this.trouble;
    if (trouble?.kind === 'gone') {
      request.socket.destroy();
      return;
    }
    if (trouble?.kind === 'slow') await trouble.until;
    if (trouble?.kind === 'status') response.writeHead(trouble.status);
    if (trouble?.kind === 'garbled') {
      response.end(trouble.text);
      return;
    }

    if (path.startsWith(avatarPath)) {
      const picture = this.#pictures.get(path.slice(avatarPath.length));
      response.writeHead(picture ? 200 : 404).end(picture);
      return;
    }
    const answer = this.#answer(path, request, body);
    await this.#save();
    response.end(JSON.stringify({ code: 0, desc: null, payload: null, ...answer }));
  }

  async #load(): Promise<void> {
    if (!this.#file || !existsSync(this.#file)) return;
    this.#stored = await readFile(this.#file, 'utf8');
    for (const account of JSON.parse(this.#stored) as Account[]) {
      this.accounts.set(account.email, account);
    }
  }

  async #save(): Promise<void> {
    const accounts = JSON.stringify([...this.accounts.values()]);
    if (!this.#file || accounts === this.#stored) return;
    this.#stored = accounts;
    await mkdir(dirname(this.#file), { recursive: true });
    const unfinished = `${this.#file}.${randomUUID()}`;
    await writeFile(unfinished, accounts);
    await rename(unfinished, this.#file);
  }

  #answer(path: string, request: IncomingMessage, body: Buffer): Answer {
    const token = tokenOf(request);
    const account = token === undefined ? undefined : this.accountWith({ token });
    if (token !== undefined && !account) return refusals.tokenExpired;
    if (token === undefined && !this.#isSigned(request)) return refusals.notSigned;

    if (path === '/corvalo/app/info') return this.#appInfo(account);
    if (path === '/user/avatar/update') {
      return account ? this.#takePicture(request, body, account) : refusals.accountInvalid;
    }
    const content: Json = body.length > 0 ? JSON.parse(body.toString()) : {};
    const open = this.#open[path];
    if (open) return open(content, this);
    const forUser = this.#forUsers[path];
    if (!forUser) return refusals.notFound;
    return account ? forUser(content, account, this) : refusals.accountInvalid;
  }

  #isSigned(request: IncomingMessage): boolean {
    const time = request.headers['s-timestamp'];
    const message = `${signatureWords}|${this.#accessKey}|${time}`;
    const signature = createHmac('sha256', this.#secretKey).update(message).digest('base64');
    const isFresh = Math.abs(Date.now() - Number(time)) < 5 * 60_000;
    return isFresh && request.headers.authorization === `TAV-Open ${signature}`;
  }

  #appInfo(account: Account | undefined): Answer {
    return { payload: { user: account ? profileOf(account) : null, app: this.news } };
  }

  #takePicture(request: IncomingMessage, form: Buffer, account: Account): Answer {
    const boundary = /boundary=(.+)$/.exec(request.headers['content-type'] ?? '')?.[1];
    const start = form.indexOf('\r\n\r\n') + 4;
    const end = form.lastIndexOf(`\r\n--${boundary}--`);
    if (!boundary || start < 4 || end < start) return refusals.incomplete;
    const name = `${randomUUID()}.png`;
    this.#pictures.set(name, form.subarray(start, end));
    account.avatar = `${this.address}${avatarPath}${name}`;
    return { payload: account.avatar };
  }
}

/** The token of a user's request; the app's own requests are signed instead. */
function tokenOf(request: IncomingMessage): string | undefined {
  return /^Basic (.+)$/.exec(request.headers.authorization ?? '')?.[1];
}

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  let length = 0;
  for await (const part of request) {
    length += part.length;
    if (length > largestBody) throw new Error('too long');
    parts.push(part);
  }
  return Buffer.concat(parts);
}
