/*
 * Builds descriptions of device groups from three places: the stored group records, set leaders
 * found by the scan, and the stored mesh devices sorted by model. Each description is matched by
 * uuid to one lasting `DeviceGroup`, made when that uuid first turns up. The getters only hand out
 * these objects. An autorun started by the constructor keeps name, members and mesh address up to
 * date, so groups stay current only until `dispose`.
 */
import { autorun, computed, makeAutoObservable, observableRef, runInAction } from 'mobx';
import { hexOf } from '../../base/digits';
import { md5 } from '../../base/md5';
import { serviceKey } from '../../shell/services';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import { isSetModel } from '../../store/deviceCode';
import { GroupRepositoryService } from '../../store/GroupRepository';
import type { DeviceRecord, GroupRecord } from '../../store/StoredLists';
import { belongsToSet, type DeviceModel, isOfMesh, rootModelOf } from '../catalogue/DeviceModel';
import { ModelCatalogueService } from '../catalogue/ModelCatalogue';
import { familyOf } from '../families/familyOf';
import type { Device } from '../records/Device';
import { type DeviceControllers, DeviceControllersService } from '../session/DeviceControllers';
import {
  DeviceGroup,
  type DeviceGroupDetails,
  type DeviceGroupKind,
  leaderAmong,
  uuidOfSet,
} from '../session/DeviceGroup';
import { type DeviceManager, DeviceManagerService, type DeviceModels } from './DeviceManager';

/**
 * `model` is the number that `modelOf` looks up, and `deviceCodes` are matched against the codes
 * in `StoredMembers`.
 */
export interface StoredGroups {
  readonly groups: readonly Pick<GroupRecord, 'uuid' | 'name' | 'model' | 'deviceCodes'>[];
}

/**
 * `code` links a record to its device, and `id` decides the order of the members.
 */
export interface StoredMembers {
  readonly devices: readonly Pick<DeviceRecord, 'id' | 'code'>[];
}

export interface GroupSources {
  manager: DeviceManager;
  controllers: DeviceControllers;
  storedGroups: StoredGroups;
  storedDevices: StoredMembers;
  models: DeviceModels;
}

/** The groups of devices that the app knows, with one `DeviceGroup` each for as long as it runs. */
export class DeviceGroups {
  /** Tells where a stored group lives in the mesh network; set once there is one. */
  meshAddressOf: ((groupUuid: string) => number | undefined) | undefined = undefined;
  readonly #sources: GroupSources;
  /**
   * By uuid. Entries stay even when a group drops out of all lists, so a group that comes back is
   * the same object. As a plain map it can be filled while a getter is being observed.
   */
  readonly #known = new Map<string, DeviceGroup>();
  /** Kept until they change: any news of any light has all groups looked through again. */
  readonly #storedDetails = computed(() => this.#describeStored());
  readonly #stopFollowing: () => void;

  constructor(sources: GroupSources) {
    this.#sources = sources;
    makeAutoObservable(this, { meshAddressOf: observableRef });
    // Runs `#follow` at once, so the sources must be set before this line.
    this.#stopFollowing = autorun(() => this.#follow());
  }

  /** The user's groups. A group without any member left is left out, unless it is a set. */
  get stored(): DeviceGroup[] {
    return this.#storedDetails.get().map((details) => this.#groupOf(details));
  }

  /** Sets whose leader answers now and that the user has not added. */
  get newSets(): DeviceGroup[] {
    return this.#newSetDetails.map((details) => this.#groupOf(details));
  }

  /** All of the user's mesh devices of one model, which need no group to be driven together. */
  get ofModels(): DeviceGroup[] {
    return this.#modelDetails.map((details) => this.#groupOf(details));
  }

  /**
   * Groups handed out earlier keep the name and members they had last.
   */
  dispose(): void {
    this.#stopFollowing();
  }

