import type { FirmwareUpdateInfo } from '../../cloud/firmwareRecords';
import { showUpdatePrompt } from '../../common/dialog/showUpdatePrompt';
import { showErrorToast } from '../../common/notice/toasts';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { letGo } from '../frame/holdConnection';
import { lightOf } from '../lightOf';
import { firmware } from '../pages';

const USUAL_MCU_TYPE = 1;

/** Asks whether to install what the cloud has for a controller, and opens the page that does it. */
export async function offerFirmware(
  controller: DeviceController,
  updates: FirmwareUpdateInfo,
  mcuType = USUAL_MCU_TYPE,
): Promise<void> {
  const navigator = services.get(NavigatorService);
  const { versionName } = updates.mcu ?? updates.module ?? {};
  // Without a way to install it, a forced update would only take the light away.
  if (versionName === undefined || !navigator.has(firmware)) return;

  const { device } = controller;
  const target = { kind: 'single', controller } as const;
  const { releaseNotes, forceUpdate: isForced } = updates;
  for (;;) {
    const answer = await showUpdatePrompt({ version: versionName, releaseNotes, isForced });
    if (answer === 'disconnect') {
      await letGo(lightOf(target));
      navigator.popToHome();
    }
    if (answer !== 'update') return;
    if (device.isConnected) {
      void navigator.open(firmware, { target, updates, mcuType });
      return;
    }
    showErrorToast(messages.deviceUnreachable(device.name));
    if (!isForced) return;
  }
}
