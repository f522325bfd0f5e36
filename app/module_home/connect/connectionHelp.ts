/*
 * Picks the title and hint for a failed connection. What the error itself tells comes first, then
 * what the phone's scanner reports, and last a general text.
 */
import { DeviceVerifyException, TavikException } from '../../device/command/DeviceExceptions';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import type { DeviceTarget } from '../../device/session/DeviceTarget';
import { messages } from '../../l10n/messages';
import { services } from '../../shell/services';
import { type Help, scanHelp, scanKindFor } from '../scanHelp';
import { shownTarget } from './shownTarget';

/** Says in the user's words why a light can't be had, and what to do. */
export function connectionHelp(target: DeviceTarget, error: unknown): Help {
  const { name, model } = shownTarget(target);
  if (error instanceof DeviceVerifyException) {
    return { title: messages.deviceNotGenuine(name), hint: messages.deviceNotGenuineHint };
  }
  // The refusal is looked for in the cause, not in the error itself.
  if (error instanceof Error && error.cause instanceof TavikException) {
    return { title: messages.deviceRefuses(name), hint: messages.powerOffRebootAndRetry };
  }
  const scanner = services.get(DeviceScannerService);
  const blocked = model.connection.map((connection) => {
    const kind = scanKindFor(connection);
    const obstacle = kind && scanner.obstacleTo(kind);
    return obstacle && scanHelp(kind, obstacle);
  });
  // One way that is still open makes the obstacle no explanation: with [help, undefined] the
  // general text is given. The check of the first entry also covers an empty list, for which
  // `every` is true.
  if (blocked[0] && blocked.every(Boolean)) return blocked[0];
  return { title: messages.deviceUnreachable(name), hint: messages.deviceUnreachableHint };
}
