/*
 * Turns a failed attempt into the title and hint of the dialog that `connectToDevice` shows. What
 * the error says about the light comes first, then what keeps the phone from searching, and last
 * the general advice.
 */
import { DeviceVerifyException, TavikException } from '../../device/command/DeviceExceptions';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { type Help, scanHelp, whatBlocks } from '../search/scanHelp';
import { shownTarget } from './shownTarget';

/** Says in the user's words why a light can't be had, and what to do. */
export function connectionHelp(target: DeviceTarget, error: unknown): Help {
  const { name, model } = shownTarget(target);
  if (error instanceof DeviceVerifyException) {
    return { title: messages.deviceNotGenuine(name), hint: messages.deviceNotGenuineHint };
  }
  // Looks one level down, in `cause`: a TavikException that isn't wrapped in another error gets
  // one of the answers below.
  if (error instanceof Error && error.cause instanceof TavikException) {
    return { title: messages.deviceRefuses(name), hint: messages.powerOffRebootAndRetry };
  }
  const blocked = whatBlocks(services.get(DeviceScannerService), model);
  if (blocked) return scanHelp(blocked);
  return { title: messages.deviceUnreachable(name), hint: messages.deviceUnreachableHint };
}
