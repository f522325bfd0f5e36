/*
 * Gathers the app's services for locateDevice, which listens first and asks the account only if
 * nothing was heard. The time limit covers the listening, not the questions to the cloud that may
 * follow.
 */
import { AccountStoreService } from '../../cloud/AccountStore';
import { CloudClientService } from '../../cloud/CloudClient';
import { payloadOf } from '../../cloud/CloudResponse';
import { HomeApi } from '../../cloud/HomeApi';
import { services } from '../../shell/services';
import type { Device } from '../records/Device';
import { DeviceManagerService } from './DeviceManager';
import { DeviceScannerService } from './DeviceScanner';
import { locateDevice } from './locateDevice';

/** Looks for one of the devices with all that the running app has: radio, network and account. */
export function searchForDevices(
  devices: readonly Device[],
  timeLimitMs: number,
  signal?: AbortSignal,
): Promise<Device | undefined> {
  // Read once for each search. Without a user askCloud is left out altogether, and the search ends
  // with the listening.
  const isSignedIn = services.get(AccountStoreService).signedInUid !== undefined;
  const cloud = new HomeApi(services.get(CloudClientService));
  // If askCloud fails, locateDevice logs it and goes on with the next device. An abort rejects the
  // promise.
  return locateDevice(
    {
      scanner: services.get(DeviceScannerService),
      manager: services.get(DeviceManagerService),
      ...(isSignedIn && { askCloud: async (code) => payloadOf(await cloud.deviceInfo(code)) }),
    },
    devices,
    timeLimitMs,
    signal,
  );
}
