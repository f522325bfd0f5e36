import { makeAutoObservable, runInAction } from 'mobx';
import { showErrorToast, showSuccessToast } from '../../common/notice/toasts';
import { Countdown } from '../../common/waiting/Countdown';
import { messages } from '../../l10n/messages';
import type { Lifetime } from '../../shell/Lifetime';
import type { AccountApi } from '../AccountApi';
import type { AuthTokens } from '../accountRecords';
import { CloudCode, type CloudResponse } from '../CloudResponse';
import { isNotBlank, isValidEmail } from './checks';
import { underLoading } from './underLoading';

const CODE_LENGTH = 6;
const SECONDS_UNTIL_NEXT_CODE = 600;

/** Asks the cloud to e-mail a code. */
export type CodeRequest = (account: string) => Promise<CloudResponse<AuthTokens>>;

/**
 * Proves with an e-mailed code that an address is the user's own. In the end `token` stands for
 * the proof.
 */
export class CodeFlow {
  account: string;
  accountError: string | undefined = undefined;
  code = '';
  codeError: string | undefined = undefined;
  isVerified = false;
  token: string;
  /** Runs while the last code is on its way or still good. */
  readonly countdown: Countdown;

  readonly #api: AccountApi;
  readonly #request: CodeRequest;

  /** `start.token` is there when a code was asked for before the flow began. */
  constructor(
    api: AccountApi,
    lifetime: Lifetime,
    request: CodeRequest,
    start: { account?: string; token?: string } = {},
  ) {
    this.#api = api;
    this.#request = request;
    this.account = start.account ?? '';
    this.token = start.token ?? '';
    this.countdown = new Countdown(lifetime);
    makeAutoObservable(this);
    if (this.token) this.countdown.start(SECONDS_UNTIL_NEXT_CODE);
  }

  get isComplete(): boolean {
    return this.token !== '' && this.code.length === CODE_LENGTH;
  }

  /** A code that is on its way proves nothing for another address. */
  setAccount(account: string): void {
    if (account !== this.account) {
      this.token = '';
      this.countdown.stop();
    }
    this.account = account;
    this.accountError = undefined;
  }

  setCode(text: string): void {
    this.code = text.replace(/\D/g, '').slice(0, CODE_LENGTH);
    this.codeError = undefined;
  }

  /** For an address that the user typed. Tells whether a code is on its way. */
  async requestCode(): Promise<boolean> {
    const problem = isValidEmail(this.account) ? await this.#send() : messages.emailInvalid;
    runInAction(() => {
      this.accountError = problem;
    });
    return problem === undefined;
  }

  async resendCode(): Promise<void> {
    const problem = await this.#send();
    if (problem) showErrorToast(problem);
    else showSuccessToast(messages.passcodeSent);
  }

  async verify(): Promise<void> {
    const { code, payload, desc } = await underLoading(
      () => this.#api.verifyCode(this.token, this.code),
      messages.verifying,
    );
    runInAction(() => {
      this.isVerified = code === CloudCode.success && isNotBlank(payload?.token);
      if (this.isVerified) this.token = payload?.token ?? '';
      this.accountError = undefined;
      this.codeError = this.isVerified ? undefined : (desc ?? messages.failedToRequest);
    });
  }

  /** Gives what went wrong. */
  async #send(): Promise<string | undefined> {
    const { code, payload, desc } = await underLoading(() => this.#request(this.account));
    const token = payload?.token;
    if (code !== CloudCode.success || !isNotBlank(token)) return desc ?? messages.failedToRequest;
    runInAction(() => {
      this.token = token;
      this.code = '';
      this.codeError = undefined;
    });
    this.countdown.start(SECONDS_UNTIL_NEXT_CODE);
    return undefined;
  }
}
