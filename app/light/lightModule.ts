import { CloudClientService } from '../cloud/CloudClient';
import { showProgressOverlay } from '../common/notice/showProgressOverlay';
import { showErrorToast } from '../common/notice/toasts';
import { BleTransport } from '../device/link/transports/BleTransport';
import { LanTransport } from '../device/link/transports/LanTransport';
import { RelayTransport } from '../device/link/transports/RelayTransport';
import { DeviceControllers, DeviceControllersService } from '../device/session/DeviceControllers';
import { storedDrivers } from '../device/session/LastDrivers';
import type { AppModule } from '../shell/AppModule';
import { NavigatorService } from '../shell/Navigator';
import { route } from '../shell/pages/route';
import { PlatformService } from '../shell/platform';
import { devicePassword, forgottenPassword } from './pages';
import { tellOfMissedChange } from './tellOfMissedChange';

export const sessionModule: AppModule = {
  name: 'session',
  routes: [
    route(devicePassword, {
      theme: 'home',
      load: async () => (await import('./connect/DevicePasswordPage')).DevicePasswordPage,
    }),
    route(forgottenPassword, {
      theme: 'home',
      load: async () => (await import('./connect/ForgottenPasswordPage')).ForgottenPasswordPage,
    }),
  ],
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
          { lastDrivers: storedDrivers, onMissed: tellOfMissedChange },
        ),
    );
  },
};
