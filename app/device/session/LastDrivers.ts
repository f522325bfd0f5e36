import { logError } from '../../shell/log';
import { preference } from '../../shell/preferences';

/**
 * How each tarnel controller drove its light when it last reported. The pages that it gets while it
 * can't be asked depend on it.
 */
export interface LastDrivers {
  find(deviceCode: string): number | undefined;
  keep(deviceCode: string, lightDriverType: number): void;
}

/** They outlive the app, under the code of the device. */
export const storedDrivers: LastDrivers = {
  find: (deviceCode) => preference(deviceCode, 'integer').get(),
  keep(deviceCode, lightDriverType) {
    const stored = preference(deviceCode, 'integer');
    if (stored.get() === lightDriverType) return;
    stored.set(lightDriverType).catch((error) => logError('LastDrivers', error));
  },
};
