import { logDebug } from '../base/log';
import { serviceKey } from '../shell/services';
import { groupIdOf, lightIdOf } from './deviceCode';
import { type LocalStore, LocalStoreService } from './LocalStore';
import { type StoredLists, StoredListsService } from './StoredLists';
import { rowText, type TableDefinition } from './TableDefinition';
import type { Condition, Stored } from './TableStore';

interface Owned {
  deviceId?: number;
}

/**
 * What the phone keeps for a light, which is named by its code, or for a group, by its uuid: names of
 * their parts, colors of the user.
 */
export class LightRows {
  readonly #store: LocalStore;
  readonly #lists: StoredLists;

  constructor(store: LocalStore, lists: StoredLists) {
    this.#store = store;
    this.#lists = lists;
  }

  /** Changes whenever the owner is removed, with all that was kept for it, or added. Observable. */
  rowOf(owner: string): number | undefined {
    return (this.#deviceOf(owner) ?? this.#groupOf(owner))?.id;
  }

  async list<Row extends Owned>(
    table: TableDefinition<Row>,
    owner: string,
  ): Promise<Stored<Row>[]> {
    const rows = await this.#store.table(table).list(this.#of<Row>(owner));
    logDebug('LightRows', { toString: () => rows.map((row) => rowText(table, row)).join('\n') });
    return rows;
  }

  /** `place` is all but the light that a row is found by. */
  async put<Row extends Owned>(
    table: TableDefinition<Row>,
    owner: string,
    place: Condition<Row>,
    row: Row,
  ): Promise<void> {
    const deviceId = this.#idOf(owner);
    await this.#store.put(table, { ...place, ...this.#of<Row>(owner) }, { ...row, deviceId });
  }

  async remove<Row extends Owned>(
    table: TableDefinition<Row>,
    owner: string,
    place: Condition<Row>,
  ): Promise<void> {
    await this.#store.table(table).remove({ ...place, ...this.#of<Row>(owner) });
  }

  /** Older versions of the app knew lights by the numbers of their rows. */
  #of<Row extends Owned>(owner: string): Condition<Row> {
    const device = this.#deviceOf(owner);
    const deviceId = [this.#idOf(owner), ...(device ? [device.id] : [])];
    return { deviceId } as unknown as Condition<Row>;
  }

  #idOf(owner: string): number {
    return this.#groupOf(owner) ? groupIdOf(owner) : lightIdOf(owner);
  }

  #deviceOf(owner: string) {
    return this.#lists.devices.find(({ code }) => code === owner.toUpperCase());
  }

  #groupOf(owner: string) {
    return this.#lists.groups.find(({ uuid }) => uuid === owner);
  }
}

export const LightRowsService = serviceKey(
  'LightRows',
  (services) => new LightRows(services.get(LocalStoreService), services.get(StoredListsService)),
);
