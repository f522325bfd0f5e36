import { CloudClientService } from '../../cloud/CloudClient';
import { FirmwareApi } from '../../cloud/FirmwareApi';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import type { DeviceController } from '../../device/session/DeviceController';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { FirmwareUpdate } from './FirmwareUpdate';

const updates = new WeakMap<DeviceController, FirmwareUpdate>();

/** The one update of a light, which goes on whatever page is open. */
export function firmwareUpdateOf(controller: DeviceController): FirmwareUpdate {
  const { http, files, firmware, phone, otherPhones } = services.get(PlatformService);
  const update =
    updates.get(controller) ??
    new FirmwareUpdate(controller, {
      http,
      files,
      phone,
      otherPhones,
      writer: firmware,
      api: firmwareApi(),
      scanner: services.get(DeviceScannerService),
    });
  updates.set(controller, update);
  return update;
}

export const firmwareApi = () => new FirmwareApi(services.get(CloudClientService));
