import { when } from 'mobx';
import { showConfirmDialog } from '../../common/dialog/showConfirmDialog';
import { DeviceManagerService } from '../../device/discovery/DeviceManager';
import type { Device } from '../../device/records/Device';
import { DeviceControllersService } from '../../device/session/DeviceControllers';
import { messages } from '../../l10n/messages';
import { NavigatorService } from '../../shell/Navigator';
import { closers } from '../../shell/pages/closeOnBack';
import { homePage } from '../../shell/pages/page';
import { PlatformService } from '../../shell/platform';
import { services } from '../../shell/services';
import { firmware } from '../pages';
import { shownName } from '../shownName';
import { firmwareUpdateOf } from './firmwareUpdateOf';
import { followTouches } from './followTouches';
import { installedFirmware } from './installedFirmware';
import { isVersion } from './isVersion';
import { unfinishedUpdates } from './unfinishedUpdates';

/**
 * Shows the updates that the host goes on with, and offers to finish those that were broken off: on
 * the home page, once for each light, and as soon as it is there.
 */
export async function finishUpdates(): Promise<never> {
  const manager = services.get(DeviceManagerService);
  const navigator = services.get(NavigatorService);
  const states = await services.get(PlatformService).firmware.states();
  const jobs = new Map(states.map(({ device, end }) => [device, end ?? 'running']));
  const seen = new Set<Device>();
  const touches = followTouches();

  // What another phone has begun is no business of this one.
  const isShownByItself = ({ code, isOnline }: Device) =>
    unfinishedUpdates.of(code) !== undefined &&
    (jobs.get(code) === 'running' ||
      // Written while the app was closed.
      (jobs.get(code) === 'written' && isOnline));
  const isWaiting = (device: Device) =>
    isShownByItself(device) ||
    (device.needsFirmware && device.isOnline) ||
    (device.isConfigKnown && unfinishedUpdates.of(device.code) !== undefined);
  const next = () =>
    navigator.currentPath === homePage.path && closers.length === 0
      ? manager.stored().find((device) => !seen.has(device) && isWaiting(device))
      : undefined;

  for (;;) {
    await when(() => next() !== undefined);
    await touches.untilQuiet();
    const device = next();
    if (!device) continue;
    seen.add(device);
    const controller = services.get(DeviceControllersService).of(device);
    if (isShownByItself(device)) {
      // The host may have told of an update that began here: its user has seen how it ended.
      const isSeen = firmwareUpdateOf(controller).light !== undefined;
      if (!isSeen) void navigator.open(firmware, { controller, isUnderWay: true });
      continue;
    }
    const { needsFirmware } = device;
    const unfinished = unfinishedUpdates.of(device.code);
    if (
      !needsFirmware &&
      unfinished &&
      isVersion(installedFirmware(device).versionCode, unfinished.firmware.versionCode)
    ) {
      unfinishedUpdates.forget(device.code);
      continue;
    }
    // Who has just seen it fail need not be asked.
    if (firmwareUpdateOf(controller).light) continue;
    const question = showConfirmDialog({
      title: messages.finishUpdate(shownName(device)),
      content: needsFirmware ? messages.finishUpdateHint : messages.finishUpdateWorksHint,
      confirmText: messages.finish,
      cancelText: messages.updateLater,
    });
    // While another phone gives it its firmware, it may look for a moment as if it had been left.
    const stopWaiting = when(
      () => !isWaiting(device),
      () => question.close(),
    );
    const goesOn = await question;
    stopWaiting();
    if (goesOn) void navigator.open(firmware, { controller, isForced: needsFirmware });
    else if (goesOn === undefined) seen.delete(device);
    // Its settings go on offering it.
    else if (!needsFirmware) unfinishedUpdates.forget(device.code);
  }
}
