import type { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import type { Welcome } from '../app/platform/host/protocol';
import type { Platform } from '../app/platform/Platform';

/** What stands behind the page's platform interfaces. */
export interface HostPlatform extends Omit<Platform, 'phone' | 'firmware'>, Welcome {
  firmware: FirmwareJobs;
}
