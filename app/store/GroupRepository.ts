import { compareStructural, runInAction } from 'mobx';
import { serviceKey } from '../shell/services';
import { type AccountList, agreed, isStaying, type NewsHere, placesOf } from './AccountList';
import { isSetModel } from './deviceCode';
import { type LocalStore, LocalStoreService, type Tables } from './LocalStore';
import { removeGroups } from './removeRows';
import {
  type GroupRecord,
  type StoredLists,
  StoredListsService,
  UNKNOWN_MODEL,
} from './StoredLists';
import { deviceGroupLinkTable, groupTable, type StoredGroup } from './tables/devices';
import { timeUuid } from './timeUuid';

/** What must be known of a group to store it. Without a uuid, the group is a new one. */
export type GroupToSave = Pick<GroupRecord, 'name' | 'model' | 'deviceCodes'> &
  Partial<GroupRecord>;

/** The account may know no more of a group than its uuid. */
export type GroupOfAccount = Pick<GroupRecord, 'uuid'> & Partial<GroupRecord>;

/** In the place of a row's number. */
const NOT_STORED = 0;

/** The user's groups of devices. A page watches `groups`. */
export class GroupRepository {
  readonly #store: LocalStore;
  readonly #lists: StoredLists;

  constructor(store: LocalStore, lists: StoredLists) {
    this.#store = store;
    this.#lists = lists;
  }

  /** Observable. */
  get groups(): readonly GroupRecord[] {
    return this.#lists.groups;
  }

  find(uuid: string): GroupRecord | undefined {
    return this.#lists.groups.find((group) => group.uuid === uuid);
  }

  /**
   * Stores a group, or changes the stored one with the same uuid. Unless told otherwise it then
   * counts as unknown to the cloud.
   */
  save(group: GroupToSave): Promise<GroupRecord> {
    return this.#lists.change(() => this.#save(group));
  }

  /**
   * Changes a stored group. `change` sees the group as it is when its turn comes. Gives nothing if the group isn't
   * there any more.
   */
  update(
    uuid: string,
    change: (group: GroupRecord) => Partial<GroupRecord>,
  ): Promise<GroupRecord | undefined> {
    return this.#lists.change(async () => {
      const known = this.find(uuid);
      return known && this.#save({ ...known, ...change(known) });
    });
  }

  async #save(group: GroupToSave): Promise<GroupRecord> {
    const known = group.uuid === undefined ? undefined : this.find(group.uuid);
    const now = Date.now();
    const record: GroupRecord = {
      uuid: timeUuid(),
      createdTime: now,
      sorted: isSetModel(group.model)
        ? this.#lists.nextDevicePosition
        : this.#lists.nextGroupPosition,
      ...known,
      unsynced: true,
      ...group,
      modifiedTime: known ? now : 0,
      id: known?.id ?? NOT_STORED,
    };
    await this.#store.transaction(async (tables) => {
      record.id = await writeGroup(tables, record);
    });
    return runInAction(() => {
      if (known) Object.assign(known, record);
      else this.#lists.groups.push(record);
      return this.find(record.uuid) as GroupRecord;
    });
  }

  remove(uuids: readonly string[]): Promise<void> {
    return this.#lists.change(async () => {
      await this.#store.transaction((tables) => removeGroups(tables, uuids));
      runInAction(() => {
        this.#lists.groups = this.#lists.groups.filter(({ uuid }) => !uuids.includes(uuid));
      });
    });
  }

  /** Takes over the account's groups, as `DeviceRepository.replaceByCloud` does the devices. */
  replaceByCloud(list: AccountList<GroupOfAccount>, news: NewsHere): Promise<string[]> {
    return this.#lists.change(async () => {
      const named = new Set(list.rows.map(({ uuid }) => uuid));
      const others = this.#lists.groups.filter(({ uuid }) => !named.has(uuid));
      const isSet = ({ model }: GroupRecord) => isSetModel(model);
      const isThere = (code: string) => this.#lists.devices.some((device) => device.code === code);
      const staying = others.filter((group) => {
        const before = news.before(group.uuid);
        // It went with its last member, but has got others here. A set is removed together with its members.
        const isRefilled =
          group.unsynced &&
          !isSet(group) &&
          before?.deviceCodes?.some(isThere) === false &&
          group.deviceCodes.some(isThere);
        return isRefilled || isStaying(group, before, list.isComplete);
      });
      const modelOf = ({ uuid, model }: GroupOfAccount) =>
        model ?? this.find(uuid)?.model ?? UNKNOWN_MODEL;
      const place = (areSets: boolean, taken: readonly { sorted: number }[]) =>
        placesOf(
          list.rows.filter((row) => isSetModel(modelOf(row)) === areSets),
          {
            here: ({ uuid }) => this.find(uuid)?.sorted,
            isKept: ({ uuid }) => news.isMoved(uuid),
            taken: taken.map(({ sorted }) => sorted),
          },
        );
      const places = new Map([
        ...place(true, [...this.#lists.devices, ...staying.filter(isSet)]),
        ...place(
          false,
          staying.filter((group) => !isSet(group)),
        ),
      ]);
      const gone = others.filter((group) => !staying.includes(group));
      const changed = list.rows.flatMap((group) => {
        const known = this.find(group.uuid);
        const record: GroupRecord = {
          id: NOT_STORED,
          name: 'Unknown',
          deviceCodes: [],
          createdTime: 0,
          modifiedTime: 0,
          ...known,
          ...group,
          model: modelOf(group),
          sorted: places.get(group) as number,
          unsynced: false,
          ...(known && agreed(known, group, news.before(group.uuid))),
        };
        return compareStructural(record, known) ? [] : record;
      });
      // Other changes wait until this has ended.
      if (gone.length + changed.length > 0) {
        await this.#store.transaction((tables) =>
          Promise.all([
            removeGroups(
              tables,
              gone.map(({ uuid }) => uuid),
            ),
            ...changed.map((record) => writeGroup(tables, record)),
          ]),
        );
        await this.#lists.read();
      }
      return list.rows.flatMap((row) => (row.sorted === places.get(row) ? [] : row.uuid));
    });
  }
}

export const GroupRepositoryService = serviceKey(
  'GroupRepository',
  (services) =>
    new GroupRepository(services.get(LocalStoreService), services.get(StoredListsService)),
);

/** Row and members belong together, so they are written in one transaction. Gives the row's number. */
async function writeGroup(tables: Tables, record: GroupRecord): Promise<number> {
  const { id, deviceCodes, ...fields } = record;
  const row: StoredGroup = { ...fields, legacyDeviceIds: '' };
  const groups = tables.table(groupTable);
  const links = tables.table(deviceGroupLinkTable);
  const groupUuid = record.uuid;
  const written =
    id === NOT_STORED
      ? groups.insert(row).then((added) => added.id)
      : groups.update({ id }, row).then(() => id);
  const [number] = await Promise.all([
    written,
    links.remove({ groupUuid }),
    ...deviceCodes.map((deviceCode) => links.insert({ deviceCode, groupUuid })),
  ]);
  return number;
}
