import { computed, makeObservable, observable, reaction, runInAction, when } from 'mobx';
import { logDebug, logError } from '../../base/log';
import { Mutex } from '../../base/Mutex';
import { madeOnce } from '../../base/madeOnce';
import { pause } from '../../base/waiting';
import { DeviceNotOnlineException } from '../command/DeviceExceptions';
import type { Device } from '../records/Device';
import { connectAny } from './connectAny';
import type { DeviceController, StartOptions } from './DeviceController';
import { type DeviceTarget, leaderOf, listenersOf } from './DeviceTarget';

const LOCATE_TIMEOUT_MS = 7000;
const ROUND_PAUSE_MS = 2000;
/** After so long, people who wait for a light are told that it can't be had. The light is still looked for. */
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
  /** Somebody has given the device a new password meanwhile. False if the user doesn't know it. */
  unlock?: (controller: DeviceController, password: string) => Promise<boolean>;
  /** The app itself has no connection to anything, which says nothing of any light. Observable. */
  isCutOff?: () => boolean;
}

/**
 * Keeps the target of an open page connected. A device that drops is connected again or looked for, as long as the
 * page is open.
 */
export class ConnectionKeeper {
  readonly #parts: KeeperParts;
  readonly #target: DeviceTarget;
  readonly #waysAtFirst: readonly Way[];
  /** Radio links are opened one after the other. */
  readonly #radio = new Mutex();
  /** Ways to lights that have been looked for in vain. */
  readonly #missed = observable.set<Way>([], { deep: false });
  /**
   * Ways to lights whose password somebody is just typing. The lights have answered, and wait for as long as that
   * takes.
   */
  readonly #locked = new Set<Way>();
  readonly #isCutOff: () => boolean;
  /** Since when lights could have been found. */
  #searchableSince = -Infinity;

  constructor(target: DeviceTarget, parts: KeeperParts) {
    this.#parts = parts;
    this.#target = target;
    this.#waysAtFirst = waysTo(target);
    this.#isCutOff = parts.isCutOff ?? (() => false);
    makeObservable(this, { isLost: computed });
  }

  /** Nobody has been found, which goes on. */
  get isLost(): boolean {
    const isThere = ({ device }: DeviceController) => device.isConnected || device.isReserved;
    const ways = this.#ways;
    return ways.length > 0 && ways.every((way) => this.#missed.has(way) && !way.some(isThere));
  }

  /** Another phone may change a group while its page is open. */
  get #ways(): readonly Way[] {
    const target = this.#target;
    const isSet = target.kind === 'group' && target.group.kind === 'set';
    return target.kind === 'single' || isSet ? this.#waysAtFirst : waysTo(target);
  }

  /** Keeps all ways connected until the returned function is called, which leaves the connections as they are. */
  watch(): () => void {
    const kept = new Map<Way, AbortController>();
    const stopFollowing = reaction(this.#isCutOff, () => {
      this.#searchableSince = performance.now();
    });
    const begin = (way: Way) => {
      const ending = new AbortController();
      kept.set(way, ending);
      this.#keep(way, ending.signal).catch((error) => {
        if (!ending.signal.aborted) logError('ConnectionKeeper', error);
      });
    };
    const letGo = (way: Way) => {
      kept.get(way)?.abort();
      kept.delete(way);
      const staying = new Set([...kept.keys()].flat());
      for (const controller of way.filter((each) => !staying.has(each))) {
        controller.disconnect().catch((error) => logError('ConnectionKeeper', error));
      }
    };
    const stopKeeping = reaction(
      () => this.#ways,
      (ways) => {
        for (const way of ways) if (!kept.has(way)) begin(way);
        for (const way of [...kept.keys()]) if (!ways.includes(way)) letGo(way);
      },
      { fireImmediately: true },
    );
    const target = this.#target;
    const stopKeepingInStep = target.kind === 'group' ? target.group.keepInStep() : undefined;
    return () => {
      stopKeeping();
      for (const ending of kept.values()) ending.abort();
      stopFollowing();
      stopKeepingInStep?.();
    };
  }

  /** Counts no light as missed any more: the user sees that they are tried again. */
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
    const usable = way.filter(({ device }) => device.usableKinds.length > 0);
    const isBack = await connectAny(
      usable,
      (controller, ending) => this.#connect(controller, way, ending),
      signal,
    );
    if (isBack) return;
    const devices = way.map(({ device }) => device);
    const found = await this.#parts.locate(devices, LOCATE_TIMEOUT_MS, signal);
    const controller = way.find(({ device }) => device === found);
    if (controller) await this.#connect(controller, way, signal);
  }

  #note(way: Way, isBack: boolean): void {
    // If the app was cut off a moment ago, no light is to blame for having gone.
    const wasCutOff = performance.now() - this.#searchableSince < PATIENCE_MS;
    if (!isBack && (this.#isCutOff() || wasCutOff || this.#locked.has(way))) return;
    runInAction(() => {
      if (isBack) this.#missed.delete(way);
      else this.#missed.add(way);
    });
  }

  async #connect(controller: DeviceController, way: Way, signal: AbortSignal): Promise<boolean> {
    const { device } = controller;
    const { quietly = (connect) => connect(), unlock = async () => true } = this.#parts;
    // Members of other groups have no password to ask for.
    const isUnlocked = leaderOf(this.#target) ? 'unlessNew' : true;
    const connect = (options?: StartOptions) =>
      controller.connect({ isUnlocked, retries: 0, isNetworkFirst: true, ...options }, signal);
    try {
      const open = () => (device.opensInTurn ? quietly(connect) : connect());
      // Several lights of a mesh are tried at once: their links take turns by themselves.
      const isInTurn = device.opensInTurn && way.length === 1;
      const { password } = await (isInTurn ? this.#radio.run(open) : open());
      if (password === undefined) return device.isConnected;
      this.#note(way, true);
      this.#locked.add(way);
      const isKnown = await unlock(controller, password).finally(() => this.#locked.delete(way));
      if (isKnown) await connect({ isUnlocked: true });
      else await controller.disconnect();
    } catch (error) {
      signal.throwIfAborted();
      const isMemberGone =
        this.#target.kind === 'group' && error instanceof DeviceNotOnlineException;
      const text = isMemberGone ? `_reconnectDeviceGroup: ${error.name}` : `not back yet: ${error}`;
      logDebug('ConnectionKeeper', text);
    }
    return device.isConnected;
  }
}

/** Lights of which one has to be connected. */
type Way = readonly DeviceController[];

const wayOf = madeOnce((listener: DeviceController): Way => [listener]);

/** In a mesh, each light passes on what is for the others. */
function waysTo(target: DeviceTarget): readonly Way[] {
  const listeners = listenersOf(target);
  const isMesh = target.kind === 'group' && target.group.kind === 'mesh';
  return isMesh ? [listeners] : listeners.map(wayOf);
}
