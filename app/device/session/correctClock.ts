import { logWarn } from '../../base/log';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import type { DeviceNumbers } from './DeviceNumbers';

/** What lights were told once. Nothing shows whether that has arrived, so each is told twice. */
const toldOnce = new WeakMap<Device, number>();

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
  const offset = clockOffset();
  const told = clockOffsets.find(device.code);
  const isSure = told === undefined || toldOnce.get(device) === offset;
  if (isSure) clockOffsets.keep(device.code, offset);
  if (told === undefined || told === offset) return;
  toldOnce.set(device, offset);
  operations.saveTimingTask(timer).catch((error) => logWarn('correctClock', error));
}

/** By how many minutes the phone's clock is ahead of UTC. */
export const clockOffset = () => -new Date().getTimezoneOffset();
