import { makeAutoObservable } from 'mobx';
import { messages } from '../../../l10n/messages';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import { CloudCode } from '../../CloudResponse';
import { CodeFlow } from '../CodeFlow';
import { NewPassword } from '../NewPassword';
import { underLoading } from '../underLoading';

export interface ChangeByCodeStart {
  /** Where the code was sent, with a part of the address masked. */
  account: string;
  /** Names the code that was sent. */
  token: string;
}

export class ChangeByCodeModel {
  readonly codeFlow: CodeFlow;
  readonly newPassword = new NewPassword();

  readonly #api: AccountApi;
  readonly #store: AccountStore;
  readonly #page: OpenPage;

  constructor(api: AccountApi, store: AccountStore, page: OpenPage, start: ChangeByCodeStart) {
    this.#api = api;
    this.#store = store;
    this.#page = page;
    this.codeFlow = new CodeFlow(api, page.lifetime, () => api.requestChangeCode(), start);
    makeAutoObservable(this);
  }

  async setPassword(): Promise<void> {
    if (!this.newPassword.check()) return;
    const { code, payload, desc } = await underLoading(() =>
      this.#api.setPassword(this.codeFlow.token, this.newPassword.password),
    );
    if (code !== CloudCode.success || !payload) {
      this.newPassword.setError(desc ?? messages.changePasswordFailed);
      return;
    }
    await this.#store.saveTokens(payload);
    this.#page.close(true);
  }
}
