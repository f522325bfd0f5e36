import { logWarn } from '../../../base/log';
import { mayHaveArrived } from '../../../device/command/DeviceExceptions';
import type { DeviceOperations } from '../../../device/operations/DeviceOperations';
import type { DeviceController } from '../../../device/session/DeviceController';
import { reach } from './reach';

const ATTEMPTS = 4;

/**
 * Has a controller do something that may be done twice, until it has said that it is done: messages get
 * lost, and links end, while people walk around their car.
 */
export async function surely<T>(
  controller: DeviceController,
  work: (device: DeviceOperations) => Promise<T>,
): Promise<T> {
  for (let attempt = 1; ; attempt += 1) {
    try {
      await reach(controller);
      return await work(controller.operations);
    } catch (error) {
      if (attempt === ATTEMPTS || !mayHaveArrived(error)) throw error;
      logWarn('surely', `${controller.device.name}, attempt ${attempt}: ${error}`);
    }
  }
}
