import { action, observable, runInAction } from 'mobx';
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
  heardGroups,
  isAnyGroupUnsure,
  joiningNode,
  membershipNews,
  rangeForRemote,
  unusedRangeOf,
  withoutGroup,
  withRangeOfRemote,
  withSettled,
  withUnsettled,
} from '../../device/mesh/network/KeptNetwork';
import type { MeshManager } from '../../device/mesh/network/MeshManager';
import { isProvisioner, nodeOf } from '../../device/mesh/network/MeshNetWork';
import type { Device } from '../../device/records/Device';
import type { ProvisionerConfig } from '../../device/records/RemoteControlExtra';
import { withHost } from '../connect/withHost';

/** How long the account is waited for: a remote control soon sleeps. */
const ACCOUNT_MS = 2000;

/** By then, the user's lists have the groups as the lights were told. */
const LISTED_MS = 30_000;

interface MemberChange {
  device: Device;
  group: number;
  isMember: boolean;
}

/** What the user's lists say of their lights. Observable. */
export interface MeshHome {
  /** The phone has the user's lists and the account's network as other phones have left them. */
  isKnown(): boolean;
  /** The uuids of the groups that a light belongs to; nothing while they aren't known. */
  groupsWith(code: string): readonly string[] | undefined;
}

const unknownHome: MeshHome = { isKnown: () => true, groupsWith: () => undefined };

/** What pages do with the user's mesh network. */
export class Mesh {
  readonly manager: MeshManager;
  readonly #links: MeshLinks;
  readonly #isCutOff: () => boolean;
  readonly #home: MeshHome;
  /**
   * Codes of lights that were joining the network or leaving it when the app ended last time. Lights that have joined
   * since don't count: another phone may have removed such a light, and be adding it anew.
   */
  readonly #halfwayAtStart: ReadonlySet<string>;
  /** Which lights are just joining groups or leaving them: the user's lists say so only afterwards. */
  readonly #changes = observable.set<MemberChange>([], { deep: false });

  constructor(
    manager: MeshManager,
    links: MeshLinks,
    isCutOff: () => boolean,
    home: MeshHome = unknownHome,
  ) {
    this.manager = manager;
    this.#links = links;
    this.#isCutOff = isCutOff;
    this.#home = home;
    const { unsettled, joining } = manager.kept;
    this.#halfwayAtStart = new Set([...unsettled, ...joining.map(({ uuid }) => uuid)]);
  }

