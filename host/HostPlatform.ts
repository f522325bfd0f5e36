import type { Welcome } from '../app/platform/host/protocol';
import type { Platform } from '../app/platform/Platform';

/** What stands behind the page's platform interfaces. */
export type HostPlatform = Omit<Platform, 'phone'> & Welcome;
