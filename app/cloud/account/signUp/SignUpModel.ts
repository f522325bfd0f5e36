/*
 * Holds the state of creating an account, from the address through the e-mailed code to the new
 * password. CodeFlow keeps the address and the token, NewPassword the password, and the step is
 * derived from the flow instead of being stored. signUp() needs the verified flow's token, and
 * closes the account pages only once the work is done.
 */
import { makeAutoObservable } from 'mobx';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { Lifetime } from '../../../shell/Lifetime';
import type { Navigator } from '../../../shell/Navigator';
import type { AccountApi } from '../../AccountApi';
import { answerOf, payloadOf } from '../../CloudResponse';
import { CodeFlow } from '../CodeFlow';
import { closeAccountPages } from '../closeAccountPages';
import { NewPassword } from '../NewPassword';
import type { SentCode } from '../SentCode';

export class SignUpModel {
  readonly codeFlow: CodeFlow;
  readonly newPassword = new NewPassword();

  readonly #api: AccountApi;
  readonly #navigator: Navigator;

  constructor(api: AccountApi, navigator: Navigator, lifetime: Lifetime, sent?: SentCode) {
    this.#api = api;
    this.#navigator = navigator;
    this.codeFlow = new CodeFlow(api, lifetime, (account) => api.requestSignUpCode(account), {
      sent,
    });
    makeAutoObservable(this);
  }

  /**
   * isVerified is tested first because the token is still needed for the sign-up after
   * verification; the other way round, the page would stay at 'code'.
   */
  get step(): 'account' | 'code' | 'password' {
    if (this.codeFlow.isVerified) return 'password';
    return this.codeFlow.token ? 'code' : 'account';
  }

  async signUp(): Promise<void> {
    if (!this.newPassword.check()) return;
    const { done } = await withBusy(({ signal }) => this.#makeAccount(signal), {
      failure: messages.failedToSignUp,
      tell: (problem) => this.newPassword.setError(problem),
      canGiveUp: true,
    });
    if (done) closeAccountPages(this.#navigator);
  }

  /**
   * Account, token and password are read before the first wait, so both requests use the same
   * values. The second function finds out by signing in whether the account exists: a payload
   * means yes.
   */
  async #makeAccount(signal: AbortSignal): Promise<void> {
    const { account, token } = this.codeFlow;
    const { password } = this.newPassword;
    await this.codeFlow.askOnce(
      () => answerOf(this.#api.signUp(account, token, password, signal)),
      async () => payloadOf(await this.#api.signIn(account, password, signal)) !== undefined,
    );
  }
}
