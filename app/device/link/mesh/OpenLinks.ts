import { runInAction } from 'mobx';
import { logDebug } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import type { Bluetooth } from '../../../platform/Bluetooth';
import {
  DeviceConnectionException,
  DeviceNotOnlineException,
} from '../../command/DeviceExceptions';
import type { MeshMessages } from '../../mesh/messages/MeshMessageTransport';
import type { MeshManager } from '../../mesh/network/MeshManager';
import { type MeshNode, nodeOf } from '../../mesh/network/MeshNetWork';
import type { Device } from '../../records/Device';
import { MeshLink, STEP_MS } from './MeshLink';
import { askPlace } from './recallNode';
import { standingOf } from './standing';

export interface RadioSurroundings {
  bluetooth: Bluetooth;
  manager: MeshManager;
  /** Lights of the network that the radio has lately heard, the nearest first. */
  waysIn(): readonly Device[];
  /** Listens until one of them is heard again that leads on. */
  findWayIn(leadsOn: (light: Device) => boolean): Promise<Device | undefined>;
}

/** One light is as good as another as a way in: one that doesn't answer at once may have gone. */
const QUICK_STEP_MS = 2000;

/** People go from light to light: the next one is there at once over the same link. */
const KEPT_MS = 5000;

/** A light whose link has ended says again within this time that it is there. */
const RETURN_MS = 3000;

/** A light that couldn't be had by radio isn't tried once more within this time. */
const MISSED_MS = 10_000;

/** Who goes to a light. */
export interface Visitor {
  /** Aborted when nobody wants the visit any more. It then ends soon, whatever it is about. */
  signal?: AbortSignal | undefined;
  /** Nobody has asked for the visit: it leaves links to those who use them. */
  isErrand?: boolean;
}

/** A link that somebody uses, maybe with others. */
export interface MeshLease {
  readonly link: MeshLink;
  /** Of this user alone: nothing more is said once nobody wants the visit. */
  readonly messages: MeshMessages;
  release(): Promise<void>;
}

interface SharedLink {
  readonly link: MeshLink;
  users: number;
}

/** The phone's radio links to lights of its mesh: one that leads to all of them, and some to single lights. */
export class OpenLinks {
  readonly #around: RadioSurroundings;
  readonly #opening = new Mutex();
  #shared: SharedLink | undefined;
  #closing: ReturnType<typeof setTimeout> | undefined;
  readonly #throughLights = new Map<Device, MeshLink>();
  /** The last ones to lights by themselves, by their addresses. */
  readonly #ownLinks = new Map<string, Promise<MeshLink>>();
  /** When a light didn't answer. */
  readonly #missedAt = new WeakMap<Device, number>();

  constructor(around: RadioSurroundings) {
    this.#around = around;
  }

  /** An errand leaves links to others, and may not have asked the light itself. */
  noteMissed(device: Device, { isErrand, signal }: Visitor): void {
    if (!isErrand && !signal?.aborted) this.#missedAt.set(device, performance.now());
  }

