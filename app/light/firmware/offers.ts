import { observable } from 'mobx';
import type { FirmwareUpdateInfo } from '../../cloud/firmwareRecords';

/** By the code of the light. */
export const offers = observable.map<string, FirmwareUpdateInfo>([], { deep: false });

/** What the cloud had for a light when it was asked last. Observable. */
export const offerFor = (deviceCode: string) => offers.get(deviceCode);
