import { Emitter } from '../base/Emitter';
import type { Listener, Unsubscribe } from '../base/events';
import { pause } from '../base/waiting';
import { logDebug, logError } from '../shell/log';
import { serviceKey } from '../shell/services';
import type { DeviceOfAccount, DeviceRepository, DeviceToSave } from '../store/DeviceRepository';
import type { GroupOfAccount, GroupRepository, GroupToSave } from '../store/GroupRepository';
import type { DeviceRecord, GroupRecord } from '../store/StoredLists';
import type { AccountStore } from './AccountStore';
import {
  ApiException,
  CloudCode,
  type CloudResponse,
  payloadOf,
  unwrapCloudResult,
} from './CloudResponse';
import type { HomeApi } from './HomeApi';
import { type CloudDevice, type CloudGroup, cloudDeviceOf, cloudGroupOf } from './homeRecords';

/** A controller that has just joined the Wi-Fi needs a while until the cloud knows it. */
const BIND_ATTEMPTS = 8;
const BIND_PAUSE_MS = 5_000;

/** How the cloud is told that a controller got its network. */
const ADDED_THROUGH_ACCESS_POINT = 1;
const ADDED_OTHERWISE = 0;

export interface AddOptions {
  /** Forgets what was stored of the device first: it was set up anew and has lost its groups. */
  anew?: boolean;
  /** Runs for a signed-in user before the account hears of the device; it may fail. */
  beforeTelling?: () => Promise<void>;
}

/**
 * Keeps the stored devices and groups and the user's account in step. The phone comes first: a
 * change holds there at once, and what the cloud couldn't be told is told with the next `sync`.
 * Without an account, everything stays on the phone.
 */
export class HomeAccount {
  readonly #account: AccountStore;
  readonly #api: HomeApi;
  readonly #devices: DeviceRepository;
  readonly #groups: GroupRepository;
  readonly #pause: (ms: number) => Promise<void>;
  readonly #deviceStates = new Emitter<readonly CloudDevice[]>();
  /** Counts what changes here and what the cloud hears of it: what it answered before is old. */
  #changes = 0;

  constructor(
    account: AccountStore,
    api: HomeApi,
    devices: DeviceRepository,
    groups: GroupRepository,
    wait: (ms: number) => Promise<void> = pause,
  ) {
    this.#account = account;
    this.#api = api;
    this.#devices = devices;
    this.#groups = groups;
    this.#pause = wait;
  }

  /** Tells after every `sync` what the cloud knows of the account's devices, such as who answers it. */
  onDeviceStates(listener: Listener<readonly CloudDevice[]>): Unsubscribe {
    return this.#deviceStates.on(listener);
  }

