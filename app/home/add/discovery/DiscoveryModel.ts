import { makeAutoObservable, observable, observableShallow, runInAction } from 'mobx';
import { logWarn } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import { type DeviceModel, isOfMesh } from '../../../device/catalogue/DeviceModel';
import type { DeviceGroups } from '../../../device/discovery/DeviceGroups';
import type { DeviceManager } from '../../../device/discovery/DeviceManager';
import type { DeviceScanner, ScanKind } from '../../../device/discovery/DeviceScanner';
import type { Device } from '../../../device/records/Device';
import type { DeviceControllers } from '../../../device/session/DeviceControllers';
import { controllersOf, type DeviceTarget } from '../../../device/session/DeviceTarget';
import { type ConnectLightOptions, connectLight } from '../../../light/connect/connectLight';
import { shownTarget } from '../../../light/connect/shownTarget';
import { type BlockedSearch, blockedAmong, scanKindsFor } from '../../../light/search/scanHelp';
import { Lifetime } from '../../../shell/Lifetime';
import { canBeAdded } from './canBeAdded';

export const SEARCH_MS = 15_000;

const allKinds: readonly ScanKind[] = ['ble', 'wifi'];

export interface DiscoverySettings {
  /** Only lights of these models; without, whatever can be added by itself. */
  models?: readonly DeviceModel[] | undefined;
  /** Says who of these models is shown; without, those that are new and belong to no set. */
  accepts?: ((device: Device) => boolean) | undefined;
  /** Where to look; without, wherever lights of the models are reached. */
  kinds?: readonly ScanKind[];
  /** Also shows lights that the user has already. */
  includesStored?: boolean;
  /** What was heard before the search doesn't count. */
  startsFresh?: boolean;
}

export interface DiscoveryParts {
  scanner: DeviceScanner;
  manager: DeviceManager;
  groups: DeviceGroups;
  controllers: DeviceControllers;
}

/** A search for lights as a page shows it: who has been found, and whether it goes on. */
export class DiscoveryModel {
  /** In the order in which they turned up. Those that go away again keep their place. */
  readonly found: DeviceTarget[] = [];
  /** Until the time is up; a search that the user has left goes on when they come back. */
  isSearching = true;
  readonly #parts: DiscoveryParts;
  readonly #settings: DiscoverySettings;
  readonly #heard = new Set<string>();
  readonly #adding = observable.set<string>();
  readonly #turns = new Mutex();
  #connecting = 0;
  #isShown = false;
  /** When people look for a model and there is no new light of it, they see those that are added already. */
  #showsOwn = false;
  #run = new Lifetime();

  constructor(parts: DiscoveryParts, settings: DiscoverySettings = {}) {
    this.#parts = parts;
    this.#settings = settings;
    if (!settings.startsFresh) for (const { code } of parts.manager.seen) this.#heard.add(code);
    makeAutoObservable(this, { found: observableShallow });
    // Lights that the home page has heard are there at once, without a radar that flashes up first.
    this.#merge();
  }

