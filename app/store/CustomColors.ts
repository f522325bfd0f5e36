import type { Argb } from '../base/color';
import { serviceKey } from '../shell/services';
import type { DeviceRepository } from './DeviceRepository';
import type { LocalStore } from './LocalStore';
import { customColorTable } from './tables/channels';

/** The user's own colors, kept for each device in numbered slots. */
export class CustomColors {
  readonly #store: LocalStore;
  readonly #devices: DeviceRepository;

  constructor(store: LocalStore, devices: DeviceRepository) {
    this.#store = store;
    this.#devices = devices;
  }

  /** By slot. A device that isn't stored has none. */
  async load(deviceCode: string): Promise<ReadonlyMap<number, Argb>> {
    const deviceId = this.#devices.find(deviceCode)?.id;
    if (deviceId === undefined) return new Map();
    const rows = await this.#store.table(customColorTable).list({ deviceId });
    return new Map(rows.map(({ colorIndex, color }) => [colorIndex, color]));
  }

  async save(deviceCode: string, colorIndex: number, color: Argb): Promise<void> {
    const deviceId = this.#devices.find(deviceCode)?.id;
    if (deviceId === undefined) return;
    await this.#store.transaction(async (tables) => {
      const table = tables.table(customColorTable);
      const place = { deviceId, colorIndex };
      if ((await table.update(place, { color })) === 0) await table.insert({ ...place, color });
    });
  }
}

export const CustomColorsService = serviceKey<CustomColors>('CustomColors');
