import { logWarn } from '../base/log';
import { showInfoToast } from '../common/notice/toasts';
import { type DeviceTarget, leaderOf } from '../device/session/DeviceTarget';
import { messages } from '../l10n/firstMessages';
import { NavigatorService } from '../shell/Navigator';
import { services } from '../shell/services';
import type { DevicePageProps } from './DevicePageProps';
import { LightHomeService } from './lightHome';
import { lightOf } from './lightOf';
import { firmware } from './pages';
import { recordNavigation } from './recordNavigation';

/**
 * Opens the page of the target's family right above the home page, whatever was open. A controller
 * that got stuck in its firmware loader takes nothing but new firmware, so it gets that page. Where
 * there is no page yet, the home page tells what can be done with the light.
 */
export function openDeviceHome(
  target: DeviceTarget,
  how: Omit<DevicePageProps, 'light'> = {},
): void {
  const navigator = services.get(NavigatorService);
  const light = lightOf(target);
  const home = services.get(LightHomeService)(light.model);
  navigator.popToHome();
  const controller = leaderOf(target);
  if (controller?.device.needsFirmware) {
    void navigator.open(firmware, { controller, isForced: true });
  } else if (home) {
    void navigator.open(home, { light, ...how });
    recordNavigation(target, 'global');
  } else {
    logWarn(
      'openDeviceHome',
      `no page for model ${light.model.identifier}: ${light.model.homeUri}`,
    );
    showInfoToast(messages[how.isNew ? 'newLightWithoutPage' : 'lightWithoutPage'](light.name));
  }
}

/** Fetches the code of a light's page while the light itself has yet to answer. */
export function prepareDeviceHome(target: DeviceTarget): void {
  const home = services.get(LightHomeService)(lightOf(target).model);
  // The caller that opens the page hears of a failure.
  if (home)
    services
      .get(NavigatorService)
      .prepare(home)
      .catch(() => undefined);
}
