import { makeAutoObservable, observableRef, runInAction } from 'mobx';
import { type DeviceModel, isOfMesh } from '../../device/catalogue/DeviceModel';
import { createDevice } from '../../device/families/reports';
import { preference } from '../../shell/preferences';
import { usage } from '../../shell/usage';
import type { GroupRepository } from '../../store/GroupRepository';
import type { GroupRecord } from '../../store/StoredLists';
import { timeUuid } from '../../store/timeUuid';
import { HomeItem } from '../page/HomeItem';
import { HomeSearch } from '../page/HomeSearch';
import type { HomeParts } from '../page/homeParts';

/** One light alone is no group, and with more than that, they don't keep in step. */
export const FEWEST_MEMBERS = 2;
const MOST_MEMBERS = 5;

const hidesOfflineDevices = preference('pref_group_filter_offline_device', 'boolean', false);

interface ModelInHome {
  model: DeviceModel;
  count: number;
  names: readonly string[];
}

/** Where a group is stored: on this phone alone, or in the account, too. */
type GroupStore = Pick<GroupRepository, 'save' | 'update'>;

/** Makes a group, or changes who belongs to one. */
export class GroupEditModel {
  /** Of a new group. */
  name = '';
  /** What all members are. */
  model: DeviceModel | undefined = undefined;
  hidesOffline = hidesOfflineDevices.get();
  /** Codes of the members. The phone may not know all of them. */
  chosen: ReadonlySet<string> = new Set();

  /** Names of those that couldn't be told to join, once the group is saved. */
  absent: readonly string[] = [];
  /** Codes of those that couldn't be told to leave a group of the mesh, and therefore stay. */
  staying: readonly string[] = [];

  readonly #parts: HomeParts;
  readonly #search: HomeSearch;
  readonly #lights = new Map<string, HomeItem>();
  readonly #group: GroupRecord | undefined;
  /** The uuid of a new group. When no answer comes and the user saves again, that doesn't make a second group. */
  readonly #newUuid = timeUuid();
  readonly #membersBefore: ReadonlySet<string>;
  /** The members with which this model has found the group, or has stored it last. */
  #storedMembers: ReadonlySet<string>;

  constructor(parts: HomeParts, group?: GroupRecord) {
    this.#parts = parts;
    this.#search = new HomeSearch(parts.scanner);
    this.#group = group;
    this.#membersBefore = new Set(group?.deviceCodes);
    this.#storedMembers = this.#membersBefore;
    if (group) {
      this.model = parts.catalogue.modelOf(group.model);
      this.chosen = this.#membersBefore;
    }
    makeAutoObservable(this, { model: observableRef, chosen: observableRef });
  }

  get isNew(): boolean {
    return this.#group === undefined;
  }

  /** Another phone has deleted the group since. */
  get isGone(): boolean {
    return this.#group !== undefined && !this.#parts.groupRepository.find(this.#group.uuid);
  }

  get hasName(): boolean {
    return this.name.trim() !== '';
  }

  /** In a mesh, one message reaches them all. */
  get most(): number {
    return this.model && isOfMesh(this.model) ? Number.POSITIVE_INFINITY : MOST_MEMBERS;
  }