  #describeStored(): DeviceGroupDetails[] {
    const { models, storedGroups } = this.#sources;
    return storedGroups.groups.flatMap((record) => {
      const model = models.modelOf(record.model);
      const members = this.#membersOf(record);
      // Members may be empty because the record lists none or because none of its codes is in the
      // device store.
      if (members.length === 0 && !isSetModel(model.identifier)) return [];
      return this.#detailsOf(record.uuid, record.name, model, members) ?? [];
    });
  }

  get #newSetDetails(): DeviceGroupDetails[] {
    const stored = new Set(this.#sources.storedGroups.groups.map(({ uuid }) => uuid));
    return this.#sources.manager.seen.flatMap((device) => {
      if (device.status?.role !== 'leader') return [];
      // An index of 0 counts as not told, just like a missing one.
      const uuid = uuidOfSet(device.code, device.status.groupIndex || indexFor(device));
      if (stored.has(uuid)) return [];
      return this.#detailsOf(uuid, device.name, rootModelOf(device.model), [device]) ?? [];
    });
  }

  get #modelDetails(): DeviceGroupDetails[] {
    const { manager, controllers } = this.#sources;
    const stored = manager.stored();
    // Devices count as one model only if they share the same model object; the filter below
    // compares in the same way.
    const owned = new Set(stored.map(({ model }) => model));
    return [...owned].flatMap((model) => {
      const meshAddress = familyOf(model).addressOfModel?.(model.identifier);
      if (meshAddress === undefined || !isOfMesh(model)) return [];
      // Derived from the name alone, so every pass finds the same entry in `#known`.
      const uuid = hexOf(md5(new TextEncoder().encode(model.name)));
      const members = stored
        .filter((device) => device.model === model)
        .map((device) => controllers.of(device));
      return { kind: 'mesh' as const, uuid, name: model.name, model, members, meshAddress };
    });
  }

  #detailsOf(
    uuid: string,
    name: string,
    model: DeviceModel,
    devices: readonly Device[],
  ): DeviceGroupDetails | undefined {
    const kind = kindOf(model);
    const members = devices.map((device) => this.#sources.controllers.of(device));
    if (kind === 'set') {
      // A set goes by the name of its leader.
      const leader = leaderAmong(devices, uuid);
      return { kind, uuid, name: leader?.name || name, model, members };
    }
    if (kind === 'plain') return { kind, uuid, name, model, members };
    // A mesh group without an address is left out. The callback is read here while tracked, so
    // setting it later brings the group in.
    const meshAddress = this.meshAddressOf?.(uuid);
    return meshAddress === undefined
      ? undefined
      : { kind, uuid, name, model, members, meshAddress };
  }

  /** The newest member comes first. */
  #membersOf({ deviceCodes }: StoredGroups['groups'][number]): Device[] {
    const { manager, storedDevices } = this.#sources;
    const codes = new Set(deviceCodes);
    const stored = manager.stored();
    // The order of `deviceCodes` plays no part: ids 3, 9 and 5 come out as 9, 5, 3.
    return storedDevices.devices
      .filter(({ code }) => codes.has(code))
      .toSorted((one, other) => other.id - one.id)
      .flatMap(({ code }) => stored.find((device) => device.code === code) ?? []);
  }

  #groupOf(details: DeviceGroupDetails): DeviceGroup {
    const known = this.#known.get(details.uuid);
    // Newer details are not applied here; `#follow` does that.
    if (known) return known;
    const group = new DeviceGroup(details);
    this.#known.set(details.uuid, group);
    return group;
  }

  #follow(): void {
    // Read before the action on purpose: MobX tracks nothing inside `runInAction`, so reading
    // there would leave the autorun with nothing to react to.
    const all = [...this.#storedDetails.get(), ...this.#newSetDetails, ...this.#modelDetails];
    runInAction(() => {
      for (const details of all) {
        const group = this.#groupOf(details);
        group.name = details.name;
        group.meshAddress = details.meshAddress;
        // Compares by identity and position, so [a, b] and [b, a] differ. Each pass may build a
        // new array, and one with equal content must not replace the old.
        const isSame =
          group.members.length === details.members.length &&
          group.members.every((member, index) => member === details.members[index]);
        if (!isSame) group.members = details.members;
      }
    });
  }
}

function kindOf(model: DeviceModel): DeviceGroupKind {
  // Checked first, so a set model that is also of the mesh counts as a set.
  if (belongsToSet(model)) return 'set';
  return isOfMesh(model) ? 'mesh' : 'plain';
}

/** The number of a set whose leader doesn't tell it: the same every time, so that it stays one set. */
function indexFor({ mac }: Device): number {
  // Gives 1 to 127, never 0: a `mac` ending in A4 is 164, the remainder is 37, and the index is
  // 38.
  return 1 + (Number.parseInt(mac.slice(-2), 16) % 127);
}

export const DeviceGroupsService = serviceKey(
  'DeviceGroups',
  (services) =>
    new DeviceGroups({
      manager: services.get(DeviceManagerService),
      controllers: services.get(DeviceControllersService),
      storedGroups: services.get(GroupRepositoryService),
      storedDevices: services.get(DeviceRepositoryService),
      models: services.get(ModelCatalogueService),
    }),
);
