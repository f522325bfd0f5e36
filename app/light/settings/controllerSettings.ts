import type { LightBehavior } from '../../device/records/LightBehavior';
import type { SystemInfo } from '../../device/records/SystemInfo';
import type { Light } from '../Light';

/** What a controller tells of its own settings, in whichever place it does. */
export const controllerSettings = ({
  controller,
}: Light): Partial<SystemInfo & Omit<LightBehavior, 'musicConfig'>> => ({
  ...controller?.device.config.systemInfo,
  ...controller?.device.config.behavior,
});
