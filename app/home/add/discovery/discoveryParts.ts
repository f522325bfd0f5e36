/*
 * Looks up the four services that a DiscoveryModel works with, so that the model itself takes
 * plain objects and needs no service container.
 */
import { DeviceGroupsService } from '../../../device/discovery/DeviceGroups';
import { DeviceManagerService } from '../../../device/discovery/DeviceManager';
import { DeviceScannerService } from '../../../device/discovery/DeviceScanner';
import { DeviceControllersService } from '../../../device/session/DeviceControllers';
import type { Services } from '../../../shell/services';
import type { DiscoveryParts } from './DiscoveryModel';

/**
 * The return type makes the compiler ask for an entry here when DiscoveryParts gains a required
 * part.
 */
export function discoveryParts(services: Services): DiscoveryParts {
  return {
    scanner: services.get(DeviceScannerService),
    manager: services.get(DeviceManagerService),
    groups: services.get(DeviceGroupsService),
    controllers: services.get(DeviceControllersService),
  };
}
