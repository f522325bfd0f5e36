import { computed, makeObservable, observable, reaction, runInAction, when } from 'mobx';
import { logDebug, logError } from '../../base/log';
import { Mutex } from '../../base/Mutex';
import { pause } from '../../base/waiting';
import type { ConnectionCapability } from '../enumerations';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import { type DeviceTarget, listenersOf } from './DeviceTarget';

const LOCATE_TIMEOUT_MS = 7000;
const ROUND_PAUSE_MS = 2000;
/** Whoever waits for a light learns after so long that it can't be had, while it is still looked for. */
const PATIENCE_MS = 5000;

export interface KeeperParts {
  /** Looks until one of the devices has been heard again. */
  locate: (
    devices: readonly Device[],
    timeLimitMs: number,
    signal: AbortSignal,
  ) => Promise<Device | undefined>;
  /** Keeps the radio from searching, which gets in the way of connecting. */
  quietly?: <T>(connect: () => Promise<T>) => Promise<T>;
  onReconnected?: (controller: DeviceController) => void;
  /** The app itself has no connection to anything, which says nothing of any light. Observable. */
  isCutOff?: () => boolean;
}

/** `partly`: some members of a group are gone. `lost`: nobody has been found, which goes on. */
export type KeeperState = 'connected' | 'partly' | 'reconnecting' | 'lost';

/**
 * Keeps the target of an open page connected. A device that drops is connected again or looked
 * for, as long as the page is open; the page only shows `state`.
 */
export class ConnectionKeeper {
  readonly #parts: KeeperParts;
  readonly #target: DeviceTarget;
  readonly #ways: readonly Way[];
  /** It opens one link after the other. */
  readonly #radio = new Mutex();
  /** Those that have been looked for in vain. */
  readonly #missed = observable.set<Way>([], { deep: false });
  readonly #isCutOff: () => boolean;
  /** Since when lights could have been found. */
  #searchableSince = -Infinity;

  constructor(target: DeviceTarget, parts: KeeperParts) {
    this.#parts = parts;
    this.#target = target;
    this.#ways = waysTo(target);
    this.#isCutOff = parts.isCutOff ?? (() => false);
    makeObservable(this, { state: computed });
  }

  get state(): KeeperState {
    const isThere = ({ device }: DeviceController) => device.isConnected || device.isReserved;
    const gone = this.#ways.filter((way) => !way.some(isThere));
    if (gone.length === 0) return 'connected';
    if (gone.length < this.#ways.length) return 'partly';
    return gone.every((way) => this.#missed.has(way)) ? 'lost' : 'reconnecting';
  }

  /** Until the returned function is called; that leaves the connections as they are. */
  watch(): () => void {
    const ending = new AbortController();
    const stopFollowing = reaction(this.#isCutOff, () => {
      this.#searchableSince = performance.now();
    });
    for (const way of this.#ways) {
      this.#keep(way, ending.signal).catch((error) => {
        if (!ending.signal.aborted) logError('ConnectionKeeper', error);
      });
    }
    const target = this.#target;
    const partMembers = target.kind === 'group' ? target.group.keepInStep() : undefined;
    return () => {
      ending.abort();
      stopFollowing();
      partMembers?.();
    };
  }

  /** Shows the user that it is being tried again. */
  retry(): void {
    runInAction(() => this.#missed.clear());
  }

  async #keep(way: Way, signal: AbortSignal): Promise<void> {
    const isWanted = () =>
      way.every(({ device }) => device.link === 'disconnected' && !device.isReserved);
    for (;;) {
      await when(() => isWanted() && !this.#isCutOff(), { signal });
      const late = setTimeout(() => this.#note(way, false), PATIENCE_MS);
      try {
        await this.#reconnect(way, signal);
      } finally {
        clearTimeout(late);
      }
      const back = way.find(({ device }) => device.isConnected);
      this.#note(way, back !== undefined);
      if (back) this.#parts.onReconnected?.(back);
      else await pause(ROUND_PAUSE_MS, signal);
    }
  }

  async #reconnect(way: Way, signal: AbortSignal): Promise<void> {
    for (const controller of way.filter(({ device }) => device.usableKinds.length > 0)) {
      if (await this.#connect(controller, signal)) return;
    }
    const devices = way.map(({ device }) => device);
    const found = await this.#parts.locate(devices, LOCATE_TIMEOUT_MS, signal);
    const controller = way.find(({ device }) => device === found);
    if (controller) await this.#connect(controller, signal);
  }

  /** The app was cut off a moment ago, so that no light is to blame for having gone. */
  get #wasCutOff(): boolean {
    return performance.now() - this.#searchableSince < PATIENCE_MS;
  }

  #note(way: Way, isBack: boolean): void {
    if (!isBack && (this.#isCutOff() || this.#wasCutOff)) return;
    runInAction(() => {
      if (isBack) this.#missed.delete(way);
      else this.#missed.add(way);
    });
  }

  async #connect(controller: DeviceController, signal: AbortSignal): Promise<boolean> {
    const { device } = controller;
    const { quietly = (connect) => connect() } = this.#parts;
    const connect = (kind?: ConnectionCapability) =>
      controller.connect({ isUnlocked: true, retries: 0, ...(kind && { kind }) }, signal);
    try {
      // By radio it would be there for this phone alone.
      if (this.#wasCutOff && device.usableKinds.includes('lan')) {
        const overNetwork = await connect('lan').catch(() => undefined);
        if (overNetwork) return true;
        signal.throwIfAborted();
      }
      if (device.opensInTurn) await this.#radio.run(() => quietly(connect));
      else await connect();
    } catch (error) {
      signal.throwIfAborted();
      logDebug('ConnectionKeeper', `not back yet: ${error}`);
    }
    return device.isConnected;
  }
}

/** Lights of which one has to be connected. */
type Way = readonly DeviceController[];

/** In a mesh, each light passes on what is for the others. */
function waysTo(target: DeviceTarget): readonly Way[] {
  const listeners = listenersOf(target);
  const isMesh = target.kind === 'group' && target.group.kind === 'mesh';
  return isMesh ? [listeners] : listeners.map((listener) => [listener]);
}
