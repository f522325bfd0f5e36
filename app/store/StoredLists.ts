import { makeAutoObservable, runInAction } from 'mobx';
import { Mutex } from '../base/Mutex';
import { serviceKey } from '../shell/services';
import { isSetModel } from './deviceCode';
import type { LocalStore } from './LocalStore';
import { removeForNow, removeGroupsForNow } from './removeRows';
import type { Stored } from './TableStore';
import {
  deviceGroupLinkTable,
  deviceTable,
  groupTable,
  type StoredDevice,
  type StoredGroup,
} from './tables/devices';

export type DeviceRecord = Stored<StoredDevice>;

/** A stored group with its members. */
export interface GroupRecord extends Omit<Stored<StoredGroup>, 'legacyDeviceIds'> {
  /** Codes of the member devices. */
  deviceCodes: string[];
}

export interface StoredThings {
  devices: DeviceRecord[];
  groups: GroupRecord[];
}

/** Stands for the model of what the cloud names none for. */
export const UNKNOWN_MODEL = -1;

/** The stored devices and groups as pages watch them, and what concerns both. */
export class StoredLists {
  devices: DeviceRecord[] = [];
  groups: GroupRecord[] = [];
  /** Until they were read once, that a list is empty means nothing. */
  loaded = false;
  readonly #store: LocalStore;
  readonly #rootModelOf: (model: number) => number;
  readonly #changes = new Mutex();
  /**
   * The order that the user has just made, by device code and group uuid, until it is written. Another
   * change reads the lists meanwhile, and would show the old order again.
   */
  readonly #newPlaces = new Map<string, number>();
  /** A change has failed, and may be stored all the same: only its answer got lost. */
  isInDoubt = false;

  /** `rootModelOf` follows a model's parents to the top. */
  constructor(store: LocalStore, rootModelOf: (model: number) => number) {
    this.#store = store;
    this.#rootModelOf = rootModelOf;
    makeAutoObservable(this);
  }

