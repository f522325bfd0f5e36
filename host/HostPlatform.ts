import type { Emitter } from '../app/base/Emitter';
import type { FirmwareJobs } from '../app/device/link/firmware/FirmwareJobs';
import type { Welcome } from '../app/platform/host/protocol';
import type { Platform } from '../app/platform/Platform';
import type { SharedRadio } from './radio/SharedRadio';

export interface LightChange {
  device: string;
  /** Who needn't be told. */
  by: unknown;
}

/** What stands behind the platform interfaces of one phone's page. */
export interface HostPlatform extends Omit<Platform, 'phone' | 'firmware' | 'bluetooth'>, Welcome {
  firmware: FirmwareJobs;
  radio: SharedRadio;
  /** Lights that a phone has changed, for the others. */
  changes: Emitter<LightChange>;
}
