import type { PreferencesStore, PreferenceValue } from '../platform/PreferencesStore';
import { serviceKey } from './services';

/** The stored settings: read once at start, then answered from memory and written behind it. */
export class Preferences {
  readonly #store: PreferencesStore;
  readonly #values: Map<string, PreferenceValue>;

  private constructor(store: PreferencesStore, values: Record<string, PreferenceValue>) {
    this.#store = store;
    this.#values = new Map(Object.entries(values));
  }

  static async load(store: PreferencesStore): Promise<Preferences> {
    return new Preferences(store, await store.load());
  }

  get(key: string): PreferenceValue | undefined {
    return this.#values.get(key);
  }

  /** Readers see the value at once; the result tells when it is stored. */
  set(key: string, value: PreferenceValue | undefined): Promise<void> {
    if (value === undefined) this.#values.delete(key);
    else this.#values.set(key, value);
    return this.#store.set(key, value);
  }
}

export const PreferencesService = serviceKey<Preferences>('Preferences');