  /** Stores a device that was found or set up nearby. Never fails because of the cloud. */
  async addDevice(device: DeviceToSave, options: AddOptions = {}): Promise<DeviceRecord> {
    this.#changes += 1;
    const code = device.code.toUpperCase();
    if (options.anew && this.#devices.find(code)) {
      await this.#devices.remove([code]);
      if (this.#isSignedIn) await this.#tell(this.#api.removeDevices([code]));
    }
    const stored = await this.#devices.save({ ...device, unsynced: true });
    if (!this.#isSignedIn) return stored;
    await options.beforeTelling?.().catch((error) => logError('HomeAccount', error));
    const { sorted, extras } = stored;
    const cloudDevice = { ...cloudDeviceOf(stored), sorted, ...(extras && { extras }) };
    const told = await this.#tell(this.#api.addDevice(cloudDevice));
    if (told) await this.#devices.update(code, { unsynced: false });
    return stored;
  }

  /**
   * Binds a controller that has joined the Wi-Fi to the account, so that it can be reached from
   * elsewhere, and stores it. Fails when the cloud hasn't met the controller after eight tries,
   * or when `signal` is aborted; nothing is stored then.
   */
  async bindDevice(
    device: DeviceToSave,
    options: { viaAccessPoint?: boolean; signal?: AbortSignal } = {},
  ): Promise<DeviceRecord> {
    const addedMode = options.viaAccessPoint ? ADDED_THROUGH_ACCESS_POINT : ADDED_OTHERWISE;
    let last: CloudResponse = { code: CloudCode.noAnswer };
    for (let attempt = 1; attempt <= BIND_ATTEMPTS; attempt++) {
      await this.#pause(BIND_PAUSE_MS);
      options.signal?.throwIfAborted();
      logDebug('HomeAccount', `binding, attempt ${attempt}`);
      last = await this.#api.bindDevice(device.code, addedMode);
      if (last.code === CloudCode.success) {
        this.#changes += 1;
        return this.#devices.save({ ...device, unsynced: false });
      }
    }
    throw new ApiException(last);
  }

  async renameDevice(code: string, name: string): Promise<void> {
    this.#changes += 1;
    await this.#devices.update(code, { name, unsynced: true });
    if (!this.#isSignedIn || !(await this.#tell(this.#api.renameDevice(code, name)))) return;
    if (this.#devices.find(code)?.name === name) {
      await this.#devices.update(code, { unsynced: false });
    }
  }

  /** Takes devices and groups out of the account, before they are removed from the phone. */
  async removeFromAccount(codes: readonly string[], groupUuids: readonly string[]): Promise<void> {
    if (!this.#isSignedIn) return;
    this.#changes += 1;
    if (codes.length > 0) unwrapCloudResult(await this.#api.removeDevices(codes));
    if (groupUuids.length > 0) unwrapCloudResult(await this.#api.removeGroups(groupUuids));
  }

  async saveGroup(group: GroupToSave): Promise<GroupRecord> {
    this.#changes += 1;
    const isNew = group.uuid === undefined || !this.#groups.find(group.uuid);
    const stored = await this.#groups.save({ ...group, unsynced: true });
    if (!this.#isSignedIn) return stored;
    const cloudGroup = { ...cloudGroupOf(stored), sorted: stored.sorted };
    const answer = isNew ? this.#api.addGroup(cloudGroup) : this.#api.updateGroup(cloudGroup);
    if (await this.#tell(answer)) await this.#groups.setUnsynced(stored.uuid, false);
    return stored;
  }

  /** Positions by device code and group uuid. */
  async saveOrder(positions: ReadonlyMap<string, number>): Promise<void> {
    this.#changes += 1;
    await Promise.all([this.#devices.saveOrder(positions), this.#groups.saveOrder(positions)]);
    if (!this.#isSignedIn) return;
    const devices = this.#devices.devices.filter(({ code }) => positions.has(code));
    const groups = this.#groups.groups.filter(({ uuid }) => positions.has(uuid));
    if (!(await this.#tellOrder(devices, groups))) await this.#markUnsynced(devices, groups);
  }

  /**
   * Tells the account what it doesn't know yet and takes over what it has. Gives the account's
   * Bluetooth Mesh network, when there is one, for the mesh part to take over.
   */
  async sync(): Promise<Record<string, unknown> | undefined> {
    await this.#loadLists();
    const uid = this.#account.signedInUid;
    if (uid === undefined) {
      // Older app versions didn't note that no account knows what a guest has.
      const { isGuest = false } = this.#account.user ?? {};
      if (isGuest) await this.#markUnsynced(this.#devices.devices, this.#groups.groups);
      return undefined;
    }
    const devices = this.#devices.devices.filter(({ unsynced }) => unsynced);
    const groups = this.#groups.groups.filter(({ unsynced }) => unsynced);
    const toldDevices = new Set(devices.map(({ code }) => code));
    const toldGroups = new Set(groups.map(({ uuid }) => uuid));
    if (devices.length + groups.length > 0) await this.#tellOrder(devices, groups);
    const changes = this.#changes;
    const payload = payloadOf(
      await this.#api.exchange(devices.map(cloudDeviceOf), groups.map(cloudGroupOf)),
    );
    if (!payload) return undefined;
    // The answer for one user is none for the next.
    if (this.#account.signedInUid !== uid) return undefined;
    if (this.#changes !== changes) return this.sync();
    if (payload.devices) {
      await this.#devices.replaceByCloud(payload.devices.map(storedDevice), toldDevices);
    }
    if (payload.groups) {
      await this.#groups.replaceByCloud(payload.groups.map(storedGroup), toldGroups);
    }
    this.#deviceStates.emit(payload.devices ?? []);
    return payload.btMesh;
  }

  /** The account's devices and groups leave the phone with its user. */
  async forget(): Promise<void> {
    await this.#loadLists();
    await this.#groups.removeSynced();
    await this.#devices.removeSynced();
  }

  async #loadLists(): Promise<void> {
    await Promise.all([this.#devices.ensureLoaded(), this.#groups.ensureLoaded()]);
  }

  #tellOrder(devices: readonly DeviceRecord[], groups: readonly GroupRecord[]): Promise<boolean> {
    return this.#tell(
      this.#api.saveOrder(
        new Map(devices.map(({ code, sorted }) => [code, sorted])),
        new Map(groups.map(({ uuid, sorted }) => [uuid, sorted])),
      ),
    );
  }

  /** They are told with the next `sync`. */
  async #markUnsynced(
    devices: readonly DeviceRecord[],
    groups: readonly GroupRecord[],
  ): Promise<void> {
    for (const { code, unsynced } of devices) {
      if (!unsynced) await this.#devices.update(code, { unsynced: true });
    }
    for (const { uuid, unsynced } of groups) {
      if (!unsynced) await this.#groups.setUnsynced(uuid, true);
    }
  }

  get #isSignedIn(): boolean {
    return this.#account.signedInUid !== undefined;
  }

  async #tell(answer: Promise<CloudResponse>): Promise<boolean> {
    const { code, desc } = await answer;
    this.#changes += 1;
    if (code !== CloudCode.success)
      logError('HomeAccount', `not told to the cloud: ${code} ${desc}`);
    return code === CloudCode.success;
  }
}

export const HomeAccountService = serviceKey<HomeAccount>('HomeAccount');

function storedDevice(device: CloudDevice): DeviceOfAccount {
  const { deviceCode, mac, name, model, extras, sorted } = device;
  return {
    code: deviceCode,
    ...(model === undefined ? {} : { model }),
    ...(name ? { name } : {}),
    ...(mac ? { macAddress: mac } : {}),
    ...(extras ? { extras } : {}),
    ...(sorted === undefined ? {} : { sorted }),
  };
}

function storedGroup(group: CloudGroup): GroupOfAccount {
  const { groupCode, name, model, devices = [], sorted } = group;
  return {
    uuid: groupCode,
    deviceCodes: devices.map((code) => code.toUpperCase()),
    ...(model === undefined ? {} : { model }),
    ...(name ? { name } : {}),
    ...(sorted === undefined ? {} : { sorted }),
  };
}
