import type { Platform } from '../platform/Platform';
import { serviceKey } from './services';

/** What the phone offers: its network, its files, its radio. Registered before any module is set up. */
export const PlatformService = serviceKey<Platform>('Platform');
