import { makeAutoObservable } from 'mobx';
import { showSuccessToast } from '../../../common/notice/toasts';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import type { AccountApi } from '../../AccountApi';
import { isUnanswered, unwrapCloudResult } from '../../CloudResponse';
import { CodeFlow } from '../CodeFlow';
import { NewPassword } from '../NewPassword';
import type { SentCode } from '../SentCode';

export class ResetPasswordModel {
  readonly codeFlow: CodeFlow;
  readonly newPassword = new NewPassword();

  readonly #api: AccountApi;
  readonly #page: OpenPage<string>;
  #hasAsked = false;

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
      tell: (problem) => this.newPassword.setError(problem),
      canGiveUp: true,
    });
    if (!done) return;
    this.#page.close(this.codeFlow.account);
    showSuccessToast(messages.passwordChangedSignInAgain);
  }

  async #changePassword(): Promise<void> {
    const { account, token } = this.codeFlow;
    const { password } = this.newPassword;
    const isRepeated = this.#hasAsked;
    this.#hasAsked = true;
    try {
      unwrapCloudResult(await this.#api.setPassword(token, password));
    } catch (error) {
      // The password may be set already: the answer to an earlier try got lost, or came too late.
      const mayBeSet = isRepeated && !isUnanswered(error);
      if (mayBeSet && (await this.#api.tokensFor(account, password))) return;
      throw error;
    }
  }
}
