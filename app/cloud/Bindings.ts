import { observable, runInAction } from 'mobx';
import { type Preference, type Preferences, preference } from '../shell/preferences';
import type { AccountList } from '../store/AccountList';
import type { CloudDevice } from './homeRecords';

/** Whether the cloud reaches a device. Others merely belong to the user, and are reached at home. */
const isBound = ({ addedMode, state }: CloudDevice) => addedMode !== undefined || state === 1;

/**
 * Knows which lights the cloud reaches for an account, and keeps for each user which lights the cloud is still to be
 * asked to reach. Lights are named by their codes.
 */
export class Bindings {
  readonly #preferences: Preferences;
  readonly #bound = observable.box<ReadonlySet<string> | undefined>(undefined, { deep: false });

  constructor(preferences: Preferences) {
    this.#preferences = preferences;
  }

  /** Whether a light is bound; undefined until the account has told. Observable. */
  has(code: string): boolean | undefined {
    return this.#bound.get()?.has(code);
  }

  take({ rows, isComplete }: AccountList<CloudDevice>): void {
    const bound = rows.filter(isBound).map(({ deviceCode }) => deviceCode);
    const others = isComplete ? [] : (this.#bound.get() ?? []);
    this.#set(new Set([...others, ...bound]));
  }

  /** For lights that were removed from the account. */
  lose(codes: readonly string[]): void {
    const bound = this.#bound.get();
    if (bound) this.#set(new Set([...bound].filter((code) => !codes.includes(code))));
  }

  forget(): void {
    this.#set(undefined);
  }

  due(uid: string): readonly string[] {
    return this.#due(uid).get();
  }

  async ask(uid: string, code: string): Promise<void> {
    if (!this.due(uid).includes(code)) await this.#due(uid).set([...this.due(uid), code]);
  }

  async settle(uid: string, code: string): Promise<void> {
    const others = this.due(uid).filter((each) => each !== code);
    if (others.length === 0) await this.drop(uid);
    else await this.#due(uid).set(others);
  }

  async drop(uid: string): Promise<void> {
    if (this.due(uid).length > 0) await this.#due(uid).set(undefined);
  }

  #due(uid: string): Preference<string[], never> {
    return preference(`home:to_bind:${uid}`, 'strings', [], this.#preferences);
  }

  #set(bound: ReadonlySet<string> | undefined): void {
    runInAction(() => this.#bound.set(bound));
  }
}
