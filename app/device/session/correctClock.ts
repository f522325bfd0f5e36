import { pause } from '../../base/waiting';
import { clockOffset } from '../operations/clock';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import type { DeviceNumbers } from './DeviceNumbers';

const AGAIN_MS = 1000;

/** Whether the phone's clock was put forward or back since a light with timers was last told the time. Observable. */
export const isClockWrong = (device: Device, clockOffsets: DeviceNumbers): boolean =>
  device.config.timingTasks.length > 0 && clockOffsets.find(device.code) !== clockOffset(device);

/**
 * Timers run by the light's own clock, which knows nothing of summer time or of a journey. On the local network,
 * lights are told the time only together with a timer, so the light gets its first timer once more, unchanged.
 */
export async function correctClock(
  { device, operations }: DeviceController,
  clockOffsets: DeviceNumbers,
  signal: AbortSignal,
): Promise<void> {
  const [timer] = device.config.timingTasks;
  const offset = clockOffset(device);
  // While no offset is stored, the light has the time of the phone that saved its timers.
  if (timer && clockOffsets.find(device.code) !== undefined) {
    await operations.saveTimingTask(timer);
    // Nothing shows whether the command has arrived, so it is sent twice.
    await pause(AGAIN_MS, signal);
    await operations.saveTimingTask(timer);
  }
  clockOffsets.keep(device.code, offset);
}
