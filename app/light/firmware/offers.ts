import { observable, runInAction } from 'mobx';
import type { FirmwareUpdateInfo } from '../../cloud/firmwareRecords';

const offers = observable.map<string, FirmwareUpdateInfo>([], { deep: false });

/** What the cloud had for a light when it was asked last. Observable. */
export const offerFor = (deviceCode: string) => offers.get(deviceCode);

/** An update that the app can't install is nothing that people need to hear of. */
export function keepOffer(deviceCode: string, updates: FirmwareUpdateInfo | undefined): void {
  runInAction(() => {
    if (updates?.mcu) offers.set(deviceCode, updates);
    else offers.delete(deviceCode);
  });
}
