import { makeAutoObservable, runInAction } from 'mobx';
import { Emitter } from '../base/Emitter';
import type { Listener, Unsubscribe } from '../base/events';
import type { KeyStore } from '../platform/KeyStore';
import { logWarn } from '../shell/log';
import type { Preferences } from '../shell/preferences';
import { serviceKey } from '../shell/services';
import { protectText, revealText } from '../store/protectedText';
import { flag, optional, record, text } from './json';
import type { AuthTokens, SignInResult, UserInfo } from './records';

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

  /** Who used the app last. What can't be read counts as not signed in; it never fails. */
  async loadAccount(): Promise<void> {
    const token = await this.#readToken(keys.token);
    const refreshToken = await this.#readToken(keys.refreshToken);
    const user = this.#readUser();
    const lastAccount = this.#preferences.get(keys.lastAccount);
    runInAction(() => {
      // With neither token, the session can't be continued.
      this.user = user?.isGuest || token || refreshToken ? user : undefined;
      this.token = token;
      this.refreshToken = refreshToken;
      this.lastAccount = typeof lastAccount === 'string' ? lastAccount : undefined;
    });
  }

  async saveSignedInUser(
    account: string,
    { user, tokens }: SignInResult,
    event: 'signIn' | 'signUp' = 'signIn',
  ): Promise<void> {
    runInAction(() => {
      this.user = { ...user, isGuest: false };
      this.lastAccount = account;
    });
    await this.saveTokens(tokens);
    await this.#storeUser();
    await this.#preferences.set(keys.lastAccount, account);
    this.#events.emit(event);
  }

  /** A pair without a refresh token leaves the session with the one it has. */
  async saveTokens({ token, refreshToken = this.refreshToken }: AuthTokens): Promise<void> {
    runInAction(() => {
      this.token = token;
      this.refreshToken = refreshToken;
    });
    await this.#storeToken(keys.token, token);
    await this.#storeToken(keys.refreshToken, refreshToken);
  }

  /** Signs out on this phone; the name of the account stays for the next time. */
  async clearAccount(): Promise<void> {
    runInAction(() => {
      this.user = undefined;
      this.token = undefined;
      this.refreshToken = undefined;
    });
    await this.#forget(keys.user, keys.token, keys.refreshToken);
    this.#events.emit('signOut');
  }

  async clearLastAccount(): Promise<void> {
    runInAction(() => {
      this.lastAccount = undefined;
    });
    await this.#forget(keys.lastAccount);
  }

  async signInAsGuest(): Promise<void> {
    runInAction(() => {
      this.user = guest;
      this.token = undefined;
      this.refreshToken = undefined;
    });
    await this.#storeUser();
    await this.#forget(keys.token, keys.refreshToken);
    this.#events.emit('signInAsGuest');
  }

  /** Takes over what the cloud says of the user. An answer for somebody else is left out. */
  async updateProfile(changes: Partial<UserInfo>): Promise<void> {
    const { user } = this;
    if (!user || user.isGuest || (changes.uid !== undefined && changes.uid !== user.uid)) return;
    runInAction(() => {
      this.user = { ...user, ...changes };
    });
    await this.#storeUser();
  }

  setHasNewAppVersion(hasNew: boolean): void {
    this.hasNewAppVersion = hasNew;
  }

  async #storeUser(): Promise<void> {
    const {
      uid,
      nickname = null,
      obscureEmail = null,
      avatar = null,
      isGuest,
    } = this.user ?? guest;
    const stored = { uid, nickname, obscureEmail, avatar, isGuest };
    await this.#preferences.set(keys.user, JSON.stringify(stored));
  }

  #readUser(): AccountUser | undefined {
    const stored = this.#preferences.get(keys.user);
    if (stored === undefined) return undefined;
    try {
      return readAccountUser(JSON.parse(String(stored)));
    } catch (error) {
      logWarn('AccountStore', `the stored user can't be read: ${error}`);
      this.#forget(keys.user).catch((failure) => logWarn('AccountStore', failure));
      return undefined;
    }
  }

  async #storeToken(key: string, token: string | undefined): Promise<void> {
    const stored = token === undefined ? undefined : await protectText(this.#keyStore, token);
    await this.#preferences.set(key, stored);
  }

  async #readToken(key: string): Promise<string | undefined> {
    const stored = this.#preferences.get(key);
    if (typeof stored !== 'string') return undefined;
    try {
      return await revealText(this.#keyStore, stored);
    } catch (error) {
      logWarn('AccountStore', `${key} can't be read: ${error}`);
      return undefined;
    }
  }

  async #forget(...forgotten: string[]): Promise<void> {
    for (const key of forgotten) await this.#preferences.set(key, undefined);
  }
}

export const AccountStoreService = serviceKey<AccountStore>('AccountStore');
