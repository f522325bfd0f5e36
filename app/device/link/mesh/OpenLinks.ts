import { runInAction } from 'mobx';
import { logDebug } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import {
  DeviceConnectionException,
  DeviceNotOnlineException,
} from '../../command/DeviceExceptions';
import { familyOf } from '../../families/familyOf';
import type { MeshMessages } from '../../mesh/messages/MeshMessageTransport';
import type { MeshNode } from '../../mesh/network/MeshNetWork';
import type { Device } from '../../records/Device';
import { MeshLink, type MeshRadio, STEP_MS } from './MeshLink';
import { askPlace } from './recallNode';
import { noteOutside, standingOf } from './standing';

export interface RadioSurroundings extends MeshRadio {
  /** All lights that the phone knows. */
  lights(): readonly Device[];
  /** Listens for a while until the radio hears any of them. */
  listen(lights: readonly Device[]): Promise<Device | undefined>;
}

/**
 * Any light can be the way into the mesh: a light that doesn't answer at once may have gone, and the next one is tried.
 */
const QUICK_STEP_MS = 2000;

/** A link is kept for a while after its last use. People go from light to light, and reach the next one at once. */
const KEPT_MS = 5000;

/** By then, a light whose link has ended tells everyone again that it is there. */
const RETURN_MS = 3000;

/** For so long, a light that couldn't be reached isn't tried again over its own radio. */
const SILENT_MS = 10_000;

/** Who wants to speak with a light, and for how long. */
export interface Visitor {
  /** Aborted when nobody wants the visit any more. Whatever the visitor is doing then ends soon. */
  signal?: AbortSignal | undefined;
  /** The app visits the light unasked, and leaves links to people who use them. */
  isErrand?: boolean;
}

/** The right to use a link, which others may use at the same time. */
export interface MeshLease {
  readonly link: MeshLink;
  /** For this visit alone: these messages end with the visit's signal, while the link goes on for others. */
  readonly messages: MeshMessages;
  release(): Promise<void>;
}

/** The phone's radio links to lights of its mesh: one that leads to all of them, and some to single lights. */
export class OpenLinks {
  readonly #around: RadioSurroundings;
  readonly #opening = new Mutex();
  #shared: MeshLink | undefined;
  #closing: ReturnType<typeof setTimeout> | undefined;
  /** When each light has last failed to answer. */
  readonly #silentAt = new WeakMap<Device, number>();

  constructor(around: RadioSurroundings) {
    this.#around = around;
  }

  /** An errand doesn't count: it leaves links to others, and may have failed without asking the light. */
  noteSilence(device: Device, { isErrand, signal }: Visitor): void {
    if (!isErrand && !signal?.aborted) this.#silentAt.set(device, performance.now());
  }

