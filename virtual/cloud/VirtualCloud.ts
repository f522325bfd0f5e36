import { createHash, createHmac, randomBytes, randomUUID } from 'node:crypto';
import {
  createServer,
  type IncomingMessage,
  type RequestListener,
  type Server,
  type ServerResponse,
} from 'node:http';
import type { AddressInfo } from 'node:net';
import type { Settings } from '../../app/platform/Settings';
import type { VirtualController } from '../controllers/VirtualController';
import { KeptFile } from '../KeptFile';
import {
  type Account,
  type Json,
  newAccount,
  profileOf,
  readAccounts,
  sessionWith,
} from './Account';
import { EmailedCodes, type Mail } from './EmailedCodes';
import {
  type Answer,
  type CloudContents,
  openEndpoints,
  refusals,
  userEndpoints,
} from './endpoints';
import { FirmwareShelf } from './FirmwareShelf';
import { modelPicture } from './modelPictures';
import { SceneShelf } from './SceneShelf';
import { VoiceAssistant } from './VoiceAssistant';
import { type WebFile, webFile } from './webPages';

/** What the cloud does instead of answering as it should. */
export type Trouble =
  | { kind: 'gone' }
  | { kind: 'slow'; until: Promise<unknown> }
  | { kind: 'status'; status: number }
  | { kind: 'garbled'; text: string }
  /** Does what it is asked, but the connection ends in the middle of its answer. */
  | { kind: 'cut' };

const BASE_PATH = '/rovel';
const FIRMWARE_PATH = '/firmware/';
const SITE_PATH = '/site';
const SCENE_PATH = '/scene/';
const AVATAR_PATH = '/user/avatar/get/';
const LARGEST_BODY = 4 * 1024 * 1024;
const SIGNATURE_WORDS = 'virtual|home';
const PASSWORD_SALT = 'evening';
const PASSWORD_MASK = 90;

/**
 * A cloud of one's own on this machine: accounts, e-mailed codes, devices and groups. It speaks
 * the maker's protocol with code of its own, so that a mistake on either side shows.
 */
export class VirtualCloud implements CloudContents {
  /**
   * By e-mail address.
   */
  readonly accounts = new Map<string, Account>();
  /**
   * Looks up onMail at each delivery, so it can be set or changed after the cloud has started.
   */
  readonly codes = new EmailedCodes((mail) => this.onMail?.(mail));
  /** Called for every e-mail, for example to show it in a terminal. */
  onMail: ((mail: Mail) => void) | undefined;
  /** Path of every request, the newest last. */
  readonly visits: string[] = [];
  readonly usageBatches: Json[] = [];
  readonly online = new Map<string, VirtualController>();
  readonly elsewhere: VirtualController[] = [];
  /**
   * Shares the map of lights that are online, so a light put there can at once be updated from
   * afar. Replacing the map instead of changing it would part the two.
   */
  readonly firmware = new FirmwareShelf(this.online);
  readonly assistant = new VoiceAssistant();
  readonly scenes = new SceneShelf();
  news: Json = {};
  /** Holds for every request, or for those whose path it is stored under. */
  trouble: Trouble | undefined;
  /**
   * By paths without the base path, as in visits. An entry here goes before the general trouble.
   */
  readonly troubleAt = new Map<string, Trouble>();

  readonly #server: Server;
  readonly #accessKey = randomBytes(8).toString('hex');
  readonly #secretKey = randomBytes(16).toString('hex');
  readonly #file: KeptFile<Account[]> | undefined;