  /** For a group that is gone: the same once more, as a new one. Its lights have left the old one. */
  anew(): GroupEditModel {
    const group = new GroupEditModel(this.#parts);
    group.setName(this.#group?.name ?? this.name);
    group.setModel(this.model);
    group.choose(this.chosen);
    return group;
  }

  get hasEnough(): boolean {
    return this.#chosenNow.size >= FEWEST_MEMBERS;
  }

  /** Another phone may have removed some while their user chose. */
  get #chosenNow(): ReadonlySet<string> {
    const codes = new Set(this.lights.map(({ id }) => id));
    return new Set([...this.chosen].filter((code) => codes.has(code)));
  }

  /** What the user has enough lights of for a group, and how many. */
  get models(): readonly ModelInHome[] {
    return this.#modelsInHome.filter(({ count }) => count >= FEWEST_MEMBERS);
  }

  /** There are lights for a group, but no two that belong together. */
  get lacksSecond(): boolean {
    return this.models.length === 0 && this.#modelsInHome.length > 0;
  }

  get #modelsInHome(): ModelInHome[] {
    const listed = this.#parts.catalogue.categories.flatMap(({ models }) => models);
    return [...new Set(listed)]
      .filter(canBeGrouped)
      .map((model) => ({ model, names: this.#lightsOf(model).map(({ name }) => name) }))
      .map((kind) => ({ ...kind, count: kind.names.length }))
      .filter(({ count }) => count > 0);
  }

  /** The members first, then the lights that can become some: among many lights, few people would find the members. */
  get lights(): readonly HomeItem[] {
    const { model } = this;
    if (!model) return [];
    const lights = this.#lightsOf(model);
    const codes = new Set(lights.map(({ id }) => id));
    const others = [...this.#membersBefore].filter((code) => !codes.has(code));
    const isMember = ({ id }: HomeItem) => this.#membersBefore.has(id);
    return [
      ...lights.filter(isMember),
      ...others.map((code) => this.#light(code, model)),
      ...lights.filter((light) => !isMember(light)),
    ];
  }

  /** Leaves out lights that are away, if the user wants it so. Members and chosen lights stay in sight. */
  shownBeside(chosen: ReadonlySet<string>): readonly HomeItem[] {
    const { lights, hidesOffline } = this;
    return lights.filter(
      (light) => !hidesOffline || !this.#canBeHidden(light) || chosen.has(light.id),
    );
  }

  /** In a mesh, a light has to hear that it joins. */
  canJoin({ id, isMissing }: Pick<HomeItem, 'id' | 'isMissing'>): boolean {
    const isTold = this.model !== undefined && isOfMesh(this.model);
    return !isTold || !isMissing || this.#membersBefore.has(id);
  }

  /** For as long as the user chooses, lights are looked for. */
  search(): () => void {
    this.#search.start();
    return () => this.#search.stop();
  }

  setName(name: string): void {
    this.name = name;
  }

  /** Chooses for the user where only one kind of light makes a group. */
  suggestModel(): void {
    const [first, ...others] = this.models;
    if (first && others.length === 0) this.setModel(first.model);
  }

  setModel(model: DeviceModel | undefined): void {
    if (model === this.model) return;
    this.model = model;
    this.chosen = new Set();
  }

  setHidesOffline(hidesOffline: boolean): void {
    this.hidesOffline = hidesOffline;
    hidesOfflineDevices.keep(hidesOffline);
  }

  choose(codes: ReadonlySet<string>): void {
    this.chosen = codes;
  }

  /** Members of a mesh group that are to leave it. Those that are away would go on to obey its switches. */
  get leaving(): readonly HomeItem[] {
    const { model, chosen } = this;
    if (!model || !isOfMesh(model) || this.isGone) return [];
    return this.lights.filter(({ id }) => this.#membersBefore.has(id) && !chosen.has(id));
  }

  nameOf(code: string): string {
    return this.lights.find(({ id }) => id === code)?.name ?? '';
  }

  /** Lights in `anyway` leave the group although they can't hear of it now. */
  async save(anyway: readonly string[] = []): Promise<GroupRecord> {
    if (!this.model) throw new Error('A group needs a model');
    this.choose(this.#chosenNow);
    const model = this.model.identifier;
    const { account, groupRepository } = this.#parts;
    if (isOfMesh(this.model)) {
      // Telling the lights takes a while, and the account hears of the group after that. If the app ends before that
      // is done, an errand tells the other lights.
      await this.#store(model, groupRepository);
      await this.#tellMembers(anyway);
    }
    const group = await this.#store(model, {
      save: (made) => account.saveGroup(made),
      update: (uuid, change) => account.changeGroup(uuid, change),
    });
    const details = { groupId: group.uuid, model, devices: [...group.deviceCodes] };
    usage.record('add-group', details, 'module-home');
    return group;
  }

  #canBeHidden({ id, isMissing }: HomeItem): boolean {
    return isMissing && !this.#membersBefore.has(id);
  }

  /** Each light has to hear whether it belongs to the group. Who can't is neither taken in nor let out. */
  async #tellMembers(anyway: readonly string[]): Promise<void> {
    const { manager, mesh } = this.#parts;
    const before = this.#membersBefore;
    const devicesOf = (codes: Iterable<string>) =>
      [...codes].flatMap((code) => manager.find(code) ?? []);
    const joining = devicesOf([...this.chosen].filter((code) => !before.has(code)));
    const leaving = devicesOf(
      [...before].filter((code) => !this.chosen.has(code) && !anyway.includes(code)),
    );
    const uuid = this.#group?.uuid ?? this.#newUuid;
    const missed = await (await mesh()).changeGroup(uuid, [...leaving, ...joining]);
    const absent = missed.filter(({ code }) => !before.has(code));
    const staying = missed.filter(({ code }) => before.has(code)).map(({ code }) => code);
    const members = new Set([...this.chosen, ...staying]);
    for (const { code } of absent) members.delete(code);
    if (members.size === 0) {
      await this.#parts.groupRepository.remove([this.#newUuid]);
      throw new Error('None of the lights could be reached');
    }
    runInAction(() => {
      this.absent = absent.map(({ name }) => name);
      this.staying = staying;
      this.chosen = members;
    });
  }

  async #store(model: number, store: GroupStore): Promise<GroupRecord> {
    const deviceCodes = [...this.chosen];
    const group = this.#group
      ? await store.update(this.#group.uuid, (known) => this.#withChanges(known))
      : await store.save({ uuid: this.#newUuid, name: this.name.trim(), model, deviceCodes });
    if (!group) throw new Error('The group is gone');
    this.#storedMembers = this.chosen;
    return group;
  }

  /** Whatever else has happened to the group meanwhile, on another phone for example, holds. */
  #withChanges({ deviceCodes }: GroupRecord): Partial<GroupRecord> {
    const before = this.#storedMembers;
    const staying = deviceCodes.filter((code) => this.chosen.has(code) || !before.has(code));
    const joining = [...this.chosen].filter((code) => !before.has(code));
    return { deviceCodes: [...new Set([...staying, ...joining])], unsynced: true };
  }

  /** In the user's order. A model is sold under its parent's name, too. */
  #lightsOf(wanted: DeviceModel): HomeItem[] {
    return this.#parts.deviceRepository.devices
      .toSorted((one, other) => one.sorted - other.sorted)
      .flatMap(({ code }) => {
        const model = this.#parts.manager.find(code)?.model;
        const isWanted = model && (model === wanted || model.parent === wanted);
        return isWanted ? this.#light(code, model) : [];
      });
  }

  #light(code: string, model: DeviceModel): HomeItem {
    const known = this.#lights.get(code);
    if (known) return known;
    const { manager, controllers } = this.#parts;
    const device = manager.find(code) ?? createDevice({ code, name: '', model });
    const light = new HomeItem(
      { kind: 'single', controller: controllers.of(device) },
      this.#search,
    );
    this.#lights.set(code, light);
    return light;
  }
}

const canBeGrouped = ({ features }: DeviceModel) => features.includes('supportGrouped');
