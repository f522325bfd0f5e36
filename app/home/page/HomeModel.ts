import { action, makeAutoObservable, reaction, runInAction, when } from 'mobx';
import { logError } from '../../base/log';
import { madeOnce } from '../../base/madeOnce';
import { pause } from '../../base/waiting';
import { showErrorToast } from '../../common/notice/toasts';
import { wordsFor } from '../../common/notice/wordsFor';
import type { Device } from '../../device/records/Device';
import type { DeviceGroup } from '../../device/session/DeviceGroup';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { type BlockedSearch, whatBlocks } from '../../light/search/scanHelp';
import type { WayToAdd } from '../../shell/HomeEntries';
import type { Lifetime } from '../../shell/Lifetime';
import { preference } from '../../shell/preferences';
import { catchUp } from './catchUp';
import { HomeItem } from './HomeItem';
import { HomeSearch } from './HomeSearch';
import type { HomeParts } from './homeParts';
import { RadioLinks } from './RadioLinks';
import { Selection } from './Selection';

/**
 * So long, refreshing waits for the cloud. People want to see their lights, and those at home have answered long
 * before.
 */
const CLOUD_PATIENCE_MS = 5000;
/** Other phones change what the account has, and a tablet on the wall may show the page for weeks. */
const UPDATE_EVERY_MS = 10 * 60_000;

/** What a card stands for: the tabs with cards have these keys. */
export type ItemKind = 'lights' | 'groups';

const isSingleColumn = preference('pref_home_single_column', 'boolean', false);

/** The home page: what the user has, in their own order, and how it is kept up to date. */
export class HomeModel {
  readonly selection = new Selection();
  readonly parts: HomeParts;
  readonly radio: RadioLinks;
  hasSingleColumn = isSingleColumn.get();
  /** The user can see the page. */
  isShown = false;
  /** Key of the tab that the user has chosen last. */
  tab = 'lights';
  /** What the user has added last: its card comes into sight. */
  added: string | undefined = undefined;

  readonly #search: HomeSearch;

  constructor(parts: HomeParts, lifetime: Lifetime) {
    this.parts = parts;
    this.radio = new RadioLinks(parts, () => {
      if (this.isShown) this.#search.start();
    });
    this.#search = new HomeSearch(parts.scanner);
    makeAutoObservable(this, { parts: false, radio: false, selection: false });
    // After signing in or out, people want to see what that changes, and what was ticked may not be theirs.
    lifetime.add(
      parts.user.onEvent(() => {
        this.selection.end();
        this.showTab('lights');
      }),
    );
  }

  /** Until then, an empty page means nothing. */
  get isLoaded(): boolean {
    return this.parts.lists.loaded && !this.parts.account.isAwaited;
  }

  /** What is stored can't be read. While the host is away, it comes by itself. */
  get hasFailed(): boolean {
    const { lists, isCutOff } = this.parts;
    return !lists.loaded && lists.isInDoubt && !isCutOff();
  }

  async loadAgain(): Promise<void> {
    await this.parts.lists.ensureLoaded().catch((error) => logError('HomeModel', error));
  }

  /** Single lights, and sets with a leader: those are bought as one thing. */
  get lights(): readonly HomeItem[] {
    const sets = this.parts.groups.stored.filter(({ kind }) => kind === 'set');
    const members = new Set(sets.flatMap((set) => set.members.map(({ device }) => device)));
    const singles = this.parts.manager.stored().filter((device) => !members.has(device));
    return this.#inOrder([...singles, ...sets]);
  }

