import { useEffect } from 'react';
import { logDebug, logWarn } from '../../../base/log';
import { pause } from '../../../base/waiting';
import type { DeviceController } from '../../../device/session/DeviceController';
import { usePage } from '../../../shell/pages/usePage';
import { whileShown } from '../../../shell/pages/whileShown';
import { type CarPlace, carPlaceAt } from './places';
import { reach } from './reach';

/** The controller is told again and again: it may miss a message, or lose its link for a moment. */
const REPEAT_MS = 4000;

/**
 * Has the lamps of a controller flash for as long as people see the page, so that they know which one is meant. If
 * the controller names its place, `onTold` gets that.
 */
export function useFlashing(
  controller: DeviceController,
  isWanted = true,
  onTold?: (place: CarPlace) => void,
): void {
  const page = usePage();
  // biome-ignore lint/correctness/useExhaustiveDependencies: who is told doesn't change what flashes
  useEffect(() => {
    if (!isWanted) return;
    return whileShown(page, () => {
      const ending = new AbortController();
      flash(controller, ending.signal, onTold).catch((error) => logDebug('useFlashing', error));
      return () => {
        ending.abort();
        void stopFlashing(controller);
      };
    });
  }, [controller, isWanted, page]);
}

async function flash(
  controller: DeviceController,
  signal: AbortSignal,
  onTold?: (place: CarPlace) => void,
): Promise<void> {
  while (!signal.aborted) {
    await reach(controller, signal).catch((error) => {
      signal.throwIfAborted();
      logDebug('useFlashing', error);
    });
    // Nobody would end what begins now.
    signal.throwIfAborted();
    if (controller.device.isConnected) {
      const address = await controller.operations.identify(true);
      // The page may have been left while the lamp answered.
      if (signal.aborted) await stopFlashing(controller);
      const place = address === undefined ? undefined : carPlaceAt(address);
      if (place) onTold?.(place);
    }
    await pause(REPEAT_MS, signal);
  }
}

/** Lets go of a controller, unless somebody taps it again meanwhile. */
export async function letGo(controller: DeviceController): Promise<void> {
  void stopFlashing(controller);
  await controller.disconnect();
}

/** Has the lamps stop flashing. The link stays until they have, since nobody could tell the controller without it. */
export function stopFlashing(controller: DeviceController): Promise<void> {
  const told = tellToStop(controller);
  controller.stayFor(told);
  return told;
}

/** Twice, since nobody notices when it gets lost. */
async function tellToStop({ device, operations }: DeviceController): Promise<void> {
  try {
    for (let time = 0; time < 2 && device.isConnected; time += 1) await operations.identify(false);
  } catch (error) {
    logWarn('stopFlashing', error);
  }
}
