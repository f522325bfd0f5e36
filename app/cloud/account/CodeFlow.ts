import { makeAutoObservable, runInAction } from 'mobx';
import { showSuccessToast } from '../../common/notice/toasts';
import { Countdown } from '../../common/waiting/Countdown';
import { type BusyOptions, withBusy } from '../../common/waiting/withBusy';
import { messages } from '../../l10n/messages';
import type { Lifetime } from '../../shell/Lifetime';
import type { AccountApi } from '../AccountApi';
import type { AuthTokens } from '../accountRecords';
import { answerOf, type CloudResponse, isUnanswered } from '../CloudResponse';
import { isValidEmail } from './checks';
import { SECONDS_UNTIL_NEXT_CODE, type SentCode } from './SentCode';

const CODE_LENGTH = 6;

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
  readonly #sent: SentCode | undefined;
  /** The cloud may have taken the code without the app hearing of it. */
  #mayBeUsedUp = false;
  /** The cloud has been asked for what the proof is good for. */
  #isProofUsed = false;

  /**
   * `start.token` is there when a code was asked for before the flow began. With `start.sent`, it goes on
   * where it was when the app was loaded anew.
   */
  constructor(
    api: AccountApi,
    lifetime: Lifetime,
    request: CodeRequest,
    start: { account?: string; token?: string; sent?: SentCode | undefined } = {},
  ) {
    this.#api = api;
    this.#request = request;
    this.account = start.account ?? '';
    this.token = start.token ?? '';
    this.countdown = new Countdown(lifetime);
    this.#sent = start.sent;
    makeAutoObservable(this);
    if (this.token) this.countdown.start(SECONDS_UNTIL_NEXT_CODE);
    if (this.#sent) void this.#goOn(this.#sent);
    lifetime.add(() => this.#sent?.end());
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

  setCodeError(problem: string): void {
    this.codeError = problem;
  }

  /** For an address that the user typed. Tells whether a code is on its way. */
  async requestCode(): Promise<boolean> {
    this.accountError = isValidEmail(this.account) ? undefined : messages.emailInvalid;
    return (
      this.accountError === undefined && this.#send((problem) => this.setAccountError(problem))
    );
  }

  setAccountError(problem: string): void {
    this.accountError = problem;
  }

  async resendCode(): Promise<void> {
    if (await this.#send()) showSuccessToast(messages.passcodeSent);
  }

  async verify(): Promise<void> {
    // The return key asks for it at any time, and the cloud counts wrong codes.
    if (!this.isComplete) return;
    this.accountError = undefined;
    this.codeError = undefined;
    const proof = await withBusy(() => answerOf(this.#api.verifyCode(this.token, this.code)), {
      text: messages.verifying,
      failure: messages.failedToRequest,
      tell: (problem) => this.setCodeError(problem),
      canGiveUp: true,
    });
    if (!proof.done) {
      // Nobody can wait for ten minutes because of an answer that got lost.
      if (isUnanswered(proof.error)) this.#mayBeUsedUp = true;
      else if (this.#mayBeUsedUp) this.countdown.stop();
      return;
    }
    this.#sent?.end();
    runInAction(() => {
      this.isVerified = true;
      this.token = proof.value.token;
    });
  }

  /**
   * Asks the cloud for what the proof is good for, which is done only once. Refused at a later try, that may be done
   * already: an earlier answer got lost, or came too late. Then `isDone` tells.
   */
  async askOnce(ask: () => Promise<unknown>, isDone: () => Promise<boolean>): Promise<void> {
    const isRepeated = this.#isProofUsed;
    this.#isProofUsed = true;
    try {
      await ask();
    } catch (error) {
      const mayBeDone = isRepeated && !isUnanswered(error);
      if (!mayBeDone || !(await isDone())) throw error;
    }
  }

  async #goOn(sent: SentCode): Promise<void> {
    const code = await sent.find();
    if (!code || !['', code.token].includes(this.token)) return;
    if (!['', code.account].includes(this.account)) return;
    runInAction(() => {
      this.account = code.account;
      this.token = code.token;
    });
    const secondsAgo = Math.floor((Date.now() - code.sentAt) / 1000);
    this.countdown.start(SECONDS_UNTIL_NEXT_CODE - secondsAgo);
  }

  async #send(tell?: BusyOptions['tell']): Promise<boolean> {
    const sent = await withBusy(() => answerOf(this.#request(this.account)), {
      failure: messages.failedToRequest,
      tell,
      canGiveUp: true,
    });
    if (!sent.done) return false;
    runInAction(() => {
      this.token = sent.value.token;
      this.#mayBeUsedUp = false;
      this.code = '';
      this.codeError = undefined;
    });
    this.countdown.start(SECONDS_UNTIL_NEXT_CODE);
    void this.#sent?.keep({ account: this.account, token: this.token, sentAt: Date.now() });
    return true;
  }
}
