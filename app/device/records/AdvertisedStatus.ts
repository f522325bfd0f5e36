import type { DeviceRole } from '../enumerations';

/** What a controller tells everyone around it, without a connection. */
export interface AdvertisedStatus {
  /** The device runs its firmware loader, and takes nothing but new firmware. */
  bootMode: boolean;
  /** The type of the processor that waits for firmware, if the loader tells. */
  mcuType?: number | undefined;
  /** Its place in a set of controllers. */
  role?: DeviceRole | undefined;
  groupIndex?: number;
  powerKnown: boolean;
  powerOn: boolean;
  level?: number;
}
