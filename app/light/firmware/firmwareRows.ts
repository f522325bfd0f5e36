/*
 * Lists the firmware rows of a light's settings: the version, and below it a way to install the
 * same firmware again. The second row shows only while no offer is kept, so that a light with a
 * newer version waiting is led to that one through the first row.
 */
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { RefreshIcon } from '../../common/icon/icons';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import type { SettingsRow } from '../settings/SettingsRow';
import { firmwareRow } from './firmwareRow';
import { installFirmware } from './offerFirmware';
import { offerFor } from './offers';

/** For a light that misbehaves although it has the newest. */
const installAgainRow: SettingsRow = {
  key: 'firmwareAgain',
  icon: RefreshIcon,
  title: 'installFirmwareAgain',
  // What the cloud updates tells by its version alone when it is done.
  isShown: ({ controller }) =>
    controller !== undefined &&
    !controller.device.linkFacts?.isFar &&
    offerFor(controller.device.code) === undefined,
  open: ({ controller }) => {
    if (controller) void installAgain(controller);
  },
};

async function installAgain(controller: DeviceController): Promise<void> {
  const isWanted = await showConfirmDialog({
    title: messages.installFirmwareAgain,
    content: messages.installFirmwareAgainHint,
    confirmText: messages.update,
  });
  // A dialog that closes without an answer gives undefined, which installs nothing, just like a
  // refusal.
  if (isWanted) installFirmware(controller, { isForced: true });
}

export const firmwareRows: readonly SettingsRow[] = [firmwareRow, installAgainRow];
