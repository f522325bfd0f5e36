import { logWarn } from '../../shell/log';
import type { DeviceController } from './DeviceController';
import type { DeviceNumbers } from './DeviceNumbers';

/**
 * Timers run by the light's own clock, which knows nothing of summer time or of a journey. On the
 * local network only a timer brings the time along: when the phone's clock has been put forward or
 * back since the light was last told, one is saved as it is.
 */
export function correctClock(
  { device, operations }: DeviceController,
  clockOffsets: DeviceNumbers,
): void {
  const [timer] = device.config.timingTasks;
  if (!timer) return;
  const offset = -new Date().getTimezoneOffset();
  const told = clockOffsets.find(device.code);
  clockOffsets.keep(device.code, offset);
  if (told === undefined || told === offset) return;
  operations.saveTimingTask(timer).catch((error) => logWarn('correctClock', error));
}
