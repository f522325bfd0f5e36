import type { AccountApi } from '../../AccountApi';
import type { AccountStore } from '../../AccountStore';
import type { AuthTokens } from '../../accountRecords';
import { answerOf, type CloudResponse, isUnanswered } from '../../CloudResponse';

/**
 * A new password for the signed-in user, who stays signed in. The cloud may have set it although its
 * answer got lost: then the old tokens are worth nothing, and the new password gets others.
 */
export class PasswordChange {
  readonly #api: AccountApi;
  readonly #store: AccountStore;
  #mayBeDone = false;

  constructor(api: AccountApi, store: AccountStore) {
    this.#api = api;
    this.#store = store;
  }

  async run(password: string, ask: () => Promise<CloudResponse<AuthTokens>>): Promise<void> {
    const tokens = (this.#mayBeDone && (await this.#tokensFor(password))) || undefined;
    await this.#store.saveTokens(tokens ?? (await this.#answerTo(ask, password)));
  }

  async #answerTo(
    ask: () => Promise<CloudResponse<AuthTokens>>,
    password: string,
  ): Promise<AuthTokens> {
    try {
      return await answerOf(ask());
    } catch (error) {
      if (!isUnanswered(error)) throw error;
      this.#mayBeDone = true;
      // At once: the next request with an old token would end the session.
      const tokens = await this.#tokensFor(password);
      if (!tokens) throw error;
      return tokens;
    }
  }

  #tokensFor(password: string): Promise<AuthTokens | undefined> {
    return this.#api.tokensFor(this.#store.lastAccount ?? '', password);
  }
}
