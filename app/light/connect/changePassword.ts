import { mayHaveArrived } from '../../device/command/DeviceExceptions';
import type { DeviceOperations } from '../../device/operations/DeviceOperations';
import type { DeviceController } from '../../device/session/DeviceController';

/**
 * Gives a light this password, or none. If the light's answer gets lost, it may have taken the password all the same.
 * It then refuses the old one at the next try.
 */
export async function changePassword(
  controller: DeviceController,
  wanted: string | undefined,
  change: (device: DeviceOperations) => Promise<void>,
): Promise<void> {
  const { linkKind: kind, linkFacts } = controller.device;
  try {
    await change(controller.operations);
  } catch (error) {
    if (!mayHaveArrived(error) || !kind || !linkFacts?.tellsPassword) throw error;
    await controller.connect({ kind, isUnlocked: true });
    if ((await controller.readAccessPassword()) !== wanted) throw error;
  }
  controller.learnPassword(wanted);
}