  /** What the phone doesn't let happen. */
  get blocked(): BlockedSearch[] {
    return blockedAmong(this.#parts.scanner, this.#kinds);
  }

  get hasFoundNothing(): boolean {
    const isOver = !this.isSearching || this.blocked.length === this.#kinds.length;
    return this.found.length === 0 && isOver;
  }

  get hasAdded(): boolean {
    return this.found.some((target) => this.isAdded(target));
  }

  /** Where one is chosen for something else, that the user has it already isn't what counts. */
  isAdded(target: DeviceTarget): boolean {
    return !this.#settings.accepts && this.isStored(target);
  }

  isStored(target: DeviceTarget): boolean {
    const { manager, groups } = this.#parts;
    return target.kind === 'single'
      ? manager.stored().includes(target.controller.device)
      : groups.stored.includes(target.group);
  }

  /** Searches until the returned function is called: for as long as the user can see it. */
  show(): () => void {
    this.#isShown = true;
    this.#search();
    return () => {
      this.#isShown = false;
      this.#run.end();
    };
  }

  searchAgain(): void {
    this.found.length = 0;
    this.#showsOwn = false;
    this.#heard.clear();
    this.isSearching = true;
    this.#search();
  }

  /** Interrupts the search: a radio connects badly meanwhile. */
  async connect(target: DeviceTarget, options?: ConnectLightOptions): Promise<void> {
    this.#run.end();
    this.#connecting += 1;
    // A new one may turn up late among those that the user has.
    const isOwn = this.#showsOwn && this.isStored(target);
    await connectLight(target, isOwn ? 'open' : 'add', options);
    this.#connecting -= 1;
    this.#search();
  }

  /** Whether the user has tapped its "+", and waits. */
  isBeingAdded(target: DeviceTarget): boolean {
    return this.#adding.has(shownTarget(target).id);
  }

  /** Only stores it. Phones hold few radio links, and nobody uses this one yet. */
  async add(target: DeviceTarget): Promise<void> {
    const { id } = shownTarget(target);
    if (this.#adding.has(id)) return;
    this.#adding.add(id);
    const whenConnected = () => {
      // The user may have opened the light meanwhile.
      if (!this.#isShown) return;
      for (const controller of controllersOf(target)) {
        if (!controller.device.linkFacts?.isRadio) continue;
        controller.disconnect().catch((error) => logWarn('DiscoveryModel', error));
      }
    };
    // People can tap one light after the other without waiting; the radio takes them in turn.
    await this.#turns.run(() =>
      this.connect(target, { whenConnected, showWaiting: () => ({ close: () => undefined }) }),
    );
    runInAction(() => this.#adding.delete(id));
  }

  get #kinds(): readonly ScanKind[] {
    const { kinds, models } = this.#settings;
    if (kinds) return kinds;
    const wanted = models && scanKindsFor(models.flatMap(({ connection }) => connection));
    return allKinds.filter((kind) => !wanted || wanted.includes(kind));
  }

  #search(): void {
    if (!this.isSearching || !this.#isShown || this.#connecting > 0) return;
    const { scanner } = this.#parts;
    this.#run.end();
    const run = new Lifetime();
    this.#run = run;
    const startedAt = performance.now();
    this.#merge();
    run.add(
      scanner.onResult(({ sightings }) => {
        for (const { code, heardAt } of sightings) if (heardAt >= startedAt) this.#heard.add(code);
        this.#merge();
      }),
    );
    const scan = scanner.startScan('DiscoveryModel', this.#kinds);
    run.add(() => scan.stop());
    run.after(SEARCH_MS, () => {
      run.end();
      if (this.found.length === 0 && this.#settings.models) {
        this.#showsOwn = true;
        this.#merge();
      }
      runInAction(() => {
        this.isSearching = false;
      });
    });
  }

  #merge(): void {
    const known = new Set(this.found.map((target) => shownTarget(target).id));
    const added = this.#candidates().filter((target) => !known.has(shownTarget(target).id));
    if (added.length > 0) runInAction(() => this.found.push(...added));
  }

  #candidates(): DeviceTarget[] {
    const { manager, groups, controllers } = this.#parts;
    const { models } = this.#settings;
    const heard = manager.seen.filter(
      (device) => this.#heard.has(device.code) && !this.#mayBeNeighbors(device),
    );
    return heard.flatMap((device): DeviceTarget | [] => {
      // The leader of a set stands for all of it, unless somebody looks for its very model.
      if (device.status?.role === 'leader' && !models) {
        const group = groups.newSets.find(({ leader }) => leader?.device === device);
        return group ? { kind: 'group', group } : [];
      }
      return this.#isWanted(device) ? { kind: 'single', controller: controllers.of(device) } : [];
    });
  }

  /** A light that is in some mesh can be had only by whose mesh it is, which shows once the user's is open. */
  #mayBeNeighbors(device: Device): boolean {
    const { manager } = this.#parts;
    const isInMesh = isOfMesh(device.model) && device.outsideMeshAt === undefined;
    return isInMesh && !manager.meshFilter && !manager.stored().includes(device);
  }

  #isWanted(device: Device): boolean {
    const { models, accepts, includesStored = this.#showsOwn } = this.#settings;
    const isOfModels =
      !models || models.some(({ identifier }) => identifier === device.model.identifier);
    if (accepts) return isOfModels && accepts(device);
    if (!includesStored && this.#parts.manager.stored().includes(device)) return false;
    // Its set may be gone: people who look for this very model can have the light.
    if (models) return isOfModels;
    return device.status?.role !== 'slave' && canBeAdded(device);
  }
}
