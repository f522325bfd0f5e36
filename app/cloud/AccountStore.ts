import { makeAutoObservable, runInAction } from 'mobx';
import { Emitter } from '../base/Emitter';
import type { Listener, Unsubscribe } from '../base/events';
import { flag, optional, record, text } from '../base/json';
import { logError, logWarn } from '../base/log';
import { newestWins } from '../base/newestWins';
import type { KeyStore } from '../platform/KeyStore';
import type { Preferences } from '../shell/preferences';
import { serviceKey } from '../shell/services';
import { protectText, revealText } from '../store/protectedText';
import type { AuthTokens, SignInResult, UserInfo } from './accountRecords';

export interface AccountUser extends UserInfo {
  /** Uses the app without an account. */
  isGuest: boolean;
}

const readAccountUser = record<AccountUser>({
  uid: text,
  nickname: optional(text),
  obscureEmail: optional(text),
  avatar: optional(text),
  isGuest: flag,
});

export type AccountEvent = 'signIn' | 'signUp' | 'signOut' | 'signInAsGuest';

const keys = {
  user: 'user:user_info',
  token: 'user:token',
  refreshToken: 'user:refresh_token',
  lastAccount: 'user:last_account',
} as const;

type Session = Pick<AccountStore, 'user' | 'token' | 'refreshToken' | 'lastAccount'>;

const guest: AccountUser = { uid: '0', isGuest: true };

/** Who uses the app: a signed-in user, a guest, or nobody yet. Pages watch it. */
export class AccountStore {
  user: AccountUser | undefined = undefined;
  /** Name of the account that was last signed in to, for the next time. */
  lastAccount: string | undefined = undefined;
  /** The cloud offers a newer version of the app. */
  hasNewAppVersion = false;
  token: string | undefined = undefined;
  refreshToken: string | undefined = undefined;

  readonly #preferences: Preferences;
  readonly #keyStore: KeyStore;
  readonly #events = new Emitter<AccountEvent>();

  constructor(preferences: Preferences, keyStore: KeyStore) {
    this.#preferences = preferences;
    this.#keyStore = keyStore;
    makeAutoObservable(this);
  }

  /** Absent for a guest too. */
  get signedInUid(): string | undefined {
    return this.user?.isGuest === false ? this.user.uid : undefined;
  }

  onEvent(listener: Listener<AccountEvent>): Unsubscribe {
    return this.#events.on(listener);
  }

  /**
   * Reads who used the app last. A broken record counts as not signed in. Fails only when the keys that protect the
   * record can't be reached, and then leaves everything as it is.
   */
  async loadAccount(): Promise<void> {
    const [token, refreshToken] = await Promise.all([
      this.#readToken(keys.token),
      this.#readToken(keys.refreshToken),
    ]);
    const user = this.#readUser();
    const lastAccount = this.#preferences.get(keys.lastAccount);
    this.#change({
      // With neither token, the session can't be continued.
      user: user?.isGuest || token || refreshToken ? user : undefined,
      token,
      refreshToken,
      lastAccount: typeof lastAccount === 'string' ? lastAccount : undefined,
    });
    if (!this.user) await this.#store();
  }

  async saveSignedInUser(
    account: string,
    { user, tokens }: SignInResult,
    event: 'signIn' | 'signUp' = 'signIn',
  ): Promise<void> {
    const { token, refreshToken } = tokens;
    this.#change({ user: { ...user, isGuest: false }, token, refreshToken, lastAccount: account });
    await this.#store();
    this.#events.emit(event);
  }

  /** A pair without a refresh token leaves the session with the one it has. */
  async saveTokens({ token, refreshToken = this.refreshToken }: AuthTokens): Promise<void> {
    this.#change({ token, refreshToken });
    await this.#store();
  }

  /** Signs out on this phone; the name of the account stays for the next time. */
  async clearAccount(): Promise<void> {
    this.#change({ user: undefined, token: undefined, refreshToken: undefined });
    await this.#store();
    this.#events.emit('signOut');
  }

  async clearLastAccount(): Promise<void> {
    this.#change({ lastAccount: undefined });
    await this.#store();
  }

  async signInAsGuest(): Promise<void> {
    this.#change({ user: guest, token: undefined, refreshToken: undefined });
    await this.#store();
    this.#events.emit('signInAsGuest');
  }

  /** Takes over what the cloud says of the user. An answer for somebody else is left out. */
  async updateProfile(changes: Partial<UserInfo>): Promise<void> {
    const { user } = this;
    if (!user || user.isGuest || (changes.uid !== undefined && changes.uid !== user.uid)) return;
    this.#change({ user: { ...user, ...changes } });
    await this.#store();
  }

  setHasNewAppVersion(hasNew: boolean): void {
    this.hasNewAppVersion = hasNew;
  }

  #change(values: Partial<Session>): void {
    runInAction(() => Object.assign(this, values));
  }

  /** If this fails, the user stays signed in until the app ends. */
  readonly #store = newestWins<void>(async () => {
    const { user, token, refreshToken, lastAccount } = this;
    try {
      const [hidden, hiddenRefresh] = await Promise.all([
        this.#protect(token),
        this.#protect(refreshToken),
      ]);
      // All at once: the page may be closed at any moment, and half of a pair of tokens ends the session.
      await Promise.all([
        this.#preferences.set(keys.user, user && writeUser(user)),
        this.#preferences.set(keys.token, hidden),
        this.#preferences.set(keys.refreshToken, hiddenRefresh),
        this.#preferences.set(keys.lastAccount, lastAccount),
      ]);
    } catch (error) {
      logError('AccountStore', `the account can't be stored: ${error}`);
    }
  });

  async #protect(token: string | undefined): Promise<string | undefined> {
    return token === undefined ? undefined : protectText(this.#keyStore, token);
  }

  #readUser(): AccountUser | undefined {
    const stored = this.#preferences.get(keys.user);
    if (stored === undefined) return undefined;
    try {
      return readAccountUser(JSON.parse(String(stored)));
    } catch (error) {
      logWarn('AccountStore', `the stored user can't be read: ${error}`);
      return undefined;
    }
  }

  async #readToken(key: string): Promise<string | undefined> {
    const stored = this.#preferences.get(key);
    return typeof stored === 'string' ? revealText(this.#keyStore, stored) : undefined;
  }
}

export const AccountStoreService = serviceKey<AccountStore>('AccountStore');

function writeUser(user: AccountUser): string {
  const { uid, nickname = null, obscureEmail = null, avatar = null, isGuest } = user;
  return JSON.stringify({ uid, nickname, obscureEmail, avatar, isGuest });
}
