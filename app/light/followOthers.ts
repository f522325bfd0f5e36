/*
 * Connects the sources of outside news with the app's record of lights: names, states from the
 * cloud account, and what other phones report. It is called with the service registry and sets up
 * listeners that stay; nothing is returned to stop them.
 */
import { AccountStoreService } from '../cloud/AccountStore';
import { HomeAccountService } from '../cloud/HomeAccount';
import { DeviceManagerService } from '../device/discovery/DeviceManager';
import { DeviceScannerService } from '../device/discovery/DeviceScanner';
import { followNames } from '../device/discovery/followNames';
import { DeviceControllersService } from '../device/session/DeviceControllers';
import { shareHeldLights } from '../device/session/heldLights';
import { followOtherPhones } from '../device/session/newsOfPhones';
import { PlatformService } from '../shell/platform';
import type { Services } from '../shell/services';
import { DeviceRepositoryService } from '../store/DeviceRepository';

/** What others do to the user's lights shows here, whatever page is open. */
export function followOthers(services: Services): void {
  const manager = services.get(DeviceManagerService);
  const controllers = services.get(DeviceControllersService);
  const scanner = services.get(DeviceScannerService);
  const account = services.get(HomeAccountService);
  followNames({
    scanner,
    manager,
    deviceRepository: services.get(DeviceRepositoryService),
    account,
  });
  account.onDeviceStates((devices) => {
    for (const device of devices) manager.takeCloudState(device);
  });
  // Any event of the account store drops the cloud states, which then fill again from
  // onDeviceStates.
  services.get(AccountStoreService).onEvent(() => manager.forgetCloudStates());

  const { otherPhones } = services.get(PlatformService);
  // A platform may have no channel to other phones. Names and cloud states are already followed by
  // then, so what has to work everywhere belongs above this return.
  if (!otherPhones) return;
  shareHeldLights(otherPhones, { manager, controllers });
  // A code that the manager doesn't know gives undefined, and no controller is looked up for it.
  followOtherPhones(otherPhones, (code) => {
    const device = manager.find(code);
    return device && controllers.of(device);
  });
}
