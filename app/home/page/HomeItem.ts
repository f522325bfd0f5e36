import { makeObservable, observable, runInAction } from 'mobx';
import type { DeviceModel } from '../../device/catalogue/DeviceModel';
import type { ConnectionCapability } from '../../device/enumerations';
import { lightsAsShown } from '../../device/families/carZones';
import { familyOf } from '../../device/families/familyOf';
import type { Device } from '../../device/records/Device';
import type { LightsConfigData } from '../../device/records/LightsConfigData';
import { connect } from '../../device/session/connect';
import type { SessionStart } from '../../device/session/DeviceController';
import { type DeviceTarget, listenersOf } from '../../device/session/DeviceTarget';
import { shownTarget } from '../../light/connect/shownTarget';
import { lightOf } from '../../light/lightOf';
import { searchesFor } from '../../light/search/scanHelp';
import type { HomeSearch } from './HomeSearch';

/** What stands on one card of the home page: a light, or several that are driven as one. */
export class HomeItem {
  readonly target: DeviceTarget;
  /** The light is being connected, so that it can do what the user wants. */
  isBusy = false;
  readonly #search: HomeSearch;

  constructor(target: DeviceTarget, search: HomeSearch) {
    this.target = target;
    this.#search = search;
    makeObservable(this, { isBusy: observable });
  }

  /** A device's code or a group's uuid. */
  get id(): string {
    return shownTarget(this.target).id;
  }

  get name(): string {
    return lightOf(this.target).name;
  }

  get model(): DeviceModel {
    return lightOf(this.target).model;
  }

  get devices(): readonly Device[] {
    return lightOf(this.target).devices;
  }

  get isOnline(): boolean {
    return this.#listeners.some((device) => device.isOnline);
  }

  /** Of a set, only its leader can be spoken with. */
  get #listeners(): readonly Device[] {
    return listenersOf(this.target).map(({ device }) => device);
  }

  /** Whether the light was looked for in vain. One that just hasn't been found yet may well be there. */
  get isMissing(): boolean {
    const wasAsked = (device: Device) => this.#search.hasAsked(searchesFor(device));
    return !this.isOnline && this.#listeners.every(wasAsked);
  }

  /** Whether its members come and go by themselves. A set counts as one light. */
  get isGroup(): boolean {
    return this.target.kind === 'group' && this.target.group.kind !== 'set';
  }

  /** One message reaches all of its members, and none of them answers. */
  get isMeshGroup(): boolean {
    return this.target.kind === 'group' && this.target.group.kind === 'mesh';
  }

  /** A remote control switches others, and a microphone nothing. */
  get hasPower(): boolean {
    const { sleeps, isAccessory } = familyOf(this.model);
    return !sleeps && !isAccessory;
  }

  /** Whether the group is there by itself, and can't be changed or removed. */
  get isBuiltIn(): boolean {
    return this.target.kind === 'group' && this.target.group.isBuiltIn;
  }

  /** Somebody is giving it new firmware. */
  get isUpdating(): boolean {
    return this.devices.some((device) => device.isUpdating);
  }

  /** An update was broken off, and the light can't shine before it has the rest. */
  get needsFirmware(): boolean {
    return !this.isUpdating && this.devices.some((device) => device.needsFirmware);
  }

  /** While one of a group is updated, the others can be switched. */
  get canBeSwitched(): boolean {
    const isFree = ({ isOnline, isUpdating, needsFirmware }: Device) =>
      isOnline && !isUpdating && !needsFirmware;
    return this.hasPower && this.#listeners.some(isFree);
  }

  /** The kinds of connection over which it can be had now. */
  get onlineKinds(): ReadonlySet<ConnectionCapability> {
    return new Set(
      this.#listeners.flatMap(({ usableKinds, linkKind }) => [
        ...usableKinds,
        ...(linkKind ? [linkKind] : []),
      ]),
    );
  }

  /** Undefined while nobody knows. */
  get isLightOn(): boolean | undefined {
    return lightOf(this.target).isOn;
  }

  /** The one of a group whose look stands for all. */
  get shownDevice(): Device | undefined {
    const known = this.#listeners.filter(
      ({ isConfigKnown, isLookKnown }) => isConfigKnown || isLookKnown,
    );
    return known.find(({ isOnline, isLightOn }) => isOnline && isLightOn) ?? known[0];
  }

  /** By port, what is lit of the light that stands for all, when its settings are known. */
  get shownLights(): readonly (readonly [number, LightsConfigData])[] {
    const device = this.shownDevice;
    const ports = device ? lightsAsShown(device.config) : [];
    const lit = ports.filter(([, { isLightOn }]) => isLightOn);
    return lit.length > 0 ? lit : ports.slice(0, 1);
  }

  async connect(): Promise<SessionStart> {
    runInAction(() => {
      this.isBusy = true;
    });
    try {
      return await connect(this.target);
    } finally {
      runInAction(() => {
        this.isBusy = false;
      });
    }
  }
}
