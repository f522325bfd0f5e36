/*
 * Registers how the scanner, the device manager and the groups are made from other services. What
 * the scanner hears goes to the manager, and the groups build on the manager.
 */
import type { AppModule } from '../../shell/AppModule';
import { PlatformService } from '../../shell/platform';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import { GroupRepositoryService } from '../../store/GroupRepository';
import { ModelCatalogueService } from '../catalogue/ModelCatalogue';
import { DeviceControllersService } from '../session/DeviceControllers';
import { DeviceGroups, DeviceGroupsService } from './DeviceGroups';
import { DeviceManager, DeviceManagerService } from './DeviceManager';
import { DeviceScanner, DeviceScannerService } from './DeviceScanner';

export const discoveryModule: AppModule = {
  name: 'discovery',
  setUp: (services) => {
    // The platform is passed whole, as the source of both the network and the radio that the
    // scanner takes.
    services.register(DeviceScannerService, () => new DeviceScanner(services.get(PlatformService)));
    services.register(
      DeviceManagerService,
      () =>
        new DeviceManager(
          services.get(DeviceScannerService),
          services.get(DeviceRepositoryService),
          services.get(ModelCatalogueService),
        ),
    );
    // The groups ask for stored devices and models under the same keys as the manager, so both
    // work from the same registrations. The lookups stand inside the factory and run when it is
    // called.
    services.register(
      DeviceGroupsService,
      () =>
        new DeviceGroups({
          manager: services.get(DeviceManagerService),
          controllers: services.get(DeviceControllersService),
          storedGroups: services.get(GroupRepositoryService),
          storedDevices: services.get(DeviceRepositoryService),
          models: services.get(ModelCatalogueService),
        }),
    );
  },
};
