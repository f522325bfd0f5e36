import { observable, runInAction } from 'mobx';
import { Emitter } from '../base/Emitter';
import type { Listener, Unsubscribe } from '../base/events';
import { logDebug, logError } from '../base/log';
import { Mutex } from '../base/Mutex';
import { pause } from '../base/waiting';
import { type Preference, type Preferences, preference } from '../shell/preferences';
import { serviceKey } from '../shell/services';
import type { NewsHere } from '../store/AccountList';
import type { DeviceRepository, DeviceToSave } from '../store/DeviceRepository';
import type { GroupRepository, GroupToSave } from '../store/GroupRepository';
import type { DeviceRecord, GroupRecord, StoredLists } from '../store/StoredLists';
import type { AccountStore } from './AccountStore';
import {
  ApiException,
  CloudCode,
  type CloudResponse,
  payloadOf,
  unwrapCloudResult,
} from './CloudResponse';
import type { HomeApi } from './HomeApi';
import {
  type CloudDevice,
  cloudDeviceOf,
  cloudGroupOf,
  storedDevice,
  storedGroup,
  type UserCloudResources,
} from './homeRecords';

const TAG = 'HomeAccount';

/** In the place of an owner. */
const NOBODY = '';

/** A controller that has just joined the Wi-Fi needs a while until the cloud knows it. */
const BIND_ATTEMPTS = 8;
const BIND_PAUSE_MS = 5_000;

/** How the cloud is told that a controller got its network. */
const ADDED_THROUGH_ACCESS_POINT = 1;
const ADDED_OTHERWISE = 0;

export interface MeshCopy {
  /** Nothing when the account has none yet. */
  readonly network: Record<string, unknown> | undefined;
}

export interface AddOptions {
  /** Forgets what was stored of the device first: it was set up anew and has lost its groups. */
  anew?: boolean;
}

export interface HomeAccountParts {
  account: AccountStore;
  api: HomeApi;
  devices: DeviceRepository;
  groups: GroupRepository;
  lists: StoredLists;
  preferences: Preferences;
  pause?: (ms: number) => Promise<void>;
}

/**
 * Keeps the stored devices and groups and the user's account in step. The phone comes first: a
 * change holds there at once, the account is told behind it, and what it couldn't be told goes with
 * the next `sync`. Without an account, everything stays on the phone.
 */
export class HomeAccount {
  readonly #account: AccountStore;
  readonly #api: HomeApi;
  readonly #devices: DeviceRepository;
  readonly #groups: GroupRepository;
  readonly #lists: StoredLists;
  readonly #pause: (ms: number) => Promise<void>;
  readonly #deviceStates = new Emitter<readonly CloudDevice[]>();
  /** The cloud takes what it is told in this order, and no answer is older than what was told. */
  readonly #requests = new Mutex();
  /** Whose account has what is stored; nobody's until it has said what it has. */
  readonly #owner: Preference<string, never>;
  /** Older versions of the app didn't mark what a guest has as news, and no account would ever hear of it. */
  #hasMarkedNews = false;
  readonly #isUnanswered = observable.box(false);
  readonly #meshCopy = observable.box<MeshCopy | undefined>(undefined, { deep: false });
  /** Codes and uuids of what has a new place that the account hasn't heard of. */
  readonly #moved: Preference<string[], never>;

  constructor({
    account,
    api,
    devices,
    groups,
    lists,
    preferences,
    pause: wait = pause,
  }: HomeAccountParts) {
    this.#account = account;
    this.#api = api;
    this.#devices = devices;
    this.#groups = groups;
    this.#lists = lists;
    this.#pause = wait;
    this.#owner = preference('home:owner', 'string', NOBODY, preferences);
    this.#moved = preference('home:moved', 'strings', [], preferences);
  }

  /** When it was last asked, the account didn't tell what it has. Observable. */
  get isSilent(): boolean {
    return this.#isSignedIn && this.#isUnanswered.get();
  }

  /** The account's mesh network as it came with the last answer. Observable. */
  get meshCopy(): MeshCopy | undefined {
    return this.#isSignedIn ? this.#meshCopy.get() : undefined;
  }