  /** Whether a light didn't answer a moment ago, be it to the radio or over another one. */
  wasMissed(device: Device): boolean {
    return performance.now() - (this.#missedAt.get(device) ?? -Infinity) < MISSED_MS;
  }

  /** Opens a link to a light by itself. Lights that were added by a guest have another network. */
  async open(device: Device, visitor: Visitor, manager = this.#around.manager): Promise<MeshLease> {
    const { signal } = visitor;
    const { bluetooth } = this.#around;
    const address = addressOf(device);
    const open = () => MeshLink.open({ bluetooth, manager }, address, { signal });
    const opening = this.#vacate(device, visitor).then(open);
    this.#ownLinks.set(address, opening);
    const forget = () => {
      if (this.#ownLinks.get(address) === opening) this.#ownLinks.delete(address);
    };
    opening.then((link) => link.onEnded(forget), forget);
    const link = await opening;
    return { link, messages: messagesOf(link, signal), release: () => link.close() };
  }

  /** Asks a light that is in a network for its place there. */
  async askPlace(device: Device, visitor: Visitor): Promise<MeshNode> {
    await this.#vacate(device, visitor);
    return askPlace(this.#around, device, addressOf(device), visitor.signal);
  }

  /** A light has only one link for each phone: what still runs there would cut the next one when it ends. */
  #vacate(device: Device, { isErrand, signal }: Visitor): Promise<unknown> {
    signal?.throwIfAborted();
    const address = addressOf(device);
    const own = this.#ownLinks.get(address);
    const shared = this.#shared?.link.address === address ? this.#shared : undefined;
    if (isErrand && (own || shared?.users)) {
      throw new DeviceConnectionException('Somebody uses the link to it');
    }
    return Promise.all([own?.then((link) => link.giveUp()).catch(() => 0), shared?.link.giveUp()]);
  }

  /** For when the link that leads to all lights leads to one of them no more. */
  async giveUpShared({ isErrand }: Visitor): Promise<void> {
    if (!(isErrand && this.#shared?.users)) await this.#shared?.link.giveUp();
  }

  /** Gives the link that leads to all lights: through the light itself if it is heard, else through any other. */
  async join(device: Device, visitor: Visitor): Promise<MeshLease> {
    return this.#opening.run(async () => {
      clearTimeout(this.#closing);
      const shared = this.#shared ?? { link: await this.#openAny(device, visitor), users: 0 };
      if (shared !== this.#shared) {
        this.#shared = shared;
        shared.link.onClosed(() => {
          if (this.#shared === shared) this.#shared = undefined;
        });
      }
      shared.users += 1;
      const { link } = shared;
      const messages = messagesOf(link, visitor.signal);
      return { link, messages, release: async () => this.#leave(shared) };
    });
  }

  #leave(shared: SharedLink): void {
    shared.users -= 1;
    if (shared.users > 0 || shared !== this.#shared) return;
    this.#closing = setTimeout(() => {
      this.#shared = undefined;
      void shared.link.close();
    }, KEPT_MS);
  }

  async #openAny(device: Device, visitor: Visitor): Promise<MeshLink> {
    // Another phone may just be resetting a light that has left the home: it soon passes on nothing any more.
    // Those that leave together still need each other.
    const isLeaving = device.hasLeftHome;
    const leadsOn = (light: Device) => isLeaving || !light.hasLeftHome;
    const own = device.rssi === undefined ? [] : [device];
    for (const wayIn of new Set([...own, ...this.#around.waysIn().filter(leadsOn)])) {
      try {
        return await this.#openThrough(wayIn, QUICK_STEP_MS, leadsOn);
      } catch (error) {
        logDebug('OpenLinks', `no way in through ${wayIn.name}: ${error}`);
        const isHome = standingOf(this.#around.manager.kept, wayIn) === 'home';
        if (wayIn === device && !isHome) throw error;
        this.noteMissed(wayIn, visitor);
      }
    }
    // Whoever wants another light meanwhile would wait for the end of the search.
    const found = visitor.isErrand ? undefined : await this.#around.findWayIn(leadsOn);
    if (found === undefined) throw new DeviceNotOnlineException();
    return this.#openThrough(found, STEP_MS, leadsOn);
  }

  async #openThrough(
    wayIn: Device,
    stepMs: number,
    leadsOn: (light: Device) => boolean,
  ): Promise<MeshLink> {
    const { manager } = this.#around;
    const isInside = () => nodeOf(manager.network, wayIn.code) !== undefined && leadsOn(wayIn);
    const link = await MeshLink.open(this.#around, addressOf(wayIn), { stepMs, leadsOn: isInside });
    if (link.isOutside) {
      // The light's news of that comes later: the phone has connected it at once.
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
        // Another link may lead through it again.
        if (this.#throughLights.get(wayIn) !== link) return;
        this.#throughLights.delete(wayIn);
        setWayIn(false);
      }, RETURN_MS),
    );
    return link;
  }
}

const messagesOf = ({ messages }: MeshLink, signal: AbortSignal | undefined): MeshMessages =>
  signal ? messages.until(signal) : messages;

/** By which a light's own radio is reached. */
function addressOf({ code, addresses }: Device): string {
  const address = addresses.get('bleMesh');
  if (address === undefined || address === code) throw new DeviceNotOnlineException();
  return address;
}
