import { equalBytes } from '@noble/ciphers/utils.js';
import { runInAction, when } from 'mobx';
import { logDebug, logWarn } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import { pause, TimeoutException, within } from '../../../base/waiting';
import type { Bluetooth } from '../../../platform/Bluetooth';
import {
  DeviceConnectionException,
  DeviceNotOnlineException,
  MakersSecretMissingException,
} from '../../command/DeviceExceptions';
import { familyOf } from '../../families/familyOf';
import { ConfigurationClient } from '../../mesh/messages/configuration';
import type { MeshMessageTransport } from '../../mesh/messages/MeshMessageTransport';
import {
  joiningNode,
  withNewLight,
  withoutJoining,
  withoutLight,
  withRecalled,
} from '../../mesh/network/KeptNetwork';
import type { MeshManager } from '../../mesh/network/MeshManager';
import {
  isOnlyRecalled,
  isSameUuid,
  type MeshNetWork,
  type MeshNode,
  nodeAt,
  nodeOf,
  withoutNode,
} from '../../mesh/network/MeshNetWork';
import { addNode } from '../../mesh/provisioning/addNode';
import { configureNode } from '../../mesh/provisioning/configureNode';
import type { Device } from '../../records/Device';
import { MeshLink } from './MeshLink';
import { askPlace } from './recallNode';

export interface MeshSurroundings {
  bluetooth: Bluetooth;
  manager: MeshManager;
  /** Lights of the network that the radio has lately heard, the nearest first. */
  waysIn(): readonly Device[];
  /** Listens until one of them is heard again that leads on. */
  findWayIn(leadsOn: (light: Device) => boolean): Promise<Device | undefined>;
  /** The addresses of the groups that a light belongs to; nothing while they aren't known. */
  groupsOf(code: string): readonly number[] | undefined;
  /** Which lights of the maker join networks with, and nobody else knows. */
  makersSecret(): Uint8Array | undefined;
}

/** A light that has just joined isn't heard for so long. */
const RESTART_MS = 1200;

/** One light is as good as another: who doesn't answer at once may have gone. */
const QUICK_STEP_MS = 2000;

/** A light answers the phone that is connected to it within this time. */
const DEAF_MS = 2500;

/** Whoever goes from light to light uses the same link. */
const KEPT_MS = 5000;

/** A light whose link has ended says again within this time that it is there. */
const RETURN_MS = 3000;

/** Who couldn't be had by radio isn't tried once more within this time. */
const MISSED_MS = 10_000;

/** A link that somebody uses, maybe with others. */
export interface MeshLease {
  readonly link: MeshLink;
  release(): Promise<void>;
}

/**
 * The phone's ways into its mesh. One link is enough for all lights, since each passes on what is for
 * others.
 */
export class MeshLinks {
  readonly #around: MeshSurroundings;
  readonly #opening = new Mutex();
  /** Lights join the network and leave it one after the other. */
  readonly #admitting = new Mutex();
  readonly #leaving = new Set<string>();
  /** Lights, by their codes, that have got another address than they had. Remote controls know only the old one. */
  readonly moved = new Set<string>();
  #shared: { link: MeshLink; users: number } | undefined;
  #closing: ReturnType<typeof setTimeout> | undefined;
  readonly #throughLights = new Map<Device, MeshLink>();
  /** The last ones to lights by themselves, by their addresses: a light has only one link for each phone. */
  readonly #ownLinks = new Map<string, Promise<MeshLink>>();
  /** When no link to them could be opened. */
  readonly #missedAt = new WeakMap<Device, number>();

  constructor(around: MeshSurroundings) {
    this.#around = around;
  }

