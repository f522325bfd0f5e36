import { observable, runInAction } from 'mobx';
import { Emitter } from '../base/Emitter';
import type { Listener, Unsubscribe } from '../base/events';
import { logDebug, logError } from '../base/log';
import { Mutex } from '../base/Mutex';
import { pause } from '../base/waiting';
import { type Preference, type Preferences, preference } from '../shell/preferences';
import { serviceKey } from '../shell/services';
import type { DeviceRepository, DeviceToSave } from '../store/DeviceRepository';
import type { GroupRepository, GroupToSave } from '../store/GroupRepository';
import type { DeviceRecord, GroupRecord, StoredLists, StoredThings } from '../store/StoredLists';
import { AccountNews } from './AccountNews';
import type { AccountStore } from './AccountStore';
import { Bindings } from './Bindings';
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
  newCloudDeviceOf,
  newCloudGroupOf,
} from './homeRecords';

const TAG = 'HomeAccount';

/** In the place of an owner. */
const NOBODY = '';

const NOTHING: StoredThings = { devices: [], groups: [] };

/** A controller that has just joined the Wi-Fi needs a while until the cloud knows it. */
const BIND_ATTEMPTS = 8;
const BIND_PAUSE_MS = 5_000;

/** How the cloud is told that a controller got its network. */
const ADDED_THROUGH_ACCESS_POINT = 1;
const ADDED_OTHERWISE = 0;

export interface MeshCopy {
  readonly uid: string;
  /** Nothing when the account has none yet. */
  readonly network: Record<string, unknown> | undefined;
}

export interface HomeAccountParts {
  account: AccountStore;
  api: HomeApi;
  devices: DeviceRepository;
  groups: GroupRepository;
  lists: StoredLists;
  preferences: Preferences;
  /** The account has something new, which its other phones don't know yet. */
  onTold?: () => void;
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
  readonly #news: AccountNews;
  readonly #bindings: Bindings;
  readonly #onTold: () => void;
  readonly #pause: (ms: number) => Promise<void>;
  readonly #deviceStates = new Emitter<readonly CloudDevice[]>();
  /** The cloud takes what it is told in this order, and no answer is older than what was told. */
  readonly #requests = new Mutex();
  readonly #moves = new Mutex();
  /** The user whose account has, or is to have, all that is stored. Nobody's account has what guests store. */
  readonly #owner: Preference<string, never>;
  /** Whether the account has told what its user has when it was last asked; undefined before. */
  readonly #hasAnswered = observable.box<boolean | undefined>(undefined);
  /** Ids of devices and groups that other phones have removed. */
  readonly #removedElsewhere = observable.set<string>();
  /** What has been stored anew since the account was last asked. */
  readonly #begunAnew = new Set<string>();
  readonly #meshCopy = observable.box<MeshCopy | undefined>(undefined, { deep: false });
  /** For whom an exchange waits for its turn already. */
  #exchangeDue: string | undefined;

  constructor({
    account,
    api,
    devices,
    groups,
    lists,
    preferences,
    onTold = () => undefined,
    pause: wait = pause,
  }: HomeAccountParts) {
    this.#account = account;
    this.#api = api;
    this.#devices = devices;
    this.#groups = groups;
    this.#lists = lists;
    this.#news = new AccountNews({ devices, groups, lists, preferences });
    this.#bindings = new Bindings(preferences);
    this.#onTold = onTold;
    this.#pause = wait;
    this.#owner = preference('home:owner', 'string', NOBODY, preferences);
  }

  /** When it was last asked, the account didn't tell what it has. Observable. */
  get isSilent(): boolean {
    return this.#isSignedIn && this.#hasAnswered.get() === false;
  }

  /** The account hasn't told yet what it has: that may be more than the phone knows. Observable. */
  get isAwaited(): boolean {
    return this.#isSignedIn && this.#hasAnswered.get() === undefined;
  }

  /** The account's mesh network as it came with the last answer. Observable. */
  get meshCopy(): MeshCopy | undefined {
    const copy = this.#meshCopy.get();
    // The copy of the user who was signed in before is nobody else's business.
    return copy?.uid === this.#account.signedInUid ? copy : undefined;
  }

