import {
  autorun,
  compareStructural,
  makeAutoObservable,
  observableRef,
  reaction,
  runInAction,
  when,
} from 'mobx';
import { logInfo } from '../../base/log';
import type { CloudDevice } from '../../cloud/homeRecords';
import { PlatformService } from '../../shell/platform';
import { serviceKey } from '../../shell/services';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import type { DeviceRecord } from '../../store/StoredLists';
import { type DeviceModel, isOfMesh } from '../catalogue/DeviceModel';
import { ModelCatalogueService } from '../catalogue/ModelCatalogue';
import type { ConnectionCapability } from '../enumerations';
import { familyOf } from '../families/familyOf';
import { createDevice } from '../families/reports';
import type { Device } from '../records/Device';
import { pendingChanges } from '../session/SentChanges';
import {
  type DeviceScanner,
  DeviceScannerService,
  type ScanKind,
  type ScanResult,
} from './DeviceScanner';
import type { MeshFilter } from './MeshFilter';
import type { Sighting } from './Sighting';

/** The devices that the user has added, as the local store shows them. */
export interface StoredDevices {
  readonly devices: readonly Pick<DeviceRecord, 'code' | 'name' | 'model'>[];
}

/** The model catalogue, as far as a list of devices needs it. */
export interface DeviceModels {
  readonly models: readonly DeviceModel[];
  modelOf(identifier: number): DeviceModel;
}

const connectionsOf: Readonly<Record<ScanKind, readonly ConnectionCapability[]>> = {
  ble: ['bluetooth', 'bleMesh'],
  wifi: ['lan'],
};

/** Of a light that the radio doesn't hear, what was passed on to it counts for so long. */
const WORD_HOLDS_MS = 60_000;

/**
 * Every controller that the app has met, with one `Device` each for as long as the app runs,
 * whether it was found, stored or connected. At a new address it is still the same device.
 */
export class DeviceManager {
  /** All controllers that answer now, in the order in which they turned up. */
  seen: readonly Device[] = [];
  /** Set as soon as there is a mesh network: the neighbors' nodes are not shown. */
  meshFilter: MeshFilter | undefined = undefined;

