/*
 * Reads and writes the colors as rows of one table, found by device code and slot number. It keeps
 * no copy of its own, so each load asks the rows again.
 */
import type { Argb } from '../base/color';
import { serviceKey } from '../shell/services';
import { type LightRows, LightRowsService } from './LightRows';
import { customColorTable } from './tables/channels';

/** The user's own colors, kept for each device in numbered slots. */
export class CustomColors {
  readonly #rows: LightRows;

  constructor(rows: LightRows) {
    this.#rows = rows;
  }

  /** By slot. */
  async load(deviceCode: string): Promise<ReadonlyMap<number, Argb>> {
    const rows = await this.#rows.list(customColorTable, deviceCode);
    // Slots without a row are left out, not filled: with rows for 0 and 4, the map has two entries
    // and `get(1)` is undefined.
    return new Map(rows.map(({ colorIndex, color }) => [colorIndex, color]));
  }

  async save(deviceCode: string, colorIndex: number, color: Argb): Promise<void> {
    await this.#rows.put(customColorTable, deviceCode, { colorIndex }, { colorIndex, color });
  }
}

export const CustomColorsService = serviceKey(
  'CustomColors',
  (services) => new CustomColors(services.get(LightRowsService)),
);
