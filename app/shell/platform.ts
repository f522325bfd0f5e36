import type { Platform } from '../platform/Platform';
import { serviceKey, services } from './services';

export const PlatformService = serviceKey<Platform>('Platform');

/** The app has lost its host, and hears of nobody else: a notice says so. Observable. */
export const isCutOff = (): boolean => services.get(PlatformService).isCutOff === true;
