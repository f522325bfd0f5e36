import { compareStructural } from 'mobx';
import { type Preference, type Preferences, preference } from '../shell/preferences';
import type { NewsHere, Opinion } from '../store/AccountList';
import type { DeviceRepository } from '../store/DeviceRepository';
import type { GroupRepository } from '../store/GroupRepository';
import type { DeviceRecord, GroupRecord, StoredLists, StoredThings } from '../store/StoredLists';
import {
  newCloudDeviceOf,
  newCloudGroupOf,
  storedDevice,
  storedGroup,
  type UserCloudResources,
} from './homeRecords';
import { LastAnswer } from './LastAnswer';
import { WaitingNews } from './WaitingNews';

export interface AccountNewsParts {
  devices: DeviceRepository;
  groups: GroupRepository;
  lists: StoredLists;
  preferences: Preferences;
}

/** Places by device code and by group uuid. */
interface Places {
  readonly devices: ReadonlyMap<string, number>;
  readonly groups: ReadonlyMap<string, number>;
}

/**
 * What of the stored devices and groups the account hasn't heard of yet. Asks nobody: `HomeAccount` does,
 * and says here what has come of it. An `id` is the code of a device or the uuid of a group.
 */
export class AccountNews implements NewsHere {
  readonly #devices: DeviceRepository;
  readonly #groups: GroupRepository;
  readonly #lists: StoredLists;
  readonly #lastAnswer: LastAnswer;
  /** Ids of what has a new place. */
  readonly #moved: Preference<string[], never>;
  readonly #waiting: WaitingNews;

  constructor({ devices, groups, lists, preferences }: AccountNewsParts) {
    this.#devices = devices;
    this.#groups = groups;
    this.#lists = lists;
    this.#lastAnswer = new LastAnswer(preferences);
    this.#moved = preference('home:moved', 'strings', [], preferences);
    this.#waiting = new WaitingNews(preferences);
  }

