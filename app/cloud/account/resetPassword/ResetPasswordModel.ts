/*
 * Holds the state of a password reset in two steps: the code flow settles the address and the
 * code, then the new password is set with the flow's token. On success the page closes with the
 * account as its result. Nobody is signed in here, which is why the toast asks for it.
 */
import { makeAutoObservable } from 'mobx';
import { showSuccessToast } from '../../../common/notice/toasts';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import type { AccountApi } from '../../AccountApi';
import { unwrapCloudResult } from '../../CloudResponse';
import { CodeFlow } from '../CodeFlow';
import { NewPassword } from '../NewPassword';
import type { SentCode } from '../SentCode';

export class ResetPasswordModel {
  readonly codeFlow: CodeFlow;
  readonly newPassword = new NewPassword();

  readonly #api: AccountApi;
  readonly #page: OpenPage<string>;

  constructor(api: AccountApi, page: OpenPage<string>, account: string, sent: SentCode) {
    this.#api = api;
    this.#page = page;
    const request = (address: string) => api.requestResetCode(address);
    this.codeFlow = new CodeFlow(api, page.lifetime, request, { account, sent });
    makeAutoObservable(this);
  }

  /** Hands the account back, to be signed in to with the new password. */
  async setPassword(): Promise<void> {
    if (!this.newPassword.check()) return;
    const { done } = await withBusy(() => this.#changePassword(), {
      failure: messages.changePasswordFailed,
      // The address and code are settled by this step, so a refusal is shown at the new password.
      tell: (problem) => this.newPassword.setError(problem),
      canGiveUp: true,
    });
    if (!done) return;
    // Taken from the flow, not from the constructor's argument: the user may have typed another
    // address since.
    this.#page.close(this.codeFlow.account);
    showSuccessToast(messages.passwordChangedSignInAgain);
  }

  async #changePassword(): Promise<void> {
    const { account, token } = this.codeFlow;
    const { password } = this.newPassword;
    // Besides the request, askOnce() gets a test of whether it has taken effect: if the cloud
    // gives tokens for the new password, the change is made.
    await this.codeFlow.askOnce(
      async () => unwrapCloudResult(await this.#api.setPassword(token, password)),
      async () => (await this.#api.tokensFor(account, password)) !== undefined,
    );
  }
}
