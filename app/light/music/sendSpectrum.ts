import { logDebug } from '../../base/log';
import { runOnTarget } from '../../device/session/DeviceTarget';
import type { Spectrum } from '../../platform/Sound';
import type { Light } from '../Light';

/** From here on, a band is heard. */
const AUDIBLE = 10;

export const isAudible = (spectrum: Spectrum): boolean =>
  spectrum.some((level) => level >= AUDIBLE);

/**
 * Has a light follow the sound of this moment. Nobody misses one that doesn't arrive: the next is on
 * its way.
 */
export function sendSpectrum({ target }: Light, spectrum: Spectrum): void {
  if (!isAudible(spectrum)) return;
  runOnTarget(target, (device) => device.sendSpectrum(spectrum)).catch((error) =>
    logDebug('sendSpectrum', error),
  );
}
