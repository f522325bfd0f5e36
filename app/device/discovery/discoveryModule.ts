import type { AppModule } from '../../shell/AppModule';
import { PlatformService } from '../../shell/platform';
import { DeviceRepositoryService } from '../../store/DeviceRepository';
import { ModelCatalogueService } from '../catalogue/ModelCatalogue';
import { DeviceManager, DeviceManagerService } from './DeviceManager';
import { DeviceScanner, DeviceScannerService } from './DeviceScanner';

export const discoveryModule: AppModule = {
  name: 'discovery',
  setUp: (services) => {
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
  },
};
