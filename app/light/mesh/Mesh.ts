import { logError } from '../../base/log';
import { pause, within } from '../../base/waiting';
import { DeviceNotOnlineException } from '../../device/command/DeviceExceptions';
import type { MeshLinks } from '../../device/link/mesh/MeshLinks';
import type { Visitor } from '../../device/link/mesh/OpenLinks';
import { standingOf } from '../../device/link/mesh/standing';
import { MeshTransport } from '../../device/link/transports/MeshTransport';
import type { TransportRequest } from '../../device/link/transports/TransportFactory';
import {
  type AddressRange,
  FEWEST_ADDRESSES,
  spanOf,
  unicastAllotment,
} from '../../device/mesh/network/addressRanges';
import {
  firstUnusedIn,
  freeUnicastRange,
  halfwayNode,
  heardGroups,
  isUnsure,
  membershipNews,
  rangeForRemote,
  unusedRangeOf,
  withHalfway,
  withoutGroup,
  withoutLight,
  withRangeOfRemote,
} from '../../device/mesh/network/KeptNetwork';
import type { MeshManager } from '../../device/mesh/network/MeshManager';
import { isProvisioner, type MeshGroup, nodeOf } from '../../device/mesh/network/MeshNetWork';
import type { Device } from '../../device/records/Device';
import type { ProvisionerConfig } from '../../device/records/RemoteControlExtra';
import { withHost } from '../connect/withHost';

/** How long the account is waited for: a remote control soon sleeps. */
const ACCOUNT_MS = 2000;

/** By then, the user's lists have the groups as the lights were told. */
const LISTED_MS = 30_000;

/** What is known of the user's lights beside their network. Observable. */
export interface MeshHome {
  /** The app has lost its host, and reaches nobody. */
  isCutOff(): boolean;
  /** The phone has the user's lists and the account's network as other phones have left them. */
  isKnown(): boolean;
  /** Groups of the mesh whose members are certain. Somebody else may have changed all others since. */
  groups(): readonly { uuid: string; deviceCodes: readonly string[] }[];
}

const anyHome: MeshHome = { isCutOff: () => false, isKnown: () => true, groups: () => [] };

/** What pages do with the user's mesh network. */
export class Mesh {
  readonly manager: MeshManager;
  readonly links: MeshLinks;
  readonly #home: MeshHome;

  constructor(manager: MeshManager, links: MeshLinks, home: Partial<MeshHome> = {}) {
    this.manager = manager;
    this.links = links;
    this.#home = { ...anyHome, ...home };
  }

  transportTo({ device, address }: TransportRequest): MeshTransport {
    return new MeshTransport(this.manager, this.links, device, address);
  }

  /**
   * To be called once the user's lists have a new group, other members for one, or no longer have it. Gives the lights
   * that couldn't be told. If the lists stay as they are, an errand tells these; until then, they obey the wrong
   * switches.
   */
  async changeGroup(uuid: string, devices: readonly Device[]): Promise<Device[]> {
    const { manager } = this;
    if (manager.isOwned(uuid)) await manager.addGroup(uuid);
    else await manager.change((kept) => withoutGroup(kept, uuid));
    const missed = await this.#tellEach(devices, (device) => this.visit(device));
    void manager.share();
    return missed;
  }

