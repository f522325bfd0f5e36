import type { PreferencesStore, PreferenceValue } from '../PreferencesStore';

/** The host's preferences. What was set while it was away is shown already, and must last. */
export function remotePreferences(calls: PreferencesStore) {
  const untold = new Map<string, PreferenceValue | undefined>();

  async function load(): Promise<Record<string, PreferenceValue>> {
    const stored = new Map(Object.entries(await calls.load()));
    for (const [key, value] of untold) {
      if (value === undefined) stored.delete(key);
      else stored.set(key, value);
    }
    return Object.fromEntries(stored);
  }

  async function set(key: string, value: PreferenceValue | undefined): Promise<void> {
    untold.set(key, value);
    await calls.set(key, value);
    // A newer one may still be on its way.
    if (untold.get(key) === value) untold.delete(key);
  }

  return {
    preferences: { load, set },
    /** When the host is back. */
    async tellRest(): Promise<void> {
      for (const [key, value] of untold) await set(key, value);
    },
  };
}
