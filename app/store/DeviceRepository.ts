import { runInAction } from 'mobx';
import { serviceKey } from '../shell/services';
import { lightIdOf } from './deviceCode';
import type { LocalStore, Tables } from './LocalStore';
import { type DeviceRecord, type StoredLists, UNKNOWN_MODEL } from './StoredLists';
import {
  channelGroupTable,
  channelTable,
  customColorTable,
  sceneTable,
  triggerTable,
} from './tables/channels';
import { deviceGroupLinkTable, deviceTable, type StoredDevice } from './tables/devices';

/** What must be known of a device to store it; the repository fills in the rest. */
export type DeviceToSave = Pick<StoredDevice, 'code' | 'name' | 'model'> & Partial<StoredDevice>;

/** The account may know no more of a device than its code; pages then show the name of its model. */
export type DeviceOfAccount = Pick<StoredDevice, 'code'> & Partial<StoredDevice>;

/** Place of a device that belongs to a set and has none of its own in the list. */
const NO_POSITION = -1;

/** What was stored for a single device and goes with it. */
const tablesOfOneDevice = [
  sceneTable,
  customColorTable,
  channelTable,
  triggerTable,
  channelGroupTable,
];

/** The devices that the user has added. A page watches `devices`; it is there before any network. */
export class DeviceRepository {
  readonly #store: LocalStore;
  readonly #lists: StoredLists;

  constructor(store: LocalStore, lists: StoredLists) {
    this.#store = store;
    this.#lists = lists;
  }

  /** Observable. */
  get devices(): readonly DeviceRecord[] {
    return this.#lists.devices;
  }

  /** Observable. Until then, an empty list doesn't mean that the user has no devices. */
  get loaded(): boolean {
    return this.#lists.devicesLoaded;
  }

  find(code: string): DeviceRecord | undefined {
    return this.#lists.devices.find((device) => device.code === code.toUpperCase());
  }

  /** Reads the list, unless that has happened. */
  async ensureLoaded(): Promise<void> {
    if (!this.loaded) await this.load();
  }

  async load(): Promise<void> {
    const rows = await this.#store.table(deviceTable).list({ isDeleted: false });
    const devices = rows.map((row) => ({ ...row, code: row.code.toUpperCase() }));
    runInAction(() => {
      this.#lists.devices = devices;
      this.#lists.devicesLoaded = true;
    });
  }

