import { runInAction } from 'mobx';
import { logDebug } from '../../../base/log';
import { Mutex } from '../../../base/Mutex';
import type { Bluetooth } from '../../../platform/Bluetooth';
import { DeviceNotOnlineException } from '../../command/DeviceExceptions';
import type { MeshManager } from '../../mesh/network/MeshManager';
import { nodeOf } from '../../mesh/network/MeshNetWork';
import type { Device } from '../../records/Device';
import { MeshLink } from './MeshLink';
import { standingOf } from './standing';

export interface RadioSurroundings {
  bluetooth: Bluetooth;
  manager: MeshManager;
  /** Lights of the network that the radio has lately heard, the nearest first. */
  waysIn(): readonly Device[];
  /** Listens until one of them is heard again that leads on. */
  findWayIn(leadsOn: (light: Device) => boolean): Promise<Device | undefined>;
}

/** One light is as good as another: who doesn't answer at once may have gone. */
const QUICK_STEP_MS = 2000;

/** Whoever goes from light to light uses the same link. */
const KEPT_MS = 5000;

/** A light whose link has ended says again within this time that it is there. */
const RETURN_MS = 3000;

/** A light that couldn't be had by radio isn't tried once more within this time. */
const MISSED_MS = 10_000;

/** A link that somebody uses, maybe with others. */
export interface MeshLease {
  readonly link: MeshLink;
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
  /** When no link to a light could be opened. */
  readonly #missedAt = new WeakMap<Device, number>();

  constructor(around: RadioSurroundings) {
    this.#around = around;
  }

  /** Whether the radio has tried in vain to connect a light, a moment ago. */
  wasMissed(device: Device): boolean {
    return performance.now() - (this.#missedAt.get(device) ?? -Infinity) < MISSED_MS;
  }

  /** Opens a link to a light by itself, in place of any other that the phone has to it: a light has only one. */
  async open(device: Device, stepMs: number): Promise<MeshLease> {
    const address = addressOf(device);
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

  /** Ends the link that leads to all lights; with a light given, only if it leads through that one. */
  async giveUpShared(through?: Device): Promise<void> {
    const link = this.#shared?.link;
    if (!through || link?.address === addressOf(through)) await link?.giveUp();
  }

  /** Gives the link that leads to all lights: through the light itself if it is heard, else through any other. */
  async join(device: Device, stepMs: number): Promise<MeshLease> {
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

  #leave(shared: SharedLink): void {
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
        logDebug('OpenLinks', `no way in through ${wayIn.name}: ${error}`);
        const isHome = standingOf(this.#around.manager.kept, wayIn) === 'home';
        if (wayIn === device && !isHome) throw error;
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

/** By which a light's own radio is reached. */
export function addressOf({ code, addresses }: Device): string {
  const address = addresses.get('bleMesh');
  if (address === undefined || address === code) throw new DeviceNotOnlineException();
  return address;
}
