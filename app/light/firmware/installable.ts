import type { FirmwareUpdateInfo, FirmwareVersionInfo } from '../../cloud/firmwareRecords';
import { radioLoaderOf } from '../../device/loaders';
import type { Device } from '../../device/records/Device';
import { mcuTypeOf } from './mcuTypeOf';

/**
 * What the app installs of all that is offered: first the firmware of the light's own processor. Firmware for the
 * module beside it goes only to lights that are updated over the network, since they bring it where it belongs. A
 * loader that is met by radio would write it into the processor.
 */
export function installable(
  { mcu, module }: FirmwareUpdateInfo,
  device: Device,
): FirmwareVersionInfo | undefined {
  return mcu ?? (radioLoaderOf(mcuTypeOf(device)) ? undefined : module);
}
