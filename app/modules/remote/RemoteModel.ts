import { makeAutoObservable, observableRef, reaction, runInAction } from 'mobx';
import { logDebug, logWarn } from '../../base/log';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { DeviceGroups } from '../../device/discovery/DeviceGroups';
import type { DeviceManager } from '../../device/discovery/DeviceManager';
import { familyOf } from '../../device/families/familyOf';
import type { RemoteControlExtra } from '../../device/records/RemoteControlExtra';
import type { Light } from '../../light/Light';
import type { Mesh } from '../../light/mesh/Mesh';
import type { Lifetime } from '../../shell/Lifetime';

const ZONES = [1, 2, 3, 4, 5, 6];

/** A light or a group that a zone can switch. */
export interface ZoneTarget {
  /** A device's code or a group's uuid. */
  readonly id: string;
  readonly name: string;
  readonly model: DeviceModel;
  readonly isLightOn: boolean | undefined;
  readonly isMissing: boolean;
  /** Of a group, how many lights it has. */
  readonly count?: number;
  /** In the mesh. */
  readonly address: number;
}

export interface Zone {
  readonly number: number;
  readonly address: number | undefined;
  /** Nothing for an address that isn't among the user's. */
  readonly target: ZoneTarget | undefined;
}

export interface RemoteParts {
  manager: Pick<DeviceManager, 'stored'>;
  groups: Pick<DeviceGroups, 'stored'>;
  mesh: () => Promise<Mesh>;
}

/** What the buttons of a remote control switch. It knows that itself; the phone keeps no list. */
export class RemoteModel {
  /** Nothing until its code is there. */
  mesh: Mesh | undefined = undefined;
  /** The remote control was given addresses since the page opened. Some never tell that they have them. */
  #hasAllotted = false;
  readonly #light: Light;
  readonly #parts: RemoteParts;

  constructor(light: Light, parts: RemoteParts, lifetime: Lifetime) {
    this.#light = light;
    this.#parts = parts;
    makeAutoObservable(this, { mesh: observableRef });
    void this.#open();
    lifetime.add(
      reaction(
        () => this.isListening && this.mesh !== undefined,
        (isReady) => {
          if (isReady) this.#settle().catch((error) => logWarn('RemoteModel', error));
        },
        { fireImmediately: true },
      ),
    );
  }

  /** Whether the remote control has told its zones. Before that, one change would clear all others. */
  get isListening(): boolean {
    return this.#light.devices.every(({ link }) => link === 'ready');
  }

  get zones(): readonly Zone[] {
    const slots = this.#extra?.zoneSlots ?? [];
    return ZONES.map((number) => {
      const address = slots.findLast(({ zone }) => zone === number)?.address;
      return { number, address, target: this.targets.find((each) => each.address === address) };
    });
  }

  /** All that a zone can switch. */
  get targets(): readonly ZoneTarget[] {
    const { mesh } = this;
    if (!mesh) return [];
    const lights = this.#parts.manager
      .stored()
      .filter(({ model }) => !familyOf(model).sleeps)
      .flatMap((device) => {
        const { code: id, name, model, isLightOn, isOnline } = device;
        const address = mesh.addressOf(id);
        return address === undefined
          ? []
          : [{ id, name: name || model.name, model, isLightOn, isMissing: !isOnline, address }];
      });
    const groups = this.#parts.groups.stored.flatMap(
      ({ uuid: id, name, model, members, meshAddress: address }) => {
        const devices = members.map(({ device }) => device);
        const isLightOn = devices.some((device) => device.isLightOn);
        const isMissing = !devices.some(({ isOnline }) => isOnline);
        const count = members.length;
        return address === undefined
          ? []
          : [{ id, name, model, isLightOn, isMissing, count, address }];
      },
    );
    return [...lights, ...groups];
  }

  /** Without an address, the zone is free again. The remote control is always told all zones. */
  async setZone(number: number, address: number | undefined): Promise<boolean> {
    if (!this.isListening) return false;
    const others = (this.#extra?.zoneSlots ?? []).filter(({ zone }) => zone !== number);
    const slots = address === undefined ? others : [...others, { zone: number, address }];
    const inOrder = slots.toSorted((one, other) => one.zone - other.zone);
    return this.#light.change((device) => device.configZoneKeyAddrMapping(inOrder));
  }

  get #extra(): RemoteControlExtra | undefined {
    return this.#light.devices[0]?.config.remoteControl;
  }

  async #open(): Promise<void> {
    try {
      const mesh = await this.#parts.mesh();
      runInAction(() => {
        this.mesh = mesh;
      });
    } catch (error) {
      logWarn('RemoteModel', error);
    }
  }

  /** A remote control adds lights by itself: it needs addresses for them that nobody else gives. */
  async #settle(): Promise<void> {
    const [remote] = this.#light.devices;
    if (!remote || !this.mesh || this.#hasAllotted) return;
    this.#hasAllotted = true;
    const zoneSlots = this.#extra?.zoneSlots ?? [];
    const bound = zoneSlots.map(({ address }) => address.toString(16));
    logDebug('RemoteModel', `boundDevices ========= ${bound.join(', ')}`);
    const range = await this.mesh.allotAddresses(remote.code, this.#extra?.provisioner);
    // Nobody has asked for this, so nobody hears if it fails: the page tries again when it is opened next.
    if (range) await this.#light.controller?.operations.configProvisoner(range.start, range.end);
  }
}
