import { logWarn } from '../../../base/log';
import { DeviceNotOnlineException, mayHaveArrived } from '../../../device/command/DeviceExceptions';
import type { DeviceOperations } from '../../../device/operations/DeviceOperations';
import type { DeviceController } from '../../../device/session/DeviceController';
import { reach } from './reach';

/** Nobody stands beside a car for longer to learn that a lamp has no power. */
const PATIENCE_MS = 12_000;

/**
 * Has a controller do something that may be done twice, until it has said that it is done: messages get
 * lost, and links end, while people walk around their car.
 */
export async function surely<T>(
  controller: DeviceController,
  work: (device: DeviceOperations) => Promise<T>,
): Promise<T> {
  const patience = AbortSignal.timeout(PATIENCE_MS);
  for (;;) {
    try {
      await reach(controller, patience);
      return await work(controller.operations);
    } catch (error) {
      // What was looked for in vain isn't worth another search.
      const isGone = patience.aborted || error instanceof DeviceNotOnlineException;
      if (isGone || !mayHaveArrived(error)) throw error;
      logWarn('surely', `${controller.device.name} once more: ${error}`);
    }
  }
}

/** Has it report. A report that got lost is asked for again while there is patience left, over the same link. */
export const readSurely = (controller: DeviceController): Promise<void> =>
  surely(controller, () => controller.readInPassing());
