export type PreferenceValue = boolean | number | string | string[];

/** The phone's key-value store. */
export interface PreferencesStore {
  /** Everything stored, read once at start. */
  load(): Promise<Record<string, PreferenceValue>>;
  /** Stores a value, or removes the key when there is none. */
  set(key: string, value: PreferenceValue | undefined): Promise<void>;
}
