import { computed, makeObservable, observable, runInAction, when } from 'mobx';
import type { Cancellable } from '../../base/Cancellable';
import { logDebug, logError } from '../../shell/log';
import { pause } from '../link/waiting';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import type { DeviceTarget } from './DeviceTarget';

const LOCATE_TIMEOUT_MS = 7000;
const ROUND_PAUSE_MS = 2000;

export interface KeeperParts {
  /** Looks until one of the devices has been heard again. */
  locate: (devices: readonly Device[], timeLimitMs: number) => Cancellable<Device | undefined>;
  onReconnected?: (controller: DeviceController) => void;
}

/** `partly`: some members of a group are gone. `lost`: nobody has been found, which goes on. */
export type KeeperState = 'connected' | 'partly' | 'reconnecting' | 'lost';

/**
 * Keeps the target of an open page connected. A device that drops is connected again or looked
 * for, as long as the page is open; the page only shows `state`.
 */
export class ConnectionKeeper {
  readonly #parts: KeeperParts;
  readonly #kept: readonly DeviceController[];
  /** Devices for which a whole round was in vain. */
  readonly #missed = observable.set<string>();

  constructor(target: DeviceTarget, parts: KeeperParts) {
    this.#parts = parts;
    this.#kept = keptOf(target);
    makeObservable(this, { state: computed });
  }

  get state(): KeeperState {
    const gone = this.#kept.filter(({ device }) => !device.isConnected);
    if (gone.length === 0) return 'connected';
    if (gone.length < this.#kept.length) return 'partly';
    return gone.every(({ device }) => this.#missed.has(device.code)) ? 'lost' : 'reconnecting';
  }

  /** Until the returned function is called; that leaves the connections as they are. */
  watch(): () => void {
    const ending = new AbortController();
    for (const controller of this.#kept) {
      this.#keep(controller, ending.signal).catch((error) => {
        if (!ending.signal.aborted) logError('ConnectionKeeper', error);
      });
    }
    return () => ending.abort();
  }

  /** Shows the user that it is being tried again. */
  retry(): void {
    runInAction(() => this.#missed.clear());
  }

  async #keep(controller: DeviceController, signal: AbortSignal): Promise<void> {
    const { device } = controller;
    for (;;) {
      await when(() => device.link === 'disconnected', { signal });
      const isBack = await this.#reconnect(controller, signal);
      signal.throwIfAborted();
      runInAction(() => {
        if (isBack) this.#missed.delete(device.code);
        else this.#missed.add(device.code);
      });
      if (isBack) this.#parts.onReconnected?.(controller);
      else await pause(ROUND_PAUSE_MS);
    }
  }

  async #reconnect(controller: DeviceController, signal: AbortSignal): Promise<boolean> {
    const { device } = controller;
    if (device.usableKinds.length > 0 && (await this.#start(controller, signal))) return true;
    signal.throwIfAborted();
    const search = this.#parts.locate([device], LOCATE_TIMEOUT_MS);
    signal.addEventListener('abort', search.cancel);
    const found = await search.result;
    signal.removeEventListener('abort', search.cancel);
    return !found.cancelled && found.value !== undefined && this.#start(controller, signal);
  }

  async #start(controller: DeviceController, signal: AbortSignal): Promise<boolean> {
    const attempt = controller.start({ isUnlocked: true, retries: 0 });
    signal.addEventListener('abort', attempt.cancel);
    try {
      const { cancelled } = await attempt.result;
      // Someone else connects it.
      if (cancelled) await when(() => controller.device.link !== 'connecting', { signal });
    } catch (error) {
      logDebug('ConnectionKeeper', `not back yet: ${error}`);
    } finally {
      signal.removeEventListener('abort', attempt.cancel);
    }
    return controller.device.isConnected;
  }
}

/** A set is reached through its host, a mesh group through any of its members. */
function keptOf(target: DeviceTarget): readonly DeviceController[] {
  if (target.kind === 'single') return [target.controller];
  const { kind, host, members } = target.group;
  return kind === 'hosted' && host ? [host] : members;
}