  /** Behind those that people have made, lights of a mesh that hear each other anyway. */
  get groups(): readonly HomeItem[] {
    const { stored, ofModels } = this.parts.groups;
    const builtIn = ofModels.filter(({ members }) => members.length > 1);
    return [
      ...this.#inOrder(stored.filter(({ kind }) => kind !== 'set')),
      ...builtIn.map((group) => this.#itemOf(group)),
    ];
  }

  get waysToAdd(): readonly WayToAdd[] {
    return this.parts.entries.flatMap((entry) => entry.waysToAdd ?? []);
  }

  /** Leads to the user's account, or to one. */
  get openAccount(): (() => void) | undefined {
    return this.parts.entries.findLast((entry) => entry.openAccount)?.openAccount;
  }

  /** Without groups, and no way to make one, there is nothing to see. */
  get hasGroupsTab(): boolean {
    return this.groups.length > 0 || this.waysToAdd.some(({ tab }) => tab === 'groups');
  }

  get shownTab(): string {
    return this.tab === 'groups' && !this.hasGroupsTab ? 'lights' : this.tab;
  }

  /** What the user looks at. */
  get items(): readonly HomeItem[] {
    return this.shownTab === 'groups' ? this.groups : this.lights;
  }

  /** A user with an account misses something then, maybe all lights. */
  get isCloudAway(): boolean {
    const { account, news, isCutOff } = this.parts;
    return !isCutOff() && (news.isCloudAway || account.isSilent);
  }

  /** Why lights can't be found, when it is the phone's fault. */
  get blockedSearch(): BlockedSearch | undefined {
    for (const { isOnline, devices } of this.lights) {
      const blocked = isOnline ? undefined : whatBlocks(this.parts.scanner, devices);
      if (blocked) return blocked;
    }
    return undefined;
  }

  get selectable(): readonly HomeItem[] {
    return this.items.filter(({ isBuiltIn }) => !isBuiltIn);
  }

  get selected(): readonly HomeItem[] {
    return this.selectable.filter(({ id }) => this.selection.ids.has(id));
  }

  /** While the user looks at the page, it looks for their lights. */
  show(): () => void {
    this.isShown = true;
    this.#search.start();
    const letRadioBe = this.radio.watch();
    const { account, scanner, isCutOff } = this.parts;
    const update = (isAway: boolean) => void (isAway || this.#update());
    const stopUpdating = reaction(isCutOff, update, { fireImmediately: true });
    // With a network, there is often a cloud again, too.
    const stopFollowing = reaction(
      () => scanner.obstacleTo('wifi') !== undefined,
      (isAway) => update(isAway || isCutOff()),
    );
    const timer = setInterval(() => update(isCutOff()), UPDATE_EVERY_MS);
    const stopCatchingUp = catchUp(
      () => this.isCloudAway || account.hasNews,
      () => this.#update(),
    );
    return action(() => {
      this.isShown = false;
      stopUpdating();
      stopFollowing();
      clearInterval(timer);
      stopCatchingUp();
      this.#search.stop();
      letRadioBe();
    });
  }

  /** Asks everybody at once, at home and in the cloud. */
  async refresh(): Promise<void> {
    this.parts.scanner.startScan('refresh').stop();
    await Promise.race([this.#update(), pause(CLOUD_PATIENCE_MS)]);
  }

  setSingleColumn(hasSingleColumn: boolean): void {
    this.hasSingleColumn = hasSingleColumn;
    isSingleColumn.keep(hasSingleColumn);
  }

  showTab(key: string): void {
    this.tab = key;
  }

  async add({ open, tab }: WayToAdd): Promise<void> {
    const ids = () => (tab === 'groups' ? this.groups : this.lights).map(({ id }) => id);
    const before = new Set(ids());
    if (await open()) this.showTab(tab);
    // The page of a new light may lie above this one, which is where it is stored meanwhile.
    await when(() => this.isShown);
    const added = ids().find((id) => !before.has(id));
    if (added === undefined) return;
    runInAction(() => {
      this.tab = tab;
      this.added = added;
    });
  }

  async saveOrder(items: readonly HomeItem[]): Promise<void> {
    const own = items.filter(({ isBuiltIn }) => !isBuiltIn);
    try {
      await this.parts.account.saveOrder(new Map(own.map(({ id }, index) => [id, index + 1])));
    } catch (error) {
      logError('HomeModel', error);
      showErrorToast(wordsFor(error));
    }
  }

  /** A radio connects badly while it searches; on the network, the others may go on answering. */
  async withoutScan<T>(connect: () => Promise<T>): Promise<T> {
    this.#search.stop(['ble']);
    return this.radio.whileUsed(connect);
  }

  /** Whatever the cloud does, the lights at home stay usable meanwhile. */
  async #update(): Promise<void> {
    try {
      await Promise.all([this.parts.account.sync(), this.parts.news.load()]);
    } catch (error) {
      logError('HomeModel', error);
    }
  }

  #inOrder(things: readonly (Device | DeviceGroup)[]): readonly HomeItem[] {
    const { deviceRepository, groupRepository } = this.parts;
    const places = new Map([
      ...deviceRepository.devices.map(({ code, sorted }) => [code, sorted] as const),
      ...groupRepository.groups.map(({ uuid, sorted }) => [uuid, sorted] as const),
    ]);
    // What belongs to a car has no place of its own. On a new phone, the car may come a moment later: behind the
    // others, its parts don't move them.
    const placeOf = ({ id }: HomeItem) => {
      const place = places.get(id) ?? 0;
      return place < 0 ? Number.MAX_SAFE_INTEGER : place;
    };
    // Two phones can give the same place at once, and then have to agree who comes first. What has no
    // place yet stays in the order in which it was added.
    const inSamePlace = (one: HomeItem, other: HomeItem) =>
      placeOf(one) > 0 ? one.id.localeCompare(other.id, 'en') : 0;
    return things
      .map((thing) => this.#itemOf(thing))
      .toSorted((one, other) => placeOf(one) - placeOf(other) || inSamePlace(one, other));
  }

  /** Always the same for the same thing, so that only what has changed is drawn again. */
  readonly #itemOf = madeOnce((thing: Device | DeviceGroup) => {
    const target: DeviceTarget =
      'uuid' in thing
        ? { kind: 'group', group: thing }
        : { kind: 'single', controller: this.parts.controllers.of(thing) };
    return new HomeItem(target, this.#search);
  });
}
