/*
 * Changes the signed-in user's password in two stages: `codeFlow` proves the user with an e-mailed
 * code, then `setPassword` sends the new password along with that proof. It must come after a
 * successful `verify`, which replaces the flow's token with the one that stands for the proof.
 */
import { makeAutoObservable } from 'mobx';
import { withBusy } from '../../../common/waiting/withBusy';
import { messages } from '../../../l10n/messages';
import type { OpenPage } from '../../../shell/pages/OpenPage';
import type { PropertiesOf } from '../../../shell/pages/page';
import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import type { changePasswordByCode } from '../../pages';
import { CodeFlow } from '../CodeFlow';
import { NewPassword } from '../NewPassword';
import type { SentCode } from '../SentCode';
import { PasswordChange } from './PasswordChange';

export class ChangeByCodeModel {
  readonly codeFlow: CodeFlow;
  readonly newPassword = new NewPassword();

  readonly #api: AccountApi;
  readonly #page: OpenPage<boolean>;
  readonly #change: PasswordChange;

  constructor(
    api: AccountApi,
    store: AccountStore,
    page: OpenPage<boolean>,
    start: PropertiesOf<typeof changePasswordByCode>['configInfo'],
    sent: SentCode,
  ) {
    this.#api = api;
    this.#change = new PasswordChange(api, store);
    this.#page = page;
    // The request takes no account, unlike the one for signing up. The flow lives as long as the
    // page: when that closes, the kept code is forgotten too.
    this.codeFlow = new CodeFlow(api, page.lifetime, () => api.requestChangeCode(), {
      ...start,
      sent,
    });
    makeAutoObservable(this);
  }

  async setPassword(): Promise<void> {
    if (!this.newPassword.check()) return;
    const { done } = await withBusy(
      () => {
        // Both are read once at the start, so that `run` and the cloud get the same password even
        // if the fields change meanwhile.
        const { token } = this.codeFlow;
        const { password } = this.newPassword;
        return this.#change.run(password, () => this.#api.setPassword(token, password));
      },
      {
        failure: messages.changePasswordFailed,
        tell: (problem) => this.newPassword.setError(problem),
        canGiveUp: 'waiting',
      },
    );
    // After a failure the page stays open with the problem under the second field, and the user
    // can try again.
    if (done) this.#page.close(true);
  }
}
