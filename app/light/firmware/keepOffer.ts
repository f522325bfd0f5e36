import { runInAction } from 'mobx';
import type { FirmwareUpdateInfo } from '../../cloud/firmwareRecords';
import type { Device } from '../../device/records/Device';
import { installable } from './installable';
import { offers } from './offers';

/** An update that the app can't install is nothing that people need to hear of. */
export function keepOffer(device: Device, updates: FirmwareUpdateInfo | undefined): void {
  runInAction(() => {
    if (updates && installable(updates, device)) offers.set(device.code, updates);
    else offers.delete(device.code);
  });
}
