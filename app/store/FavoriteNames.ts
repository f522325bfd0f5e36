import { type ObservableMap, observable, runInAction } from 'mobx';
import { madeOnce } from '../base/madeOnce';
import type { LocalStore } from './LocalStore';
import { favoriteEffectNameTable } from './tables/devices';

/**
 * Names that the user has given to the favorites of lights, which keep none themselves. They hang on
 * the numbers that a light gives its favorites.
 */
export class FavoriteNames {
  readonly #store: LocalStore;
  /** By device code. */
  readonly #known = observable.map<string, ObservableMap<number, string>>();

  constructor(store: LocalStore) {
    this.#store = store;
  }

  /** Observable; all pages see the same ones. */
  nameOf(deviceCode: string, favoriteId: number): string | undefined {
    return this.#known.get(deviceCode)?.get(favoriteId);
  }

  async load(deviceCode: string): Promise<void> {
    const rows = await this.#table.list({ deviceId: deviceCode });
    const names = rows.flatMap(({ favoriteId, effectName }): [number, string][] =>
      effectName ? [[favoriteId, effectName]] : [],
    );
    runInAction(() => this.#known.set(deviceCode, observable.map(names)));
  }

  async save(deviceCode: string, favoriteId: number, effectName: string): Promise<void> {
    const place = { deviceId: deviceCode, favoriteId };
    await this.#store.put(favoriteEffectNameTable, place, { ...place, effectName });
    runInAction(() => this.#known.get(deviceCode)?.set(favoriteId, effectName));
  }

  async remove(deviceCode: string, favoriteIds: readonly number[]): Promise<void> {
    if (favoriteIds.length === 0) return;
    await this.#table.remove({ deviceId: deviceCode, favoriteId: favoriteIds });
    runInAction(() => {
      for (const id of favoriteIds) this.#known.get(deviceCode)?.delete(id);
    });
  }

  /** Forgets the names of favorites that are gone. */
  async keepOnly(deviceCode: string, favoriteIds: readonly number[]): Promise<void> {
    const named = [...(this.#known.get(deviceCode)?.keys() ?? [])];
    const gone = named.filter((id) => !favoriteIds.includes(id));
    await this.remove(deviceCode, gone);
  }

  get #table() {
    return this.#store.table(favoriteEffectNameTable);
  }
}

/** All pages share one, made for the first that needs it. */
export const favoriteNamesIn = madeOnce((store: LocalStore) => new FavoriteNames(store));
