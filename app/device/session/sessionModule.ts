import { CloudClientService } from '../../cloud/CloudClient';
import { showProgressOverlay } from '../../common/notice/showProgressOverlay';
import { showErrorToast } from '../../common/notice/toasts';
import type { AppModule } from '../../shell/AppModule';
import { NavigatorService } from '../../shell/Navigator';
import { PlatformService } from '../../shell/platform';
import { DeviceControllers, DeviceControllersService } from './DeviceControllers';
import { storedDrivers } from './LastDrivers';
import { BleTransport } from './transports/BleTransport';
import { LanTransport } from './transports/LanTransport';
import { RelayTransport } from './transports/RelayTransport';

export const sessionModule: AppModule = {
  name: 'session',
  setUp: (services) => {
    const notices = {
      showProgress: showProgressOverlay,
      showError: showErrorToast,
      leaveDevicePages: () => services.get(NavigatorService).popToHome(),
    };
    services.register(
      DeviceControllersService,
      () =>
        new DeviceControllers(
          {
            lan: ({ address, heartbeatCode }) =>
              new LanTransport(services.get(PlatformService).network, address, heartbeatCode),
            bluetooth: ({ address }) =>
              new BleTransport(services.get(PlatformService).bluetooth, address),
            remote: ({ address }) =>
              new RelayTransport(services.get(CloudClientService), notices, address),
          },
          storedDrivers,
        ),
    );
  },
};
