import { pause } from '../../base/waiting';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import type { DeviceNumbers } from './DeviceNumbers';

const AGAIN_MS = 1000;

/** Whether the phone's clock was put forward or back since a light with timers was last told the time. Observable. */
export const isClockWrong = ({ code, config }: Device, clockOffsets: DeviceNumbers): boolean =>
  config.timingTasks.length > 0 && clockOffsets.find(code) !== clockOffset();

/**
 * Timers run by the light's own clock, which knows nothing of summer time or of a journey. On the local network only a
 * timer brings the time along, so one is saved as it is.
 */
export async function correctClock(
  { device, operations }: DeviceController,
  clockOffsets: DeviceNumbers,
  signal: AbortSignal,
): Promise<void> {
  const [timer] = device.config.timingTasks;
  const offset = clockOffset();
  // Until its first timer is known, the light has the time of whoever saved that.
  if (timer && clockOffsets.find(device.code) !== undefined) {
    await operations.saveTimingTask(timer);
    // Nothing shows whether that has arrived.
    await pause(AGAIN_MS, signal);
    await operations.saveTimingTask(timer);
  }
  clockOffsets.keep(device.code, offset);
}

/** By how many minutes the phone's clock is ahead of UTC. */
const clockOffset = () => -new Date().getTimezoneOffset();
