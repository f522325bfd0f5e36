import { makeAutoObservable, runInAction } from 'mobx';
import { showSuccessToast } from '../../../common/notice/toasts';
import { messages } from '../../../l10n/messages';
import type { Navigator } from '../../../shell/Navigator';
import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import { CloudCode } from '../../CloudResponse';
import { isNotBlank, isValidEmail } from '../checks';
import { closeAccountPages } from '../closeAccountPages';
import { underLoading } from '../underLoading';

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
    this.passwordError = isNotBlank(this.password) ? undefined : messages.passwordCannotBeEmpty;
    if (this.accountError || this.passwordError) return;

    const { code, payload, desc } = await underLoading(
      () => this.#api.signIn(this.account, this.password),
      messages.signingIn,
    );
    if (code === CloudCode.success && payload) {
      closeAccountPages(this.#navigator);
      showSuccessToast(messages.signInSuccessful);
      return;
    }
    const problem = desc ?? messages.failedToRequest;
    runInAction(() => {
      if (code === CloudCode.accountUnknown) this.accountError = problem;
      else this.passwordError = problem;
    });
  }

  async continueAsGuest(): Promise<void> {
    await this.#store.signInAsGuest();
    closeAccountPages(this.#navigator);
  }
}

function accountProblem(account: string): string | undefined {
  if (!isNotBlank(account)) return messages.accountShouldNotBeEmpty;
  return isValidEmail(account) ? undefined : messages.emailInvalid;
}
