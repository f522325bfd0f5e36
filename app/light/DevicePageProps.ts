import type { DeviceTarget } from '../device/session/DeviceTarget';

/** What the pages that operate a device or a group are opened with. */
export interface DevicePageProps {
  target: DeviceTarget;
  /** It has just been added. */
  isNew?: boolean;
}
