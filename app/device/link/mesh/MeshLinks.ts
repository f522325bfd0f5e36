import { equalBytes } from '@noble/ciphers/utils.js';
import { runInAction, when } from 'mobx';
import { logDebug, logWarn } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import { pause, TimeoutException, unlessAborted, within } from '../../../base/waiting';
import {
  DeviceConnectionException,
  DeviceNotOnlineException,
  MakersSecretMissingException,
} from '../../command/DeviceExceptions';
import { familyOf } from '../../families/familyOf';
import { ConfigurationClient } from '../../mesh/messages/configuration';
import type { MeshMessages } from '../../mesh/messages/MeshMessageTransport';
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
  type MeshNode,
  nodeAt,
  nodeOf,
  withoutNode,
} from '../../mesh/network/MeshNetWork';
import { addNode } from '../../mesh/provisioning/addNode';
import { configureNode } from '../../mesh/provisioning/configureNode';
import type { Device } from '../../records/Device';
import type { MeshLink } from './MeshLink';
import { type MeshLease, OpenLinks, type RadioSurroundings, type Visitor } from './OpenLinks';
import { type Standing, standingOf } from './standing';

export interface MeshSurroundings extends RadioSurroundings {
  /** The addresses of the groups that a light belongs to; nothing while they aren't known. */
  groupsOf(code: string): readonly number[] | undefined;
  /** Which lights of the maker join networks with, and nobody else knows. */
  makersSecret(): Uint8Array | undefined;
}

/** A light that has just joined a network or left one isn't heard for so long. */
const RESTART_MS = 1200;

/** A light answers the phone that is connected to it within this time. */
const DEAF_MS = 2500;

/**
 * The phone's ways to the lights of its mesh. `standingOf` says where a light stands with the network, and from there
 * each step leads on, until the light is where it is to be. All steps can be done twice:
 *
 * | the light is | to be at home                            | to be a stranger                         |
 * | ------------ | ---------------------------------------- | ---------------------------------------- |
 * | a stranger   | the network takes it in                  |                                          |
 * | joining      | it is asked whether it has joined        | it is asked whether it has joined        |
 * | at home      |                                          | it is told to forget the network         |
 * | left         | it is asked for its place, which is noted | it is asked for its place, and told there |
 * | elsewhere    | the same, unless a guest has to move it  | the same                                 |
 */
export class MeshLinks {
  readonly #around: MeshSurroundings;
  readonly #links: OpenLinks;
  /** A light is led home or away by one after the other, by its code. */
  readonly #turns = new Map<string, Mutex>();
  /** When a light has joined a network or left one. */
  readonly #restartedAt = new WeakMap<Device, number>();
  /** Lights, by their codes, that have got another address than they had. Remote controls know only the old one. */
  readonly moved = new Set<string>();

  constructor(around: MeshSurroundings) {
    this.#around = around;
    this.#links = new OpenLinks(around);
  }

