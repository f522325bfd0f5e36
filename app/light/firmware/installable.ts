import type { FirmwareUpdateInfo, FirmwareVersionInfo } from '../../cloud/firmwareRecords';
import { familyOf } from '../../device/families/familyOf';
import type { Device } from '../../device/records/Device';

/**
 * What the app installs of all that is offered: first the firmware of the light's own processor, and that of the
 * module beside it only where it can't end in the processor.
 */
export const installable = (
  { mcu, module }: FirmwareUpdateInfo,
  { model }: Pick<Device, 'model'>,
): FirmwareVersionInfo | undefined =>
  mcu ?? (familyOf(model).firmware?.sortsImages ? module : undefined);
