/*
 * Registers what the rest of the app needs to work with lights: the mesh, releasing and sharing
 * lights, kept lighting and the controllers of devices. Rarely needed code sits behind dynamic
 * imports and is loaded on the first call. Account settings reach the mesh through the services
 * registered here. At the end of the setup followOthers gets the same services.
 */
import { logError } from '../base/log';
import { ReleaseLightsService } from '../cloud/account/settings/releaseLights';
import { ShareNetworkService } from '../cloud/account/settings/shareNetwork';
import { isOfMesh } from '../device/catalogue/DeviceModel';
import { DeviceManagerService } from '../device/discovery/DeviceManager';
import { DeviceControllers, DeviceControllersService } from '../device/session/DeviceControllers';
import { KeptLightingService, keptLightingIn } from '../device/session/forgetfulLights';
import { tellOtherPhones } from '../device/session/newsOfPhones';
import { followSceneLight } from '../device/session/sceneLightInfo';
import type { AppModule } from '../shell/AppModule';
import { NavigatorService } from '../shell/Navigator';
import { PlatformService } from '../shell/platform';
import { DeviceRepositoryService } from '../store/DeviceRepository';
import { LocalStoreService } from '../store/LocalStore';
import { followOthers } from './followOthers';
import { MeshService, meshIn } from './mesh/meshService';
import { tellOfMissedChange } from './tellOfMissedChange';
import { transports } from './transports';

/**
 * These are functions rather than plain imports, so that starting the app doesn't load the
 * modules. A repeated call gets the module that is already loaded.
 */
export const loadErrands = () => import('./errands/startErrands');
const loadLastLooks = () => import('../device/session/LastLooks');
const loadReportLog = () => import('../device/session/logReport');
const loadReleaseLights = () => import('./mesh/releaseLights');

export const lightModule: AppModule = {
  name: 'light',
  setUp: (services) => {
    // A platform may have no otherPhones; the controllers then get no onChanged at all.
    const { otherPhones } = services.get(PlatformService);
    services.register(MeshService, () => meshIn(services));
    // Works in two steps: the first call loads the code, and the function it gives does the
    // releasing. A caller can thus have the code ready before it begins.
    services.register(ReleaseLightsService, () => async () => {
      const { releaseLights } = await loadReleaseLights();
      return () => releaseLights(services);
    });
    services.register(ShareNetworkService, () => async () => {
      const lights = services.get(DeviceManagerService).stored();
      // Without a stored light of a mesh this ends early, so the mesh isn't asked for by people
      // who have none.
      if (!lights.some(({ model }) => isOfMesh(model))) return;
      try {
        await (await services.get(MeshService)()).manager.share();
      } catch (error) {
        // A failure goes to the log and no further, so whoever asked for the sharing sees it end
        // normally.
        logError('ShareNetwork', error);
      }
    });
    services.register(KeptLightingService, () => keptLightingIn(services.get(LocalStoreService)));
    // Looks the device up anew at each call, so followSceneLight gets the extras as they are
    // stored at that moment, or undefined for a device that isn't stored.
    const extrasOf = (code: string) => services.get(DeviceRepositoryService).find(code)?.extras;
    services.register(
      DeviceControllersService,
      () =>
        new DeviceControllers(transports, {
          followScene: (device) => followSceneLight(device, () => extrasOf(device.code)),
          followLook: async (device) => (await loadLastLooks()).followLook(device),
          // Nobody waits for the log, but people do for the first page.
          logReport: (device) =>
            void services
              .get(NavigatorService)
              .untilPainted()
              .then(loadReportLog)
              .then(({ logReport }) => logReport(device))
              .catch(() => undefined),
          keptLighting: services.get(KeptLightingService),
          onMissed: tellOfMissedChange,
          ...(otherPhones && { onChanged: tellOtherPhones(otherPhones) }),
        }),
    );
    followOthers(services);
  },
};
