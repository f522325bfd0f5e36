import { compareStructural, reaction, runInAction } from 'mobx';
import { logDebug, logError, logWarn } from '../../base/log';
import { lightIdOf } from '../../store/deviceCode';
import type { LocalStore } from '../../store/LocalStore';
import { lightingTable } from '../../store/tables/channels';
import type { DeviceModel } from '../catalogue/DeviceModel';
import type { Device } from '../records/Device';
import type { LightsConfigData } from '../records/LightsConfigData';
import { groupedChannelText } from '../records/recordTexts';
import { fromLightingRow, type LightingRow, lastEffectsOf, toLightingRow } from './lightingRow';
import { pendingChanges } from './SentChanges';

/** A tap changes several things, one right after the other: they are stored together. */
const KEEP_AFTER_MS = 50;
/** While a finger drags, values change faster than they are worth keeping. */
const KEEP_EVERY_MS = 1000;
/** The host may just start anew. */
const KEEP_AGAIN_MS = 3000;

/** Whatever the light has been asked for since the app started holds over what was kept before. */
const OLDER_THAN_ALL = Number.NEGATIVE_INFINITY;

/**
 * Controllers of the first generations don't tell all that they were set to, such as how bright their white is, or
 * which effect they played before a color. The phone keeps that for each of them, and gives it back to their records
 * when they connect. What a group showed is kept apart from its members, for those that join it later.
 */
export class KeptLighting {
  readonly #store: LocalStore;

  constructor(store: LocalStore) {
    this.#store = store;
  }

  /** By port. `owner` is the number of a group's row, or that of a light. */
  async list(owner: number): Promise<ReadonlyMap<number, LightingRow>> {
    const rows = await this.#store.table(lightingTable).list({ peripheralGroupId: owner });
    for (const row of rows) {
      const place = `${owner}, channel ${row.channelId}`;
      logDebug('KeptLighting', { toString: () => `${place}: ${groupedChannelText(row)}` });
    }
    return new Map(rows.map((row) => [row.channelId, row]));
  }

  async keep(owner: number, port: number, row: LightingRow): Promise<void> {
    const place = { peripheralGroupId: owner, channelId: port };
    await this.#store.put(lightingTable, place, { ...place, ...row });
  }

  /** To be called before the first report, which counts for more than what is given back here. */
  async giveBack(device: Device): Promise<void> {
    try {
      const kept = await this.list(lightIdOf(device.code));
      for (const [port, lights] of device.config.ports) {
        const row = kept.get(port);
        if (!row) continue;
        const { lfx, ...others } = fromLightingRow(row, device.model);
        const known = new Map<object, object>([
          [lights, others],
          [lights.lfx, lfx],
        ]);
        pendingChanges.learn(known, OLDER_THAN_ALL);
      }
    } catch (error) {
      logWarn('KeptLighting', `${device.name}: ${error}`);
    }
  }

  /** From now on, for as long as the app runs. */
  follow(device: Device): void {
    const ports = () => (device.isConfigKnown ? [...device.config.ports] : []);
    reaction(
      () => ports().map(([, lights]) => lastEffectsOf(lights, device.model)),
      (all) =>
        runInAction(() => {
          for (const [index, [, lights]] of ports().entries())
            lights.lastEffects = all[index] ?? [];
        }),
      { equals: compareStructural },
    );
    this.followPorts(lightIdOf(device.code), device.model, ports);
  }

  /** Keeps what changes of them until the returned function is called; the last change, too. */
  followPorts(
    owner: number,
    model: DeviceModel,
    ports: () => readonly (readonly [port: number, lights: Readonly<LightsConfigData>])[],
  ): () => void {
    const kept = new Map<number, LightingRow>();
    let shown: readonly (readonly [port: number, row: LightingRow])[] = [];
    let timer: ReturnType<typeof setTimeout> | undefined;
    let keptAt = Number.NEGATIVE_INFINITY;
    let isFollowing = true;
    const keepShown = () => {
      clearTimeout(timer);
      timer = undefined;
      keptAt = performance.now();
      for (const [port, row] of shown) {
        if (compareStructural(kept.get(port), row)) continue;
        kept.set(port, row);
        this.keep(owner, port, row).catch((error) => {
          logError('KeptLighting', error);
          // Otherwise a group would go back to an earlier look as soon as it is opened again.
          if (kept.get(port) === row) kept.delete(port);
          if (isFollowing) timer ??= setTimeout(keepShown, KEEP_AGAIN_MS);
        });
      }
    };
    const stopFollowing = reaction(
      () => ports().map(([port, lights]) => [port, toLightingRow(lights, model)] as const),
      (rows) => {
        // Lights that go leave behind what they showed.
        if (rows.length > 0) shown = rows;
        // Soon, since people who load the app anew right after a tap would find what was there before the tap.
        const wait = Math.max(keptAt + KEEP_EVERY_MS - performance.now(), KEEP_AFTER_MS);
        timer ??= setTimeout(keepShown, wait);
      },
      { equals: compareStructural, fireImmediately: true },
    );
    return () => {
      isFollowing = false;
      stopFollowing();
      keepShown();
    };
  }
}
