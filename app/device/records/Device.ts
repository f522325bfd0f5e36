import { makeAutoObservable, observable, observableRef } from 'mobx';
import type { LinkHolder } from '../../platform/Bluetooth';
import type { DeviceModel } from '../catalogue/DeviceModel';
import type { ConnectionCapability } from '../enumerations';
import { type LinkFacts, linkFacts } from '../linkFacts';
import type { LoaderKind } from '../loaders';
import type { AdvertisedStatus } from './AdvertisedStatus';
import type { ArtNetConfig } from './ArtNetConfig';
import { type DeviceConfigData, isAnyLit } from './DeviceConfigData';

/** Connected is who has an `open` link or is `ready`, having told its configuration as well. */
export type LinkState = 'disconnected' | 'connecting' | 'open' | 'ready';

const nobody: ReadonlySet<string> = new Set();

export interface DeviceIdentity {
  code: string;
  name: string;
  model: DeviceModel;
}

/**
 * All that the app knows of one controller right now. There is one such record per controller,
 * shared by its session, its groups and every page; pages show it and keep no copy.
 */
export class Device {
  /** Twenty upper-case hexadecimal digits: maker, model and hardware address. */
  readonly code: string;
  name: string;
  model: DeviceModel;
  /** Its address for each kind of connection, where it was last seen there; kept while it doesn't answer. */
  readonly addresses = observable.map<ConnectionCapability, string>();
  /** The kinds of connection over which it answers now, also by way of another light of its mesh network. */
  readonly reachable = observable.set<ConnectionCapability>();
  status: AdvertisedStatus | undefined = undefined;
  /**
   * What the device told everyone before this moment is old: the app let go of it then, had other lights pass
   * something on to it, or heard of it from others. By the page's own clock.
   */
  leftAt = Number.NEGATIVE_INFINITY;
  /**
   * When the device was last heard to belong to no mesh network, in milliseconds since the epoch. It may have joined
   * one since, and the phone not know.
   */
  outsideMeshAt: number | undefined = undefined;
  /**
   * Since when the device owes an answer, by the page's own clock. Other lights of its mesh also pass on questions to
   * a light without power, so only the device's own words show that it is there.
   */
  silentSince: number | undefined = undefined;
  /**
   * The device may be without power: nobody has heard it for a while, though other lights of its mesh would still
   * pass on commands to it.
   */
  isUnheard = false;
  /** When the device last told that it is there, by the page's own clock. */
  heardAt = Number.NEGATIVE_INFINITY;
  /**
   * Since when the phone's link into the mesh leads through this light, or has done so until a moment ago, by the page's
   * own clock. Meanwhile, the light tells nobody of itself.
   */
  wayIntoMeshSince: number | undefined = undefined;
  /**
   * The time zone of the device, as far as this phone knows: that of the phone when it last had the device without
   * the cloud.
   */
  timeZone: string | undefined = undefined;
  /**
   * The user has removed the device while the app runs. Pages may still show it, but it only comes back when somebody
   * adds it.
   */
  hasLeftHome = false;
  /** Signal strength in dBm, undefined when no radio hears it. */
  rssi: number | undefined = undefined;

  /** Another phone, or the host, has the device's only radio link. */
  heldBy: LinkHolder | undefined = undefined;

  link: LinkState = 'disconnected';
  linkKind: ConnectionCapability | undefined = undefined;
  /** What the link itself says, for controllers that don't advertise it. */
  linkedLoader: LoaderKind | undefined = undefined;

  /** The device is busy with work that nothing may disturb. */
  isReserved = false;
  /** Codes of all devices that get new firmware from other phones over the network. Observable. */
  busyElsewhere = nobody;
  /** The user was asked to take the device's power away for a moment, and needn't hear that it has gone. */
  isToRestart = false;

  /** The light state of its ports and its settings: assumed at first, then as reported. */
  config: DeviceConfigData;
  /** The device has reported `config`, maybe a while ago. */
  isConfigKnown = false;
  /** The device hasn't reported yet, but what its lights showed is remembered from before the app was started. */
  isLookKnown = false;
  /** How the lights are driven has been reported, maybe before the app was started. All else may be assumed. */
  isDriverKnown = false;
  /** Known once it has been read or written. */
  artNetConfig: ArtNetConfig | undefined = undefined;

