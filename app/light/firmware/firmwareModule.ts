/*
 * Waits until an update is stored as unfinished or a stored light needs firmware, and only then
 * loads and starts the loop that finishes updates. The condition fires once, which is enough
 * because that loop never ends by itself.
 */
import { when } from 'mobx';
import { logError } from '../../base/log';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import type { AppModule } from '../../shell/AppModule';
import { storedUpdates } from './storedUpdates';

export const firmwareModule: AppModule = {
  name: 'firmware',
  setUp: (services) => {
    const manager = services.get(DeviceManagerService);
    const isAnyUnfinished = () =>
      storedUpdates.get().length > 0 || manager.stored().some((device) => device.needsFirmware);
    // Mostly there is none, and the code for it never comes.
    when(isAnyUnfinished)
      .then(() => import('./finishUpdates'))
      .then(({ finishUpdates }) => finishUpdates())
      .catch((error) => logError('firmwareModule', error));
  },
};
