import type { FirmwareUpdateInfo } from '../../cloud/firmwareRecords';
import type { DeviceTarget } from '../../device/session/DeviceTarget';

export const FIRMWARE_PATH = '/home/device/ota';

/** What the page that installs new firmware is opened with. */
export interface FirmwarePageProps {
  target: DeviceTarget;
  /** What the cloud offers; the page asks for it without this. */
  updates?: FirmwareUpdateInfo;
  /** Which of the controller's processors it is for. */
  mcuType?: number;
  /** Installs the newest firmware, even in the place of the same one. */
  isForced?: boolean;
}
