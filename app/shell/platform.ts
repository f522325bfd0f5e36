import type { Platform } from '../platform/Platform';
import { serviceKey } from './services';

export const PlatformService = serviceKey<Platform>('Platform');
