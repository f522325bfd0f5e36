import { compareStructural, runInAction } from 'mobx';
import { serviceKey } from '../shell/services';
import { type AccountList, agreed, isStaying, type NewsHere, placesOf } from './AccountList';
import { modelOfCode } from './deviceCode';
import { type LocalStore, LocalStoreService } from './LocalStore';
import { removeDevices } from './removeRows';
import {
  type DeviceRecord,
  type StoredLists,
  StoredListsService,
  UNKNOWN_MODEL,
} from './StoredLists';
import { deviceGroupLinkTable, deviceTable, groupTable, type StoredDevice } from './tables/devices';

/** What must be known of a device to store it; the repository fills in the rest. */
export type DeviceToSave = Pick<StoredDevice, 'code' | 'name' | 'model'> & Partial<StoredDevice>;

/** The account may know no more of a device than its code; pages then show the name of its model. */
export type DeviceOfAccount = Pick<StoredDevice, 'code'> & Partial<StoredDevice>;

/** Place of a device that belongs to a set and has none of its own in the list. */
const NO_POSITION = -1;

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

  find(code: string): DeviceRecord | undefined {
    return this.#lists.devices.find((device) => device.code === code.toUpperCase());
  }

  /**
   * Stores a device, or changes the stored one with the same code. Unless told otherwise it then
   * counts as unknown to the cloud, so that a device added without an account is not lost when
   * the user signs in.
   */
  save(device: DeviceToSave): Promise<DeviceRecord> {
    return this.#lists.change(async () => {
      const code = device.code.toUpperCase();
      const known = this.find(code);
      if (known) {
        const { id: _, createdDate: __, ...changes } = device;
        await this.#change(known, { unsynced: true, ...changes, code });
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
    });
  }

  /** Changes some fields of a stored device; one that isn't stored stays so. */
  update(code: string, changes: Partial<StoredDevice>): Promise<void> {
    return this.#lists.change(async () => {
      const known = this.find(code);
      if (known) await this.#change(known, changes);
    });
  }

  async #change(known: DeviceRecord, changes: Partial<StoredDevice>): Promise<void> {
    await this.#store.table(deviceTable).update({ id: known.id }, changes);
    runInAction(() => Object.assign(known, changes));
  }

  /** Removes devices with all that was stored for them. They leave their groups, which count as changed. */
  remove(codes: readonly string[]): Promise<void> {
    return this.#lists.change(async () => {
      const isRemoved = ({ code }: { code: string }) => codes.includes(code);
      const left = this.#lists.groups.filter(({ deviceCodes }) =>
        deviceCodes.some((code) => codes.includes(code)),
      );
      await this.#store.transaction((tables) =>
        Promise.all([
          removeDevices(tables, this.#lists.devices.filter(isRemoved)),
          tables.table(deviceGroupLinkTable).remove({ deviceCode: codes }),
          tables
            .table(groupTable)
            .update({ uuid: left.map(({ uuid }) => uuid) }, { unsynced: true }),
        ]),
      );
      runInAction(() => {
        this.#lists.devices = this.#lists.devices.filter((device) => !isRemoved(device));
        for (const group of left) {
          group.deviceCodes = group.deviceCodes.filter((code) => !codes.includes(code));
          group.unsynced = true;
        }
      });
    });
  }

  /**
   * Takes over the account's devices. Those that it should have but lacks stay, to be told again.
   * Gives the codes of those that got a place here, since the account had none for them.
   */
  replaceByCloud(list: AccountList<DeviceOfAccount>, news: NewsHere): Promise<string[]> {
    return this.#lists.change(async () => {
      const rows = list.rows.map((row) => ({ ...row, code: row.code.toUpperCase() }));
      const named = new Set(rows.map(({ code }) => code));
      const others = this.#lists.devices.filter(({ code }) => !named.has(code));
      const staying = others.filter((device) =>
        isStaying(device, news.before(device.code), list.isComplete),
      );
      const modelOf = ({ code, model }: DeviceOfAccount) =>
        model ?? this.find(code)?.model ?? modelOfCode(code) ?? UNKNOWN_MODEL;
      // A lamp without a car stands where its user has put it.
      const hasPlace = ({ code, sorted = NO_POSITION }: DeviceOfAccount) =>
        ((news.isMoved(code) && this.find(code)?.sorted) || sorted) > 0;
      const places = placesOf(
        rows.filter((row) => hasPlace(row) || !this.#lists.isPartOfSet(modelOf(row))),
        {
          here: ({ code }) => this.find(code)?.sorted,
          isKept: ({ code }) => news.isMoved(code),
          taken: [...this.#lists.sets, ...staying].map(({ sorted }) => sorted),
        },
      );
      const gone = others.filter((device) => !staying.includes(device));
      const changed = rows.flatMap((device) => {
        const known = this.find(device.code);
        const row: StoredDevice = {
          name: '',
          reserve: 0,
          createdDate: Date.now(),
          latestConnectedTime: 0,
          isDeleted: false,
          category: 1,
          ...known,
          ...device,
          model: modelOf(device),
          sorted: places.get(device) ?? NO_POSITION,
          unsynced: false,
          ...(known && agreed(known, device, news.before(device.code))),
        };
        return compareStructural(row, known) ? [] : row;
      });
      // Other changes wait until this has ended.
      if (gone.length + changed.length > 0) {
        await this.#store.transaction((tables) => {
          const table = tables.table(deviceTable);
          return Promise.all([
            removeDevices(tables, gone),
            ...changed.map((row) =>
              row.id === undefined ? table.insert(row) : table.update({ id: row.id }, row),
            ),
          ]);
        });
        await this.#lists.read();
      }
      return rows.flatMap((row) =>
        row.sorted === (places.get(row) ?? row.sorted) ? [] : row.code,
      );
    });
  }
}

export const DeviceRepositoryService = serviceKey(
  'DeviceRepository',
  (services) =>
    new DeviceRepository(services.get(LocalStoreService), services.get(StoredListsService)),
);
