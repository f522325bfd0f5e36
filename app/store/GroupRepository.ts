import { runInAction } from 'mobx';
import { serviceKey } from '../shell/services';
import type { LocalStore, Tables } from './LocalStore';
import { type GroupRecord, isSetModel, type StoredLists, UNKNOWN_MODEL } from './StoredLists';
import { deviceGroupLinkTable, groupTable, type StoredGroup } from './tables/devices';
import { timeUuid } from './timeUuid';

/** What must be known of a group to store it; without a uuid it is a new one. */
export type GroupToSave = Pick<GroupRecord, 'name' | 'model' | 'deviceCodes'> &
  Partial<GroupRecord>;

/** The account may know no more of a group than its uuid and members. */
export type GroupOfAccount = Pick<GroupRecord, 'uuid' | 'deviceCodes'> & Partial<GroupRecord>;

const LEGACY_SEPARATOR = ', ';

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

  /** Observable. Until then, an empty list doesn't mean that there are no groups. */
  get loaded(): boolean {
    return this.#lists.groupsLoaded;
  }

  find(uuid: string): GroupRecord | undefined {
    return this.#lists.groups.find((group) => group.uuid === uuid);
  }

  /** Reads the list, unless that has happened. */
  async ensureLoaded(): Promise<void> {
    if (!this.loaded) await this.load();
  }

  async load(): Promise<void> {
    // Read together, so that no group saved meanwhile is left without its members.
    const [rows, links] = await this.#store.transaction(async (tables) => [
      await tables.table(groupTable).list(),
      await tables.table(deviceGroupLinkTable).list(),
    ]);
    const members = new Map<string, string[]>();
    for (const { groupUuid, deviceCode } of links) {
      const codes = members.get(groupUuid) ?? [];
      members.set(groupUuid, [...codes, deviceCode]);
    }
    const groups = rows.map((row) => ({
      ...row,
      deviceCodes: members.get(row.uuid) ?? [],
      legacyDeviceIds: readLegacyIds(row.legacyDeviceIds),
    }));
    runInAction(() => {
      this.#lists.groups = groups;
      this.#lists.groupsLoaded = true;
    });
  }

  /**
   * Stores a group, or changes the stored one with the same uuid. Unless told otherwise it then
   * counts as unknown to the cloud.
   */
  async save(group: GroupToSave): Promise<GroupRecord> {
    await this.ensureLoaded();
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
      // The codes take the place of an older version's row numbers.
      legacyDeviceIds: [],
      ...group,
      modifiedTime: known ? now : 0,
      id: known?.id ?? 0,
    };
    await this.#store.transaction(async (tables) => {
      record.id = await writeGroup(tables, record, known?.id);
    });
    return runInAction(() => {
      if (known) Object.assign(known, record);
      else this.#lists.groups.push(record);
      return this.find(record.uuid) as GroupRecord;
    });
  }

  /** Notes whether the cloud knows the latest state of a group. */
  async setUnsynced(uuid: string, unsynced: boolean): Promise<void> {
    await this.#store.table(groupTable).update({ uuid }, { unsynced });
    runInAction(() => {
      const group = this.find(uuid);
      if (group) group.unsynced = unsynced;
    });
  }

  /** Takes the new positions by uuid, as `DeviceRepository.saveOrder` does by device code. */
  async saveOrder(positions: ReadonlyMap<string, number>): Promise<void> {
    const moved = this.#lists.groups.filter(({ uuid }) => positions.has(uuid));
    runInAction(() => {
      for (const group of moved) group.sorted = positions.get(group.uuid) as number;
    });
    await this.#store.transaction(async (tables) => {
      for (const { id, sorted } of moved) await tables.table(groupTable).update({ id }, { sorted });
    });
  }

  async remove(uuids: readonly string[]): Promise<void> {
    await this.#store.transaction((tables) => removeGroups(tables, uuids));
    runInAction(() => {
      this.#lists.groups = this.#lists.groups.filter(({ uuid }) => !uuids.includes(uuid));
    });
  }

  /** As `DeviceRepository.removeSynced`. */
  async removeSynced(): Promise<void> {
    const synced = this.groups.filter(({ unsynced }) => !unsynced);
    await this.remove(synced.map(({ uuid }) => uuid));
  }

  /** Takes over the account's groups, as `DeviceRepository.replaceByCloud` does the devices. */
  async replaceByCloud(
    groups: readonly GroupOfAccount[],
    told: ReadonlySet<string>,
  ): Promise<void> {
    const fromCloud = new Set(groups.map(({ uuid }) => uuid));
    const gone = this.#lists.groups.filter(
      ({ uuid, unsynced }) => !unsynced && !fromCloud.has(uuid),
    );
    let nextGroup = this.#lists.nextGroupPosition;
    let nextSet = this.#lists.nextDevicePosition;
    await this.#store.transaction(async (tables) => {
      await removeGroups(
        tables,
        gone.map(({ uuid }) => uuid),
      );
      for (const group of groups) {
        const known = this.find(group.uuid);
        if (known?.unsynced && !told.has(known.uuid)) continue;
        const hasPosition = (group.sorted ?? -1) >= 0;
        const model = group.model ?? known?.model ?? UNKNOWN_MODEL;
        const free = () => (isSetModel(model) ? nextSet++ : nextGroup++);
        const record: GroupRecord = {
          id: 0,
          name: 'Unknown',
          legacyDeviceIds: [],
          createdTime: 0,
          modifiedTime: 0,
          ...known,
          ...group,
          model,
          sorted: hasPosition ? (group.sorted as number) : (known?.sorted ?? free()),
          unsynced: false,
        };
        await writeGroup(tables, record, known?.id);
      }
    });
    await this.load();
  }
}

export const GroupRepositoryService = serviceKey<GroupRepository>('GroupRepository');

/** Row and members belong together, so they are written in one transaction. */
async function writeGroup(
  tables: Tables,
  record: GroupRecord,
  knownId: number | undefined,
): Promise<number> {
  const { id: _, deviceCodes, legacyDeviceIds, ...fields } = record;
  const row: StoredGroup = { ...fields, legacyDeviceIds: legacyDeviceIds.join(LEGACY_SEPARATOR) };
  let id = knownId;
  if (id === undefined) id = (await tables.table(groupTable).insert(row)).id;
  else await tables.table(groupTable).update({ id }, row);

  const links = tables.table(deviceGroupLinkTable);
  await links.remove({ groupUuid: record.uuid });
  for (const deviceCode of deviceCodes) await links.insert({ deviceCode, groupUuid: record.uuid });
  return id;
}

async function removeGroups(tables: Tables, uuids: readonly string[]): Promise<void> {
  await tables.table(groupTable).remove({ uuid: uuids });
  await tables.table(deviceGroupLinkTable).remove({ groupUuid: uuids });
}

function readLegacyIds(text: string): number[] {
  return text
    .split(LEGACY_SEPARATOR)
    .map((part) => Number.parseInt(part, 10))
    .filter((id) => !Number.isNaN(id));
}
