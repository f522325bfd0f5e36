import { when } from 'mobx';
import { logDebug } from '../../base/log';
import { pause } from '../../base/waiting';
import type { FirmwareUpdateInfo } from '../../cloud/firmwareRecords';
import { familyOf } from '../../device/families/familyOf';
import type { DeviceController } from '../../device/session/DeviceController';
import { closers } from '../../shell/pages/closeOnBack';
import type { OpenPage } from '../../shell/pages/OpenPage';
import { preference } from '../../shell/preferences';
import { checkFirmware } from './checkFirmware';
import { firmwareApi } from './firmwareUpdateOf';
import type { followTouches } from './followTouches';
import { installable } from './installable';
import { keepOffer } from './keepOffer';
import { offerFirmware } from './offerFirmware';

/** A question that comes right with the page seems to belong to it. */
const EARLIEST_MS = 800;

/**
 * Looks once for new firmware when the page of a light has opened. People are asked once for each
 * version, and not while they do something; what a light can't do without is told each time.
 */
export async function promptFirmware(
  controller: DeviceController,
  page: Pick<OpenPage, 'onTop'>,
  touches: ReturnType<typeof followTouches>,
  signal: AbortSignal,
): Promise<void> {
  const { device } = controller;
  const { identifier } = device.model;
  const { promptKey, canBeForced = false } = familyOf(device.model).firmware ?? {};
  const earliest = pause(EARLIEST_MS);
  let updates: FirmwareUpdateInfo | undefined;
  try {
    updates = await checkFirmware(firmwareApi(), device);
  } catch (error) {
    // What was offered before may still be new.
    logDebug('promptFirmware', error);
    return;
  }
  const offered = updates && installable(updates, device);
  if (offered) await earliest;
  // Another phone may have installed the last one.
  keepOffer(device, updates);
  if (!updates || !offered) return;

  const isForced = canBeForced && updates.forceUpdate === true;
  const { versionCode } = offered;
  const key = `${promptKey}:fw_prompted_${identifier}_${device.code}`;
  const prompted = preference(key, 'integer', 0);
  if (!isForced && (promptKey === undefined || prompted.get() === versionCode)) return;
  do {
    await when(() => page.onTop && closers.length === 0, { signal });
    await touches.untilQuiet();
  } while (!page.onTop || closers.length > 0);
  signal.throwIfAborted();
  if (promptKey !== undefined) prompted.keep(versionCode);
  await offerFirmware(controller, updates, { isForced, isUnasked: !isForced });
}
