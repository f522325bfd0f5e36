import { type ObservableMap, observable, runInAction } from 'mobx';
import { logWarn } from '../base/log';
import type { PreferencesStore, PreferenceValue } from '../platform/PreferencesStore';
import { serviceKey, services } from './services';

/** The stored settings: read at the start, then answered from memory and written behind it. */
export class Preferences {
  readonly #store: PreferencesStore;
  readonly #values: ObservableMap<string, PreferenceValue>;
  readonly #tellUnkept: () => void;

  /** `tellUnkept` is called when something can't be stored, which most callers only log. */
  constructor(
    store: PreferencesStore,
    values: Record<string, PreferenceValue> = {},
    tellUnkept: () => void = () => undefined,
  ) {
    this.#store = store;
    this.#values = observable.map(values, { deep: false });
    this.#tellUnkept = tellUnkept;
  }

  static async load(store: PreferencesStore, tellUnkept?: () => void): Promise<Preferences> {
    return new Preferences(store, await store.load(), tellUnkept);
  }

  get(key: string): PreferenceValue | undefined {
    return this.#values.get(key);
  }

  /** For when something else may have changed what is stored. */
  async readAgain(): Promise<void> {
    const stored = await this.#store.load();
    runInAction(() => this.#values.replace(stored));
  }

  /** Readers see the value at once; the result tells when it is stored. */
  async set(key: string, value: PreferenceValue | undefined): Promise<void> {
    runInAction(() => {
      if (value === undefined) this.#values.delete(key);
      else this.#values.set(key, value);
    });
    try {
      await this.#store.set(key, value);
    } catch (error) {
      this.#tellUnkept();
      throw error;
    }
  }
}

export const PreferencesService = serviceKey<Preferences>('Preferences');

interface PreferenceTypes {
  boolean: boolean;
  integer: number;
  number: number;
  string: string;
  strings: string[];
}

const isOfType: { [Type in keyof PreferenceTypes]: (value: PreferenceValue) => boolean } = {
  boolean: (value) => typeof value === 'boolean',
  integer: Number.isSafeInteger,
  number: (value) => typeof value === 'number',
  string: (value) => typeof value === 'string',
  strings: Array.isArray,
};

/** One setting: a key that holds one type of value. */
export interface Preference<Value, Absent> {
  readonly key: string;
  /** Observable: what has read the value is told when it changes. */
  get(): Value | Absent;
  /** Readers see the value at once; the result tells when it is stored. */
  set(value: Value | undefined): Promise<void>;
  /** Stores a value without having the caller wait. */
  keep(value: Value | undefined): void;
}

/**
 * Binds a key to a type and to what holds while nothing is stored:
 *
 *     const introShown = preference('home:splashPageShown', 'boolean', false);
 *
 * It belongs to the running app's preferences unless others are given.
 */
export function preference<Type extends keyof PreferenceTypes>(
  key: string,
  type: Type,
): Preference<PreferenceTypes[Type], undefined>;
export function preference<Type extends keyof PreferenceTypes>(
  key: string,
  type: Type,
  absent: PreferenceTypes[Type],
  preferences?: Preferences,
): Preference<PreferenceTypes[Type], never>;
export function preference<Type extends keyof PreferenceTypes>(
  key: string,
  type: Type,
  absent?: PreferenceTypes[Type],
  preferences?: Preferences,
): Preference<PreferenceTypes[Type], undefined> {
  const all = () => preferences ?? services.get(PreferencesService);
  const set = (value: PreferenceTypes[Type] | undefined) => all().set(key, value);
  return {
    key,
    get: () => {
      const value = all().get(key);
      if (value === undefined) return absent;
      if (isOfType[type](value)) return value as PreferenceTypes[Type];
      logWarn('Preferences', `${key} holds no ${type}`);
      return absent;
    },
    set,
    keep(value) {
      set(value).catch((error) => logWarn('Preferences', `${key} not stored: ${error}`));
    },
  };
}