  /**
   * Stores a device, or changes the stored one with the same code. Unless told otherwise it then
   * counts as unknown to the cloud, so that a device added without an account is not lost when
   * the user signs in.
   */
  async save(device: DeviceToSave): Promise<DeviceRecord> {
    await this.ensureLoaded();
    const code = device.code.toUpperCase();
    const known = this.find(code);
    if (known) {
      const { id: _, createdDate: __, ...changes } = device;
      await this.update(code, { unsynced: true, ...changes, code });
      return known;
    }
    const isPart = this.#lists.isPartOfSet(device.model);
    const record = await this.#store.table(deviceTable).insert({
      reserve: 0,
      latestConnectedTime: 0,
      isDeleted: false,
      category: 1,
      unsynced: true,
      createdDate: Date.now(),
      sorted: isPart ? NO_POSITION : this.#lists.nextDevicePosition,
      ...device,
      code,
    });
    return runInAction(() => {
      this.#lists.devices.push(record);
      return this.find(code) as DeviceRecord;
    });
  }

  /** Changes some fields of a stored device; one that isn't stored stays so. */
  async update(code: string, changes: Partial<StoredDevice>): Promise<void> {
    const known = this.find(code);
    if (!known) return;
    await this.#store.table(deviceTable).update({ id: known.id }, changes);
    runInAction(() => Object.assign(known, changes));
  }

  /** Takes the new positions by device code; those of other things are left to their owners. */
  async saveOrder(positions: ReadonlyMap<string, number>): Promise<void> {
    const moved = this.#lists.devices.filter(({ code }) => positions.has(code));
    // The list shows the new order at once: the user has just dropped the item there.
    runInAction(() => {
      for (const device of moved) device.sorted = positions.get(device.code) as number;
    });
    await this.#store.transaction(async (tables) => {
      for (const { id, sorted } of moved)
        await tables.table(deviceTable).update({ id }, { sorted });
    });
  }

  /** Removes devices with their places in groups and all that was stored for them. */
  async remove(codes: readonly string[]): Promise<void> {
    const removed = this.#lists.devices.filter(({ code }) => codes.includes(code));
    await this.#store.transaction((tables) => removeDevices(tables, removed));
    this.#unlist(codes);
  }

  #unlist(codes: readonly string[]): void {
    runInAction(() => {
      this.#lists.devices = this.#lists.devices.filter(({ code }) => !codes.includes(code));
      for (const group of this.#lists.groups) {
        group.deviceCodes = group.deviceCodes.filter((code) => !codes.includes(code));
      }
    });
  }

  /** Forgets what the account holds, when its user signs out. What only this phone knows stays. */
  async removeSynced(): Promise<void> {
    const synced = this.#lists.devices.filter(({ unsynced }) => !unsynced);
    await this.#store.transaction(async (tables) => {
      for (const { id, code } of synced) {
        for (const table of tablesOfOneDevice) {
          await ownedBy(tables, table).update({ deviceId: id }, { deviceId: lightIdOf(code) });
        }
      }
      await removeRows(tables, synced);
    });
    this.#unlist(synced.map(({ code }) => code));
  }

  /**
   * Takes over the account's devices. Those that it should have but lacks stay, to be told again;
   * `told` are the codes of those it was told with the request that this list answers.
   */
  async replaceByCloud(
    devices: readonly DeviceOfAccount[],
    told: ReadonlySet<string>,
  ): Promise<void> {
    const fromCloud = new Set(devices.map(({ code }) => code.toUpperCase()));
    const gone = this.#lists.devices.filter(
      ({ code, unsynced }) => !unsynced && !fromCloud.has(code),
    );
    let nextPosition = this.#lists.nextDevicePosition;
    await this.#store.transaction(async (tables) => {
      await removeDevices(tables, gone);
      for (const device of devices) {
        const code = device.code.toUpperCase();
        const known = this.find(code);
        // A change made since the request was sent is newer than what the cloud answered.
        if (known?.unsynced && !told.has(code)) continue;
        const model = device.model ?? known?.model ?? UNKNOWN_MODEL;
        const hasPosition =
          (device.sorted ?? NO_POSITION) !== NO_POSITION || this.#lists.isPartOfSet(model);
        const row: StoredDevice = {
          name: '',
          reserve: 0,
          createdDate: Date.now(),
          latestConnectedTime: 0,
          isDeleted: false,
          category: 1,
          ...known,
          ...device,
          code,
          model,
          sorted: hasPosition ? (device.sorted ?? NO_POSITION) : (known?.sorted ?? nextPosition++),
          unsynced: false,
        };
        if (known) await tables.table(deviceTable).update({ id: known.id }, row);
        else await tables.table(deviceTable).insert(row);
      }
    });
    await this.load();
  }
}

export const DeviceRepositoryService = serviceKey<DeviceRepository>('DeviceRepository');

const ownedBy = (tables: Tables, table: (typeof tablesOfOneDevice)[number]) =>
  tables.table<{ deviceId?: number }>(table);

async function removeDevices(tables: Tables, devices: readonly DeviceRecord[]): Promise<void> {
  const deviceId = devices.flatMap(({ id, code }) => [id, lightIdOf(code)]);
  for (const table of tablesOfOneDevice) await ownedBy(tables, table).remove({ deviceId });
  await removeRows(tables, devices);
}

async function removeRows(tables: Tables, devices: readonly DeviceRecord[]): Promise<void> {
  await tables.table(deviceTable).remove({ id: devices.map(({ id }) => id) });
  await tables.table(deviceGroupLinkTable).remove({ deviceCode: devices.map(({ code }) => code) });
}