  /**
   * The one way to change what is stored: look up, write and show within one `work`, and nothing else
   * changes between. Two lights that are added at once get different places. What has no list in
   * memory is written with `LocalStore.put`.
   */
  change<T>(work: () => Promise<T>): Promise<T> {
    return this.#changes.run(async () => {
      try {
        if (!this.loaded || this.isInDoubt) await this.read();
        return await work();
      } catch (error) {
        runInAction(() => {
          this.isInDoubt = true;
        });
        throw error;
      } finally {
        this.#takeNewPlaces();
      }
    });
  }

  /** For when something else may have changed what is stored. */
  async readAgain(): Promise<void> {
    if (!this.loaded) return;
    this.isInDoubt = true;
    await this.ensureLoaded();
  }

  /** Reads the lists, unless that has happened. */
  async ensureLoaded(): Promise<void> {
    await this.change(async () => undefined);
  }

  /** Shows what the tables hold. Only for use within `change`. */
  async read(): Promise<void> {
    const things = await this.#stored();
    runInAction(() => Object.assign(this, things, { loaded: true, isInDoubt: false }));
  }

  async #stored(): Promise<StoredThings> {
    // Nothing is written meanwhile, so that they fit together without a transaction, which people would
    // have to wait for before they see their lights.
    const [devices, groups, links] = await Promise.all([
      this.#store.table(deviceTable).list({ isDeleted: false }),
      this.#store.table(groupTable).list(),
      this.#store.table(deviceGroupLinkTable).list(),
    ]);
    const members = new Map<string, string[]>();
    for (const { groupUuid, deviceCode } of links) {
      members.set(groupUuid, [...(members.get(groupUuid) ?? []), deviceCode]);
    }
    // Older versions of the app knew the members of groups by the numbers of their rows.
    const codes = new Map(devices.map(({ id, code }) => [String(id), code.toUpperCase()]));
    const legacyMembers = (ids: string) => ids.split(', ').flatMap((id) => codes.get(id) ?? []);
    return {
      devices: devices.map((row) => ({ ...row, code: row.code.toUpperCase() })),
      groups: groups.map(({ legacyDeviceIds, ...row }) => ({
        ...row,
        deviceCodes: members.get(row.uuid) ?? legacyMembers(legacyDeviceIds),
      })),
    };
  }

  /**
   * Notes whether the account knows a device or a group as it is, if that still holds when its turn
   * comes. `id` is the code or uuid.
   */
  setUnsynced(id: string, unsynced: boolean, isStillSo = () => true): Promise<void> {
    return this.change(async () => {
      const device = this.devices.find(({ code }) => code === id);
      const item = device ?? this.groups.find(({ uuid }) => uuid === id);
      if (!item || item.unsynced === unsynced || !isStillSo()) return;
      const table = device ? this.#store.table(deviceTable) : this.#store.table(groupTable);
      await table.update({ id: item.id }, { unsynced });
      runInAction(() => {
        item.unsynced = unsynced;
      });
    });
  }

  /** Takes new positions by device code and group uuid. */
  async saveOrder(positions: ReadonlyMap<string, number>): Promise<void> {
    for (const [id, place] of positions) this.#newPlaces.set(id, place);
    // The list shows the new order at once: the user has just dropped the item there.
    this.#takeNewPlaces();
    try {
      await this.change(() => this.#writeOrder(positions));
    } finally {
      for (const [id, place] of positions) {
        if (this.#newPlaces.get(id) === place) this.#newPlaces.delete(id);
      }
    }
  }

  async #writeOrder(positions: ReadonlyMap<string, number>): Promise<void> {
    const devices = this.devices.filter(({ code }) => positions.has(code));
    const groups = this.groups.filter(({ uuid }) => positions.has(uuid));
    const place = (id: string) => ({ sorted: positions.get(id) as number });
    // All at once: by the time that each had been answered, many people have closed the page.
    await this.#store.transaction((tables) =>
      Promise.all([
        ...devices.map(({ id, code }) => tables.table(deviceTable).update({ id }, place(code))),
        ...groups.map(({ id, uuid }) => tables.table(groupTable).update({ id }, place(uuid))),
      ]),
    );
  }

  #takeNewPlaces(): void {
    runInAction(() => {
      for (const device of this.devices)
        device.sorted = this.#newPlaces.get(device.code) ?? device.sorted;
      for (const group of this.groups)
        group.sorted = this.#newPlaces.get(group.uuid) ?? group.sorted;
    });
  }

  /**
   * Takes the lists off the phone with the account that they belong to, but for what `keep` gives of them. What is
   * kept for single lights waits for their return.
   */
  async putAway(keep: (things: StoredThings) => Promise<StoredThings>): Promise<void> {
    this.#hide();
    await this.#changes.run(async () => {
      const things = await this.#stored();
      const kept = await keep(things);
      const devices = things.devices.filter((device) => !kept.devices.includes(device));
      const groups = things.groups.filter((group) => !kept.groups.includes(group));
      await this.#store.transaction((tables) =>
        Promise.all([
          removeForNow(tables, devices),
          removeGroupsForNow(
            tables,
            groups.map(({ uuid }) => uuid),
          ),
        ]),
      );
      // A change that was under way may have shown them again.
      this.#hide();
    });
  }

  #hide(): void {
    runInAction(() => {
      this.devices = [];
      this.groups = [];
      this.loaded = false;
    });
  }

  /** The position after all devices and the sets that stand among them. */
  get nextDevicePosition(): number {
    return nextPosition([...this.devices, ...this.sets]);
  }

  get sets(): GroupRecord[] {
    return this.groups.filter(({ model }) => isSetModel(model));
  }

  get nextGroupPosition(): number {
    return nextPosition(this.groups.filter(({ model }) => !isSetModel(model)));
  }

  isPartOfSet(model: number): boolean {
    return isSetModel(this.#rootModelOf(model));
  }
}

export const StoredListsService = serviceKey<StoredLists>('StoredLists');

function nextPosition(items: readonly { sorted: number }[]): number {
  return 1 + Math.max(0, ...items.map(({ sorted }) => sorted));
}