  /** Whether a light has power and is near another one. A question as short as this one holds nobody up. */
  async answers(device: Device, stepMs: number): Promise<boolean> {
    const node = nodeOf(this.#around.manager.network, device.code);
    return node !== undefined && isHeardBy(node, await this.#leaseOf(device, stepMs));
  }

  /** Gives a link over which the light takes commands. One that is new becomes a part of the network. */
  async reach(device: Device, stepMs: number, signal?: AbortSignal): Promise<MeshLease> {
    return this.#reach(device, stepMs, signal, () => this.findAgain(device, stepMs));
  }

  async #reach(
    device: Device,
    stepMs: number,
    signal?: AbortSignal,
    findAgain = async () => false,
  ): Promise<MeshLease> {
    const { manager } = this.#around;
    await manager.load();
    const { code } = device;
    const isLeaving = this.#leaving.has(code);
    const isNew = isLeaving || isOutside(manager.network, device);
    if (isNew) {
      // Somebody else may just be bringing it in.
      await this.#admitting.run(async () => {
        signal?.throwIfAborted();
        if (isLeaving) await pause(RESTART_MS);
        if (!isOutside(manager.network, device)) return;
        // Somebody at home has given it away, and nobody else could add it.
        if (device.hasLeftHome) throw new DeviceNotOnlineException();
        await this.#admit(device, stepMs);
      });
      signal?.throwIfAborted();
    }
    const lease = await this.#leaseOf(device, stepMs).catch((error) => {
      if (isNew || !isOutside(manager.network, device)) throw error;
    });
    // Somebody has just reset it.
    if (!lease) return this.#reach(device, stepMs, signal);
    try {
      await configureNode(manager, lease.link.messages, code, this.#around.groupsOf(code));
      // Without it, the light is lost for the user's other phones.
      if (isNew) void manager.share();
      return lease;
    } catch (error) {
      await lease.release();
      // Its data may be an older copy. An account tells it which numbers it has used since, a guest hears only from
      // lights that they are too low.
      const mayBeOld = !isNew || manager.network.lastModifiedDigest === undefined;
      const isDeaf = mayBeOld && error instanceof TimeoutException;
      if (isDeaf && (await findAgain())) return this.#reach(device, stepMs, signal);
      await this.#doubt(code);
      throw error;
    }
  }

  /** Speaks with a light about its part in the network. */
  async speakWith(
    device: Device,
    stepMs: number,
    speak: (messages: MeshMessageTransport) => Promise<void>,
  ): Promise<void> {
    const speakOnce = async () => {
      const { link, release } = await this.reach(device, stepMs);
      await speak(link.messages).finally(release);
    };
    await this.#twiceIfDeaf(speakOnce, () => this.findAgain(device, stepMs));
  }

  /**
   * For a light that doesn't answer at its address although it is heard beside the phone. A remote control or
   * another phone may have brought it in anew, so it is asked for its place. Gives whether it may answer now.
   */
  findAgain(device: Device, stepMs: number): Promise<boolean> {
    return this.#admitting.run(() => this.#findAgain(device, stepMs));
  }

  async #findAgain(device: Device, stepMs: number): Promise<boolean> {
    const { manager } = this.#around;
    const known = nodeOf(manager.network, device.code);
    const isMissed = performance.now() - (this.#missedAt.get(device) ?? -Infinity) < MISSED_MS;
    if (!known || device.rssi === undefined || isMissed) return false;
    if (isOutside(manager.network, device)) return true;
    try {
      const address = addressOf(device);
      // It has only one link for each phone.
      if (this.#shared?.link.address === address) await this.#shared.link.giveUp();
      const place = await askPlace(this.#around, device, address, stepMs);
      const isThere =
        place.address === known.address && equalBytes(place.deviceKey, known.deviceKey);
      if (!isThere) await this.#recall(device, stepMs, place);
      // Asked over a link of its own, on which nothing gets lost.
      else if (!(await isHeardBy(known, await this.#open(address, stepMs)))) {
        return manager.goOnAsAnother();
      }
      // It obeys: the way to it over another one leads nowhere any more.
      else await this.#shared?.link.giveUp();
      return true;
    } catch (error) {
      logDebug('MeshLinks', `${device.name} has not told its place: ${error}`);
      return false;
    }
  }

  /**
   * Has a light forget the network, which forgets it also if it can't be told. That comes last, since nobody
   * could tell it afterwards: `persist` tries for as long as it makes sense.
   */
  async dismiss(
    device: Device,
    stepMs: number,
    persist: (tell: () => Promise<void>) => Promise<void>,
  ): Promise<void> {
    const { manager } = this.#around;
    const { code } = device;
    this.#leaving.add(code);
    try {
      await this.#admitting.run(async () => {
        try {
          await persist(async () => {
            const isFree = () =>
              isOutside(manager.network, device) && device.outsideMeshAt !== undefined;
            // Another phone may be telling it the same just now.
            if (!isFree()) await Promise.race([this.#reset(device, stepMs), when(isFree)]);
          });
        } finally {
          await manager.change((kept) => withoutLight(kept, code));
        }
      });
    } finally {
      this.#leaving.delete(code);
    }
  }

  /** Whether this phone has taken it in lately, as soon as that is known of one that just joins. */
  isUnsettled(device: Device, stepMs: number): Promise<boolean> {
    const { manager } = this.#around;
    const { code } = device;
    return this.#admitting.run(async () => {
      const joining = joiningNode(manager.kept, code);
      if (joining) {
        // Only the light knows whether it has heard the phone's last word.
        const { link, release } = await this.#open(addressOf(device), stepMs);
        await release();
        await manager.change((kept) =>
          link.isOutside ? withoutJoining(kept, code) : withNewLight(kept, joining),
        );
      }
      return manager.kept.unsettled.includes(code);
    });
  }

  async #reset(device: Device, stepMs: number): Promise<void> {
    if (!device.answersOver('bleMesh')) throw new DeviceNotOnlineException();
    if (!nodeOf(this.#around.manager.network, device.code)) {
      const place = await askPlace(this.#around, device, addressOf(device), stepMs);
      await this.#drop(device, place, stepMs);
      return;
    }
    const resetOnce = async () => {
      const { link, release } = await this.#leaseOf(device, stepMs);
      const { address } = nodeOf(this.#around.manager.network, device.code) as MeshNode;
      await new ConfigurationClient(link.messages, address).resetNode().finally(release);
    };
    await this.#twiceIfDeaf(resetOnce, () => this.#findAgain(device, stepMs));
  }

  async #twiceIfDeaf(speak: () => Promise<void>, findAgain: () => Promise<boolean>): Promise<void> {
    try {
      await speak();
    } catch (error) {
      if (!(error instanceof TimeoutException) || !(await findAgain())) throw error;
      await speak();
    }
  }

  #leaseOf(device: Device, stepMs: number): Promise<MeshLease> {
    return familyOf(device.model).sleeps
      ? this.#open(addressOf(device), stepMs)
      : this.#join(device, stepMs);
  }

  /** A light of another network tells a place there: believed, it could never be brought into this one. */
  async #doubt(code: string): Promise<void> {
    const { manager } = this.#around;
    const node = nodeOf(manager.network, code);
    if (!node || !isOnlyRecalled(node)) return;
    await manager.change((kept) => ({ ...kept, network: withoutNode(kept.network, code) }));
  }

  async #admit(device: Device, stepMs: number): Promise<void> {
    const { manager, makersSecret } = this.#around;
    const { code, model } = device;
    const address = addressOf(device);
    const { link, release } = await this.#open(address, stepMs);
    try {
      if (link.isOutside) {
        const secret = makersSecret();
        if (!secret) throw new MakersSecretMissingException();
        const hadPlace = nodeOf(manager.network, code) ?? manager.kept.removed[code.toUpperCase()];
        await addNode(manager, link.bearer, { code, model: model.identifier }, secret);
        if (hadPlace !== undefined) this.#noteMove(device);
      }
    } finally {
      await release();
    }
    const joining = joiningNode(manager.kept, code);
    if (link.isOutside) await pause(RESTART_MS);
    else if (joining) await manager.change((kept) => withNewLight(kept, joining));
    else if (!nodeOf(manager.network, code)) {
      const guests = await manager.guestsNetworkOf(code);
      if (guests) await this.#moveFrom(guests, device, stepMs);
      // Whoever was quicker needs its only link now.
      else if (this.#isTaken(device)) throw new DeviceNotOnlineException();
      else await this.#recall(device, stepMs);
    }
  }

  /** Somebody else has brought it into their mesh since it was heard outside of any. */
  #isTaken({ code, outsideMeshAt }: Device): boolean {
    const { isOnlyHere, kept } = this.#around.manager;
    const wasInside = kept.removed[code.toUpperCase()] !== undefined;
    return isOnlyHere && !wasInside && outsideMeshAt !== undefined;
  }

  /** Nobody switches a remote control. */
  #noteMove({ code, model }: Device): void {
    if (!familyOf(model).sleeps) this.moved.add(code);
  }

  async #recall(device: Device, stepMs: number, told?: MeshNode): Promise<void> {
    const { manager, makersSecret } = this.#around;
    const place = told ?? (await askPlace(this.#around, device, addressOf(device), stepMs));
    const rival = nodeAt(manager.network, place.address);
    if (!rival || isSameUuid(rival.uuid, device.code)) {
      const before = nodeOf(manager.network, device.code)?.address;
      if (before !== undefined && before !== place.address) this.#noteMove(device);
      await manager.change((kept) => withRecalled(kept, place));
      return;
    }
    // Two phones that knew nothing of each other have given the same address. Both lights would obey each switch.
    if (!makersSecret()) throw new MakersSecretMissingException();
    logWarn('MeshLinks', `${device.name} has the address of another light, and gets a new one`);
    await this.#drop(device, place, stepMs);
    await this.#admit(device, stepMs);
  }

  /** Of a light that the network doesn't have, only its own word tells where it hears. */
  async #drop(device: Device, { address, deviceKey }: MeshNode, stepMs: number): Promise<void> {
    const inside = await this.#open(addressOf(device), stepMs);
    const client = new ConfigurationClient(inside.link.messages, address);
    await client.dropNode(deviceKey).finally(inside.release);
    await pause(RESTART_MS);
    const { link, release } = await this.#open(addressOf(device), stepMs);
    await release();
    // It may belong to somebody else's network, whose keys are others.
    if (!link.isOutside) throw new DeviceConnectionException('It has no address of its own');
  }

  /** Added by a guest, who has signed in since: it takes leave of its network, and joins this one. */
  async #moveFrom(guests: MeshManager, device: Device, stepMs: number): Promise<void> {
    const { bluetooth, makersSecret } = this.#around;
    // Without it, the light would end in no network at all.
    if (!makersSecret()) throw new MakersSecretMissingException();
    const link = await MeshLink.open({ bluetooth, manager: guests }, addressOf(device), stepMs);
    try {
      const { address } = nodeOf(guests.network, device.code) as MeshNode;
      await new ConfigurationClient(link.messages, address).resetNode();
    } finally {
      await link.close();
    }
    await guests.change((kept) => withoutLight(kept, device.code));
    await pause(RESTART_MS);
    await this.#admit(device, stepMs);
  }

  /** Through the light itself if it is heard, else through any other. */
  async #join(device: Device, stepMs: number): Promise<MeshLease> {
    return this.#opening.run(async () => {
      clearTimeout(this.#closing);
      const shared = this.#shared ?? { link: await this.#openAny(device, stepMs), users: 0 };
      if (shared !== this.#shared) {
        this.#shared = shared;
        shared.link.onClosed(() => {
          if (this.#shared === shared) this.#shared = undefined;
        });
      }
      shared.users += 1;
      return { link: shared.link, release: async () => this.#leave(shared) };
    });
  }

  #leave(shared: { link: MeshLink; users: number }): void {
    shared.users -= 1;
    if (shared.users > 0 || shared !== this.#shared) return;
    this.#closing = setTimeout(() => {
      this.#shared = undefined;
      void shared.link.close();
    }, KEPT_MS);
  }

  async #openAny(device: Device, stepMs: number): Promise<MeshLink> {
    // Another phone may just be resetting a light that has left the home: it soon passes on nothing any more.
    // Those that leave together still need each other.
    const isLeaving = device.hasLeftHome;
    const leadsOn = (light: Device) => isLeaving || !light.hasLeftHome;
    const own = device.rssi === undefined ? [] : [device];
    for (const wayIn of new Set([...own, ...this.#around.waysIn().filter(leadsOn)])) {
      try {
        return await this.#openThrough(wayIn, QUICK_STEP_MS, leadsOn);
      } catch (error) {
        logDebug('MeshLinks', `no way in through ${wayIn.name}: ${error}`);
        if (wayIn === device && isOutside(this.#around.manager.network, device)) throw error;
        this.#missedAt.set(wayIn, performance.now());
      }
    }
    const found = await this.#around.findWayIn(leadsOn);
    if (found === undefined) throw new DeviceNotOnlineException();
    return this.#openThrough(found, stepMs, leadsOn);
  }

  async #openThrough(
    wayIn: Device,
    stepMs: number,
    leadsOn: (light: Device) => boolean,
  ): Promise<MeshLink> {
    const { manager } = this.#around;
    const isInside = () => nodeOf(manager.network, wayIn.code) !== undefined && leadsOn(wayIn);
    const link = await MeshLink.open(this.#around, addressOf(wayIn), stepMs, isInside);
    if (link.isOutside) {
      // Its news of that comes later: the phone has connected it at once.
      runInAction(() => {
        wayIn.outsideMeshAt = Date.now();
      });
      await link.close();
      throw new DeviceNotOnlineException();
    }
    this.#throughLights.set(wayIn, link);
    const setWayIn = (isWayIntoMesh: boolean) =>
      runInAction(() => {
        wayIn.isWayIntoMesh = isWayIntoMesh;
      });
    setWayIn(true);
    link.onEnded(() =>
      setTimeout(() => {
        // It may lead there again.
        if (this.#throughLights.get(wayIn) !== link) return;
        this.#throughLights.delete(wayIn);
        setWayIn(false);
      }, RETURN_MS),
    );
    return link;
  }

  async #open(address: string, stepMs: number): Promise<MeshLease> {
    const earlier = this.#ownLinks.get(address);
    const open = async () => {
      // Its user may have given up what still runs there, whose end would cut this one.
      await earlier?.then((link) => link.giveUp()).catch(() => undefined);
      return MeshLink.open(this.#around, address, stepMs);
    };
    const opening = open();
    this.#ownLinks.set(address, opening);
    const link = await opening;
    return { link, release: () => link.close() };
  }
}

/** It was never in the network, or was reset since: neither does it obey, nor does it pass anything on. */
export function isOutside(network: MeshNetWork, { code, outsideMeshAt = 0 }: Device): boolean {
  const node = nodeOf(network, code);
  return !node || outsideMeshAt > node.createdAt;
}

/** Whether a light answers at its address. */
function isHeardBy({ address }: MeshNode, { link, release }: MeshLease): Promise<boolean> {
  const asked = within(DEAF_MS, new ConfigurationClient(link.messages, address).defaultTtl());
  return asked
    .then(() => true)
    .catch(() => false)
    .finally(release);
}

/** By which its own radio is reached. */
function addressOf({ code, addresses }: Device): string {
  const address = addresses.get('bleMesh');
  if (address === undefined || address === code) throw new DeviceNotOnlineException();
  return address;
}