  readonly #storedDevices: StoredDevices;
  readonly #models: DeviceModels;
  readonly #busyElsewhere: ReadonlySet<string> | undefined;
  readonly #known = new Map<string, Device>();
  readonly #sightings: Record<ScanKind, ReadonlyMap<string, Sighting>> = {
    ble: new Map(),
    wifi: new Map(),
  };
  /** Lights that lead the phone into its mesh: they tell nobody of themselves meanwhile. */
  readonly #waysIntoMesh = new Set<Device>();
  readonly #endings: readonly (() => void)[];

  constructor(
    scanner: DeviceScanner,
    storedDevices: StoredDevices,
    models: DeviceModels,
    busyElsewhere?: ReadonlySet<string>,
  ) {
    this.#storedDevices = storedDevices;
    this.#models = models;
    this.#busyElsewhere = busyElsewhere;
    makeAutoObservable(this, {
      seen: observableRef,
      meshFilter: observableRef,
      // Called while something is observed, too.
      deviceOf: false,
      stored: false,
    });
    this.#endings = [
      scanner.onResult((result) => this.#take(result)),
      when(
        () => this.meshFilter !== undefined,
        () => this.#takeAgain(),
      ),
      autorun(() => this.#followStore()),
      reaction(
        () => models.models,
        () => this.#followModels(),
      ),
    ];
  }

  /** The user's own, in the order of the store. Those that nobody has met yet are known from then on. */
  stored(): Device[] {
    return this.#storedDevices.devices.map(({ code, name, model }) =>
      this.deviceOf(code, model, name),
    );
  }

  /** The device with this code, if the app has met it. */
  find(code: string): Device | undefined {
    return this.#known.get(code.toUpperCase());
  }

  /** Takes over what the cloud says of a device of the user's account. */
  takeCloudState({ deviceCode, state, on }: CloudDevice): void {
    const device = this.find(deviceCode);
    if (!device) return;
    device.addresses.set('remote', device.code);
    if (state === 1) device.reachable.add('remote');
    else device.reachable.delete('remote');
    // What the controller itself says is newer.
    if (on === undefined || this.#sightings.ble.has(device.code)) return;
    device.status = { bootMode: false, powerKnown: true, powerOn: on === 1 };
  }

  /** Nobody reaches a device through an account that has left the phone. */
  forgetCloudStates(): void {
    for (const device of this.#known.values()) device.reachable.delete('remote');
  }

  dispose(): void {
    for (const end of this.#endings) end();
  }

  #take({ kind, sightings }: ScanResult): void {
    // A light that has restarted may be heard at a new address before the old one is forgotten.
    const shown = sightings
      .filter(({ mesh, code }) => !mesh || !this.meshFilter || this.meshFilter(mesh, code))
      .toSorted((one, other) => one.heardAt - other.heardAt);
    const byCode = new Map(shown.map((sighting) => [sighting.code, sighting]));
    const before = this.#sightings[kind];
    this.#sightings[kind] = byCode;
    const takenAddresses = new Set(shown.map(({ address }) => address));
    const storedCodes = this.#storedCodes;
    runInAction(() => {
      for (const device of this.#known.values()) {
        if (!byCode.has(device.code)) this.#lose(device, kind, takenAddresses);
        if (kind === 'ble') device.learnHolder(byCode.get(device.code)?.heldBy);
      }
      for (const sighting of byCode.values()) {
        const device = this.#show(sighting, kind);
        if (!storedCodes.has(device.code)) learnName(device, this.#advertisedName(device));
      }
      if (kind === 'ble') this.#reachThroughMesh(before);
      this.#updateSeen();
    });
  }

  #show(sighting: Sighting, kind: ScanKind): Device {
    const { code, model, name, address, heardAt, status, rssi, mesh, heldBy } = sighting;
    const device = this.deviceOf(code, model, name);
    for (const connection of connectionsOf[kind]) {
      if (connection === 'bleMesh' && !isOfMesh(device.model)) continue;
      device.addresses.set(connection, address);
      device.reachable.add(connection);
    }
    device.heardAt = Math.max(device.heardAt, heardAt);
    if (device.silentSince !== undefined && heardAt > device.silentSince) {
      device.silentSince = undefined;
    }
    if (rssi !== undefined) device.rssi = rssi;
    // While another phone has the light, it tells nobody of itself, and that phone may just have brought it into the
    // mesh.
    if (mesh && !heldBy) {
      const at = Date.now() - (performance.now() - heardAt);
      device.outsideMeshAt = 'isOutside' in mesh ? at : undefined;
    }
    // What the light told everyone before another phone took it is old, but better than nothing.
    const isNewer = heldBy && heldBy !== 'firmware' ? !device.status : heardAt > device.leftAt;
    if (status && isNewer && !compareStructural(status, device.status)) device.status = status;
    return device;
  }

  /** Some models are known by one name, whatever they advertise. */
  #advertisedName({ code, model }: Device): string {
    const isFixed = model.features.includes('disableAdvertisedNameChange');
    if (isFixed && model.friendlyName) return model.friendlyName;
    const { ble, wifi } = this.#sightings;
    return wifi.get(code)?.name || ble.get(code)?.name || model.name;
  }

  /** A controller that is connected over Bluetooth LE advertises no more, and is there all the same. */
  #lose(device: Device, kind: ScanKind, takenAddresses: ReadonlySet<string>): void {
    if (kind === 'ble' && device.isWayIntoMesh) {
      this.#awaitWord(device);
      return;
    }
    for (const connection of connectionsOf[kind]) {
      const address = device.addresses.get(connection);
      if (address !== undefined && takenAddresses.has(address)) device.addresses.delete(connection);
      const isInUse = device.isConnected && device.linkKind === connection;
      if (kind === 'ble' && isInUse) continue;
      device.reachable.delete(connection);
    }
    if (kind === 'ble') device.rssi = undefined;
  }

  /**
   * A light that led into the mesh is given time to tell of itself again. If it isn't heard by then, it counts as
   * lost.
   */
  #awaitWord(device: Device): void {
    if (this.#waysIntoMesh.has(device)) return;
    this.#waysIntoMesh.add(device);
    when(
      () => !device.isWayIntoMesh,
      () => {
        this.#waysIntoMesh.delete(device);
        this.#takeAgain();
      },
    );
  }

  /** What the radio has heard means something else now. */
  #takeAgain(): void {
    this.#take({ kind: 'ble', sightings: [...this.#sightings.ble.values()] });
  }

  /** Whichever of the user's lights is heard passes on what is for the others in the mesh network. */
  #reachThroughMesh(before: ReadonlyMap<string, Sighting>): void {
    if (!this.meshFilter) return;
    const nodes = this.stored().filter(({ model }) => isOfMesh(model) && !familyOf(model).sleeps);
    if (!nodes.some(({ reachable }) => reachable.has('bleMesh'))) return;
    for (const device of nodes) {
      const { addresses, reachable, code, isWayIntoMesh, leftAt } = device;
      if (!addresses.has('bleMesh')) addresses.set('bleMesh', code);
      reachable.add('bleMesh');
      const hasGone = (before.get(code)?.heardAt ?? Number.NEGATIVE_INFINITY) > leftAt;
      if (isWayIntoMesh || this.#sightings.ble.has(code)) device.isUnheard = false;
      else if (hasGone || performance.now() - leftAt > WORD_HOLDS_MS) device.isUnheard = true;
    }
  }

  #updateSeen(): void {
    const { ble, wifi } = this.#sightings;
    const isThere = ({ code }: Device) => ble.has(code) || wifi.has(code);
    const before = new Set(this.seen);
    const kept = this.seen.filter(isThere);
    const added = [...new Set([...ble.keys(), ...wifi.keys()])]
      .map((code) => this.#known.get(code) as Device)
      .filter((device) => !before.has(device));
    if (added.length === 0 && kept.length === this.seen.length) return;
    this.#logNews('is there', added);
    this.#logNews(
      'is gone',
      this.seen.filter((device) => !kept.includes(device) && device.reachable.size === 0),
    );
    this.seen = [...kept, ...added];
  }

  /** People who miss a light look into the log for the moment when it went. */
  #logNews(news: string, devices: readonly Device[]): void {
    const storedCodes = this.#storedCodes;
    for (const { code, name } of devices) {
      if (storedCodes.has(code)) logInfo('DeviceManager', `${name} ${news}`);
    }
  }

  /** The user's own name for a device holds over what the device calls itself. */
  #followStore(): void {
    const named = this.stored().map((device, index) => ({
      device,
      name: this.#storedDevices.devices[index]?.name,
    }));
    runInAction(() => {
      for (const { device, name } of named) if (name) learnName(device, name);
    });
  }

  #followModels(): void {
    runInAction(() => {
      for (const device of this.#known.values()) {
        device.model = this.#models.modelOf(device.model.identifier);
      }
    });
  }

  /** Also of one that nobody has heard yet, such as a member that the leader of a set tells of. */
  deviceOf(code: string, model: number, name: string): Device {
    const known = this.#known.get(code);
    if (known) return known;
    const device = createDevice({ code, name, model: this.#models.modelOf(model) });
    if (this.#busyElsewhere) device.busyElsewhere = this.#busyElsewhere;
    this.#known.set(code, device);
    return device;
  }

  get #storedCodes(): ReadonlySet<string> {
    return new Set(this.#storedDevices.devices.map(({ code }) => code));
  }
}

/**
 * Notes the name that a light has. Lights don't report it: if the light refuses a new name, it goes by this one
 * again.
 */
function learnName(device: Device, name: string): void {
  pendingChanges.learn(new Map([[device, { name }]]), performance.now());
}

export const DeviceManagerService = serviceKey(
  'DeviceManager',
  (services) =>
    new DeviceManager(
      services.get(DeviceScannerService),
      services.get(DeviceRepositoryService),
      services.get(ModelCatalogueService),
      services.get(PlatformService).otherPhones?.busy,
    ),
);
