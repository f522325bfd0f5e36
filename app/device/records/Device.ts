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
  /** Where it was last seen over each kind of connection; kept while it doesn't answer. */
  readonly addresses = observable.map<ConnectionCapability, string>();
  /** The kinds over which it answers now, be it through another light of its mesh network. */
  readonly reachable = observable.set<ConnectionCapability>();
  status: AdvertisedStatus | undefined = undefined;
  /**
   * When the app last let go of it, had others pass something on to it or heard of it from them, by the
   * page's own clock: what it told everyone before is old.
   */
  leftAt = Number.NEGATIVE_INFINITY;
  /**
   * When it was heard to belong to no mesh network, in milliseconds since the epoch. A phone may
   * remember that from before it joined one.
   */
  outsideMeshAt: number | undefined = undefined;
  /**
   * Since when it owes an answer, by the page's own clock. Others of its mesh pass on questions to one without
   * power, too, so only what it says itself shows that it is there.
   */
  silentSince: number | undefined = undefined;
  /** Others of its mesh would pass on what is for it, but nobody has heard it for a while: it may be without power. */
  isUnheard = false;
  /** When it last told everyone that it is there, by the page's own clock. */
  heardAt = Number.NEGATIVE_INFINITY;
  /** It may have missed what all of its mesh group were told, and hasn't reported since. */
  isBehind = false;
  /**
   * The phone's link into its mesh leads through it, or has done so until a moment ago. It tells nobody of itself
   * meanwhile.
   */
  isWayIntoMesh = false;
  /** Where it is, as far as this phone knows: there it was when it last had the light without the cloud. */
  timeZone: string | undefined = undefined;
  /** It was removed while the app runs. Pages may still show it, but only who adds it brings it back. */
  hasLeftHome = false;
  /** Signal strength in dBm, undefined when no radio hears it. */
  rssi: number | undefined = undefined;

  /** Another phone, or the host, has its one link over the radio. */
  heldBy: LinkHolder | undefined = undefined;

  link: LinkState = 'disconnected';
  linkKind: ConnectionCapability | undefined = undefined;
  /** What the link itself says, for controllers that don't advertise it. */
  linkedLoader: LoaderKind | undefined = undefined;

  /** Somebody has it alone, for work that nothing may disturb. */
  isReserved = false;
  /** Its user was asked to take its power away for a moment, and needn't hear that it has gone. */
  isToRestart = false;

  /** The light state of its ports and its settings: assumed at first, then as reported. */
  config: DeviceConfigData;
  /** The device has reported it, be it a while ago. */
  isConfigKnown = false;
  /** It hasn't yet, but what its lights showed is remembered from before the app was started. */
  isLookKnown = false;
  /** All else may be assumed, but how it is driven it has told, be it before the app was started. */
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
    });
  }

  /** Hardware address as twelve upper-case hexadecimal digits. */
  get mac(): string {
    return this.code.slice(-12);
  }

  /** What `Light` calls connected, too. */
  get isConnected(): boolean {
    return this.link === 'open' || this.link === 'ready';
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
   * It is stuck in its firmware loader and takes nothing but new firmware. Older loaders don't tell
   * everyone: what is known from before, or from the cloud, then says otherwise.
   */
  get needsFirmware(): boolean {
    // Somebody may be giving it some right now.
    const isLeftThere = this.status?.bootMode === true && this.heldBy !== 'firmware';
    const isInLoader = this.linkedLoader !== undefined || isLeftThere;
    return this.link !== 'ready' && isInLoader;
  }

  /** A silent one can be tried all the same. */
  get isOnline(): boolean {
    const isHeard = (kind: ConnectionCapability) =>
      kind !== 'bleMesh' || this.silentSince === undefined;
    return this.isConnected || this.usableKinds.some(isHeard);
  }

  /** Another phone has it by radio, and there is no other way to it. */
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
    this.status = { ...this.status, powerKnown: true, powerOn: isLightOn };
  }

  /**
   * Who has got its firmware has left the loader, though all that was heard of it lately is from there. If it
   * hasn't, it says so again.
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
