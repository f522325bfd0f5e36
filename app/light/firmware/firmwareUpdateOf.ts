/*
 * Gives each controller its one FirmwareUpdate, made from the app's services when first asked for.
 * Pages and finishUpdates thereby look at the same state, such as how the light was after its last
 * update.
 */
import { madeOnce } from '../../base/madeOnce';
import { CloudClientService } from '../../cloud/CloudClient';
import { FirmwareApi } from '../../cloud/FirmwareApi';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import type { DeviceController } from '../../device/session/DeviceController';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { FirmwareUpdate } from './FirmwareUpdate';

/** The one update of a light, which goes on whatever page is open. */
export const firmwareUpdateOf = madeOnce((controller: DeviceController) => {
  const { http, files, firmware, phone, otherPhones } = services.get(PlatformService);
  return new FirmwareUpdate(controller, {
    http,
    files,
    phone,
    otherPhones,
    writer: firmware,
    api: firmwareApi(),
    scanner: services.get(DeviceScannerService),
  });
});

/**
 * Looks the client up at each call and not on import, when the services may not be registered yet.
 */
export const firmwareApi = () => new FirmwareApi(services.get(CloudClientService));
