import { makeAutoObservable } from 'mobx';
import { messages } from '../../../l10n/messages';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import type { PropertiesOf } from '../../../shell/pages/page';
import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import { CloudCode } from '../../CloudResponse';
import type { changePasswordByCode } from '../../pages';
import { CodeFlow } from '../CodeFlow';
import { NewPassword } from '../NewPassword';
import { underLoading } from '../underLoading';

export class ChangeByCodeModel {
  readonly codeFlow: CodeFlow;
  readonly newPassword = new NewPassword();

  readonly #api: AccountApi;
  readonly #store: AccountStore;
  readonly #page: OpenPage<boolean>;

  constructor(
    api: AccountApi,
    store: AccountStore,
    page: OpenPage<boolean>,
    start: PropertiesOf<typeof changePasswordByCode>['configInfo'],
  ) {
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
