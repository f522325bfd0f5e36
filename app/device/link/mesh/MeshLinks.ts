import { equalBytes } from '@noble/ciphers/utils.js';
import { logDebug, logWarn } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import { pause, TimeoutException, unlessAborted, within } from '../../../base/waiting';
import {
  DeviceConnectionException,
  DeviceNotOnlineException,
} from '../../command/DeviceExceptions';
import { familyOf } from '../../families/familyOf';
import { ConfigurationClient } from '../../mesh/messages/configuration';
import { latestNode, withLight, withoutLight } from '../../mesh/network/KeptNetwork';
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
import { type MeshLease, OpenLinks, type RadioSurroundings, type Visitor } from './OpenLinks';
import { noteOutside, type Standing, standingOf } from './standing';

export interface MeshSurroundings extends RadioSurroundings {
  /** The addresses of the groups that a light is to hear. */
  groupsOf(code: string): readonly number[];
  /**
   * What lights of the maker join networks with, and nobody else knows. Fails where the secret is missing: a light that
   * left one network could then join no other.
   */
  makersSecret(): Uint8Array;
}

/** A light that has just joined a network or left one isn't heard for so long. */
const RESTART_MS = 1200;

/** A light answers the phone that is connected to it within this time. */
const DEAF_MS = 2500;

/** A light that leads further than this belongs to somebody else's network, which has other keys. */
const MOST_STEPS = 4;

/** What is done wherever a light stands. Each step can be done twice. The last one gives what was wanted. */
type Road<T> = Record<Standing, (hasMoved: boolean) => Promise<T | undefined>>;

/**
 * The phone's ways to the lights of its mesh. A light is to be at home, or a stranger once its user has removed it.
 * Wherever the light stands, a step leads on from there:
 *
 * | `standingOf` says | on the way home                | on the way out                |
 * | ----------------- | ------------------------------ | ----------------------------- |
 * | stranger          | the network takes the light in | the light has arrived         |
 * | unclear           | the light tells its place      | the light tells its place     |
 * | home              | the light is told its groups   | the light forgets the network |
 */
