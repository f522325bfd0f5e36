/*
 * Gathers what a network setup works with: services from the registry it is given, two parts of
 * the platform, and two plain functions that are passed on as they are. The lookups happen at each
 * call and not on import, so the services must be obtainable by then.
 */
import { AccountStoreService } from '../../cloud/AccountStore';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { PlatformService } from '../../shell/platform';
import type { Services } from '../../shell/services';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import { askPassword } from '../connect/askPassword';
import { storeDevice } from '../connect/rememberTarget';
import type { NetworkSetupParts } from './NetworkSetup';

export function setupParts(services: Services): NetworkSetupParts {
  const { network, phone } = services.get(PlatformService);
  return {
    account: services.get(AccountStoreService),
    home: services.get(HomeAccountService),
    stored: services.get(DeviceRepositoryService),
    scanner: services.get(DeviceScannerService),
    network,
    phone,
    store: storeDevice,
    askPassword,
  };
}