  private constructor(file: KeptFile<Account[]> | undefined) {
    this.#file = file;
    this.#server = createServer((request, response) => {
      // A failure anywhere in serving, such as a body that isn't JSON, ends as a 500 with the
      // error's text. If the head is already out, its status stays and only the text is added.
      this.#serve(request, response).catch((error: unknown) => {
        if (!response.headersSent) response.writeHead(500);
        response.end(String(error));
      });
    });
  }

  /** With a file, its accounts outlive the process. */
  static async start(path?: string): Promise<VirtualCloud> {
    const file = path === undefined ? undefined : new KeptFile(path, readAccounts);
    const cloud = new VirtualCloud(file);
    for (const account of (await file?.load()) ?? []) {
      // readAccounts lets accounts without sessions pass, but sessionWith searches the list, so it
      // has to exist.
      cloud.accounts.set(account.email, { ...account, sessions: account.sessions ?? [] });
    }
    // Port 0 lets the system choose a free one, so several clouds can run side by side. Waiting is
    // necessary because the port is known only once the server listens; a failure to listen
    // rejects start.
    await new Promise<void>((resolve, reject) => {
      cloud.#server.once('error', reject);
      cloud.#server.listen(0, '127.0.0.1', resolve);
    });
    return cloud;
  }

  async close(): Promise<void> {
    const closed = new Promise((resolve) => this.#server.close(resolve));
    // The server counts as closed only when its connections have ended. One that is kept alive, or
    // that waits for a slow answer, would hold up the line below.
    this.#server.closeAllConnections();
    await closed;
  }

  get address(): string {
    return `http://127.0.0.1:${(this.#server.address() as AddressInfo).port}${BASE_PATH}`;
  }

  get firmwareAddress(): string {
    return `${this.address}${FIRMWARE_PATH}`;
  }

  get site(): string {
    // The path starts with a slash, so it replaces the base path: the site lies at /site, not at
    // /rovel/site.
    return new URL(SITE_PATH, this.address).href;
  }

  get sceneAddress(): string {
    return `${this.address}${SCENE_PATH}`;
  }

  /** What an app must know to use this cloud. */
  get settings(): Settings {
    return {
      cloudAddress: this.address,
      cloudAccessKey: this.#accessKey,
      cloudSignatureWords: SIGNATURE_WORDS,
      cloudPasswordSalt: PASSWORD_SALT,
      cloudPasswordMask: String(PASSWORD_MASK),
      documentsAddress: this.site,
      alexaAppAddress: new URL(this.address).origin,
      alexaWebAddress: new URL(this.address).origin,
      alexaClientId: this.assistant.clientId,
    };
  }

  /** The secret keys that the app's host signs with. */
  get signingKeys(): Readonly<Record<string, string>> {
    // Kept apart from settings, which carry the access key but not this one.
    return { cloud: this.#secretKey };
  }

  /** An account that was made elsewhere. */
  addAccount(email: string, password: string): Account {
    // Has to give the same digest as the app sends when signing in: MD5 over the salted password,
    // then each byte XORed with the mask. A byte 0x0f, for example, becomes 0x0f ^ 0x5a = 0x55.
    const digest = createHash('md5').update(`@${password}@${PASSWORD_SALT}`).digest();
    const account = newAccount(
      email,
      Buffer.from(digest.map((byte) => byte ^ PASSWORD_MASK)).toString('hex'),
    );
    this.accounts.set(email, account);
    return account;
  }

  /** Does what it is asked under a path, but answers only when the result is called. */
  holdBack(path: string): () => void {
    // The promise runs its function at once, so answer is already the real resolve when it is
    // returned. The entry stays in troubleAt after the call, but its promise is then fulfilled and
    // no longer delays anything.
    let answer: () => void = () => undefined;
    const until = new Promise<void>((resolve) => {
      answer = resolve;
    });
    this.troubleAt.set(path, { kind: 'slow', until });
    return answer;
  }

  /** From now on, the tokens that apps hold have to be renewed. */
  expireTokens(): void {
    // Refresh tokens stay as they are, so an app is refused with tokenExpired but can still get a
    // new pair.
    for (const { sessions } of this.accounts.values()) {
      for (const session of sessions) session.token = randomUUID();
    }
  }

  /** For browsers that don't reach this machine's own address: what people look at, and no more. */
  readonly passOn: RequestListener = (request, response) => {
    // The request's address is only a path, and URL needs some host to parse it. This way leads to
    // #webFile alone: no endpoint, account or firmware can be reached through it.
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://cloud');
    const file = this.#webFile(pathname, searchParams);
    // Here, the page comes from the app's own address: the app may show it, but its scripts must not run as the
    // app's.
    response.removeHeader('X-Frame-Options');
    response.setHeader('Content-Security-Policy', "sandbox; frame-ancestors 'self'");
    sendFile(response, file);
  };

  async #serve(request: IncomingMessage, response: ServerResponse): Promise<void> {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://cloud');
    // Endpoints are listed without the base path. Pages lie outside it, so they are looked up
    // further down by the full pathname.
    const path = pathname.startsWith(BASE_PATH) ? pathname.slice(BASE_PATH.length) : pathname;
    this.visits.push(path);
    const body = await readBody(request);

    const trouble = this.troubleAt.get(path) ?? this.trouble;
    if (trouble?.kind === 'gone') {
      request.socket.destroy();
      return;
    }
    // Sends the status ahead and goes on: an endpoint still does its work, and its envelope
    // follows under this status.
    if (trouble?.kind === 'status') response.writeHead(trouble.status);
    if (trouble?.kind === 'garbled') {
      response.end(trouble.text);
      return;
    }

    // Firmware, pages and scenes are answered before the check in answer, so they need neither a
    // token nor a signature.
    if (path.startsWith(FIRMWARE_PATH)) {
      if (trouble?.kind === 'slow') await trouble.until;
      const digest = path.slice(FIRMWARE_PATH.length);
      const file = this.firmware.file(digest, request.headers.range);
      response.writeHead(file?.status ?? 404).end(file?.body);
      return;
    }

    const isPage = pathname.startsWith(SITE_PATH) || this.assistant.hasPage(pathname);
    if (isPage || modelPicture(pathname)) {
      sendFile(response, this.#webFile(pathname, searchParams));
      return;
    }

    if (path.startsWith(SCENE_PATH)) {
      const archive = this.scenes.file(path.slice(SCENE_PATH.length));
      response.writeHead(archive ? 200 : 404).end(archive);
      return;
    }

    const answer = await this.answer(path, request, body);
    // Comes before the troubles below, so a change is kept even if its answer is late or gets cut
    // off.
    await this.#file?.save([...this.accounts.values()]);
    if (trouble?.kind === 'slow') await trouble.until;
    // The answer's own parts replace the defaults: { payload: 5 } becomes { code: 0, desc: null,
    // payload: 5 }. Bytes, such as a picture, go out without an envelope.
    const envelope = { code: 0, desc: null, payload: null, ...answer };
    const content = answer instanceof Uint8Array ? answer : JSON.stringify(envelope);
    if (trouble?.kind === 'cut') {
      // Promises more than will come and breaks the connection after half, so the client can't
      // take the piece for a complete answer.
      response.writeHead(200, { 'Content-Length': content.length + 1 });
      response.write(content.slice(0, content.length / 2), () => request.socket.destroy());
      return;
    }
    response.end(content);
  }

  #webFile(path: string, query: URLSearchParams): WebFile | undefined {
    if (path.startsWith(SITE_PATH)) return webFile(path.slice(SITE_PATH.length), this.site);
    const picture = modelPicture(path);
    if (picture) return { type: 'image/svg+xml', content: picture };
    const content = this.assistant.consentPage(path, query);
    return content === undefined ? undefined : { type: 'text/html', content };
  }

  /** What a request gets whose way here is somebody else's business. */
  answer(
    path: string,
    request: Pick<IncomingMessage, 'headers'>,
    body: Buffer,
  ): Answer | Uint8Array | Promise<Answer> {
    // A request shows either a user's token or the app's signature. An unknown token is refused
    // even where no user would be needed, so that the app learns that it has to renew it.
    const token = tokenOf(request);
    const user = token === undefined ? undefined : sessionWith({ token }, this.accounts);
    if (token !== undefined && !user) return refusals.tokenExpired;
    if (token === undefined && !this.#isSigned(request)) return refusals.notSigned;

    if (path.startsWith(AVATAR_PATH)) {
      return this.#pictureAt(path) ?? refusals.notFound;
    }
    if (path === '/corvalo/app/info') return this.#appInfo(user?.account);
    // Has to come before the body is parsed as JSON, because this one is a form with a picture in
    // it.
    if (path === '/user/avatar/update') {
      return user ? this.#takePicture(request, body, user.account) : refusals.accountInvalid;
    }
    const content: Json = body.length > 0 ? JSON.parse(body.toString()) : {};
    const open = openEndpoints[path];
    if (open) return open(content, this);
    const forUser = userEndpoints[path];
    if (!forUser) return refusals.notFound;
    // A request that is only signed gets this far, but there is no user to act for.
    return user ? forUser(content, user.account, this, user.session) : refusals.accountInvalid;
  }

  #isSigned(request: Pick<IncomingMessage, 'headers'>): boolean {
    const time = request.headers['s-timestamp'];
    const message = `${SIGNATURE_WORDS}|${this.#accessKey}|${time}`;
    const signature = createHmac('sha256', this.#secretKey).update(message).digest('base64');
    // Holds for less than five minutes either way: 299,999 ms off passes, 300,000 doesn't. Without
    // a timestamp the difference is NaN, which compares as false, so the request is refused.
    const isFresh = Math.abs(Date.now() - Number(time)) < 5 * 60_000;
    return isFresh && request.headers.authorization === `TAV-Open ${signature}`;
  }

  #appInfo(account: Account | undefined): Answer {
    return { payload: { user: account ? profileOf(account) : null, app: this.news } };
  }

  #pictureAt(path: string): Uint8Array | undefined {
    // Compares only the end, because the stored avatar is a whole address with host, port and base
    // path in front.
    const owner = [...this.accounts.values()].find(({ avatar }) => avatar?.endsWith(path));
    return owner?.picture === undefined ? undefined : Buffer.from(owner.picture, 'base64');
  }

  #takePicture(request: Pick<IncomingMessage, 'headers'>, form: Buffer, account: Account): Answer {
    const boundary = /boundary=(.+)$/.exec(request.headers['content-type'] ?? '')?.[1];
    // The picture starts after the blank line that ends the part's headers. If there is none,
    // indexOf gives -1 and start becomes 3, which the check below catches; a missing end mark
    // gives -1 and fails as well.
    const start = form.indexOf('\r\n\r\n') + 4;
    const end = form.lastIndexOf(`\r\n--${boundary}--`);
    if (!boundary || start < 4 || end < start) return refusals.incomplete;
    const name = `${randomUUID()}.png`;
    account.picture = form.subarray(start, end).toString('base64');
    account.avatar = `${this.address}${AVATAR_PATH}${name}`;
    return { payload: account.avatar };
  }
}

function sendFile(response: ServerResponse, file: WebFile | undefined): void {
  const type = `${file?.type ?? 'text/plain'}; charset=utf-8`;
  response.writeHead(file ? 200 : 404, { 'Content-Type': type }).end(file?.content);
}

/** The token of a user's request; the app's own requests are signed instead. */
function tokenOf(request: Pick<IncomingMessage, 'headers'>): string | undefined {
  return /^Basic (.+)$/.exec(request.headers.authorization ?? '')?.[1];
}

async function readBody(request: IncomingMessage): Promise<Buffer> {
  const parts: Buffer[] = [];
  let length = 0;
  for await (const part of request) {
    length += part.length;
    // Counts while reading, so a body of more than 4,194,304 bytes is given up early instead of
    // being gathered whole. The error becomes a 500.
    if (length > LARGEST_BODY) throw new Error('too long');
    parts.push(part);
  }
  return Buffer.concat(parts);
}
