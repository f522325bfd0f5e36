import type { FirmwareUpdateInfo } from '../../cloud/firmwareRecords';
import { showUpdatePrompt } from '../../common/dialog/showUpdatePrompt';
import { showErrorToast } from '../../common/notice/toasts';
import { type FirmwarePageProps, firmwarePath } from '../../device/pages/FirmwarePageProps';
import type { DeviceController } from '../../device/session/DeviceController';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { services } from '../../shell/services';
import { letGo } from './holdConnection';

const usualMcuType = 1;

/** Asks whether to install what the cloud has for a controller, and opens the page that does it. */
export async function offerFirmware(
  controller: DeviceController,
  updates: FirmwareUpdateInfo,
  mcuType = usualMcuType,
): Promise<void> {
  const navigator = services.get(NavigatorService);
  const { versionName } = updates.mcu ?? updates.module ?? {};
  // Without a way to install it, a forced update would only take the light away.
  if (versionName === undefined || !navigator.has(firmwarePath)) return;

  const { device } = controller;
  const target = { kind: 'single', controller } as const;
  const { releaseNotes, forceUpdate: isForced } = updates;
  for (;;) {
    const answer = await showUpdatePrompt({ version: versionName, releaseNotes, isForced });
    if (answer === 'disconnect') {
      await letGo(target);
      navigator.popToHome();
    }
    if (answer !== 'update') return;
    if (device.isConnected) {
      const page: FirmwarePageProps = { target, updates, mcuType };
      void navigator.push(firmwarePath, { ...page });
      return;
    }
    showErrorToast(messages.deviceUnreachable(device.name));
    if (!isForced) return;
  }
}
