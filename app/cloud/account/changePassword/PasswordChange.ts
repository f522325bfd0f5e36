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
    const uid = this.#store.signedInUid;
    const known = (this.#mayBeDone && (await this.#tokensFor(password))) || undefined;
    const tokens = known ?? (await this.#answerTo(ask, password));
    if (this.#store.signedInUid !== uid) throw new Error('Somebody else uses the app by now');
    await this.#store.saveTokens(tokens);
  }

  async #answerTo(
    ask: () => Promise<CloudResponse<AuthTokens>>,
    password: string,
  ): Promise<AuthTokens> {
    // Also for who gives up, and tries again before the answer is there.
    this.#mayBeDone = true;
    try {
      return await answerOf(ask());
    } catch (error) {
      this.#mayBeDone = isUnanswered(error);
      if (!this.#mayBeDone) throw error;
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