  /** Observable. */
  get count(): number {
    const things = [...this.#devices.devices, ...this.#groups.groups];
    // Some of them may be gone since, and nobody is told of their places.
    const moved = this.#moved.get().filter((id) => this.#placeOf(id) !== undefined);
    return moved.length + things.filter(({ unsynced }) => unsynced).length;
  }

  /** Ids of all that the account had in its last answer. */
  get idsBefore(): string[] {
    return this.#lastAnswer.ids;
  }

  before(id: string): Opinion | undefined {
    return this.#lastAnswer.of(id);
  }

  isMoved(id: string): boolean {
    return this.#moved.get().includes(id);
  }

  /** What the account lacks, and has to be told as a whole. */
  get missingThere(): { devices: DeviceRecord[]; groups: GroupRecord[] } {
    const { emptied } = this;
    const isMissing = (id: string, unsynced: boolean) =>
      unsynced && !this.before(id) && !emptied.includes(id);
    return {
      devices: this.#devices.devices.filter((it) => isMissing(it.code, it.unsynced)),
      groups: this.#groups.groups.filter((it) => isMissing(it.uuid, it.unsynced)),
    };
  }

  /** Uuids of groups whose last member was removed. Such a group is removed, too. */
  get emptied(): string[] {
    const hadMembers = (uuid: string) => this.before(uuid)?.deviceCodes?.length !== 0;
    return this.#groups.groups
      .filter(({ unsynced, deviceCodes }) => unsynced && deviceCodes.length === 0)
      .map(({ uuid }) => uuid)
      .filter(hadMembers);
  }

  /** All that can change of what the account is told. */
  opinionOf(id: string): Opinion | undefined {
    const device = this.#devices.find(id);
    if (device) return { name: device.name };
    const group = this.#groups.find(id);
    return group && { name: group.name, deviceCodes: [...group.deviceCodes] };
  }

  /** To be called when the account has taken `told` of a thing: no news any more, unless the thing has changed since. */
  async noteTold(id: string, told: Opinion): Promise<void> {
    await this.#lastAnswer.note(id, told);
    const isStillSo = () => compareStructural(this.opinionOf(id), told);
    await this.#lists.setUnsynced(id, false, isStillSo);
  }

  /** For things that are stored anew: if the account lacks them, nobody has removed them since. */
  async forget(ids: readonly string[]): Promise<void> {
    await this.#lastAnswer.forget(ids);
  }

  /** Those of the stored things that are news to the account. */
  among({ devices, groups }: StoredThings): StoredThings {
    return {
      devices: devices.filter(({ code, unsynced }) => unsynced || this.isMoved(code)),
      groups: groups.filter(({ uuid, unsynced }) => unsynced || this.isMoved(uuid)),
    };
  }

  /** Keeps news for the user whose account hasn't heard of it, since somebody else is about to use the app. */
  async setAside(uid: string, { devices, groups }: StoredThings): Promise<void> {
    const ids = [...devices.map(({ code }) => code), ...groups.map(({ uuid }) => uuid)];
    await this.#waiting.keep(uid, {
      devices: devices.map(newCloudDeviceOf),
      groups: groups.map(newCloudGroupOf),
      moved: ids.filter((id) => this.isMoved(id)),
      before: Object.fromEntries(ids.map((id) => [id, this.before(id)])),
    });
  }

  /** Stores what was set aside for a user. Things that are stored already, such as a guest's, are newer and stay. */
  async bringBack(uid: string): Promise<void> {
    const waiting = this.#waiting.find(uid);
    if (!waiting) return;
    const { devices, groups, moved, before } = waiting;
    const isBack = (id: string) => !this.opinionOf(id);
    const places = moved.filter(isBack);
    const had = [...before].filter(([id]) => isBack(id));
    await this.#lastAnswer.replace(() => true, new Map(had), false);
    const rest = { isComplete: false };
    const given = [
      ...(await this.#devices.replaceByCloud({ rows: devices.map(storedDevice), ...rest }, this)),
      ...(await this.#groups.replaceByCloud({ rows: groups.map(storedGroup), ...rest }, this)),
    ];
    await this.#noteMoved([...places, ...given]);
  }

  async forgetAside(uid: string): Promise<void> {
    await this.#waiting.forget(uid);
  }

  /** For another account, which has heard of nothing. */
  async clear(): Promise<void> {
    await Promise.all([this.#moved.set([]), this.#lastAnswer.clear()]);
  }

  async markAll(): Promise<void> {
    const codes = this.#devices.devices.map(({ code }) => code);
    const uuids = this.#groups.groups.map(({ uuid }) => uuid);
    await this.#mark([...codes, ...uuids]);
  }

  /** Has the account told of things as if they were new to it. */
  async renew(ids: readonly string[]): Promise<void> {
    await this.forget(ids);
    await this.#mark(ids);
  }

  async #mark(ids: readonly string[]): Promise<void> {
    for (const id of ids) await this.#lists.setUnsynced(id, true);
  }

  /** Stores what the account has. What has changed here since it was last heard of stays, and is still news. */
  async takeOver({ devices, groups }: UserCloudResources): Promise<void> {
    if (devices) {
      const rows = devices.rows.map(storedDevice);
      await this.#noteMoved(await this.#devices.replaceByCloud({ ...devices, rows }, this));
      const had = new Map(rows.map(({ code, name }) => [code, { name }]));
      await this.#lastAnswer.replace((it) => !it.deviceCodes, had, devices.isComplete);
    }
    if (groups) {
      const rows = groups.rows.map(storedGroup);
      await this.#noteMoved(await this.#groups.replaceByCloud({ ...groups, rows }, this));
      const had = new Map(
        rows.map(({ uuid, name, deviceCodes = [] }) => [uuid, { name, deviceCodes }]),
      );
      await this.#lastAnswer.replace((it) => it.deviceCodes !== undefined, had, groups.isComplete);
    }
  }

  /** To be called before new places are stored. Things that keep theirs stay where other phones have put them. */
  async noteNewPlaces(positions: ReadonlyMap<string, number>): Promise<void> {
    await this.#noteMoved(
      [...positions.keys()].filter((id) => this.#placeOf(id) !== positions.get(id)),
    );
  }

  /** Places that the account has to be told, if any. Those of things that it doesn't have yet would be lost. */
  get newPlaces(): Places | undefined {
    const moved = new Set(this.#moved.get().filter((id) => this.before(id)));
    if (moved.size === 0) return undefined;
    const devices = this.#devices.devices.filter(({ code }) => moved.has(code));
    const groups = this.#groups.groups.filter(({ uuid }) => moved.has(uuid));
    return {
      devices: new Map(devices.map(({ code, sorted }) => [code, sorted])),
      groups: new Map(groups.map(({ uuid, sorted }) => [uuid, sorted])),
    };
  }

  /** To be called when the account has taken new places, some of which may have changed again meanwhile. */
  async notePlacesTold({ devices, groups }: Places): Promise<void> {
    const isTold = (id: string) => this.#placeOf(id) === (devices.get(id) ?? groups.get(id));
    await this.#moved.set(this.#moved.get().filter((id) => !isTold(id)));
  }

  async #noteMoved(ids: readonly string[]): Promise<void> {
    if (ids.length > 0) await this.#moved.set([...new Set([...this.#moved.get(), ...ids])]);
  }

  #placeOf(id: string): number | undefined {
    return (this.#devices.find(id) ?? this.#groups.find(id))?.sorted;
  }
}
