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
 * The phone's ways to the lights of its mesh. A light is to be at home, or a stranger once its user has removed it.
 * Wherever the light stands, a step leads on from there, and each step can be done twice:
 *
 * | `standingOf` says | what leads on                                                                                  |
 * | ----------------- | ---------------------------------------------------------------------------------------------- |
 * | stranger          | the network takes the light in                                                                 |
 * | joining           | the light tells whether it has joined                                                          |
 * | left, elsewhere   | the light tells its place, which is noted; if another light has that one, this becomes a stranger |
 * | home              | the light is told to forget the network                                                        |
 */
export class MeshLinks {
  readonly #around: MeshSurroundings;
  readonly #links: OpenLinks;
  /** By a light's code: only one visitor at a time leads the light home or away. */
  readonly #turns = new Map<string, Mutex>();
  /** When a light has joined a network or left one. */
  readonly #restartedAt = new WeakMap<Device, number>();
  /** Lights, by their codes, that have got another address than they had. Remote controls know only the old one. */
  readonly moved = new Set<string>();

  constructor(around: MeshSurroundings) {
    this.#around = around;
    this.#links = new OpenLinks(around);
  }

  /**
   * Whether a light has power, and another light of the mesh is near enough to reach it. The question is so short that
   * it holds nobody up.
   */
  async answers(device: Device): Promise<boolean> {
    if (!nodeOf(this.#around.manager.network, device.code)) return false;
    const lease = await this.#leaseOf(device, {});
    return this.#isHeard(device, lease).finally(lease.release);
  }

  /** Gives a link over which the light takes commands. A light that isn't at home comes home first. */
  async reach(device: Device, visitor: Visitor = {}): Promise<MeshLease> {
    const { manager } = this.#around;
    await manager.load();
    for (let isSecond = false; ; isSecond = true) {
      const isNew = await this.#inTurn(device, visitor, async () => {
        // Somebody at home has given the light away. Brought back, the light couldn't be added by its next owner.
        const isGone = device.hasLeftHome && this.#standingOf(device) !== 'home';
        if (isGone) throw new DeviceNotOnlineException();
        return this.#lead(device, 'home', visitor);
      });
      try {
        const lease = await this.#inTurn(device, visitor, () =>
          this.#configure(device, visitor, isNew),
        );
        // Until the account has the network with the new light, the user's other phones can't reach the light.
        if (isNew) void manager.share();
        return lease;
      } catch (error) {
        visitor.signal?.throwIfAborted();
        const wasJustReset = this.#standingOf(device) !== 'home';
        const isDeaf = error instanceof TimeoutException;
        // The phone's data may be an older copy, whose sequence numbers are too low. An account tells which numbers the
        // phone has used since; to a guest's phone, only the silence of its lights tells that.
        const mayBeOld = !isNew || manager.network.lastModifiedDigest === undefined;
        const findAgain = async () => isDeaf && mayBeOld && this.findAgain(device, visitor);
        if (!isSecond && (wasJustReset || (await findAgain()))) continue;
        if (!isDeaf) throw error;
        await this.#doubt(device);
        this.#links.noteSilence(device, visitor);
        throw new DeviceNotOnlineException(null, { cause: error });
      }
    }
  }

  async #configure(device: Device, visitor: Visitor, isNew: boolean): Promise<MeshLease> {
    const { manager, groupsOf } = this.#around;
    const { code } = device;
    await this.#untilRestarted(device);
    const lease = await this.#leaseOf(device, visitor);
    try {
      // Other lights pass on questions to a light without power, too, which would be asked in vain for long.
      const isInDoubt = isNew || this.#links.wasSilent(device);
      if (isInDoubt && !(await this.#isHeard(device, lease))) throw new TimeoutException(DEAF_MS);
      await configureNode(manager, lease.messages, code, groupsOf(code));
      visitor.signal?.throwIfAborted();
      return lease;
    } catch (error) {
      await lease.release();
      throw error;
    }
  }

  /**
   * For a light that doesn't answer at its address although the radio hears it. A remote control or another phone may
   * have brought it in anew, so the light is asked for its place. Gives whether it may answer now.
   */
  findAgain(device: Device, visitor: Visitor = {}): Promise<boolean> {
    return this.#inTurn(device, visitor, () => this.#findAgain(device, visitor));
  }

  async #findAgain(device: Device, visitor: Visitor): Promise<boolean> {
    const { manager } = this.#around;
    const known = nodeOf(manager.network, device.code);
    if (!known || device.rssi === undefined || this.#links.wasSilent(device)) return false;
    if (this.#standingOf(device) !== 'home') return true;
    try {
      const place = await this.#links.askPlace(device, visitor);
      const isThere =
        place.address === known.address && equalBytes(place.deviceKey, known.deviceKey);
      if (!isThere) {
        await this.#settleAt(place, device, visitor);
        return true;
      }
      // The light is asked over a link of its own, on which nothing gets lost.
      const lease = await this.#links.open(device, visitor);
      const isHeard = await this.#isHeard(device, lease).finally(lease.release);
      visitor.signal?.throwIfAborted();
      if (!isHeard) return manager.goOnAsAnother();
      // The way to this light over another one leads nowhere any more.
      await this.#links.giveUpShared(visitor);
      return true;
    } catch (error) {
      logDebug('MeshLinks', `${device.name} has not told its place: ${error}`);
      this.#links.noteSilence(device, visitor);
      return false;
    }
  }

  /**
   * Has a light forget the network. Then the network forgets the light, even if the light couldn't be told. Nobody
   * could tell it afterwards, so `persist` tries for as long as it makes sense.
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
          if (!isStranger() && !device.answersOver('bleMesh')) throw new DeviceNotOnlineException();
          // Another phone may just be telling the light the same.
          const isHeard = when(isStranger);
          const led = this.#lead(device, 'stranger', visitor);
          await Promise.race([isHeard, led]).finally(isHeard.cancel);
        });
      } finally {
        // An errand tells the light another time.
        if (!visitor.isErrand || isStranger()) {
          await this.#around.manager.change((kept) => withoutLight(kept, device.code));
        }
      }
    });
  }

  /** Whether this phone has taken a light in lately. A light that was told to join is asked whether it has joined. */
  isUnsettled(device: Device, visitor: Visitor = {}): Promise<boolean> {
    return this.#inTurn(device, visitor, async () => {
      if (this.#standingOf(device) === 'joining')
        await (await this.#ask(device, visitor)).release();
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
    return turn.run(() => {
      signal?.throwIfAborted();
      return signal ? unlessAborted(signal, work()) : work();
    });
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

  /** Leads a light step by step to where it is to be. Gives whether the light wasn't there yet. */
  async #lead(device: Device, goal: 'home' | 'stranger', visitor: Visitor): Promise<boolean> {
    const done = new Set<Standing>();
    for (let heard = this.#standingOf(device); heard !== goal; heard = this.#standingOf(device)) {
      if (heard === 'home') {
        await this.#sendAway(device, visitor);
        continue;
      }
      const { link, release, standing } = await this.#ask(device, visitor);
      try {
        // The light may belong to somebody else's network, which has other keys.
        if (done.has(standing)) throw new DeviceConnectionException(`It is ${standing} again`);
        done.add(standing);
        if (standing === 'stranger' && goal === 'home') await this.#takeIn(device, link);
      } finally {
        await release();
      }
      // The light was last heard outside of any mesh. Whoever has taken it into theirs since needs the light's only
      // link now.
      const isTaken = heard === 'stranger' && standing === 'elsewhere';
      if (isTaken && this.#around.manager.isOnlyHere) throw new DeviceNotOnlineException();
      if (standing === 'left' || standing === 'elsewhere') await this.#findPlace(device, visitor);
    }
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

  async #takeIn(device: Device, link: MeshLink): Promise<void> {
    const { manager } = this.#around;
    const { code, model } = device;
    const secret = this.#secret();
    const hadPlace = nodeOf(manager.network, code) ?? manager.kept.removed[code.toUpperCase()];
    await addNode(manager, link.bearer, { code, model: model.identifier }, secret);
    if (hadPlace !== undefined) this.#noteMove(device);
    this.#restartedAt.set(device, performance.now());
  }

  /** Without this secret, a light that leaves one network could join no other. */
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

  /**
   * Notes the place that a light has told, unless another light has the same. Then this light leaves the network, and
   * gets a new place.
   */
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
    await this.#reset(device, await this.#links.open(device, visitor), place, place.deviceKey);
  }

  /**
   * A light of another network tells its place there. If that were noted here, the light could never be taken into this
   * network.
   */
  async #doubt({ code }: Device): Promise<void> {
    const { manager } = this.#around;
    const node = nodeOf(manager.network, code);
    if (!node || !isOnlyRecalled(node)) return;
    await manager.change((kept) => ({ ...kept, network: withoutNode(kept.network, code) }));
  }

  async #sendAway(device: Device, visitor: Visitor, isSecond = false): Promise<void> {
    const node = nodeOf(this.#around.manager.network, device.code);
    if (!node || this.#standingOf(device) !== 'home') return;
    try {
      await this.#reset(device, await this.#leaseOf(device, visitor), node);
    } catch (error) {
      const isDeaf = error instanceof TimeoutException;
      if (isSecond || !isDeaf || !(await this.#findAgain(device, visitor))) throw error;
      await this.#sendAway(device, visitor, true);
    }
  }

  /** The light was added by a guest, who has signed in since: it leaves the guests' network, and joins this one. */
  async #leaveGuests(guests: MeshManager, device: Device, visitor: Visitor): Promise<void> {
    this.#secret();
    const node = nodeOf(guests.network, device.code) as MeshNode;
    await this.#reset(device, await this.#links.open(device, visitor, guests), node);
    await guests.change((kept) => withoutLight(kept, device.code));
  }

  /** Has a light forget its network: by the light's own key, if another light has the same address. */
  async #reset(
    device: Device,
    { messages, release }: MeshLease,
    { address }: MeshNode,
    ownKey?: Uint8Array,
  ): Promise<void> {
    const client = new ConfigurationClient(messages, address);
    await (ownKey ? client.dropNode(ownKey) : client.resetNode()).finally(release);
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
