import { toBase64 } from '../base/base64';
import { integer, type JsonReader, optional, record, text } from '../base/json';
import { logDebug, logError, logWarn } from '../base/log';
import { appLocale } from '../l10n/appLocale';
import { messages } from '../l10n/firstMessages';
import type { Http, HttpRequest } from '../platform/Http';
import type { KeyStore } from '../platform/KeyStore';
import type { PhoneInfo } from '../platform/PhoneInfo';
import type { Settings } from '../platform/Settings';
import { serviceKey } from '../shell/services';
import type { AccountStore } from './AccountStore';
import { readAuthTokens } from './accountRecords';
import { type CloudConfig, readCloudConfig } from './CloudConfig';
import { CloudCode, type CloudResponse, payloadOf } from './CloudResponse';
import { systemOf } from './systemOf';

export interface CloudRequest<Payload> {
  /** Full address, made of one of the addresses of the `CloudConfig`. */
  url: string;
  /** A request without a body is a GET. */
  body?: object | RawBody;
  read: JsonReader<Payload>;
  receiveTimeoutMs?: number;
  /** The answer is the payload itself, without an envelope. */
  isFile?: boolean;
}

export class RawBody {
  readonly type: string;
  readonly bytes: Uint8Array;

  constructor(type: string, bytes: Uint8Array) {
    this.type = type;
    this.bytes = bytes;
  }
}

const CONNECT_TIMEOUT_MS = 15_000;
const RECEIVE_TIMEOUT_MS = 60_000;
/** With the time to connect, nobody waits longer than a minute for a new token. */
const RENEWAL_TIMEOUT_MS = 45_000;
const LARGEST_ANSWER = 8 * 1024 * 1024;

/** Name of the secret key in the host's settings. */
const SIGNING_KEY = 'cloud';
/** Sent for a user whose token is lost; the cloud then asks for a renewal. */
const LOST_TOKEN = '*N/A*';

