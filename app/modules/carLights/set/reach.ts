import { searchForDevices } from '../../../device/discovery/searchForDevices';
import type { DeviceController } from '../../../device/session/DeviceController';

const SEARCH_MS = 7000;

/** Connects a controller of a car, which may have just lost its link or its power. */
export async function reach(controller: DeviceController, signal?: AbortSignal): Promise<void> {
  const { device } = controller;
  if (device.isConnected) return;
  if (!device.isOnline) await searchForDevices([device], SEARCH_MS, signal);
  // People who have opened a car have entered its password.
  await controller.connect({ isUnlocked: true, retries: 1 }, signal);
}
