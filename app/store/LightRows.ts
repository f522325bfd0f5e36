import { serviceKey } from '../shell/services';
import type { DeviceRepository } from './DeviceRepository';
import { lightIdOf } from './deviceCode';
import type { LocalStore } from './LocalStore';
import type { TableDefinition } from './TableDefinition';
import type { Condition, Stored } from './TableStore';

interface Owned {
  deviceId?: number;
}

/** What the phone keeps for single lights: names of their parts, colors of the user. */
export class LightRows {
  readonly #store: LocalStore;
  readonly #devices: DeviceRepository;

  constructor(store: LocalStore, devices: DeviceRepository) {
    this.#store = store;
    this.#devices = devices;
  }

  /** Changes whenever the light is removed, with all that was kept for it, or added. Observable. */
  ownerOf(code: string): number | undefined {
    return this.#devices.find(code)?.id;
  }

  list<Row extends Owned>(table: TableDefinition<Row>, code: string): Promise<Stored<Row>[]> {
    return this.#store.table(table).list(this.#of<Row>(code));
  }

  /** `place` is all but the light that a row is found by. */
  async put<Row extends Owned>(
    table: TableDefinition<Row>,
    code: string,
    place: Condition<Row>,
    row: Row,
  ): Promise<void> {
    const deviceId = lightIdOf(code);
    await this.#store.put(table, { ...place, ...this.#of<Row>(code) }, { ...row, deviceId });
  }

  async remove<Row extends Owned>(
    table: TableDefinition<Row>,
    code: string,
    place: Condition<Row>,
  ): Promise<void> {
    await this.#store.table(table).remove({ ...place, ...this.#of<Row>(code) });
  }

  /** Older versions of the app knew lights by the numbers of their rows. */
  #of<Row extends Owned>(code: string): Condition<Row> {
    const row = this.#devices.find(code);
    return { deviceId: [lightIdOf(code), ...(row ? [row.id] : [])] } as unknown as Condition<Row>;
  }
}

export const LightRowsService = serviceKey<LightRows>('LightRows');
