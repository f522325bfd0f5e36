/*
 * Signs a user in with address and password, or lets them go on as a guest. Both inputs are
 * checked on the phone first, and a request goes out only if neither has a problem. A refusal
 * comes back through withBusy and is shown at one of the two fields. After a sign-in the account
 * pages close; a guest goes straight home.
 */
import { makeAutoObservable } from 'mobx';
import { showToast } from '../../../common/notice/toasts';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { Navigator } from '../../../shell/Navigator';
import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import { ApiException, answerOf, CloudCode } from '../../CloudResponse';
import { isNotBlank, isValidEmail } from '../checks';
import { closeAccountPages } from '../closeAccountPages';

export class SignInModel {
  account: string;
  accountError: string | undefined = undefined;
  password = '';
  passwordError: string | undefined = undefined;

  readonly #store: AccountStore;
  readonly #api: AccountApi;
  readonly #navigator: Navigator;

  constructor(store: AccountStore, api: AccountApi, navigator: Navigator) {
    this.#store = store;
    this.#api = api;
    this.#navigator = navigator;
    this.account = store.lastAccount ?? '';
    makeAutoObservable(this);
  }

  /**
   * Typing drops the error of this field only; the password keeps its own.
   */
  setAccount(account: string): void {
    this.account = account;
    this.accountError = undefined;
  }

  setPassword(password: string): void {
    this.password = password;
    this.passwordError = undefined;
  }

  async signIn(): Promise<void> {
    this.accountError = accountProblem(this.account);
    // A password of blanks alone counts as empty. Both errors are set before the return, so that
    // both can show at once.
    this.passwordError = isNotBlank(this.password) ? undefined : messages.passwordCannotBeEmpty;
    if (this.accountError || this.passwordError) return;

    // The signal goes along to the request, so that giving up reaches it too.
    const { done } = await withBusy(
      ({ signal }) => answerOf(this.#api.signIn(this.account, this.password, signal)),
      {
        text: messages.signingIn,
        failure: messages.failedToRequest,
        tell: (problem, error) => this.setRefusal(problem, error),
        canGiveUp: true,
      },
    );
    // After a failure or giving up, the page stays open with what was typed.
    if (!done) return;
    closeAccountPages(this.#navigator);
    // The first thing that people look for on the page below stands at its top.
    showToast(messages.signInSuccessful, { position: 'bottom' });
  }

  /**
   * Only the code for an unknown account points to the address. Other problems, also errors that
   * are no ApiException, appear at the password.
   */
  setRefusal(problem: string, error: unknown): void {
    const isUnknown = error instanceof ApiException && error.code === CloudCode.accountUnknown;
    if (isUnknown) this.accountError = problem;
    else this.passwordError = problem;
  }

  async continueAsGuest(): Promise<void> {
    await this.#store.signInAsGuest();
    // What else is open may be about the account that the phone had before.
    this.#navigator.popToHome();
  }
}

/**
 * Blank comes first, as an empty text would fail the pattern too and be called invalid.
 * 'ada@example' gets that message, having no dot after the @.
 */
function accountProblem(account: string): string | undefined {
  if (!isNotBlank(account)) return messages.accountShouldNotBeEmpty;
  return isValidEmail(account) ? undefined : messages.emailInvalid;
}
