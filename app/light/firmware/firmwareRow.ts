/*
 * Shows the firmware version of a light as a row of its settings, and looks for an update when the
 * row is tapped. A tap uses the offer that is already kept, or else asks the cloud and keeps the
 * answer, which also decides whether the row announces a new version. From there it leads to the
 * offer, or to a notice why there is nothing to install.
 */
import { FirmwareIcon } from '../../common/icon/icons';
import { showInfoToast, showToast } from '../../common/notice/toasts';
import { withBusy } from '../../common/waiting/withBusy';
import type { Device } from '../../device/records/Device';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import type { SettingsRow } from '../settings/SettingsRow';
import { checkFirmware } from './checkFirmware';
import { firmwareApi } from './firmwareUpdateOf';
import { installable } from './installable';
import { installedFirmware, moduleOf } from './installedFirmware';
import { keepOffer } from './keepOffer';
import { offerFirmware } from './offerFirmware';
import { offerFor } from './offers';

/** Which version a light has; a tap looks for a newer one. */
export const firmwareRow = {
  key: 'firmware',
  icon: FirmwareIcon,
  title: 'firmwareVersion',
  value: ({ controller }) => controller && shownVersion(controller.device),
  news: ({ controller }) => controller && offerFor(controller.device.code) && messages.newVersion,
  open: ({ controller }) => {
    if (controller) void lookForFirmware(controller);
  },
} satisfies SettingsRow;

/** If only the module beside the processor gets an update, the new version replaces that of the module. */
function shownVersion(device: Device): string {
  const offer = offerFor(device.code);
  const module = offer && !offer.mcu ? moduleOf(device) : undefined;
  // An empty name counts as none, so the row falls back to the installed firmware.
  return module?.versionName || installedFirmware(device).versionName;
}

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
    // Given up or failed: nothing was learned, so the kept offers stay untouched.
    if (!outcome.done) return;
    updates = outcome.value;
    // Also called when the light is up to date, since undefined deletes the offer.
    keepOffer(device, updates);
  }
  // An offer for the module alone can't be installed where a loader is met by radio; that is told
  // apart from being up to date.
  if (updates && installable(updates, device)) await offerFirmware(controller, updates);
  else if (updates?.module) showInfoToast(messages.firmwareNotForThisChip);
  else showToast(messages.firmwareUpToDate, { position: 'bottom' });
}
