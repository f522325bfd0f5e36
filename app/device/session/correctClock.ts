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
  controller: DeviceController,
  clockOffsets: DeviceNumbers,
  signal: AbortSignal,
): Promise<void> {
  const { device } = controller;
  const offset = clockOffset(device);
  // That very timer may have acted for the last time, or been changed here or elsewhere, since the light was last read.
  const tell = async () => {
    await controller.readInPassing();
    const [timer] = device.config.timingTasks;
    if (timer) await controller.operations.saveTimingTask(timer);
  };
  await tell();
  // Nothing shows whether the command has arrived, so it is sent twice.
  await pause(AGAIN_MS, signal);
  await tell();
  clockOffsets.keep(device.code, offset);
}