  /** Whether a light has power and is near another one. A question as short as this one holds nobody up. */
  async answers(device: Device): Promise<boolean> {
    if (!nodeOf(this.#around.manager.network, device.code)) return false;
    const lease = await this.#leaseOf(device, {});
    return this.#isHeard(device, lease).finally(lease.release);
  }

  /** Gives a link over which the light takes commands. One that isn't at home comes home first. */
  async reach(device: Device, visitor: Visitor = {}): Promise<MeshLease> {
    const { manager } = this.#around;
    await manager.load();
    for (let isSecond = false; ; isSecond = true) {
      const isNew = await this.#inTurn(device, visitor, () => this.#bringHome(device, visitor));
      try {
        const lease = await this.#configure(device, visitor, isNew);
        // Without it, the light is lost for the user's other phones.
        if (isNew) void manager.share();
        return lease;
      } catch (error) {
        visitor.signal?.throwIfAborted();
        const isWorthIt = !isSecond && (await this.#mayObeyNow(device, visitor, { error, isNew }));
        if (isWorthIt) continue;
        await this.#doubt(device);
        if (!(error instanceof TimeoutException)) throw error;
        // An errand may have left its link to others, and hasn't looked for it.
        if (!visitor.isErrand) this.#links.noteMissed(device);
        throw new DeviceNotOnlineException(null, { cause: error });
      }
    }
  }

  async #configure(device: Device, visitor: Visitor, isNew: boolean): Promise<MeshLease> {
    const { manager, groupsOf } = this.#around;
    const { code } = device;
    const lease = await this.#leaseOf(device, visitor);
    try {
      // Others pass on questions to a light without power, too. It would be asked in vain for long.
      const isInDoubt = isNew || this.#links.wasMissed(device);
      if (isInDoubt && !(await this.#isHeard(device, lease))) throw new TimeoutException(DEAF_MS);
      await configureNode(manager, lease.messages, code, groupsOf(code));
      return lease;
    } catch (error) {
      await lease.release();
      throw error;
    }
  }

  /** For a light that was taken to be at home, and doesn't obey. */
  async #mayObeyNow(
    device: Device,
    visitor: Visitor,
    { error, isNew }: { error: unknown; isNew: boolean },
  ): Promise<boolean> {
    // Somebody has just reset it.
    if (this.#standingOf(device) !== 'home') return true;
    // The phone's data may be an older copy. An account tells which numbers it has used since, a guest hears only from
    // lights that they are too low.
    const mayBeOld = !isNew || this.#around.manager.network.lastModifiedDigest === undefined;
    return mayBeOld && error instanceof TimeoutException && this.findAgain(device, visitor);
  }

  /** Speaks with a light about its part in the network. */
  async speakWith(device: Device, speak: (messages: MeshMessages) => Promise<void>): Promise<void> {
    const speakOnce = async () => {
      const { messages, release } = await this.reach(device);
      await speak(messages).finally(release);
    };
    await twiceIfDeaf(speakOnce, () => this.findAgain(device));
  }

  /**
   * For a light that doesn't answer at its address although it is heard beside the phone. A remote control or
   * another phone may have brought it in anew, so it is asked for its place. Gives whether it may answer now.
   */
  findAgain(device: Device, visitor: Visitor = {}): Promise<boolean> {
    return this.#inTurn(device, visitor, () => this.#findAgain(device, visitor));
  }

  async #findAgain(device: Device, visitor: Visitor): Promise<boolean> {
    const { manager } = this.#around;
    const known = nodeOf(manager.network, device.code);
    if (!known || device.rssi === undefined || this.#links.wasMissed(device)) return false;
    if (this.#standingOf(device) !== 'home') return true;
    try {
      const place = await this.#links.askPlace(device, visitor);
      const isThere =
        place.address === known.address && equalBytes(place.deviceKey, known.deviceKey);
      if (!isThere) {
        await this.#settleAt(place, device, visitor);
        return true;
      }
      // Asked over a link of its own, on which nothing gets lost.
      const lease = await this.#links.open(device, visitor);
      const isHeard = await this.#isHeard(device, lease).finally(lease.release);
      visitor.signal?.throwIfAborted();
      if (!isHeard) return manager.goOnAsAnother();
      // The way to it over another light leads nowhere any more.
      await this.#links.giveUpShared(visitor);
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
    persist: (tell: () => Promise<void>) => Promise<void>,
    visitor: Visitor = {},
  ): Promise<void> {
    const isStranger = () => this.#standingOf(device) === 'stranger';
    await this.#inTurn(device, visitor, async () => {
      try {
        await persist(async () => {
          if (isStranger()) return;
          // Another phone may be telling it the same just now.
          const isHeard = when(isStranger);
          await Promise.race([isHeard, this.#sendAway(device, visitor)]).finally(isHeard.cancel);
        });
      } finally {
        // An errand that people have cut short may still tell it.
        if (!visitor.signal?.aborted) {
          await this.#around.manager.change((kept) => withoutLight(kept, device.code));
        }
      }
    });
  }

  /** Whether this phone has taken it in lately, as soon as that is known of one that just joins. */
  isUnsettled(device: Device, visitor: Visitor = {}): Promise<boolean> {
    return this.#inTurn(device, visitor, async () => {
      if (this.#standingOf(device) === 'joining') await this.#askStanding(device, visitor);
      return this.#around.manager.kept.unsettled.includes(device.code);
    });
  }

  #standingOf(device: Device): Standing {
    return standingOf(this.#around.manager.kept, device);
  }

  /** Once nobody wants the visit any more, the next visitor needn't wait for its end. */
  #inTurn<T>({ code }: Device, { signal }: Visitor, work: () => Promise<T>): Promise<T> {
    const turn = this.#turns.get(code) ?? new Mutex();
    this.#turns.set(code, turn);
    if (!signal) return turn.run(work);
    const begin = () => {
      signal.throwIfAborted();
      return unlessAborted(signal, work());
    };
    return unlessAborted(signal, turn.run(begin));
  }

  /** Whether a light answers at its address. */
  async #isHeard({ code }: Device, { messages }: MeshLease): Promise<boolean> {
    const node = nodeOf(this.#around.manager.network, code);
    if (!node) return false;
    const asked = within(DEAF_MS, new ConfigurationClient(messages, node.address).defaultTtl());
    return asked.then(() => true).catch(() => false);
  }

  #leaseOf(device: Device, visitor: Visitor): Promise<MeshLease> {
    return familyOf(device.model).sleeps
      ? this.#links.open(device, visitor)
      : this.#links.join(device, visitor);
  }

  /** Gives whether the light wasn't at home. */
  async #bringHome(device: Device, visitor: Visitor): Promise<boolean> {
    const done = new Set<Standing>();
    for (let heard = this.#standingOf(device); heard !== 'home'; heard = this.#standingOf(device)) {
      // Somebody at home has given it away, and nobody else could add it.
      if (device.hasLeftHome) throw new DeviceNotOnlineException();
      const { link, release, standing } = await this.#ask(device, visitor);
      try {
        if (done.has(standing)) throw new DeviceConnectionException(`It is ${standing} again`);
        done.add(standing);
        if (standing === 'stranger') await this.#takeIn(device, link);
      } finally {
        await release();
      }
      // Whoever has brought it into their mesh since it was heard outside of any needs its only link now.
      const isTaken = heard === 'stranger' && standing === 'elsewhere';
      if (isTaken && this.#around.manager.isOnlyHere) throw new DeviceNotOnlineException();
      if (standing === 'left' || standing === 'elsewhere') await this.#findPlace(device, visitor);
    }
    await this.#untilRestarted(device);
    return done.size > 0;
  }

  /** Only the light itself knows for sure where it stands, and whether it has heard the phone's last word. */
  async #ask(device: Device, visitor: Visitor): Promise<MeshLease & { standing: Standing }> {
    const { manager } = this.#around;
    const { code } = device;
    await this.#untilRestarted(device);
    const lease = await this.#links.open(device, visitor);
    const { isOutside } = lease.link;
    const joining = joiningNode(manager.kept, code);
    if (joining) {
      await manager.change((kept) =>
        isOutside ? withoutJoining(kept, code) : withNewLight(kept, joining),
      );
    }
    const outsideMeshAt = isOutside ? Date.now() : undefined;
    const standing = standingOf(manager.kept, { code, outsideMeshAt });
    if (isOutside || standing === 'home') {
      runInAction(() => {
        device.outsideMeshAt = outsideMeshAt;
      });
    }
    return { ...lease, standing };
  }

  async #askStanding(device: Device, visitor: Visitor): Promise<Standing> {
    const { release, standing } = await this.#ask(device, visitor);
    await release();
    return standing;
  }

  async #takeIn(device: Device, link: MeshLink): Promise<void> {
    const { manager } = this.#around;
    const { code, model } = device;
    const secret = this.#secret();
    const hadPlace = nodeOf(manager.network, code) ?? manager.kept.removed[code.toUpperCase()];
    await addNode(manager, link.bearer, { code, model: model.identifier }, secret);
    if (hadPlace !== undefined) this.#noteMove(device);
    this.#restartedAt.set(device, performance.now());
  }