  /** The account hasn't heard of everything yet. Observable. */
  get hasNews(): boolean {
    return this.#isSignedIn && this.#news.count > 0;
  }

  /** Whether the cloud reaches a light for the account; undefined until the account has told. Observable. */
  isBound(code: string): boolean | undefined {
    return this.#isSignedIn ? this.#bindings.has(code) : undefined;
  }

  /** Whether another phone has removed a device or a group. Pages may still show it. Observable. */
  wasRemovedElsewhere(id: string): boolean {
    return this.#removedElsewhere.has(id) && this.#news.opinionOf(id) === undefined;
  }

  /** Tells after every `sync` what the cloud knows of the account's devices, such as who answers it. */
  onDeviceStates(listener: Listener<readonly CloudDevice[]>): Unsubscribe {
    return this.#deviceStates.on(listener);
  }

  /** Stores a device that was found or set up nearby. Never fails because of the cloud. */
  async addDevice(device: DeviceToSave): Promise<DeviceRecord> {
    const code = device.code.toUpperCase();
    // The last user may have had the same light.
    await this.#makeRoom();
    await this.#beginAnew(code);
    const stored = await this.#devices.save({ ...device, unsynced: true });
    this.#tell(async () => {
      if (this.#news.before(code)) await this.#tellName(code);
      else await this.#tellDevice(code, (row) => this.#api.addDevice(newCloudDeviceOf(row)), true);
    });
    return stored;
  }

  /**
   * Binds a controller that has joined the Wi-Fi to the account, so that it can be reached from elsewhere, and stores
   * it. Fails when the cloud hasn't met the controller after eight tries, or when `signal` is aborted; nothing is
   * stored then. If the user has the controller already, a later `sync` binds it.
   */
  async bindDevice(
    device: DeviceToSave,
    options: { viaAccessPoint?: boolean; signal?: AbortSignal } = {},
  ): Promise<DeviceRecord> {
    const addedMode = options.viaAccessPoint ? ADDED_THROUGH_ACCESS_POINT : ADDED_OTHERWISE;
    let last: CloudResponse = { code: CloudCode.noAnswer };
    const uid = this.#account.signedInUid;
    const wasStored = this.#devices.find(device.code) !== undefined;
    if (uid !== undefined && wasStored) await this.#bindings.ask(uid, device.code);
    for (let attempt = 1; attempt <= BIND_ATTEMPTS; attempt++) {
      await this.#pause(BIND_PAUSE_MS);
      options.signal?.throwIfAborted();
      logDebug(TAG, `binding, attempt ${attempt}`);
      const bound = await this.#requests.run(async () => {
        // If the user has removed the controller meanwhile, they don't want it back. And if somebody else has signed
        // in since, it was never theirs.
        const isGone = wasStored && !this.#devices.find(device.code);
        if (isGone || this.#account.signedInUid !== uid) return undefined;
        last = await this.#api.bindDevice(device.code, addedMode);
        if (last.code !== CloudCode.success) return undefined;
        // The user may have given it another name since, of which the cloud hasn't heard.
        const known = this.#devices.find(device.code);
        return known ?? this.#devices.save({ ...device, unsynced: false });
      });
      if (bound) {
        if (uid !== undefined) await this.#bindings.settle(uid, device.code);
        // The account's answer also tells which lights the cloud reaches.
        this.#exchangeSoon();
        this.#onTold();
        return bound;
      }
    }
    throw new ApiException(last);
  }

  /**
   * Makes sure that the account knows a light which says that it belongs to the account. The account may not have
   * heard of the light, or have lost it since.
   */
  async assureBound(code: string): Promise<void> {
    const uid = this.#account.signedInUid;
    if (uid === undefined || this.#bindings.has(code)) return;
    await this.#bindings.ask(uid, code);
    this.#exchangeSoon();
  }

  async renameDevice(code: string, name: string): Promise<void> {
    await this.#devices.update(code, { name, unsynced: true });
    this.#tell(() => this.#tellName(code));
  }

  async saveGroup(group: GroupToSave): Promise<GroupRecord> {
    const known = group.uuid === undefined ? undefined : this.#groups.find(group.uuid);
    if (group.uuid !== undefined && !known) await this.#beginAnew(group.uuid);
    const stored = await this.#groups.save({ ...group, unsynced: true });
    if (known) this.#exchangeSoon();
    else {
      this.#tell(async () => {
        // An exchange may have told of it meanwhile, and others may have removed it since.
        if (this.#news.before(stored.uuid)) this.#exchangeSoon();
        else await this.#tellGroup(stored.uuid, true);
      });
    }
    return stored;
  }

  /** For a thing that is about to be stored: if the account lacks it, nobody has removed it since. */
  async #beginAnew(id: string): Promise<void> {
    this.#begunAnew.add(id);
    await this.#news.forget([id]);
  }

  /** As `GroupRepository.update`. */
  async changeGroup(
    uuid: string,
    change: (group: GroupRecord) => Partial<GroupRecord>,
  ): Promise<GroupRecord | undefined> {
    const changed = await this.#groups.update(uuid, (group) => ({
      ...change(group),
      unsynced: true,
    }));
    if (changed) this.#exchangeSoon();
    return changed;
  }

  /**
   * Removes devices and groups everywhere. What the account can't be told stays, and is left to another try.
   * Until it is being told, `signal` can end that.
   */
  async remove(
    codes: readonly string[],
    groupUuids: readonly string[],
    signal?: AbortSignal,
  ): Promise<void> {
    if (!this.#isSignedIn) {
      await this.#removeHere(codes, groupUuids);
      return;
    }
    await this.#requests.run(async () => {
      signal?.throwIfAborted();
      // Groups first: a set whose lights were gone already would have nobody to lead it.
      if (groupUuids.length > 0) {
        unwrapCloudResult(await this.#api.removeGroups(groupUuids));
        await this.#removeHere([], groupUuids);
        this.#onTold();
      }
      if (codes.length > 0) {
        unwrapCloudResult(await this.#api.removeDevices(codes));
        await this.#removeHere(codes, []);
        this.#onTold();
      }
    });
  }

  /** Positions by device code and group uuid. */
  async saveOrder(positions: ReadonlyMap<string, number>): Promise<void> {
    await Promise.all([
      this.#isSignedIn && this.#news.noteNewPlaces(positions),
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
        // The account's answer can't be stored while the host is away.
        this.#noteAnswer(false);
        throw error;
      }
    });
  }

  /**
   * Shows everyone what is theirs. An account's devices and groups leave the phone with its user; only
   * what the account hasn't heard of yet waits until that user is back.
   */
  async followUser(): Promise<void> {
    this.#noteAnswer(undefined);
    this.#bindings.forget();
    runInAction(() => this.#removedElsewhere.clear());
    await this.#makeRoom();
    if (this.#account.user) {
      this.#lists.ensureLoaded().catch((error: unknown) => logError(TAG, error));
    }
  }

  /** Clears the lists for the next user, once: what that user adds meanwhile stays. */
  #makeRoom(): Promise<void> {
    return this.#moves.run(() => this.#putAway());
  }

  async #putAway(): Promise<void> {
    if (!this.areSomebodyElses) return;
    const isComing = this.#account.user !== undefined;
    const owner = this.#owner.get();
    await this.#lists.putAway(async (things) => {
      // Only now: until then, the account's last answer may have given things new places.
      const news = this.#news.among(things);
      if (!isComing) return news;
      await this.#news.setAside(owner, news);
      return NOTHING;
    });
    if (isComing) await Promise.all([this.#owner.set(NOBODY), this.#news.clear()]);
  }

  /** For a user whose account was deleted: nothing waits for them any more. */
  async forgetUser(): Promise<void> {
    await this.#lists.putAway(async () => NOTHING);
    await this.#bindings.drop(this.#owner.get());
    await Promise.all([this.#owner.set(NOBODY), this.#news.clear()]);
  }

  /** A guest's things join the first account that the guest signs in to. What has waited for its user comes back. */
  async #moveIn(uid: string): Promise<void> {
    await this.#makeRoom();
    if (this.#owner.get() !== NOBODY) return;
    await this.#lists.ensureLoaded();
    await this.#news.bringBack(uid);
    // Older versions of the app didn't mark what guests have, and no account would ever hear of it.
    await this.#news.markAll();
    await this.#news.forgetAside(uid);
    await this.#owner.set(uid);
  }

  /** The lists belong to an account that isn't signed in. */
  get areSomebodyElses(): boolean {
    const owner = this.#owner.get();
    return owner !== NOBODY && owner !== this.#account.signedInUid;
  }

  /**
   * The account is asked first, since other phones may have removed or changed the same things. It is then told no
   * more than what it doesn't know.
   */
  async #exchange(uid: string): Promise<void> {
    this.#exchangeDue = undefined;
    if (this.#account.signedInUid !== uid) return;
    await this.#moveIn(uid);
    // Something may be added until it has answered, and is told then, too.
    if (await this.#ask(uid, [], [])) await this.#withNews(() => this.#tellAll(uid));
  }

  async #tellAll(uid: string): Promise<void> {
    const { emptied } = this.#news;
    if (emptied.length > 0 && (await this.#isTaken(this.#api.removeGroups(emptied)))) {
      await this.#news.forget(emptied);
      // Somebody may have given them other lights meanwhile.
      await this.#groups.remove(emptied.filter((uuid) => this.#news.emptied.includes(uuid)));
    }
    const { devices, groups } = this.#news.missingThere;
    const areAnyNew = devices.length + groups.length > 0;
    if (areAnyNew && !(await this.#ask(uid, devices, groups))) return;
    for (const { code, unsynced } of [...this.#devices.devices]) {
      if (unsynced) await this.#tellName(code);
    }
    for (const { uuid, unsynced } of [...this.#groups.groups]) {
      if (unsynced) await this.#tellGroup(uuid);
    }
    await this.#tellOrder();
    await this.#bindAll(uid);
  }

  async #bindAll(uid: string): Promise<void> {
    let areAnyNew = false;
    for (const code of this.#bindings.due(uid)) {
      if (this.#account.signedInUid !== uid) return;
      const isOver = !this.#devices.find(code) || this.#bindings.has(code);
      if (!isOver) {
        const answer = this.#api.bindDevice(code, ADDED_OTHERWISE);
        if (!(await this.#isTaken(answer, 'bind remote device failed'))) continue;
        areAnyNew = true;
      }
      await this.#bindings.settle(uid, code);
    }
    // People far from home wait for these lights.
    if (areAnyNew && (await this.#ask(uid, [], []))) this.#onTold();
  }

  /** Tells the account of new things, and takes over what it then has. Gives whether it has answered. */
  async #ask(
    uid: string,
    devices: readonly DeviceRecord[],
    groups: readonly GroupRecord[],
  ): Promise<boolean> {
    this.#begunAnew.clear();
    const answer = await this.#api.exchange(devices.map(cloudDeviceOf), groups.map(cloudGroupOf));
    // The answer for one user is none for the next.
    if (this.#account.signedInUid !== uid) return false;
    const payload = payloadOf(answer);
    this.#noteAnswer(payload !== undefined);
    if (!payload) return false;
    const before = this.#news.idsBefore;
    await this.#news.takeOver(payload);
    // The account may have had them when it answered, and have lost them before they were stored here.
    await this.#news.renew([...this.#begunAnew]);
    this.#noteRemoved(before);
    if (payload.devices) this.#bindings.take(payload.devices);
    this.#deviceStates.emit(payload.devices?.rows ?? []);
    runInAction(() => this.#meshCopy.set({ uid, network: payload.btMesh }));
    return true;
  }

  #noteRemoved(idsBefore: readonly string[]): void {
    // The lists may have left the phone with their user meanwhile.
    if (!this.#lists.loaded) return;
    const isGone = (id: string) => this.#news.opinionOf(id) === undefined;
    runInAction(() => {
      for (const id of idsBefore.filter(isGone)) this.#removedElsewhere.add(id);
    });
  }

  #noteAnswer(isThere: boolean | undefined): void {
    runInAction(() => this.#hasAnswered.set(isThere));
  }

  #exchangeSoon(): void {
    const uid = this.#account.signedInUid;
    if (uid === undefined || this.#exchangeDue === uid) return;
    this.#exchangeDue = uid;
    const exchanged = this.#requests.run(() => this.#exchange(uid));
    exchanged.catch((error: unknown) => logError(TAG, error));
  }

  /** Passes something on to the account when its turn comes. What fails is left to the next `sync`. */
  #tell(pass: () => Promise<void>): void {
    const uid = this.#account.signedInUid;
    if (uid === undefined) return;
    const passed = this.#requests.run(async () => {
      if (this.#account.signedInUid !== uid) return;
      await this.#moveIn(uid);
      await this.#withNews(pass);
    });
    passed.catch((error: unknown) => logError(TAG, error));
  }

  /** What the account doesn't take is no news for others: two phones would wake each other for ever. */
  async #withNews(tell: () => Promise<void>): Promise<void> {
    const before = this.#news.count;
    await tell();
    if (this.#news.count < before) this.#onTold();
  }

  async #tellName(code: string): Promise<void> {
    await this.#tellDevice(code, ({ name }) => this.#api.renameDevice(code, name));
  }

  async #tellDevice(
    code: string,
    ask: (device: DeviceRecord) => Promise<CloudResponse>,
    isNew = false,
  ): Promise<void> {
    const device = this.#devices.find(code);
    const failure = isNew ? undefined : 'remote rename device error';
    if (device?.unsynced) await this.#noteTold(code, ask(device), isNew, failure);
  }

  async #tellGroup(uuid: string, isNew = false): Promise<void> {
    const group = this.#groups.find(uuid);
    // Its last member may be gone by now.
    if (!group?.unsynced || this.#news.emptied.includes(uuid)) return;
    const cloudGroup = newCloudGroupOf(group);
    const answer = isNew ? this.#api.addGroup(cloudGroup) : this.#api.updateGroup(cloudGroup);
    await this.#noteTold(uuid, answer, isNew);
  }

  /**
   * A device or group is no news any more, unless it has changed since the account was asked. A change of
   * what the account lacks may be taken without a word, and nothing kept: that stays news.
   */
  async #noteTold(
    id: string,
    answer: Promise<CloudResponse>,
    isNew: boolean,
    failure?: string,
  ): Promise<void> {
    const told = this.#news.opinionOf(id);
    const isTaken = await this.#isTaken(answer, failure);
    if (isTaken && told && (isNew || this.#news.before(id))) await this.#news.noteTold(id, told);
  }

  async #tellOrder(): Promise<void> {
    const places = this.#news.newPlaces;
    if (!places) return;
    const answer = this.#api.saveOrder(places.devices, places.groups);
    if (await this.#isTaken(answer)) await this.#news.notePlacesTold(places);
  }

  async #removeHere(codes: readonly string[], groupUuids: readonly string[]): Promise<void> {
    if (groupUuids.length > 0) await this.#groups.remove(groupUuids);
    if (codes.length > 0) {
      await this.#devices.remove(codes);
      this.#bindings.lose(codes);
    }
    await this.#news.forget([...codes, ...groupUuids]);
    if (!this.#isSignedIn) await this.#groups.remove(this.#news.emptied);
    // Groups that have lost a member are told, too.
    else if (this.#groups.groups.some(({ unsynced }) => unsynced)) this.#exchangeSoon();
  }

  get #isSignedIn(): boolean {
    return this.#account.signedInUid !== undefined;
  }

  async #isTaken(
    answer: Promise<CloudResponse>,
    failure = 'not told to the cloud',
  ): Promise<boolean> {
    const { code, desc } = await answer;
    if (code !== CloudCode.success) logError(TAG, `${failure}: ${code} ${desc}`);
    return code === CloudCode.success;
  }
}

export const HomeAccountService = serviceKey<HomeAccount>('HomeAccount');