  /**
   * Whether a light knows something else than the user's lists say. One of the user's may be in some mesh at a place
   * that only the light knows, or was away when it was to join a group or to leave one, so that it obeys the wrong
   * switches. Any other one was joining or leaving when its user gave up or the app ended, and nobody else could add
   * it. Observable.
   */
  isAstray(device: Device): boolean {
    const { code } = device;
    const { kept } = this.manager;
    if (!this.#home.isKnown()) return false;
    if (!this.manager.isOwned(code)) return halfwayNode(kept, code) !== undefined;
    const standing = standingOf(kept, device);
    // The network belongs to an account only with the first copy.
    if (standing === 'unclear') return kept.network.lastModifiedDigest !== undefined;
    const node = nodeOf(kept.network, code);
    // A light that was reset may be on its way to another owner.
    if (!node || standing === 'stranger') return false;
    return isUnsure(kept, code) || membershipNews(node, this.groupsOf(code)).length > 0;
  }

  /** Tells a light what the user's lists say of it. */
  async putRight(device: Device, visitor: Visitor): Promise<void> {
    if (this.manager.isOwned(device.code)) await this.visit(device, visitor);
    else await this.links.dismiss(device, visitor);
  }

  /** Whether one of the user's lights has been reset, and belongs to no network. Observable. */
  isReset(device: Device): boolean {
    return standingOf(this.manager.kept, device) === 'stranger';
  }

  /** Tells a light which groups it is to hear, and all else that it has missed: every connection does so. */
  async visit(device: Device, visitor?: Visitor): Promise<void> {
    const { release } = await this.links.reach(device, visitor);
    await release();
  }

  /** Where a light is to hear groups. Observable. */
  groupsOf(code: string): number[] {
    const { network } = this.manager;
    const node = nodeOf(network, code);
    const lists = this.#home.groups();
    const isMember = ({ uuid, address }: MeshGroup) => {
      const members = lists.find((group) => group.uuid === uuid)?.deviceCodes;
      // Another phone may just be making the group: the lists have it last.
      return members ? members.includes(code) : node && heardGroups(node).includes(address);
    };
    return network.groups.filter(isMember).map(({ address }) => address);
  }

  /**
   * Gives addresses to groups of the user's that have lost theirs: an older copy of the phone's data folder was put
   * back before the account had heard of them. Their members are told as if they had been away.
   */
  async addressGroups(): Promise<void> {
    const { manager } = this;
    const lost = () =>
      this.#home.groups().filter(({ uuid }) => manager.groupAddress(uuid) === undefined);
    // While the account says nothing, another phone may know where they are.
    if (lost().length === 0 || !(await manager.share())) return;
    for (const { uuid } of lost()) await manager.addGroup(uuid);
    void manager.share();
  }

  /**
   * Forgets what was halfway when the app ended last time. Lights that were joining, and are the user's by now, have
   * arrived. Groups that the user's lists don't have were being removed, unless another phone is just making them:
   * those are listed soon. Members hear that their group is gone as if they had been away.
   */
  async tidyUp(): Promise<void> {
    const { manager } = this;
    const isGone = ({ uuid }: { uuid: string }) => !manager.isOwned(uuid);
    await manager.change((kept) => ({ ...kept, halfway: kept.halfway.filter(isGone) }));
    const unlisted = manager.network.groups.filter(isGone);
    if (unlisted.length === 0) return;
    await pause(LISTED_MS);
    for (const { uuid } of unlisted.filter(isGone)) {
      await manager.change((kept) => withoutGroup(kept, uuid));
    }
    void manager.share();
  }

  /** Where a light hears what is for it alone. Observable. */
  addressOf(code: string): number | undefined {
    return nodeOf(this.manager.network, code)?.address;
  }

  /**
   * Remote controls add lights by themselves, and give them addresses. Gives a remote control a new range of addresses,
   * or nothing if the control can go on with the range that it has told. The new range is what is left of the earlier
   * one, which the control may have forgotten, or never tells. Only if the earlier range is used up, or others have it,
   * the new one is fresh.
   */
  async allotAddresses(
    code: string,
    told: ProvisionerConfig | undefined,
  ): Promise<AddressRange | undefined> {
    const { kept } = this.manager;
    const remote = nodeOf(kept.network, code);
    const noted = remote?.provisioner?.unicast;
    const hasNoted = told?.enabled === true && told.lowAddress === noted?.start;
    const spoilt: AddressRange[] = [];
    if (told?.enabled && told.remaining > FEWEST_ADDRESSES) {
      const range = { start: told.lowAddress, end: told.highAddress };
      const next = range.end - told.remaining + 1;
      const { first, limit } = unicastAllotment;
      const isCredible = first <= range.start && range.start <= next && range.end <= limit;
      // A control that tells an impossible range would do so after getting a new one, too.
      if (!isCredible) return undefined;
      if (firstUnusedIn(kept, range) <= next) {
        if (!hasNoted) await this.#noteRange(code, range);
        return undefined;
      }
      // A phone has given the next addresses to lights, when neither the phone nor the account knew whose they are.
      spoilt.push(range);
    }
    const left = remote && isProvisioner(remote) ? unusedRangeOf(kept, remote) : undefined;
    if (left && !hasNoted && spanOf(left) > FEWEST_ADDRESSES) return left;
    const isHeard = await within(ACCOUNT_MS, this.manager.share()).catch(() => false);
    const unicast = isHeard
      ? freeUnicastRange(this.manager.network, spoilt)
      : rangeForRemote(this.manager.kept, this.manager.phone, spoilt);
    if (spanOf(unicast) === 0) throw new Error('The mesh network has no addresses left');
    await this.#noteRange(code, unicast);
    return unicast;
  }

  /** Keeps a range for one remote control: nobody else gets these addresses. */
  async #noteRange(code: string, unicast: AddressRange): Promise<void> {
    const { uuid: phoneUuid } = this.manager.phone;
    await this.manager.change((kept) => withRangeOfRemote(kept, { code, unicast, phoneUuid }));
    void this.manager.share();
  }

  /**
   * To be called before the user's home forgets lights: if the app ends before the lights have been told, its next
   * start tells them.
   */
  async expectToLeave(devices: readonly Device[]): Promise<void> {
    await this.manager.change((kept) =>
      devices.flatMap(({ code }) => nodeOf(kept.network, code) ?? []).reduce(withHalfway, kept),
    );
  }

  /** Has lights forget the network. Gives those that couldn't be told; the network forgets them all the same. */
  async removeLights(devices: readonly Device[]): Promise<Device[]> {
    const tell = (device: Device) => this.links.dismiss(device);
    const missed = await this.#tellEach(devices, tell, 'reset mesh device failure');
    for (const { code } of missed) await this.manager.change((kept) => withoutLight(kept, code));
    void this.manager.share();
    return missed;
  }

  /**
   * To be called when a user gives up adding a light. If the light has joined by then, nobody else could add it, so the
   * light is told to leave. False if it couldn't be told.
   */
  async letGo(device: Device): Promise<boolean> {
    const { code, link, heldBy } = device;
    // The user may have tapped the light again, or somebody else at home is just adding it.
    const isWanted = link !== 'disconnected' || heldBy !== undefined || this.manager.isOwned(code);
    if (isWanted || !halfwayNode(this.manager.kept, code)) return true;
    return (await this.removeLights([device])).length === 0;
  }

  /** Gives the lights that couldn't be told. */
  async #tellEach(
    devices: readonly Device[],
    tell: (device: Device) => Promise<unknown>,
    failure = 'not told',
  ): Promise<Device[]> {
    const missed: Device[] = [];
    for (const device of devices) {
      const tellIfThere = async () => {
        const canHear = this.isReset(device) || device.answersOver('bleMesh');
        if (!canHear) throw new DeviceNotOnlineException();
        await tell(device);
      };
      try {
        // A light isn't away because the app has lost its host for a moment.
        await withHost(this.#home.isCutOff, tellIfThere, new AbortController().signal);
      } catch (error) {
        logError('Mesh', `${failure}: ${error}, ${device.name}`);
        missed.push(device);
      }
    }
    return missed;
  }
}