  /** Without it, a light that leaves one network would end in none at all. */
  #secret(): Uint8Array {
    const secret = this.#around.makersSecret();
    if (!secret) throw new MakersSecretMissingException();
    return secret;
  }

  /** Nobody switches a remote control. */
  #noteMove({ code, model }: Device): void {
    if (!familyOf(model).sleeps) this.moved.add(code);
  }

  async #findPlace(device: Device, visitor: Visitor): Promise<void> {
    const guests = await this.#around.manager.guestsNetworkOf(device.code);
    if (guests) await this.#leaveGuests(guests, device, visitor);
    else await this.#settleAt(await this.#links.askPlace(device, visitor), device, visitor);
  }

  /** Notes the place that a light has told, unless another one has it. Then the light leaves, and gets a new one. */
  async #settleAt(place: MeshNode, device: Device, visitor: Visitor): Promise<void> {
    const { manager } = this.#around;
    const rival = nodeAt(manager.network, place.address);
    if (!rival || isSameUuid(rival.uuid, device.code)) {
      const before = nodeOf(manager.network, device.code)?.address;
      if (before !== undefined && before !== place.address) this.#noteMove(device);
      await manager.change((kept) => withRecalled(kept, place));
      return;
    }
    // Two phones that knew nothing of each other have given the same address. Both lights would obey each switch.
    this.#secret();
    logWarn('MeshLinks', `${device.name} has the address of another light, and gets a new one`);
    await this.#drop(device, place, visitor);
  }

  /** A light of another network tells a place there: believed, it could never be brought into this one. */
  async #doubt({ code }: Device): Promise<void> {
    const { manager } = this.#around;
    const node = nodeOf(manager.network, code);
    if (!node || !isOnlyRecalled(node)) return;
    await manager.change((kept) => ({ ...kept, network: withoutNode(kept.network, code) }));
  }

  async #sendAway(device: Device, visitor: Visitor): Promise<void> {
    const { manager } = this.#around;
    if (!device.answersOver('bleMesh')) throw new DeviceNotOnlineException();
    if (this.#standingOf(device) === 'joining') await this.#askStanding(device, visitor);
    const resetOnce = async () => {
      if (this.#standingOf(device) !== 'home') return;
      const { messages, release } = await this.#leaseOf(device, visitor);
      const { address } = nodeOf(manager.network, device.code) as MeshNode;
      await new ConfigurationClient(messages, address).resetNode().finally(release);
      this.#noteStranger(device);
    };
    await twiceIfDeaf(resetOnce, () => this.#findAgain(device, visitor));
    if (this.#standingOf(device) === 'stranger') return;
    await this.#drop(device, await this.#links.askPlace(device, visitor), visitor);
  }

  /** Of a light that the network doesn't have, only its own word tells where it hears. */
  async #drop(device: Device, { address, deviceKey }: MeshNode, visitor: Visitor): Promise<void> {
    const { messages, release } = await this.#links.open(device, visitor);
    await new ConfigurationClient(messages, address).dropNode(deviceKey).finally(release);
    this.#noteStranger(device);
    // It may belong to somebody else's network, whose keys are others.
    if ((await this.#askStanding(device, visitor)) === 'stranger') return;
    throw new DeviceConnectionException('It has no address of its own');
  }

  /** Added by a guest, who has signed in since: it takes leave of its network, and joins this one. */
  async #leaveGuests(guests: MeshManager, device: Device, visitor: Visitor): Promise<void> {
    this.#secret();
    const { address } = nodeOf(guests.network, device.code) as MeshNode;
    const { messages, release } = await this.#links.open(device, visitor, guests);
    await new ConfigurationClient(messages, address).resetNode().finally(release);
    this.#noteStranger(device);
    await guests.change((kept) => withoutLight(kept, device.code));
  }

  #noteStranger(device: Device): void {
    this.#restartedAt.set(device, performance.now());
    runInAction(() => {
      device.outsideMeshAt = Date.now();
    });
  }

  async #untilRestarted(device: Device): Promise<void> {
    const sinceMs = performance.now() - (this.#restartedAt.get(device) ?? -Infinity);
    if (sinceMs < RESTART_MS) await pause(RESTART_MS - sinceMs);
  }
}

async function twiceIfDeaf(
  speak: () => Promise<void>,
  findAgain: () => Promise<boolean>,
): Promise<void> {
  try {
    await speak();
  } catch (error) {
    if (!(error instanceof TimeoutException) || !(await findAgain())) throw error;
    await speak();
  }
}
