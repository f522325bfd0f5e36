import { showErrorToast } from '../../../common/notice/toasts';
import { messages } from '../../../l10n/messages';
import { logWarn } from '../../../shell/log';
import { PlatformService } from '../../../shell/platform';
import { services } from '../../../shell/services';

/** Has the phone switch its radio on, or ask its user once more. Gives whether it can search now. */
export async function switchBluetoothOn(): Promise<boolean> {
  try {
    await services.get(PlatformService).bluetooth.openAdapter();
    return true;
  } catch (error) {
    logWarn('switchBluetoothOn', error);
    showErrorToast(messages.bluetoothStaysOff);
    return false;
  }
}
