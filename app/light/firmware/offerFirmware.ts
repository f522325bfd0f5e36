import type { FirmwareUpdateInfo } from '../../cloud/firmwareRecords';
import { showUpdatePrompt } from '../../common/dialog/showUpdatePrompt';
import { showErrorToast } from '../../common/notice/toasts';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import type { PropertiesOf } from '../../shell/pages/page';
import { services } from '../../shell/services';
import { letGo } from '../frame/holdConnection';
import { lightOf } from '../lightOf';
import { firmware } from '../pages';
import { installable } from './installable';

/** Asks whether to install what the cloud has for a light, and opens the page that does it. */
export async function offerFirmware(
  controller: DeviceController,
  updates: FirmwareUpdateInfo,
  { isForced = false, isUnasked = false } = {},
): Promise<void> {
  const navigator = services.get(NavigatorService);
  const { device } = controller;
  const { versionName } = installable(updates, device) ?? {};
  if (versionName === undefined) return;
  const { releaseNotes } = updates;
  for (;;) {
    const answer = await showUpdatePrompt({
      version: versionName,
      releaseNotes,
      isForced,
      isUnasked,
    });
    if (answer === 'disconnect') {
      await letGo(lightOf({ kind: 'single', controller }));
      navigator.popToHome();
    }
    if (answer !== 'update') return;
    if (installFirmware(controller, { updates }) || !isForced) return;
  }
}

/** Opens the page that does it, unless the light has gone meanwhile. */
export function installFirmware(
  controller: DeviceController,
  wish: Omit<PropertiesOf<typeof firmware>, 'controller'>,
): boolean {
  const { isConnected, name } = controller.device;
  if (!isConnected) {
    showErrorToast(messages.deviceUnreachable(name));
    return false;
  }
  const navigator = services.get(NavigatorService);
  // Other pages of the light have nothing to show meanwhile.
  navigator.popToHome();
  void navigator.open(firmware, { controller, ...wish });
  return true;
}
