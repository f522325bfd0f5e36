/*
 * Changes the signed-in user's password in one of two ways: with the old password typed into a
 * form, or with an e-mailed code on a further page. What was typed and what went wrong is
 * observable state for the page to draw. Requests run under withBusy, and only when it reports
 * done does the model go on. Both ways end in #finish(), which closes the page before the toast
 * appears.
 */
import { makeAutoObservable } from 'mobx';
import { showSuccessToast } from '../../../common/notice/toasts';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { Navigator } from '../../../shell/Navigator';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import { answerOf } from '../../CloudResponse';
import { changePasswordByCode } from '../../pages';
import { NewPassword } from '../NewPassword';
import type { SentCode } from '../SentCode';
import { PasswordChange } from './PasswordChange';

export class ChangePasswordModel {
  oldPassword = '';
  oldPasswordError: string | undefined = undefined;
  readonly newPassword = new NewPassword(messages.passwordsDoNotMatch);
  /** Why the cloud refused; it doesn't say which field it means. */
  refusal: string | undefined = undefined;

  readonly #api: AccountApi;
  readonly #store: AccountStore;
  readonly #navigator: Navigator;
  readonly #page: OpenPage;
  /**
   * One instance serves all tries: it remembers that an unanswered request may have been carried
   * out, and a new one for each try would forget that.
   */
  readonly #change: PasswordChange;
  readonly #sent: SentCode;

  constructor(
    api: AccountApi,
    store: AccountStore,
    navigator: Navigator,
    page: OpenPage,
    sent: SentCode,
  ) {
    this.#api = api;
    this.#store = store;
    this.#navigator = navigator;
    this.#page = page;
    this.#change = new PasswordChange(api, store);
    this.#sent = sent;
    // MobX can't see # members, so only the public fields and methods become observable state and
    // actions.
    makeAutoObservable(this);
  }

  setOldPassword(password: string): void {
    this.oldPassword = password;
    this.oldPasswordError = undefined;
  }

  async changePassword(): Promise<void> {
    this.oldPasswordError = this.oldPassword ? undefined : messages.passwordCannotBeEmpty;
    // check() stands first so that it also runs when the old password is missing; the other way
    // round, || would skip it.
    if (!this.newPassword.check() || this.oldPasswordError) return;
    this.refusal = undefined;
    // Read once, so that the request and PasswordChange work with the same password.
    const { password, repeated } = this.newPassword;
    const { done } = await withBusy(
      () =>
        this.#change.run(password, () =>
          this.#api.changePassword(this.oldPassword, password, repeated),
        ),
      {
        failure: messages.changePasswordFailed,
        // Called after an await, outside the action that changePassword() began in; setRefusal()
        // is an action of its own.
        tell: (problem) => this.setRefusal(problem),
        canGiveUp: 'waiting',
      },
    );
    if (done) this.#finish();
  }

  setRefusal(problem: string): void {
    this.refusal = problem;
  }

  /** For a user who has forgotten the old password. */
  async changeByCode(): Promise<void> {
    // The obscured address labels the kept code and goes to the next page; the request for a code
    // takes no address.
    const account = this.#store.user?.obscureEmail ?? '';
    const sent = await withBusy(() => this.#codeFor(account), {
      failure: messages.failedToRequest,
      canGiveUp: true,
    });
    if (!sent.done) return;
    const isChanged = await this.#navigator.open(changePasswordByCode, {
      configInfo: { account, token: sent.value },
    });
    if (isChanged) this.#finish();
  }

  /** Gives the token of the code that is on its way; asks for one if there is none. */
  async #codeFor(account: string): Promise<string> {
    const kept = await this.#sent.find();
    if (kept?.account === account) return kept.token;
    const { token } = await answerOf(this.#api.requestChangeCode());
    // Kept before the code page opens: whoever comes back and asks again can go on with this token
    // instead of having a second code sent.
    await this.#sent.keep({ account, token, sentAt: Date.now() });
    return token;
  }

  #finish(): void {
    this.#page.close();
    showSuccessToast(messages.changePasswordSuccess);
  }
}
