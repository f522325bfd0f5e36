import { logWarn } from '../../../base/log';
import { HomeAccountService } from '../../../cloud/HomeAccount';
import { rootModelOf } from '../../../device/catalogue/DeviceModel';
import { ModelCatalogueService } from '../../../device/catalogue/ModelCatalogue';
import { DeviceManagerService } from '../../../device/discovery/DeviceManager';
import type { Device } from '../../../device/records/Device';
import type { DeviceController } from '../../../device/session/DeviceController';
import { addDevice } from '../../../home/pages';
import { firmware } from '../../../light/pages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { isSetModel } from '../../../store/deviceCode';
import { GroupRepositoryService } from '../../../store/GroupRepository';
import { CAR_MODEL, type Car, leaderOfCar } from './Car';
import { mayJoin } from './mayJoin';
import { isForChassis, isMicrophone } from './places';
import { letGo } from './useFlashing';

/**
 * Has the user choose another controller that may join a car. It is connected then. One that waits for firmware gets
 * that first, and stands on the home page afterwards.
 */
export async function findController(car: Car): Promise<DeviceController | undefined> {
  const leader = leaderOfCar(car);
  const isOutside = leader && isForChassis(leader.device.model.identifier);
  const catalogue = services.get(ModelCatalogueService);
  const models = [
    // The search is named after the first.
    catalogue.modelOf(CAR_MODEL),
    ...catalogue.models
      .filter((model) => model.parent && rootModelOf(model).identifier === CAR_MODEL)
      .filter(({ identifier }) => !isOutside || isMicrophone(identifier)),
  ];
  const own = services.get(DeviceManagerService).stored();
  const navigator = services.get(NavigatorService);
  const found = await navigator.open(addDevice, {
    models,
    returnsConnected: true,
    accepts: isFree,
  });
  if (found?.kind !== 'single') return undefined;
  const { controller } = found;
  if (controller.device.needsFirmware) {
    void navigator.open(firmware, { controller, isForced: true });
    return undefined;
  }
  if (await mayJoin(car, controller)) return controller;
  void letGo(controller);
  // The search has stored somebody else's lamp as the user's own.
  if (!own.includes(controller.device)) {
    const left = services.get(HomeAccountService).remove([controller.device.code], []);
    left.catch((error) => logWarn('findController', error));
  }
  return undefined;
}

/**
 * In none of the user's cars, and leading none of somebody else's. One that was left half-way counts as
 * a member already, or stands on the home page: it is shown all the same.
 */
function isFree({ code, status }: Device): boolean {
  if (status?.role === 'leader') return false;
  const { groups } = services.get(GroupRepositoryService);
  return !groups.some(({ model, deviceCodes }) => isSetModel(model) && deviceCodes.includes(code));
}