  transportTo({ device, address }: TransportRequest): MeshTransport {
    return new MeshTransport(this.manager, this.#links, device, address);
  }

  /** Whether a light has power, and another light of the mesh is near enough to reach it. */
  answers(device: Device): Promise<boolean> {
    return this.#links.answers(device);
  }

  /**
   * Has lights join a group, and others leave it. Gives the lights that couldn't be told: if the user's lists have the
   * change all the same, an errand tells them.
   */
  async changeGroup(
    uuid: string,
    { joining, leaving }: { joining: readonly Device[]; leaving: readonly Device[] },
  ): Promise<Device[]> {
    if (this.manager.groupAddress(uuid) === undefined) await this.manager.addGroup(uuid);
    const group = this.manager.groupAddress(uuid) as number;
    const devices = [...leaving, ...joining];
    const changes = devices.map((device) => ({
      device,
      group,
      isMember: joining.includes(device),
    }));
    const forget = action((old: readonly MemberChange[]) => {
      for (const change of old) this.#changes.delete(change);
    });
    runInAction(() => {
      for (const change of changes) this.#changes.add(change);
    });
    const tell = async (device: Device) => {
      const canHear = nodeOf(this.manager.network, device.code) && device.answersOver('bleMesh');
      if (!canHear) throw new DeviceNotOnlineException();
      await this.visit(device);
    };
    const missed = await tellEach(devices, (device) => this.#withHost(() => tell(device)));
    forget(changes.filter(({ device }) => missed.includes(device)));
    setTimeout(() => forget(changes), LISTED_MS);
    void this.manager.share();
    return missed;
  }

  /**
   * Whether a light of the user's is heard inside of some mesh, but isn't in the user's network. A guest has added
   * the light and has signed in since, a remote control has brought it in, or two phones that knew nothing of each
   * other have given the same address. Until the light is asked, neither its groups nor the account's other phones
   * reach it. Observable.
   */
  lacks(device: Device): boolean {
    const { kept } = this.manager;
    // The network belongs to an account only with the first copy.
    const isOfAccount = kept.network.lastModifiedDigest !== undefined;
    // A light that was reset may be on its way to another owner.
    const isInside = device.outsideMeshAt === undefined;
    return isOfAccount && isInside && this.#home.isKnown() && standingOf(kept, device) !== 'home';
  }

  /** Whether one of the user's lights has been reset, and belongs to no network. Observable. */
  isReset(device: Device): boolean {
    return standingOf(this.manager.kept, device) === 'stranger';
  }

  /**
   * Whether a light was away when it was to join a group or to leave one, so that it obeys the wrong switches.
   * Observable.
   */
  hasGroupsFor(code: string): boolean {
    const groups = this.#home.isKnown() ? this.groupsOf(code) : undefined;
    if (!groups) return false;
    const { kept } = this.manager;
    return isAnyGroupUnsure(kept, code) || membershipNews(kept, code, groups).length > 0;
  }

  /**
   * Whether a light was joining the network or leaving it when the app ended last time. Such a light would belong to
   * the network without being at home, and nobody else could add it. Observable.
   */
  isLeftHalfway(code: string): boolean {
    const { kept } = this.manager;
    const isUnsettled = kept.unsettled.includes(code) || joiningNode(kept, code) !== undefined;
    return (
      isUnsettled &&
      this.#halfwayAtStart.has(code) &&
      this.#home.isKnown() &&
      !this.manager.isOwned(code)
    );
  }

  /** Lights that were joining when the app ended last time, and are the user's by now, have arrived. */
  async settle(): Promise<void> {
    const atHome = [...this.#halfwayAtStart].filter((code) => this.manager.isOwned(code));
    if (atHome.length > 0) await this.manager.change((kept) => withSettled(kept, atHome));
  }

  /** Tells a light which groups it is to hear, and all else that it has missed: every connection does so. */
  async visit(device: Device, visitor?: Visitor): Promise<void> {
    const { release } = await this.#links.reach(device, visitor);
    await release();
  }

  /** Where a light is to hear groups; nothing while the user's lists aren't known. Observable. */
  groupsOf(code: string): number[] | undefined {
    const { manager } = this;
    const listed = this.#home.groupsWith(code);
    const changes = [...this.#changes].filter(({ device }) => device.code === code);
    if (!listed && changes.length === 0) return undefined;
    const node = nodeOf(manager.network, code);
    // Another phone may just be making a group: the lists have it last.
    const isNew = (heard: number) =>
      manager.network.groups.some(
        ({ uuid, address }) => address === heard && !manager.isOwned(uuid),
      );
    const groups = new Set([
      ...(listed ?? []).flatMap((uuid) => manager.groupAddress(uuid) ?? []),
      ...(node ? heardGroups(node).filter((heard) => !listed || isNew(heard)) : []),
    ]);
    for (const { group, isMember } of changes) {
      if (isMember) groups.add(group);
      else groups.delete(group);
    }
    return [...groups];
  }

  /**
   * Gives addresses to groups of the user's that have lost theirs: an older copy of the phone's data folder was put
   * back before the account had heard of them. Their members are told as if they had been away.
   */
  async addressGroups(uuids: readonly string[]): Promise<void> {
    const { manager } = this;
    const isLost = (uuid: string) => manager.groupAddress(uuid) === undefined;
    // While the account says nothing, another phone may know where they are.
    if (!uuids.some(isLost) || !(await manager.share())) return;
    const lost = uuids.filter(isLost);
    for (const uuid of lost) await manager.addGroup(uuid);
    if (lost.length > 0) void manager.share();
  }

  /**
   * Forgets groups that the user's lists no longer have: the app ended while it told their members. A group that
   * another phone is just making is listed soon, so it is given time. The members then hear that the group is gone, as
   * if they had been away.
   */
  async forgetOldGroups(): Promise<void> {
    const { manager } = this;
    const unknown = () => manager.network.groups.filter(({ uuid }) => !manager.isOwned(uuid));
    const before = unknown().map(({ uuid }) => uuid);
    if (before.length === 0) return;
    await pause(LISTED_MS);
    const old = unknown().filter(({ uuid }) => before.includes(uuid));
    for (const { uuid } of old) await manager.change((kept) => withoutGroup(kept, uuid));
    if (old.length > 0) void manager.share();
  }

  /** Where a light hears what is for it alone. Observable. */
  addressOf(code: string): number | undefined {
    return nodeOf(this.manager.network, code)?.address;
  }

  /** Whether a light has got another address since this was asked last. */
  hasMoved(code: string): boolean {
    return this.#links.moved.delete(code);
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
      if (hasNoted || !isCredible) return undefined;
      if (firstUnusedIn(kept, range) <= next) {
        await this.#noteRange(code, range);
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
   * Gives the members that couldn't be told. Until the next visit to them, they obey a remote control that switches
   * the group.
   */
  async removeGroup(uuid: string, members: readonly Device[]): Promise<Device[]> {
    if (this.manager.groupAddress(uuid) === undefined) return [];
    const missed = await this.changeGroup(uuid, { joining: [], leaving: members });
    await this.manager.change((kept) => withoutGroup(kept, uuid));
    void this.manager.share();
    return missed;
  }

  /**
   * To be called before the user's home forgets lights: if the app ends before the lights have been told, its next
   * start tells them.
   */
  async expectToLeave(devices: readonly Device[]): Promise<void> {
    const codes = devices.map(({ code }) => code);
    await this.manager.change((kept) => {
      const inside = codes.filter((code) => nodeOf(kept.network, code));
      return withUnsettled(kept, inside);
    });
  }

  /** Has lights forget the network. Gives those that couldn't be told; the network forgets them all the same. */
  async removeLights(removed: readonly Device[], visitor?: Visitor): Promise<Device[]> {
    // The network may not know a light yet that another phone has added a moment ago.
    const devices = removed.filter(
      ({ code, outsideMeshAt }) =>
        outsideMeshAt === undefined || nodeOf(this.manager.network, code) !== undefined,
    );
    const missed = await tellEach(
      devices,
      (device) => this.#links.dismiss(device, (tell) => this.#withHost(tell), visitor),
      'reset mesh device failure',
    );
    void this.manager.share();
    return missed;
  }

  /**
   * To be called when a light was just being added, and its user gave up or the app ended. If the light has joined by
   * then, the light is told to leave, unless it is the user's or somebody wants it again. False if the light couldn't
   * be told.
   */
  async letGo(device: Device, visitor?: Visitor): Promise<boolean> {
    const hasJoined = await this.#links.isUnsettled(device, visitor);
    // The user may have tapped the light again, or somebody else at home is just adding it.
    const isInUse = device.link !== 'disconnected' || device.heldBy !== undefined;
    const isWanted = isInUse || this.manager.isOwned(device.code);
    if (!hasJoined || isWanted) return true;
    return (await this.removeLights([device], visitor)).length === 0;
  }

  /** A light isn't away because the app has lost its host for a moment. */
  #withHost(tell: () => Promise<void>): Promise<void> {
    return withHost(this.#isCutOff, tell, new AbortController().signal);
  }
}

/** Gives the lights that couldn't be told. */
async function tellEach(
  devices: readonly Device[],
  tell: (device: Device) => Promise<void>,
  failure = 'not told',
): Promise<Device[]> {
  const missed: Device[] = [];
  for (const device of devices) {
    try {
      await tell(device);
    } catch (error) {
      logError('Mesh', `${failure}: ${error}, ${device.name}`);
      missed.push(device);
    }
  }
  return missed;
}
