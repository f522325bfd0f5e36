import { pause } from '../../base/waiting';
import { clockOffset } from '../operations/clock';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import type { DeviceNumbers } from './DeviceNumbers';

const AGAIN_MS = 1000;

/**
 * Whether this phone has never told a light with timers the time, or the phone's clock was put forward or back since.
 * Observable.
 */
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
  const offset = clockOffset(device);
  // The user may save that very timer meanwhile.
  const tell = async () => {
    const [timer] = device.config.timingTasks;
    if (timer) await operations.saveTimingTask(timer);
  };
  await tell();
  // Nothing shows whether the command has arrived, so it is sent twice.
  await pause(AGAIN_MS, signal);
  await tell();
  clockOffsets.keep(device.code, offset);
}
