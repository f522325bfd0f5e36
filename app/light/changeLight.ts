import { showErrorToast } from '../common/notice/toasts';
import type { DeviceOperations } from '../device/operations/DeviceOperations';
import {
  type DeviceTarget,
  MembersFailedException,
  runOnTarget,
} from '../device/session/DeviceTarget';
import { messages } from '../l10n/firstMessages';
import { logWarn } from '../shell/log';

/**
 * What every control does: the light follows at once, and when the device doesn't take it, the
 * control returns to what the light shows and the user is told. Gives whether it worked.
 *
 *     onChange={(value) => changeLight(target, (device) => device.setLightsBrightness(value))}
 */
export async function changeLight(
  target: DeviceTarget,
  action: (device: DeviceOperations) => Promise<unknown>,
): Promise<boolean> {
  try {
    await runOnTarget(target, action);
    return true;
  } catch (error) {
    logWarn('changeLight', error);
    showErrorToast(textFor(error));
    return false;
  }
}

function textFor(error: unknown): string {
  if (!(error instanceof MembersFailedException)) return messages.notAppliedRestored;
  return messages.changeNotReceived(error.members.map(({ device }) => device.name).join(', '));
}