/** In the place of a picture, a refusal has its envelope, and a server in trouble sends a web page. */
const START_OF_TEXT = /^\s*[{<]/;

interface Envelope {
  code: number;
  desc?: string;
  payload?: unknown;
}

const readEnvelope = record<Envelope>({
  code: integer,
  desc: optional(text),
  payload: (json) => json ?? undefined,
});

export interface CloudClientParts {
  settings: Settings;
  http: Http;
  keyStore: KeyStore;
  phone: PhoneInfo;
  account: AccountStore;
  /** Called before the account is cleared because the cloud no longer accepts it. */
  onAccountInvalid: () => void;
}

/**
 * Talks to the maker's cloud. Whatever happens, a request resolves with a result code: callers
 * need no second way for failures.
 */
export class CloudClient {
  readonly #parts: CloudClientParts;
  #renewal: Promise<boolean> | undefined;

  constructor(parts: CloudClientParts) {
    this.#parts = parts;
  }

  /** Without one, the app works locally and every request ends with `CloudCode.noAnswer`. */
  get config(): CloudConfig | undefined {
    return readCloudConfig(this.#parts.settings);
  }

  /** A request that needs no user, such as signing in. */
  async askAsApp<Payload>(request: CloudRequest<Payload>): Promise<CloudResponse<Payload>> {
    const { account } = this.#parts;
    const { token } = account;
    const answer = await this.#exchange(request);
    // The refusal is about the user who asked. Somebody else may have signed in meanwhile.
    if (answer.code === CloudCode.accountInvalid && account.token === token) {
      await this.#dropAccount();
    }
    return readPayload(request, answer);
  }

  /**
   * A request in the name of the signed-in user; a guest asks as the app does. An expired token
   * is renewed on the way, once for all requests that wait for it.
   */
  async askAsUser<Payload>(request: CloudRequest<Payload>): Promise<CloudResponse<Payload>> {
    const { account } = this.#parts;
    const uid = account.signedInUid;
    if (uid === undefined) return readPayload(request, await this.#exchange(request));

    const token = account.token ?? LOST_TOKEN;
    const answer = await this.#exchange(request, token);
    const repeat =
      (answer.code === CloudCode.tokenExpired || answer.code === CloudCode.accountInvalid) &&
      (await this.#hasNewerToken(token, answer.code)) &&
      // Someone else may have signed in meanwhile, in whose name nothing is repeated.
      account.signedInUid === uid;
    return readPayload(request, repeat ? await this.#exchange(request, account.token) : answer);
  }

  /** A picture from the cloud; nothing when it can't be had. */
  async download(url: string): Promise<Uint8Array | undefined> {
    const read = (file: unknown) => file as Uint8Array;
    return payloadOf(await this.askAsUser({ url, read, isFile: true }));
  }

  /** Bodies stay out of the log: they hold passwords, tokens and the keys of mesh networks. */
  async #exchange(request: CloudRequest<unknown>, token?: string): Promise<Envelope> {
    const { url, receiveTimeoutMs: timeout = RECEIVE_TIMEOUT_MS } = request;
    if (!this.config) return noAnswer();
    logDebug('CloudClient', `onRequest: {requestUri: ${url}}`);
    try {
      const { type, ...content } = contentOf(request);
      const { status, body } = await this.#parts.http.request({
        ...content,
        url,
        headers: { ...(await this.#headers(token)), 'Content-Type': type },
        connectTimeoutMs: CONNECT_TIMEOUT_MS,
        receiveTimeoutMs: timeout,
        maxBytes: LARGEST_ANSWER,
      });
      if (!isSuccess(status)) throw new Error(`HTTP status ${status}`);
      const start = new TextDecoder().decode(body.subarray(0, 20));
      const isFile = request.isFile && start !== '' && !START_OF_TEXT.test(start);
      const envelope: Envelope = isFile
        ? { code: CloudCode.success, payload: body }
        : readEnvelope(parseJson(body));
      logDebug('CloudClient', `onResponse: {requestUri: ${url}, code: ${envelope.code}}`);
      return envelope;
    } catch (error) {
      logDebug('CloudClient', `onError: ${url}, ${error}`);
      return noAnswer();
    }
  }

  async #headers(token: string | undefined): Promise<Record<string, string>> {
    const { phone, keyStore } = this.#parts;
    const { config } = this;
    const system = systemOf(phone);
    const time = Date.now();
    const message = `${config?.signatureWords}|${config?.accessKey}|${time}`;
    const signature = await keyStore.sign(SIGNING_KEY, new TextEncoder().encode(message));
    if (!signature) throw new Error(`the host has no key named ${SIGNING_KEY}`);
    return {
      'Accept-Language': appLocale.name || 'en_US',
      'S-AppVer': String(phone.buildNumber),
      'S-AppVerName': phone.appVersion,
      'S-System': system.name,
      'S-SysCode': system.level,
      'S-SysName': system.release,
      'S-Timestamp': String(time),
      'S-AccessKey': config?.accessKey ?? '',
      Authorization: token === undefined ? `TAV-Open ${toBase64(signature)}` : `Basic ${token}`,
    };
  }

  /** Whether a request that was refused with `token` can be repeated with another one. */
  async #hasNewerToken(token: string, refusal: number): Promise<boolean> {
    const { account } = this.#parts;
    if ((account.token ?? LOST_TOKEN) !== token) return account.token !== undefined;
    if (refusal === CloudCode.accountInvalid) {
      await this.#dropAccount();
      return false;
    }
    this.#renewal ??= this.#renewToken().finally(() => {
      this.#renewal = undefined;
    });
    return this.#renewal;
  }

  async #renewToken(): Promise<boolean> {
    const { account } = this.#parts;
    const { refreshToken } = account;
    logDebug('CloudClient', 'refresh token request!');
    const response = await this.askAsApp({
      url: `${this.config?.address}/auth/refresh-token`,
      body: { refreshToken },
      read: readAuthTokens,
      receiveTimeoutMs: RENEWAL_TIMEOUT_MS,
    });
    const tokens = payloadOf(response);
    if (!tokens) {
      const { code, desc } = response;
      logError('CloudClient', `Waiting for refreshing token failed, ${code} ${desc}`);
    }
    // After a sign-out, the new token must not bring the old account back.
    if (!tokens || account.refreshToken !== refreshToken) return false;
    await account.saveTokens(tokens);
    return true;
  }

  async #dropAccount(): Promise<void> {
    if (this.#parts.account.signedInUid === undefined) return;
    this.#parts.onAccountInvalid();
    await this.#parts.account.clearAccount();
  }
}

export const CloudClientService = serviceKey<CloudClient>('CloudClient');

function isSuccess(status: number): boolean {
  return status >= 200 && status < 300;
}

function parseJson(body: Uint8Array): unknown {
  try {
    return JSON.parse(new TextDecoder().decode(body));
  } catch {
    // The parser's own message quotes the text, which may hold a token.
    throw new Error('the answer is no JSON');
  }
}

function contentOf({ body }: CloudRequest<unknown>): Pick<HttpRequest, 'method' | 'body'> & {
  type: string;
} {
  if (body === undefined) return { method: 'GET', type: 'application/json' };
  if (body instanceof RawBody) return { method: 'POST', type: body.type, body: body.bytes };
  return { method: 'POST', type: 'application/json', body: JSON.stringify(body) };
}

function noAnswer(): Envelope {
  return { code: CloudCode.noAnswer, desc: messages.requestFailedCheckNetwork };
}

function readPayload<Payload>(
  { url, read }: CloudRequest<Payload>,
  { code, desc, payload }: Envelope,
): CloudResponse<Payload> {
  const response = { code, ...(desc ? { desc } : {}) };
  if (payload === undefined) return response;
  try {
    return { ...response, payload: read(payload) };
  } catch (error) {
    // A refusal may carry anything; only its code counts.
    if (code !== CloudCode.success) return response;
    logWarn('CloudClient', `${url} answered with something else: ${error}`);
    return noAnswer() as CloudResponse<Payload>;
  }
}
