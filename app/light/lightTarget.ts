import { getLightsConfigData } from '../device/operations/lightsConfig';
import type { LightsConfigData } from '../device/records/LightsConfigData';
import { configOf, controllersOf, type DeviceTarget } from '../device/session/DeviceTarget';

/** The lights that a page shows and changes. */
export function lightsOf(target: DeviceTarget): LightsConfigData {
  return getLightsConfigData(configOf(target), target.at?.ports);
}

/** The way through the cloud is too slow for every value of a drag: only its last one is sent. */
export function isSlow(target: DeviceTarget): boolean {
  return controllersOf(target).some(({ device }) => device.linkKind === 'remote');
}
