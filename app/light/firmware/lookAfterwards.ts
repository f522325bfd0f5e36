import { logDebug } from '../../base/log';
import { pause } from '../../base/waiting';
import type { DeviceScanner } from '../../device/discovery/DeviceScanner';
import type { DeviceController } from '../../device/session/DeviceController';

/** How a light is after an update, as far as it can be found out. */
export type LightAfterwards = 'updated' | 'works' | 'waits' | 'away';

const SEARCH_MS = 10_000;
/** A light restarts after its update, and may look for its network first. */
const RETURN_MS = 60_000;
const PERIOD_MS = 2000;

export interface AfterwardsOptions {
  /** Whether the light has its new firmware, by what it tells now. */
  isNew: () => boolean;
  /** Waits longer, since a light that still works as before may be about to restart. */
  isPatient: boolean;
}

/** Connects the light as anyone would, and looks at what it is now. */
export async function lookAfterwards(
  controller: DeviceController,
  scanner: DeviceScanner,
  { isNew, isPatient }: AfterwardsOptions,
): Promise<LightAfterwards> {
  const { device } = controller;
  const scan = scanner.startScan('lookAfterwards');
  const since = performance.now();
  const until = since + (isPatient ? RETURN_MS : SEARCH_MS);
  const lightNow = () => (isNew() ? 'updated' : 'works');
  let light: LightAfterwards = 'away';
  do {
    await pause(PERIOD_MS);
    try {
      await controller.connect({ isUnlocked: true, retries: 0 });
      if (device.needsFirmware) {
        light = 'waits';
        await controller.disconnect();
      } else light = lightNow();
    } catch (error) {
      logDebug('lookAfterwards', `not back yet: ${error}`);
      // Another phone was quicker, has the light's one link, and tells what the light has reported.
      if (controller.reportedAt > since) light = lightNow();
    }
  } while (light !== 'updated' && performance.now() < until && (isPatient || light === 'away'));
  scan.stop();
  return light;
}
