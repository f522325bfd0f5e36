import { preference } from '../../shell/preferences';

/** A number for each device. */
export interface DeviceNumbers {
  find(deviceCode: string): number | undefined;
  keep(deviceCode: string, value: number): void;
}

/**
 * How each tarnel controller drove its light when it last reported. The pages that it gets while it
 * can't be asked depend on it.
 */
export const storedDrivers = storedNumbers('');

/** By how many minutes the phone's clock was ahead of UTC when each light was last told the time. */
export const storedClockOffsets = storedNumbers('clock:');

/** They outlive the app, under the code of the device. */
function storedNumbers(prefix: string): DeviceNumbers {
  const storedFor = (deviceCode: string) => preference(prefix + deviceCode, 'integer');
  return {
    find: (deviceCode) => storedFor(deviceCode).get(),
    keep(deviceCode, value) {
      const stored = storedFor(deviceCode);
      if (stored.get() !== value) stored.keep(value);
    },
  };
}