  /** Whether a light has just failed to answer, over its own radio or by way of another light. */
  wasSilent(device: Device): boolean {
    return performance.now() - (this.#silentAt.get(device) ?? -Infinity) < SILENT_MS;
  }

  /**
   * Opens a link to this light alone. A light that was added by a guest has another network, and needs its `manager`.
   */
  async open(device: Device, visitor: Visitor, manager = this.#around.manager): Promise<MeshLease> {
    const { signal } = visitor;
    await this.#vacate(device, visitor);
    const link = await MeshLink.open({ ...this.#around, manager }, addressOf(device), { signal });
    return { link, messages: link.messages.until(signal), release: () => link.close() };
  }

  /** Asks a light that is in a network for its place there. */
  async askPlace(device: Device, visitor: Visitor): Promise<MeshNode | undefined> {
    await this.#vacate(device, visitor);
    return askPlace(this.#around, device, addressOf(device), visitor.signal);
  }

  /**
   * Ends the shared link if it leads through this light. Lights have only one link for each phone, and an old one that
   * ends later would cut the new one. Links to single lights end with the visit that has opened them.
   */
  async #vacate(device: Device, visitor: Visitor): Promise<void> {
    visitor.signal?.throwIfAborted();
    if (this.#shared?.address === addressOf(device)) await this.giveUpShared(visitor);
  }

  /** To be called when the shared link doesn't reach one of the lights any more. */
  async giveUpShared({ isErrand }: Visitor): Promise<void> {
    if (isErrand && this.#shared?.users) {
      throw new DeviceConnectionException('Somebody uses the link');
    }
    await this.#shared?.close();
  }

  /** Gives the link that all lights share: through the light itself if the radio hears it, else through any other. */
  async join(device: Device, visitor: Visitor): Promise<MeshLease> {
    // A remote control listens to nobody but who is connected to it.
    if (familyOf(device.model).sleeps) return this.open(device, visitor);
    return this.#opening.run(async () => {
      clearTimeout(this.#closing);
      const link = this.#shared ?? (await this.#openAny(device, visitor));
      link.users += 1;
      const messages = link.messages.until(visitor.signal);
      return { link, messages, release: async () => this.#leave(link) };
    });
  }

  #leave(link: MeshLink): void {
    link.users -= 1;
    if (link.users > 0 || link !== this.#shared) return;
    this.#closing = setTimeout(() => void link.close(), KEPT_MS);
  }

  async #openAny(device: Device, visitor: Visitor): Promise<MeshLink> {
    // A light that has left the home may just be told to forget the network, and then passes nothing on. Only lights
    // that leave together still need each other as ways in.
    const isLeaving = device.hasLeftHome;
    const isHome = (light: Device) => standingOf(this.#around.manager.kept, light) === 'home';
    const leadsOn = (light: Device) =>
      !familyOf(light.model).sleeps && isHome(light) && (isLeaving || !light.hasLeftHome);
    const lights = this.#around.lights().filter(leadsOn);
    const near = lights
      .filter(({ rssi }) => rssi !== undefined)
      .toSorted((one, other) => (other.rssi ?? 0) - (one.rssi ?? 0));
    for (const wayIn of new Set(device.rssi === undefined ? near : [device, ...near])) {
      try {
        return await this.#openThrough(wayIn, QUICK_STEP_MS, leadsOn);
      } catch (error) {
        logDebug('OpenLinks', `no way in through ${wayIn.name}: ${error}`);
        if (wayIn === device && !isHome(device)) throw error;
        this.noteSilence(wayIn, visitor);
      }
    }
    // An errand doesn't search: people who want another light meanwhile would have to wait until the search has ended.
    const found = visitor.isErrand ? undefined : await this.#around.listen(lights);
    if (found === undefined) throw new DeviceNotOnlineException();
    return this.#openThrough(found, STEP_MS, leadsOn);
  }

  async #openThrough(
    wayIn: Device,
    stepMs: number,
    leadsOn: (light: Device) => boolean,
  ): Promise<MeshLink> {
    const options = { stepMs, leadsOn: () => leadsOn(wayIn) };
    const link = await MeshLink.open(this.#around, addressOf(wayIn), options);
    if (link.isOutside) {
      // The light has been reset. Its own news of that comes only later, as the phone has connected to it at once.
      noteOutside(wayIn, true);
      await link.close();
      throw new DeviceNotOnlineException();
    }
    this.#shared = link;
    setWayIn(wayIn, performance.now());
    link.onClosed(() => {
      if (this.#shared === link) this.#shared = undefined;
      setTimeout(() => {
        // By then, another link may lead through the same light.
        if (this.#shared?.address !== link.address) setWayIn(wayIn, undefined);
      }, RETURN_MS);
    });
    return link;
  }
}

function setWayIn(device: Device, since: number | undefined): void {
  runInAction(() => {
    device.wayIntoMeshSince = since;
  });
}

/** The address of a light's own radio. */
function addressOf({ code, addresses }: Device): string {
  const address = addresses.get('bleMesh');
  if (address === undefined || address === code) throw new DeviceNotOnlineException();
  return address;
}
