import type { Unsubscribe } from '../../base/events';
import { logDebug, logError } from '../../base/log';
import { AccountStoreService } from '../../cloud/AccountStore';
import { HomeAccountService } from '../../cloud/HomeAccount';
import { DeviceScannerService } from '../../device/discovery/DeviceScanner';
import { searchForDevices } from '../../device/discovery/searchForDevices';
import { controllersOf } from '../../device/session/DeviceTarget';
import { followTarget, keepOnNetwork } from '../../device/session/followLight';
import { tellMissed } from '../../device/session/tellMissed';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { whileShown } from '../../shell/pages/whileShown';
import { isCutOff } from '../../shell/platform';
import { services } from '../../shell/services';
import { assureBound } from '../connect/assureBound';
import { keepPageConnected } from '../connect/keepPageConnected';
import { shownTarget } from '../connect/shownTarget';
import type { Light } from '../Light';

const TAG = 'holdConnection';

/** By then, all lights of a group have had their turn. */
const JUST_CHANGED_MS = 60_000;

/**
 * Keeps the light of an open page connected, and its record as the light is, until the returned
 * function is called.
 */
export function holdConnection(light: Light, page: OpenPage, leave: () => void): Unsubscribe {
  const { target } = light;
  const account = services.get(HomeAccountService);
  const users = services.get(AccountStoreService);
  const stopKeeping = keepPageConnected(target, {
    locate: searchForDevices,
    quietly: (connect) => services.get(DeviceScannerService).hush('ble', connect),
    leave,
    // A session may end while its pages are open. Until somebody signs in, the lights of its mesh can't be had.
    isCutOff: () => isCutOff() || users.user === undefined,
    isRemoved: () => account.wasRemovedElsewhere(shownTarget(target).id),
  });
  const stopFollowing = followWhileShown(light, page);
  const stopTelling = assureBound(target);
  return () => {
    stopTelling();
    stopFollowing();
    stopKeeping();
  };
}

/** Timers, remote controls and other phones change lights too. */
export function followWhileShown({ target }: Light, page: OpenPage): Unsubscribe {
  let wasShown = false;
  return whileShown(page, () => {
    // Lights behind the cloud aren't asked all the time, but people who come back to the page want to see how they
    // are.
    for (const { device, changes } of controllersOf(target)) {
      if (wasShown && device.link === 'ready') changes.readSoon();
    }
    wasShown = true;
    // A light that gets another address is followed there at once.
    const scan = services.get(DeviceScannerService).startScan(TAG, ['wifi']);
    const stopFollowing = followTarget(target);
    return () => {
      stopFollowing();
      scan.stop();
    };
  });
}

/** For a page above that of the light, which shows on it what the network carries best. */
export function seekNetwork({ controller }: Light): Unsubscribe {
  if (!controller) return () => undefined;
  const scan = services.get(DeviceScannerService).startScan(TAG, ['wifi']);
  const stopKeeping = keepOnNetwork(controller);
  return () => {
    stopKeeping();
    scan.stop();
  };
}

/**
 * Lights of a group are connected one after the other. Those whose turn hasn't come yet still hear what people have
 * changed. Failures don't keep anyone from leaving.
 */
export async function letGo({ target }: Light): Promise<void> {
  logDebug(TAG, 'D ---------> disconnect.');
  const group = target.kind === 'group' && target.group.kind === 'plain' ? target.group : undefined;
  // Who has only looked changes no light.
  const late = group?.told.isToldSince(performance.now() - JUST_CHANGED_MS)
    ? group.members.filter(({ device }) => device.isOnline && group.told.isMissedBy(device))
    : [];
  const end = (work: Promise<unknown>) =>
    work.catch((error) => logError(TAG, `disconnect error: ${error}`));
  await Promise.all(
    controllersOf(target)
      .filter((controller) => !late.includes(controller))
      .map((controller) => end(controller.disconnect())),
  );
  for (const member of late) {
    if (group) await end(member.visit(() => tellMissed(group, member)));
  }
}
