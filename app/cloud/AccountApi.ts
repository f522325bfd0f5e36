import { type JsonReader, nothing, text } from '../base/json';
import { serviceKey } from '../shell/services';
import { type AccountStore, AccountStoreService } from './AccountStore';
import {
  type AuthTokens,
  readAuthTokens,
  readSignInResult,
  type SignInResult,
} from './accountRecords';
import { type CloudClient, CloudClientService, type CloudRequest, RawBody } from './CloudClient';
import type { CloudConfig } from './CloudConfig';
import { type CloudResponse, payloadOf } from './CloudResponse';
import { passwordDigest } from './passwordDigest';

/**
 * The cloud's account endpoints. Those that send a code by e-mail answer with a token that the
 * next step of the same flow sends back.
 */
export class AccountApi {
  readonly #cloud: CloudClient;
  readonly #account: AccountStore;

  constructor(cloud: CloudClient, account: AccountStore) {
    this.#cloud = cloud;
    this.#account = account;
  }

  /** Signs in and remembers the user when the cloud agrees, unless they have given up by then. */
  async signIn(
    account: string,
    password: string,
    signal?: AbortSignal,
  ): Promise<CloudResponse<SignInResult>> {
    const body = { account, password: this.#digest(password) };
    const response = await this.#ask('/auth/sign-in', body, readSignInResult);
    const user = payloadOf(response);
    if (user && !signal?.aborted) await this.#account.saveSignedInUser(account, user);
    return response;
  }

  /** What signing in so would give; nothing for a wrong password. It signs nobody in on this phone. */
  async tokensFor(account: string, password: string): Promise<AuthTokens | undefined> {
    const body = { account, password: this.#digest(password) };
    return payloadOf(await this.#ask('/auth/sign-in', body, readSignInResult))?.tokens;
  }

  requestSignUpCode(account: string): Promise<CloudResponse<AuthTokens>> {
    return this.#ask('/passcode/sign-up', { account }, readAuthTokens);
  }

  requestResetCode(account: string): Promise<CloudResponse<AuthTokens>> {
    return this.#ask('/passcode/forget-pwd', { account }, readAuthTokens);
  }

  verifyCode(token: string, code: string): Promise<CloudResponse<AuthTokens>> {
    return this.#ask('/passcode/verify', { token, code }, readAuthTokens);
  }

  /** Creates the account and remembers its user, unless they have given up by then. */
  async signUp(
    account: string,
    token: string,
    password: string,
    signal?: AbortSignal,
  ): Promise<CloudResponse<SignInResult>> {
    const body = { token, password: this.#digest(password) };
    const response = await this.#ask('/auth/sign-up', body, readSignInResult);
    const user = payloadOf(response);
    if (user && !signal?.aborted) await this.#account.saveSignedInUser(account, user, 'signUp');
    return response;
  }

  changePassword(
    oldPassword: string,
    password: string,
    repeatPassword: string,
  ): Promise<CloudResponse<AuthTokens>> {
    const body = {
      oldPassword: this.#digest(oldPassword),
      password: this.#digest(password),
      repeatPassword: this.#digest(repeatPassword),
    };
    return this.#askAsUser('/user/modify-pwd', body, readAuthTokens);
  }

  /** A code for the signed-in user who has forgotten the old password. */
  requestChangeCode(): Promise<CloudResponse<AuthTokens>> {
    return this.#askAsUser('/user/modify-pwd/apply/email', undefined, readAuthTokens);
  }

  /** Sets a new password with the token of a verified code, also when nobody is signed in. */
  setPassword(token: string, password: string): Promise<CloudResponse<AuthTokens>> {
    const body = { token, password: this.#digest(password) };
    return this.#askAsUser('/user/modify-pwd-token', body, readAuthTokens);
  }

  rename(nickname: string): Promise<CloudResponse> {
    return this.#askAsUser('/user/rename', { nickname }, nothing);
  }

  /** Answers with the address of the new picture. */
  updateAvatar(picture: Uint8Array, fileName: string): Promise<CloudResponse<string>> {
    return this.#askAsUser('/user/avatar/update', fileForm(picture, fileName), text);
  }

  signOut(): Promise<CloudResponse> {
    return this.#askAsUser('/user/sign-out', {}, nothing);
  }

  deleteUser(): Promise<CloudResponse> {
    return this.#askAsUser('/user/delete', {}, nothing);
  }

  #ask<Payload>(
    path: string,
    body: object,
    read: JsonReader<Payload>,
  ): Promise<CloudResponse<Payload>> {
    return this.#cloud.askAsApp(this.#request(path, body, read));
  }

  #askAsUser<Payload>(
    path: string,
    body: object | undefined,
    read: JsonReader<Payload>,
  ): Promise<CloudResponse<Payload>> {
    return this.#cloud.askAsUser(this.#request(path, body, read));
  }

  #request<Payload>(
    path: string,
    body: object | undefined,
    read: JsonReader<Payload>,
  ): CloudRequest<Payload> {
    return { url: `${this.#cloud.config?.address}${path}`, ...(body ? { body } : {}), read };
  }

  #digest(password: string): string {
    return passwordDigest(password, this.#cloud.config ?? noDigest);
  }
}

/** Nothing is sent without a cloud. */
const noDigest: Pick<CloudConfig, 'passwordSalt' | 'passwordMask'> = {
  passwordSalt: '',
  passwordMask: 0,
};

export const AccountApiService = serviceKey(
  'AccountApi',
  (services) => new AccountApi(services.get(CloudClientService), services.get(AccountStoreService)),
);

/** A form with one file, as browsers write it. */
function fileForm(content: Uint8Array, fileName: string): RawBody {
  const boundary = `file-${crypto.getRandomValues(new Uint32Array(4)).join('-')}`;
  const safeName = fileName.replace(/["\r\n\\]/g, '_');
  const utf8 = new TextEncoder();
  const head = utf8.encode(
    `--${boundary}\r\nContent-Disposition: form-data; name="file"; filename="${safeName}"\r\n` +
      'Content-Type: application/octet-stream\r\n\r\n',
  );
  const end = utf8.encode(`\r\n--${boundary}--\r\n`);
  const bytes = new Uint8Array(head.length + content.length + end.length);
  bytes.set(head);
  bytes.set(content, head.length);
  bytes.set(end, head.length + content.length);
  return new RawBody(`multipart/form-data; boundary=${boundary}`, bytes);
}
