/*
 * Declares types only: the page's Platform without four members, of which firmware and locks come
 * back with the host's types, joined by the Welcome fields, the radio and the news.
 */
import type { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import type { Welcome } from '../app/platform/host/protocol';
import type { Platform } from '../app/platform/Platform';
import type { LightNews } from './LightNews';
import type { SharedRadio } from './radio/SharedRadio';
import type { SharedLocks } from './SharedLocks';

/** What stands behind the platform interfaces of one phone's page. */
export interface HostPlatform
  extends Omit<Platform, 'phone' | 'firmware' | 'bluetooth' | 'locks'>,
    Welcome {
  firmware: FirmwareJobs;
  radio: SharedRadio;
  news: LightNews;
  locks: SharedLocks;
}
