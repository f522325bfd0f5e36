import { type DeviceTarget, leaderOf } from '../device/session/DeviceTarget';
import { NavigatorService } from '../shell/Navigator';
import { services } from '../shell/services';
import type { DevicePageProps } from './DevicePageProps';
import { FIRMWARE_PATH, type FirmwarePageProps } from './firmware/FirmwarePageProps';
import { lightOf } from './lightOf';

/**
 * Opens the page of the target's family right above the home page, whatever was open. A controller
 * that got stuck in its firmware loader takes nothing but new firmware, so it gets that page.
 */
export function openDeviceHome(target: DeviceTarget, { isNew = false } = {}): void {
  const navigator = services.get(NavigatorService);
  navigator.popToHome();
  if (leaderOf(target)?.device.needsFirmware) {
    void navigator.push(FIRMWARE_PATH, { target, isForced: true } satisfies FirmwarePageProps);
    return;
  }
  const { model } = target.kind === 'single' ? target.controller.device : target.group;
  void navigator.push(model.homeUri, { light: lightOf(target), isNew } satisfies DevicePageProps);
}