  constructor({ code, name, model }: DeviceIdentity, config: DeviceConfigData) {
    this.code = code;
    this.name = name;
    this.model = model;
    this.config = config;
    makeAutoObservable(this, {
      code: false,
      leftAt: false,
      heardAt: false,
      model: observableRef,
      heldBy: observableRef,
      busyElsewhere: false,
    });
  }

  /** Hardware address as twelve upper-case hexadecimal digits. */
  get mac(): string {
    return this.code.slice(-12);
  }

  get isWayIntoMesh(): boolean {
    return this.wayIntoMeshSince !== undefined;
  }

  get isConnected(): boolean {
    return this.link === 'open' || this.link === 'ready';
  }

  /** What `Light` calls connected: a loader that waits for firmware can be, too, but understands nothing else. */
  get takesCommands(): boolean {
    return this.isConnected && !this.needsFirmware;
  }

  /** What can be expected of the link that there is. */
  get linkFacts(): LinkFacts | undefined {
    return this.linkKind && linkFacts[this.linkKind];
  }

  /** The kinds that can be tried now, in the model's order of preference. */
  get usableKinds(): ConnectionCapability[] {
    return this.model.connection.filter((kind) => this.answersOver(kind));
  }

  /** Its next link waits until those of other devices have opened. */
  get opensInTurn(): boolean {
    const [kind] = this.usableKinds;
    return kind === undefined || linkFacts[kind].opensInTurn;
  }

  /** Also over a kind of which the catalogue knows nothing, such as that of a new light's first link. */
  answersOver(kind: ConnectionCapability): boolean {
    return this.reachable.has(kind) && this.addresses.has(kind);
  }

  /**
   * The device is stuck in its firmware loader, and takes nothing but new firmware. Older loaders don't tell everyone
   * that: then it is known from the last link, or from the cloud.
   */
  get needsFirmware(): boolean {
    // Somebody may be giving it some right now.
    const isLeftThere = this.status?.bootMode === true && this.heldBy !== 'firmware';
    const isInLoader = this.linkedLoader !== undefined || isLeftThere;
    return this.link !== 'ready' && isInLoader;
  }

  /** Whatever the device hears now would become a part of the firmware that another phone gives it. */
  get isBusyElsewhere(): boolean {
    return this.busyElsewhere.has(this.code);
  }

  /** Somebody is giving it new firmware. */
  get isUpdating(): boolean {
    return this.isReserved || this.heldBy === 'firmware' || this.isBusyElsewhere;
  }

  /** Whether the device can be used now, as far as is known. One that is silent can be tried all the same. */
  get isOnline(): boolean {
    const isHeard = (kind: ConnectionCapability) =>
      kind !== 'bleMesh' || this.silentSince === undefined;
    return this.isConnected || this.usableKinds.some(isHeard);
  }

  /** Another phone has the device by radio, and there is no other way to it. */
  get isTaken(): boolean {
    const isFree =
      this.isConnected || this.usableKinds.some((kind) => !linkFacts[kind].isExclusive);
    return this.heldBy !== undefined && !isFree;
  }

  /** For news of its power that is newer than what it has advertised. */
  learnPower(isLightOn: boolean | undefined): void {
    this.leftAt = performance.now();
    this.isUnheard = false;
    if (!this.status || isLightOn === undefined) return;
    // A device in its loader doesn't tell whether it is lit.
    this.status = { ...this.status, bootMode: false, powerKnown: true, powerOn: isLightOn };
  }

  /**
   * Notes who has the device's only link. When another phone has given it firmware and lets go, the device has left
   * its loader, though all that was heard of it lately is from there. If it hasn't, it says so again.
   */
  learnHolder(heldBy: LinkHolder | undefined): void {
    if (this.heldBy === 'firmware' && heldBy !== 'firmware' && this.status) {
      this.leftAt = performance.now();
      this.status = { ...this.status, bootMode: false };
    }
    this.heldBy = heldBy;
  }

  /** Whether any port is lit, as far as was heard last; undefined while nobody knows. */
  get isLightOn(): boolean | undefined {
    if (this.link !== 'ready') {
      if (this.isUnheard) return undefined;
      if (this.status?.powerKnown) return this.status.powerOn;
    }
    if (!this.isConfigKnown) return undefined;
    return isAnyLit(this.config);
  }
}
