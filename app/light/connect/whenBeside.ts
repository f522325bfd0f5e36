import { runInAction, when } from 'mobx';
import { logDebug } from '../../base/log';
import { pause, within } from '../../base/waiting';
import { rootModelOf } from '../../device/catalogue/DeviceModel';
import type { searchForDevices } from '../../device/discovery/searchForDevices';
import type { DeviceController } from '../../device/session/DeviceController';
import { isSetModel } from '../../store/deviceCode';

const BUTTON_SECONDS = 180;
/** Nobody gets at the button of a lamp that is built in, and its fuse has to be found first. */
const FUSE_SECONDS = 600;
const SEARCH_MS = 7000;
const RETRY_MS = 1000;

export interface WhenBesideParts {
  /** The controller wants to be without power for a moment, within so many seconds. */
  onRestartWanted: (seconds: number) => void;
  search: typeof searchForDevices;
  signal: AbortSignal;
}

/**
 * Does what a controller allows only somebody who stands beside it: who presses its button or, in a car,
 * switches it off and on again. Its code counts from then on.
 */
export async function whenBeside(
  controller: DeviceController,
  work: (code: string) => Promise<void>,
  { onRestartWanted, search, signal }: WhenBesideParts,
): Promise<void> {
  const { device, operations } = controller;
  const isOfCar = isSetModel(rootModelOf(device.model).identifier);
  const validSeconds = isOfCar ? FUSE_SECONDS : BUTTON_SECONDS;
  const code = await operations.getVerificationCode({ validSeconds, signal });
  if (!isOfCar) return work(code);
  const setToRestart = (isToRestart: boolean) =>
    runInAction(() => {
      device.isToRestart = isToRestart;
    });
  setToRestart(true);
  try {
    onRestartWanted(validSeconds);
    await within(1000 * validSeconds, restarted(controller, search, signal));
    await work(code);
  } finally {
    setToRestart(false);
  }
}

async function restarted(
  controller: DeviceController,
  search: WhenBesideParts['search'],
  signal: AbortSignal,
): Promise<void> {
  const { device } = controller;
  await when(() => !device.isConnected, { signal });
  while (!device.isConnected) {
    try {
      await search([device], SEARCH_MS, signal);
      // Its password is what they want to do without.
      await controller.connect({ isUnlocked: true, retries: 0 }, signal);
    } catch (error) {
      signal.throwIfAborted();
      logDebug('whenBeside', `not back yet: ${error}`);
      await pause(RETRY_MS, signal);
    }
  }
}
