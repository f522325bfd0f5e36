import { makeAutoObservable, runInAction } from 'mobx';
import { showErrorToast, showSuccessToast } from '../../../common/notice/toasts';
import { messages } from '../../../l10n/messages';
import type { Navigator } from '../../../shell/Navigator';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import { CloudCode } from '../../CloudResponse';
import { changePasswordByCode } from '../../pages';
import { isNotBlank } from '../checks';
import { NewPassword } from '../NewPassword';
import { underLoading } from '../underLoading';

export class ChangePasswordModel {
  oldPassword = '';
  oldPasswordError: string | undefined = undefined;
  readonly newPassword = new NewPassword();
  /** Why the cloud refused; it doesn't say which field it means. */
  refusal: string | undefined = undefined;

  readonly #api: AccountApi;
  readonly #store: AccountStore;
  readonly #navigator: Navigator;
  readonly #page: OpenPage;

  constructor(api: AccountApi, store: AccountStore, navigator: Navigator, page: OpenPage) {
    this.#api = api;
    this.#store = store;
    this.#navigator = navigator;
    this.#page = page;
    makeAutoObservable(this);
  }

  setOldPassword(password: string): void {
    this.oldPassword = password;
    this.oldPasswordError = undefined;
  }

  async changePassword(): Promise<void> {
    this.oldPasswordError = this.oldPassword ? undefined : messages.passwordCannotBeEmpty;
    if (!this.newPassword.check() || this.oldPasswordError) return;
    this.refusal = undefined;
    const { password, repeated } = this.newPassword;
    const { code, payload, desc } = await underLoading(() =>
      this.#api.changePassword(this.oldPassword, password, repeated),
    );
    if (code !== CloudCode.success || !payload) {
      runInAction(() => {
        this.refusal = desc ?? messages.changePasswordFailed;
      });
      return;
    }
    await this.#store.saveTokens(payload);
    this.#finish();
  }

  /** For a user who has forgotten the old password. */
  async changeByCode(): Promise<void> {
    const { code, payload, desc } = await underLoading(() => this.#api.requestChangeCode());
    if (code !== CloudCode.success || !isNotBlank(payload?.token)) {
      showErrorToast(desc ?? messages.failedToRequest);
      return;
    }
    const isChanged = await this.#navigator.open(changePasswordByCode, {
      configInfo: { account: this.#store.user?.obscureEmail ?? '', token: payload.token },
    });
    if (isChanged) this.#finish();
  }

  #finish(): void {
    this.#page.close();
    showSuccessToast(messages.changePasswordSuccess);
  }
}
