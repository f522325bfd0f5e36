import { FirmwareIcon } from '../../common/icon/icons';
import { showInfoToast, showToast } from '../../common/notice/toasts';
import { withBusy } from '../../common/waiting/withBusy';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import type { SettingsRow } from '../settings/SettingsRow';
import { checkFirmware } from './checkFirmware';
import { firmwareApi } from './firmwareUpdateOf';
import { installable } from './installable';
import { installedFirmware } from './installedFirmware';
import { keepOffer } from './keepOffer';
import { offerFirmware } from './offerFirmware';
import { offerFor } from './offers';

/** Which version a light has; a tap looks for a newer one. */
export const firmwareRow: SettingsRow = {
  key: 'firmware',
  icon: FirmwareIcon,
  title: 'firmwareVersion',
  value: ({ controller }) => controller && installedFirmware(controller.device).versionName,
  news: ({ controller }) => controller && offerFor(controller.device.code) && messages.newVersion,
  open: ({ controller }) => {
    if (controller) void lookForFirmware(controller);
  },
};

async function lookForFirmware(controller: DeviceController): Promise<void> {
  const { device } = controller;
  let updates = offerFor(device.code);
  if (!updates) {
    const check = () => checkFirmware(firmwareApi(), device);
    const outcome = await withBusy(check, {
      text: messages.checkingForUpdates,
      failure: messages.unableToCheckFirmwareUpdates,
      canGiveUp: true,
    });
    if (!outcome.done) return;
    updates = outcome.value;
    keepOffer(device, updates);
  }
  if (updates && installable(updates, device)) await offerFirmware(controller, updates);
  else if (updates?.module) showInfoToast(messages.firmwareNotForThisChip);
  else showToast(messages.firmwareUpToDate, { position: 'bottom' });
}
