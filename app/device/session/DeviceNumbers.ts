import { type Preference, preference } from '../../shell/preferences';

/** A value for each device. */
interface DeviceValues<Value> {
  find(deviceCode: string): Value | undefined;
  keep(deviceCode: string, value: Value): void;
}

/** How each strip was driven when it last reported. Its pages depend on that, also while it can't be asked. */
export const storedDrivers = storedNumbers('');

/** By how many minutes the phone's clock was ahead of UTC when each light was last told the time. */
export const storedClockOffsets = storedNumbers('clock:');

/** Where each light is: "Europe/Berlin". */
export const storedTimeZones = stored((deviceCode) => preference(`zone:${deviceCode}`, 'string'));

/**
 * The type of the main processor of each light, and of the last light of each model. A light that waits in its loader
 * may not tell which firmware it takes: then that of others of its model is the best guess.
 */
export const storedProcessors = {
  ...storedNumbers('processor:'),
  findFor: (deviceCode: string) =>
    storedProcessors.find(deviceCode) ?? storedProcessors.find(modelIn(deviceCode)),
  keepFor(deviceCode: string, mcuType: number) {
    for (const key of [deviceCode, modelIn(deviceCode)]) storedProcessors.keep(key, mcuType);
  },
};

/** The digits of the maker and of the model. */
const modelIn = (deviceCode: string) => deviceCode.slice(0, 8);

function storedNumbers(prefix: string): DeviceValues<number> {
  return stored((deviceCode) => preference(prefix + deviceCode, 'integer'));
}

/** Values that outlive the app, stored under the code of the device. */
function stored<Value>(
  storedFor: (deviceCode: string) => Preference<Value, undefined>,
): DeviceValues<Value> {
  return {
    find: (deviceCode) => storedFor(deviceCode).get(),
    keep(deviceCode, value) {
      const stored = storedFor(deviceCode);
      if (stored.get() !== value) stored.keep(value);
    },
  };
}