export class MeshLinks {
  readonly #around: MeshSurroundings;
  readonly #links: OpenLinks;
  /** By a light's code: only one visitor at a time leads the light home or away. */
  readonly #turns = new Map<string, Mutex>();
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
    const lease = await this.#links.join(device, {});
    return this.#isHeard(device, lease).finally(lease.release);
  }

  /** Gives a link over which the light takes commands. A light that isn't at home comes home first. */
  async reach(device: Device, visitor: Visitor = {}): Promise<MeshLease> {
    const { manager } = this.#around;
    const { code } = device;
    await manager.load();
    return this.#inTurn(device, visitor, async () => {
      try {
        return await this.#lead(device, visitor, {
          stranger: () => this.#takeIn(device, visitor),
          unclear: () => {
            checkIsWanted(device);
            return this.#findPlace(device, visitor);
          },
          home: (hasMoved) => this.#configure(device, visitor, hasMoved),
        });
      } catch (error) {
        visitor.signal?.throwIfAborted();
        if (!(error instanceof TimeoutException)) throw error;
        // A light of another network tells its place there. If that stayed noted here, the light could never be taken
        // into this network.
        const node = nodeOf(manager.network, code);
        if (node && isOnlyRecalled(node)) {
          await manager.change((kept) => ({ ...kept, network: withoutNode(kept.network, code) }));
        }
        this.#links.noteSilence(device, visitor);
        throw new DeviceNotOnlineException(null, { cause: error });
      }
    });
  }

  /** Has a light forget the network. Then the network forgets the light. */
  dismiss(device: Device, visitor: Visitor = {}): Promise<void> {
    const { manager } = this.#around;
    return this.#inTurn(device, visitor, async () => {
      await this.#lead(device, visitor, {
        stranger: async () => true,
        unclear: () => this.#findPlace(device, visitor),
        home: async () => {
          const node = nodeOf(manager.network, device.code) as MeshNode;
          await this.#reset(device, await this.#links.join(device, visitor), node);
          return true;
        },
      });
      await manager.change((kept) => withoutLight(kept, device.code));
    });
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
    const isHome = () => this.#standingOf(device) === 'home';
    if (!isHome()) return true;
    if (device.rssi === undefined || this.#links.wasSilent(device)) return false;
    const known = nodeOf(manager.network, device.code);
    try {
      await this.#findPlace(device, visitor);
      if (!isHome() || nodeOf(manager.network, device.code) !== known) return true;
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

  /** Leads a light step by step to where it is to be. */
  async #lead<T>(device: Device, visitor: Visitor, road: Road<T>): Promise<T> {
    let wasFound = false;
    for (let step = 0; step < MOST_STEPS; step += 1) {
      const standing = this.#standingOf(device);
      try {
        const result = await road[standing](step > 0);
        if (result !== undefined) return result;
        await pause(RESTART_MS, visitor.signal);
      } catch (error) {
        visitor.signal?.throwIfAborted();
        if (standing !== 'home' || wasFound) throw error;
        // The phone's data may be an older copy, whose sequence numbers are too low. An account tells which numbers the
        // phone has used since; to a guest's phone, only the silence of its lights tells that.
        const mayBeOld =
          step === 0 || this.#around.manager.network.lastModifiedDigest === undefined;
        const isDeaf = error instanceof TimeoutException && mayBeOld;
        const mayBeElsewhere = isDeaf || this.#standingOf(device) !== 'home';
        wasFound = mayBeElsewhere && (await this.#findAgain(device, visitor));
        if (!wasFound) throw error;
      }
    }
    throw new DeviceConnectionException(`It is ${this.#standingOf(device)} again`);
  }

  async #takeIn(device: Device, visitor: Visitor): Promise<undefined> {
    const { manager } = this.#around;
    const { code, model } = device;
    checkIsWanted(device);
    const secret = this.#around.makersSecret();
    const { link, release } = await this.#links.open(device, visitor);
    try {
      if (link.isOutside) {
        const hadPlace = nodeOf(manager.network, code) ?? manager.kept.removed[code.toUpperCase()];
        await addNode(manager, link.bearer, { code, model: model.identifier }, secret);
        if (hadPlace !== undefined) this.#noteMove(device);
        return;
      }
    } finally {
      await release();
    }
    // Whoever has taken the light into their network since it was heard needs the light's only link now.
    if (manager.isOnlyHere && !latestNode(manager.kept, code)) throw new DeviceNotOnlineException();
    noteOutside(device, false);
  }

  /** Nobody switches a remote control. */
  #noteMove({ code, model }: Device): void {
    if (!familyOf(model).sleeps) this.moved.add(code);
  }

  /** Notes the place that a light tells. If nobody can reach the light there, it leaves, and gets a new place. */
  async #findPlace(device: Device, visitor: Visitor): Promise<undefined> {
    const { manager } = this.#around;
    const { code } = device;
    const guests = await manager.guestsNetworkOf(code);
    if (guests) {
      // The light was added by a guest, who has signed in since: it leaves the guests' network, and joins this one.
      this.#around.makersSecret();
      const node = nodeOf(guests.network, code) as MeshNode;
      await this.#reset(device, await this.#links.open(device, visitor, guests), node);
      await guests.change((kept) => withoutLight(kept, code));
      return;
    }
    const place = await this.#links.askPlace(device, visitor);
    if (!place) {
      noteOutside(device, true);
      return;
    }
    const rival = nodeAt(manager.network, place.address);
    if (rival && !isSameUuid(rival.uuid, code)) {
      // Two phones that knew nothing of each other have given the same address. Both lights would obey each switch.
      this.#around.makersSecret();
      logWarn('MeshLinks', `${device.name} has the address of another light, and gets a new one`);
      await this.#reset(device, await this.#links.open(device, visitor), place, place.deviceKey);
      return;
    }
    const [known, latest] = [nodeOf(manager.network, code), latestNode(manager.kept, code)];
    const isThere =
      latest?.address === place.address && equalBytes(latest.deviceKey, place.deviceKey);
    if (isThere && latest === known) return;
    if (known && !rival) this.#noteMove(device);
    const { createdAt } = isThere ? latest : place;
    await manager.change((kept) => withLight(kept, { ...place, createdAt }));
  }

  /** Has a light forget its network: by the light's own key, if another light has the same address. */
  async #reset(
    device: Device,
    { link, messages, release }: MeshLease,
    { address }: MeshNode,
    ownKey?: Uint8Array,
  ): Promise<void> {
    const client = new ConfigurationClient(messages, address);
    try {
      if (!link.isOutside) await (ownKey ? client.dropNode(ownKey) : client.resetNode());
    } finally {
      await release();
    }
    noteOutside(device, true);
  }

  /** Whether a light answers at its address. */
  async #isHeard({ code }: Device, { messages }: MeshLease): Promise<boolean> {
    const node = nodeOf(this.#around.manager.network, code);
    if (!node) return false;
    const asked = within(DEAF_MS, new ConfigurationClient(messages, node.address).defaultTtl());
    return asked.then(() => true).catch(() => false);
  }

  /** Has a light at home obey, and tells it which groups to hear. */
  async #configure(device: Device, visitor: Visitor, hasMoved: boolean): Promise<MeshLease> {
    const { manager, groupsOf } = this.#around;
    const { code } = device;
    const lease = await this.#links.join(device, visitor);
    try {
      // Other lights pass on questions to a light without power, too, which would be asked in vain for long.
      const isInDoubt = hasMoved || this.#links.wasSilent(device);
      if (isInDoubt && !(await this.#isHeard(device, lease))) throw new TimeoutException(DEAF_MS);
      await configureNode(manager, lease.messages, code, groupsOf(code));
      visitor.signal?.throwIfAborted();
      // Until the account has the network with the new light, the user's other phones can't reach the light.
      if (hasMoved) void manager.share();
      return lease;
    } catch (error) {
      await lease.release();
      throw error;
    }
  }
}

/** Somebody at home has given the light away. Brought back, the light couldn't be added by its next owner. */
function checkIsWanted({ hasLeftHome }: Device): void {
  if (hasLeftHome) throw new DeviceNotOnlineException();
}
