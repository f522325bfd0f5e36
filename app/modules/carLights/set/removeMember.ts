/*
 * Decides with the user whether a controller leaves its car, then hands over to the matching way
 * out. A refusal comes before the question, and the question before anything is changed. Removing
 * the leader dissolves the whole car, while any other controller leaves it alone.
 */
import { confirmLoss } from '../../../common/dialog/confirmLoss';
import { showConfirmDialog } from '../../../common/dialog/showConfirmDialog';
import { withBusy } from '../../../common/waiting/withBusy';
import type { DeviceController } from '../../../device/session/DeviceController';
import { messages } from '../../../l10n/messages';
import { NavigatorService } from '../../../shell/Navigator';
import { services } from '../../../shell/services';
import { placeText } from '../zoneTexts';
import type { Car } from './Car';
import { dissolveCar, leaveCar } from './leaveCar';
import { memberAt } from './memberAt';
import { isForChassis } from './places';

/** Takes a controller out of a car, or gives up the car with the one that leads it, if its user is sure. */
export async function removeMember(
  car: Car,
  leader: DeviceController,
  controller: DeviceController,
): Promise<void> {
  const isLeader = controller === leader;
  // The microphone is looked up in the leader's record, at address 18, so one that another phone
  // added counts too, once this phone has read that record.
  const needsIt =
    isForChassis(controller.device.model.identifier) && memberAt(leader, 'wirelessMic');
  // A chassis controller that leads is let through, since the microphone then goes with the whole
  // car.
  if (needsIt && !isLeader) {
    await showConfirmDialog({
      title: messages.unableToRemoveDevice,
      content: messages.removeAccessoryFirst(placeText('wirelessMic')),
      singleButton: true,
    });
    return;
  }
  const isSure = await confirmLoss({
    title: messages.removeController,
    content: isLeader ? messages.removingMasterResetsSubDevices : messages.removeAndResetDevice,
    confirmText: messages.remove,
    dismissible: true,
  });
  if (!isSure) return;
  const { done } = await withBusy(
    ({ signal }) =>
      isLeader ? dissolveCar(car, leader, signal) : leaveCar(car, controller, signal),
    { text: messages.removing, failure: messages.unableToRemoveDevice, canGiveUp: true },
  );
  // After a mere member has left, the car is still there, so its pages stay open.
  if (done && isLeader) services.get(NavigatorService).popToHome();
}
