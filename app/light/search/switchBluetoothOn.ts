import { logWarn } from '../../base/log';
import { showErrorToast } from '../../common/notice/toasts';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { messages } from '../../l10n/firstMessages';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { searchesFromPhone } from './searchesFromPhone';

/** Has the phone switch its radio on, or ask its user once more. Gives whether it can search now. */
export async function switchBluetoothOn(): Promise<boolean> {
  try {
    await services.get(PlatformService).bluetooth.openAdapter();
  } catch (error) {
    logWarn('switchBluetoothOn', error);
    showErrorToast(
      searchesFromPhone() ? messages.bluetoothStaysOff : messages.bluetoothOfComputerStaysOff,
    );
    return false;
  }
  // Searches that run already try again what the phone refused them.
  services.get(DeviceScannerService).startScan('switchBluetoothOn', ['ble']).stop();
  return true;
}
