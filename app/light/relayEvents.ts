import { showProgressOverlay } from '../common/notice/showProgressOverlay';
import { showErrorToast } from '../common/notice/toasts';
import type { RelayEvents } from '../device/link/transports/RelayTransport';
import type { Device } from '../device/records/Device';
import { messages } from '../l10n/firstMessages';
import { NavigatorService } from '../shell/Navigator';
import { services } from '../shell/services';

/** Shows what happens between the cloud and a light far away. */
export function relayEvents(device: Device): RelayEvents {
  return {
    onWaiting() {
      const progress = showProgressOverlay();
      return () => progress.dismiss();
    },
    onRefused(reason, isOutOfReach) {
      // While the light is being connected, a dialog tells what is in the way.
      if (device.link !== 'ready') return;
      if (isOutOfReach) services.get(NavigatorService).popToHome();
      showErrorToast(reason || messages.didNotWork);
    },
  };
}
