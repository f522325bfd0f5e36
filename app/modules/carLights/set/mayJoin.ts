import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import type { DeviceController } from '../../../device/session/DeviceController';
import { messages } from '../../../l10n/messages';
import type { Car } from './Car';
import { questionBefore, whyNot } from './whyNot';

/** Whether a controller can join a car, and its owner agrees. If it can't, the user is told why. */
export async function mayJoin(car: Car, controller: DeviceController): Promise<boolean> {
  const reason = whyNot(car, controller);
  if (reason !== undefined) {
    await showConfirmDialog({
      title: messages.unableToAddSubdevice,
      content: reason,
      singleButton: true,
    });
    return false;
  }
  const question = questionBefore(car, controller);
  return !question || (await showConfirmDialog(question)) === true;
}
