import type { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import type { Welcome } from '../app/platform/host/protocol';
import type { Platform } from '../app/platform/Platform';
import type { LentLights } from './LentLights';
import type { LightNews } from './LightNews';
import type { SharedRadio } from './radio/SharedRadio';

/** What stands behind the platform interfaces of one phone's page. */
export interface HostPlatform
  extends Omit<Platform, 'phone' | 'firmware' | 'bluetooth' | 'lentLights'>,
    Welcome {
  firmware: FirmwareJobs;
  radio: SharedRadio;
  news: LightNews;
  lentLights: LentLights;
}
