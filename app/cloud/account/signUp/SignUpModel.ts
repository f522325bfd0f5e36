import { makeAutoObservable } from 'mobx';
import { messages } from '../../../l10n/messages';
import type { Lifetime } from '../../../shell/Lifetime';
import type { Navigator } from '../../../shell/Navigator';
import type { AccountApi } from '../../AccountApi';
import { CloudCode } from '../../CloudResponse';
import { CodeFlow } from '../CodeFlow';
import { closeAccountPages } from '../closeAccountPages';
import { NewPassword } from '../NewPassword';
import { underLoading } from '../underLoading';

export class SignUpModel {
  readonly codeFlow: CodeFlow;
  readonly newPassword = new NewPassword();

  readonly #api: AccountApi;
  readonly #navigator: Navigator;

  constructor(api: AccountApi, navigator: Navigator, lifetime: Lifetime) {
    this.#api = api;
    this.#navigator = navigator;
    this.codeFlow = new CodeFlow(api, lifetime, (account) => api.requestSignUpCode(account));
    makeAutoObservable(this);
  }

  get step(): 'account' | 'code' | 'password' {
    if (this.codeFlow.isVerified) return 'password';
    return this.codeFlow.token ? 'code' : 'account';
  }

  async signUp(): Promise<void> {
    if (!this.newPassword.check()) return;
    const { account, token } = this.codeFlow;
    const { code, payload, desc } = await underLoading(() =>
      this.#api.signUp(account, token, this.newPassword.password),
    );
    if (code === CloudCode.success && payload) closeAccountPages(this.#navigator);
    else this.newPassword.setError(desc ?? messages.failedToSignUp);
  }
}
