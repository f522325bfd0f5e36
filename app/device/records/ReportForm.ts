import type { DeviceModel } from '../catalogue/DeviceModel';
import type { DeviceConfigData } from './DeviceConfigData';
import type { ReportedConfig } from './ReportedConfig';

/** What the app knows of a controller besides its report. */
export interface ReportSource {
  readonly model: DeviceModel;
  /** Id of the light driver that a controller last reported. */
  readonly lastDriver?: number | undefined;
}

/** How a family of controllers reports: its answer to `getCompositionData`. */
export interface ReportForm {
  /** The record of a controller that has not reported yet. */
  assume(source: ReportSource): DeviceConfigData;
  /** What the controller tells, and nothing else. A part that can't be read is left out and logged. */
  read(answer: Uint8Array, source: ReportSource): ReportedConfig;
  /** The answer with which a controller would report the record. */
  write(config: DeviceConfigData): Uint8Array;
}