  /** The account hasn't heard of everything yet. Observable. */
  get hasNews(): boolean {
    const things = [...this.#devices.devices, ...this.#groups.groups];
    return this.#isSignedIn && (this.#moved.get().length > 0 || things.some((it) => it.unsynced));
  }

  /** Tells after every `sync` what the cloud knows of the account's devices, such as who answers it. */
  onDeviceStates(listener: Listener<readonly CloudDevice[]>): Unsubscribe {
    return this.#deviceStates.on(listener);
  }

  /** Stores a device that was found or set up nearby. Never fails because of the cloud. */
  async addDevice(device: DeviceToSave, options: AddOptions = {}): Promise<DeviceRecord> {
    const code = device.code.toUpperCase();
    const isAnew = options.anew === true && this.#devices.find(code) !== undefined;
    if (isAnew) await this.#removeHere([code], []);
    const stored = await this.#devices.save({ ...device, unsynced: true });
    this.#tell(async () => {
      if (isAnew) {
        // A `sync` that was still under way may have noted meanwhile that the account knows it.
        await this.#lists.setUnsynced(code, true);
        await this.#isTaken(this.#api.removeDevices([code]));
      }
      await this.#tellDevice(code, (row) => {
        const { sorted, extras } = row;
        return this.#api.addDevice({ ...cloudDeviceOf(row), sorted, ...(extras && { extras }) });
      });
    });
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
    const wasStored = this.#devices.find(device.code) !== undefined;
    for (let attempt = 1; attempt <= BIND_ATTEMPTS; attempt++) {
      await this.#pause(BIND_PAUSE_MS);
      options.signal?.throwIfAborted();
      logDebug(TAG, `binding, attempt ${attempt}`);
      const bound = await this.#requests.run(async () => {
        // Whoever has removed it meanwhile doesn't want it back.
        if (wasStored && !this.#devices.find(device.code)) return undefined;
        last = await this.#api.bindDevice(device.code, addedMode);
        if (last.code !== CloudCode.success) return undefined;
        // The user may have given it another name since, of which the cloud hasn't heard.
        const known = this.#devices.find(device.code);
        return known ?? this.#devices.save({ ...device, unsynced: false });
      });
      if (bound) return bound;
    }
    throw new ApiException(last);
  }

  async renameDevice(code: string, name: string): Promise<void> {
    const isKnown = this.#isKnown(this.#devices.find(code));
    await this.#devices.update(code, { name, unsynced: true });
    const rename = (row: DeviceRecord) => this.#api.renameDevice(code, row.name);
    this.#tell(() => this.#tellDevice(code, rename, isKnown));
  }

  async saveGroup(group: GroupToSave): Promise<GroupRecord> {
    const known = group.uuid === undefined ? undefined : this.#groups.find(group.uuid);
    const isKnown = this.#isKnown(known);
    const stored = await this.#groups.save({ ...group, unsynced: true });
    this.#tell(() => this.#tellGroup(stored.uuid, isKnown, known === undefined));
    return stored;
  }

  /** As `GroupRepository.update`. */
  async changeGroup(
    uuid: string,
    change: (group: GroupRecord) => Partial<GroupRecord>,
  ): Promise<GroupRecord | undefined> {
    const isKnown = this.#isKnown(this.#groups.find(uuid));
    const changed = await this.#groups.update(uuid, (group) => ({
      ...change(group),
      unsynced: true,
    }));
    if (changed) this.#tell(() => this.#tellGroup(uuid, isKnown));
    return changed;
  }

  /** Removes devices and groups everywhere. When the account can't be told, everything stays. */
  async remove(codes: readonly string[], groupUuids: readonly string[]): Promise<void> {
    if (!this.#isSignedIn) {
      await this.#removeHere(codes, groupUuids);
      return;
    }
    await this.#requests.run(async () => {
      if (codes.length > 0) unwrapCloudResult(await this.#api.removeDevices(codes));
      if (groupUuids.length > 0) unwrapCloudResult(await this.#api.removeGroups(groupUuids));
      await this.#removeHere(codes, groupUuids);
    });
  }

  /** Positions by device code and group uuid. */
  async saveOrder(positions: ReadonlyMap<string, number>): Promise<void> {
    await Promise.all([
      this.#isSignedIn && this.#noteMoved([...positions.keys()]),
      this.#lists.saveOrder(positions),
    ]);
    this.#tell(() => this.#tellOrder());
  }

  /**
   * Tells the account what it doesn't know yet and takes over what it has.
   */
  async sync(): Promise<void> {
    const uid = this.#account.signedInUid;
    if (uid === undefined) return;
    await this.#lists.ensureLoaded();
    await this.#requests.run(async () => {
      try {
        await this.#exchange(uid);
      } catch (error) {
        // Its answer can't be stored while the host is away.
        this.#noteAnswer(false);
        throw error;
      }
    });
  }

  /**
   * Shows everyone what is theirs. An account's devices and groups leave the phone with its user; only
   * what it hasn't heard of yet waits, until that user or somebody else comes.
   */
  async followUser(): Promise<void> {
    const { user } = this.#account;
    if (this.#areSomebodyElses) {
      this.#hasMarkedNews = false;
      // Until its turn comes, the last answer may still give things their places.
      await this.#lists.putAway(
        (id, unsynced) => !user && (unsynced || this.#moved.get().includes(id)),
      );
      if (user) await Promise.all([this.#owner.set(NOBODY), this.#moved.set([])]);
    }
    if (user) this.#lists.ensureLoaded().catch((error: unknown) => logError(TAG, error));
  }

  /** The lists belong to an account that isn't signed in. */
  get #areSomebodyElses(): boolean {
    const { user, signedInUid } = this.#account;
    const owner = this.#owner.get();
    // The account that was signed in may have got them all the same: only its answer is missing.
    if (owner === NOBODY) return user === undefined && this.#hasMarkedNews;
    return owner !== signedInUid;
  }

  async #exchange(uid: string): Promise<void> {
    if (this.#account.signedInUid !== uid) return;
    await this.#markNews();
    await this.#tellOrder();
    const before = new Map(this.#ids.map((id) => [id, this.#stateOf(id)]));
    const answer = await this.#api.exchange(
      this.#devices.devices.filter(({ unsynced }) => unsynced).map(cloudDeviceOf),
      this.#groups.groups.filter(({ unsynced }) => unsynced).map(cloudGroupOf),
    );
    const payload = payloadOf(answer);
    this.#noteAnswer(payload !== undefined);
    // The answer for one user is none for the next.
    if (!payload || this.#account.signedInUid !== uid) return;
    await this.#owner.set(uid);
    await this.#takeOver(payload, {
      isChanged: (id) => before.get(id) !== this.#stateOf(id),
      isMoved: (id) => this.#moved.get().includes(id),
    });
    this.#deviceStates.emit(payload.devices?.rows ?? []);
    runInAction(() => this.#meshCopy.set({ network: payload.btMesh }));
  }

  #noteAnswer(isThere: boolean): void {
    runInAction(() => this.#isUnanswered.set(!isThere));
  }

  async #takeOver({ devices, groups }: UserCloudResources, here: NewsHere): Promise<void> {
    if (devices) {
      const rows = devices.rows.map(storedDevice);
      await this.#noteMoved(await this.#devices.replaceByCloud({ ...devices, rows }, here));
    }
    if (groups) {
      const rows = groups.rows.map(storedGroup);
      await this.#noteMoved(await this.#groups.replaceByCloud({ ...groups, rows }, here));
    }
    await this.#tellOrder();
  }

  /** Passes something on to the account when its turn comes. What fails is left to the next `sync`. */
  #tell(pass: () => Promise<void>): void {
    const uid = this.#account.signedInUid;
    if (uid === undefined) return;
    const passed = this.#requests.run(async () => {
      if (this.#account.signedInUid !== uid) return;
      await this.#markNews();
      await pass();
    });
    passed.catch((error: unknown) => logError(TAG, error));
  }

  async #tellDevice(
    code: string,
    ask: (device: DeviceRecord) => Promise<CloudResponse>,
    isKnown = true,
  ): Promise<void> {
    const device = this.#devices.find(code);
    if (device?.unsynced) await this.#noteTold(code, ask(device), isKnown);
  }

  async #tellGroup(uuid: string, isKnown: boolean, isNew = false): Promise<void> {
    const group = this.#groups.find(uuid);
    if (!group?.unsynced) return;
    const cloudGroup = { ...cloudGroupOf(group), sorted: group.sorted };
    const answer = isNew ? this.#api.addGroup(cloudGroup) : this.#api.updateGroup(cloudGroup);
    await this.#noteTold(uuid, answer, isKnown || isNew);
  }

  /** A device or group is no news any more, unless it has changed since the account was asked. */
  async #noteTold(id: string, answer: Promise<CloudResponse>, isKnown: boolean): Promise<void> {
    const told = this.#stateOf(id);
    if (!(await this.#isTaken(answer)) || !isKnown) return;
    await this.#lists.setUnsynced(id, false, () => this.#stateOf(id) === told);
  }

  async #tellOrder(): Promise<void> {
    const moved = new Set(this.#moved.get());
    if (moved.size === 0) return;
    const devices = this.#devices.devices.filter(({ code }) => moved.has(code));
    const groups = this.#groups.groups.filter(({ uuid }) => moved.has(uuid));
    const devicePlaces = new Map(devices.map(({ code, sorted }) => [code, sorted]));
    const groupPlaces = new Map(groups.map(({ uuid, sorted }) => [uuid, sorted]));
    if (!(await this.#isTaken(this.#api.saveOrder(devicePlaces, groupPlaces)))) return;
    const isToldStill = (id: string) =>
      this.#devices.find(id)?.sorted === devicePlaces.get(id) &&
      this.#groups.find(id)?.sorted === groupPlaces.get(id);
    await this.#moved.set(this.#moved.get().filter((id) => !isToldStill(id)));
  }

  async #noteMoved(ids: readonly string[]): Promise<void> {
    if (ids.length > 0) await this.#moved.set([...new Set([...this.#moved.get(), ...ids])]);
  }

  async #removeHere(codes: readonly string[], groupUuids: readonly string[]): Promise<void> {
    const known = this.#groups.groups.filter((group) => this.#isKnown(group));
    const knownUuids = new Set(known.map(({ uuid }) => uuid));
    if (groupUuids.length > 0) await this.#groups.remove(groupUuids);
    if (codes.length > 0) await this.#devices.remove(codes);
    // Those that have lost a member.
    for (const { uuid, unsynced } of this.#groups.groups) {
      if (unsynced) this.#tell(() => this.#tellGroup(uuid, knownUuids.has(uuid)));
    }
  }

  /** What a guest has joins the first account that it meets. */
  async #markNews(): Promise<void> {
    if (this.#owner.get() !== NOBODY || this.#hasMarkedNews) return;
    for (const id of this.#ids) await this.#lists.setUnsynced(id, true);
    this.#hasMarkedNews = true;
  }

  /**
   * Whether the account has something for sure. A change of what it lacks may be taken without a word,
   * and nothing kept: that stays news until a `sync` shows it.
   */
  #isKnown(row: { unsynced: boolean } | undefined): boolean {
    return row?.unsynced === false && this.#owner.get() !== NOBODY;
  }

  /** Codes of the devices and uuids of the groups. */
  get #ids(): string[] {
    return [
      ...this.#devices.devices.map(({ code }) => code),
      ...this.#groups.groups.map(({ uuid }) => uuid),
    ];
  }

  /** All that the account is told of a device or a group. */
  #stateOf(id: string): string | undefined {
    const device = this.#devices.find(id);
    const group = this.#groups.find(id);
    if (device) return JSON.stringify(cloudDeviceOf(device));
    return group && JSON.stringify(cloudGroupOf(group));
  }

  get #isSignedIn(): boolean {
    return this.#account.signedInUid !== undefined;
  }

  async #isTaken(answer: Promise<CloudResponse>): Promise<boolean> {
    const { code, desc } = await answer;
    if (code !== CloudCode.success) logError(TAG, `not told to the cloud: ${code} ${desc}`);
    return code === CloudCode.success;
  }
}

export const HomeAccountService = serviceKey<HomeAccount>('HomeAccount');
