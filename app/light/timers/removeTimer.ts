import { isSameTimer, type TimingConfig } from '../../device/records/TimingConfig';
import { readShared } from '../../device/session/readShared';
import type { Light } from '../Light';

/** While somebody looked at the timer, another phone may have removed it, and put another one in its place. */
export const removeTimer = (light: Light, timer: TimingConfig): Promise<boolean> =>
  light.change(async (device) => {
    await readShared(light.controller);
    const kept = light.devices.flatMap(({ config }) => config.timingTasks);
    if (kept.some((other) => isSameTimer(other, timer))) await device.removeTimingTask(timer.id);
  });
