import { computed, makeObservable, observable, reaction, runInAction, when } from 'mobx';
import { logDebug, logError } from '../../base/log';
import { Mutex } from '../../base/Mutex';
import { pause } from '../../base/waiting';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import type { DeviceTarget } from './DeviceTarget';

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
  readonly #kept: readonly DeviceController[];
  /** It opens one link after the other. */
  readonly #radio = new Mutex();
  /** Devices that have been looked for in vain. */
  readonly #missed = observable.set<string>();
  readonly #isCutOff: () => boolean;
  /** Since when lights could have been found. */
  #searchableSince = -Infinity;

  constructor(target: DeviceTarget, parts: KeeperParts) {
    this.#parts = parts;
    this.#target = target;
    this.#kept = keptOf(target);
    this.#isCutOff = parts.isCutOff ?? (() => false);
    makeObservable(this, { state: computed });
  }

  get state(): KeeperState {
    const gone = this.#kept.filter(({ device }) => !device.isConnected && !device.isReserved);
    if (gone.length === 0) return 'connected';
    if (gone.length < this.#kept.length) return 'partly';
    return gone.every(({ device }) => this.#missed.has(device.code)) ? 'lost' : 'reconnecting';
  }

  /** Until the returned function is called; that leaves the connections as they are. */
  watch(): () => void {
    const ending = new AbortController();
    const stopFollowing = reaction(this.#isCutOff, () => {
      this.#searchableSince = performance.now();
    });
    for (const controller of this.#kept) {
      this.#keep(controller, ending.signal).catch((error) => {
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

  async #keep(controller: DeviceController, signal: AbortSignal): Promise<void> {
    const { device } = controller;
    for (;;) {
      const isWanted = () => device.link === 'disconnected' && !device.isReserved;
      await when(() => isWanted() && !this.#isCutOff(), { signal });
      const late = setTimeout(() => this.#note(device, false), PATIENCE_MS);
      try {
        await this.#reconnect(controller, signal);
      } finally {
        clearTimeout(late);
      }
      this.#note(device, device.isConnected);
      if (device.isConnected) this.#parts.onReconnected?.(controller);
      else await pause(ROUND_PAUSE_MS, signal);
    }
  }

  async #reconnect(controller: DeviceController, signal: AbortSignal): Promise<void> {
    const { device } = controller;
    if (device.usableKinds.length > 0 && (await this.#connect(controller, signal))) return;
    const found = await this.#parts.locate([device], LOCATE_TIMEOUT_MS, signal);
    if (found) await this.#connect(controller, signal);
  }

  #note({ code }: Device, isBack: boolean): void {
    const wasSearchable = performance.now() - this.#searchableSince >= PATIENCE_MS;
    if (!isBack && (this.#isCutOff() || !wasSearchable)) return;
    runInAction(() => {
      if (isBack) this.#missed.delete(code);
      else this.#missed.add(code);
    });
  }

  async #connect(controller: DeviceController, signal: AbortSignal): Promise<boolean> {
    const { device } = controller;
    const { quietly = (connect) => connect() } = this.#parts;
    const connect = () => controller.connect({ isUnlocked: true, retries: 0 }, signal);
    try {
      if (device.usableKinds[0] === 'lan') await connect();
      else await this.#radio.run(() => quietly(connect));
    } catch (error) {
      signal.throwIfAborted();
      logDebug('ConnectionKeeper', `not back yet: ${error}`);
    }
    return device.isConnected;
  }
}

/** A set is reached through its host, a mesh group through any of its members. */
function keptOf(target: DeviceTarget): readonly DeviceController[] {
  if (target.kind === 'single') return [target.controller];
  const { kind, host, members } = target.group;
  return kind === 'hosted' && host ? [host] : members;
}
