import { observable, reaction, runInAction, when } from 'mobx';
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
import type { Light } from '../Light';
import { firmware } from '../pages';
import { shownName } from '../shownName';
import { firmwareUpdateOf } from './firmwareUpdateOf';
import { followTouches } from './followTouches';
import { installedFirmware } from './installedFirmware';
import { isAtLeast } from './isVersion';
import { shownLights } from './shownLights';
import { unfinishedUpdates } from './unfinishedUpdates';

/**
 * Shows the updates that the host goes on with, and offers to finish those that were broken off: as soon as the
 * light is there, once on the home page and once on its own.
 */
export async function finishUpdates(): Promise<never> {
  const manager = services.get(DeviceManagerService);
  const navigator = services.get(NavigatorService);
  const states = await services.get(PlatformService).firmware.states();
  const jobs = new Map(states.map(({ device, end }) => [device, end ?? 'running']));
  const asked = observable.array<{ device: Device; place: Light | undefined }>([], { deep: false });
  const touches = followTouches();
  // Whatever becomes of the next attempt has yet to be told.
  reaction(
    () => manager.stored().filter(({ isUpdating }) => isUpdating),
    (updating) => {
      for (const each of asked.filter(({ device }) => updating.includes(device))) {
        asked.remove(each);
      }
    },
  );

  // What another phone has begun is no business of this one.
  const isShownByItself = ({ code, isOnline }: Device) =>
    unfinishedUpdates.of(code) !== undefined &&
    (jobs.get(code) === 'running' ||
      // Written while the app was closed.
      (jobs.get(code) === 'written' && isOnline));
  const updateOf = (device: Device) =>
    firmwareUpdateOf(services.get(DeviceControllersService).of(device));
  const isWaiting = (device: Device) =>
    isShownByItself(device) ||
    (device.needsFirmware && device.isOnline) ||
    (device.isConfigKnown &&
      unfinishedUpdates.of(device.code) !== undefined &&
      // A user who has just seen the update fail needn't be asked, if the light works.
      updateOf(device).light === undefined);
  const next = () => {
    const isHome = navigator.currentPath === homePage.path;
    const [place] = shownLights;
    if (closers.length > 0 || !(isHome || place)) return undefined;
    const wasAsked = (device: Device) =>
      asked.some((each) => each.device === device && each.place === place);
    const shown = place
      ? manager.stored().filter((each) => place.devices.includes(each))
      : manager.stored();
    const device = shown.find((each) => !wasAsked(each) && isWaiting(each));
    return device && { device, place };
  };

  for (;;) {
    await when(() => next() !== undefined);
    await touches.untilQuiet();
    const found = next();
    if (!found) continue;
    const { device } = found;
    runInAction(() => asked.push(found));
    const controller = services.get(DeviceControllersService).of(device);
    const isToShow = isShownByItself(device);
    jobs.delete(device.code);
    if (isToShow) {
      // The host may have told of an update that began here: its user has seen how it ended.
      const isSeen = updateOf(device).light !== undefined;
      if (!isSeen) void navigator.open(firmware, { controller, isUnderWay: true });
      continue;
    }
    const { needsFirmware } = device;
    const unfinished = unfinishedUpdates.of(device.code);
    if (
      !needsFirmware &&
      unfinished &&
      isAtLeast(installedFirmware(device).versionCode, unfinished.firmware.versionCode)
    ) {
      unfinishedUpdates.forget(device.code);
      continue;
    }
    const question = showConfirmDialog({
      title: messages.finishUpdate(shownName(device)),
      content: needsFirmware ? messages.finishUpdateHint : messages.finishUpdateWorksHint,
      confirmText: messages.finish,
      cancelText: messages.updateLater,
    });
    // While another phone gives the light its firmware, it may look for a moment as if nobody did.
    const stopWaiting = when(
      () => !isWaiting(device),
      () => question.close(),
    );
    const goesOn = await question;
    stopWaiting();
    if (goesOn) void navigator.open(firmware, { controller, isForced: needsFirmware });
    else if (goesOn === undefined) runInAction(() => asked.remove(found));
    // The light's settings go on offering the update.
    else if (!needsFirmware) unfinishedUpdates.forget(device.code);
  }
}
