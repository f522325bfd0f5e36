import { makeAutoObservable } from 'mobx';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import type { PropertiesOf } from '../../../shell/pages/page';
import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import { answerOf } from '../../CloudResponse';
import type { changePasswordByCode } from '../../pages';
import { CodeFlow } from '../CodeFlow';
import { NewPassword } from '../NewPassword';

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
    const { done } = await withBusy(
      async () => {
        const { token } = this.codeFlow;
        const tokens = await answerOf(this.#api.setPassword(token, this.newPassword.password));
        await this.#store.saveTokens(tokens);
      },
      {
        failure: messages.changePasswordFailed,
        tell: (problem) => this.newPassword.setError(problem),
      },
    );
    if (done) this.#page.close(true);
  }
}
