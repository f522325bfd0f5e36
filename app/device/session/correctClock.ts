import { pause } from '../../base/waiting';
import { CloudCode } from '../../cloud/CloudResponse';
import type { HomeApi } from '../../cloud/HomeApi';
import { DeviceNotOnlineException } from '../command/DeviceExceptions';
import { clockOffset, clockRecord, timeAt } from '../operations/clock';
import type { Device } from '../records/Device';
import type { DeviceController } from './DeviceController';
import { storedClockOffsets } from './DeviceNumbers';

const AGAIN_MS = 1000;

/** Lights behind the cloud are told with each start of the app, also those without timers. */
const toldFarAway = new Map<string, number>();

/**
 * Whether this phone has never told a light the time, or the phone's clock was put forward or back since. Observable.
 */
export function isClockWrong(device: Device): boolean {
  const { code, config, linkFacts } = device;
  if (linkFacts?.isFar) return toldFarAway.get(code) !== clockOffset(device);
  return config.timingTasks.length > 0 && storedClockOffsets.find(code) !== clockOffset(device);
}

/**
 * Timers run by the light's own clock, which knows nothing of summer time or of a journey. On the local network,
 * lights are told the time only together with a timer, so the light gets its first timer once more, unchanged.
 */
export async function correctClock(
  controller: DeviceController,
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
  // While no offset is stored, the light has the time of the phone that saved its timers.
  if (storedClockOffsets.find(device.code) !== undefined) {
    await tell();
    // Nothing shows whether the command has arrived, so it is sent twice.
    await pause(AGAIN_MS, signal);
    await tell();
  }
  storedClockOffsets.keep(device.code, offset);
}

/** Has the cloud tell a light what time it is. */
export async function setRemoteClock(
  cloud: Pick<HomeApi, 'setClock'>,
  device: Device,
): Promise<void> {
  const offset = clockOffset(device);
  const { code, desc } = await cloud.setClock(device.code, clockRecord(timeAt(device)));
  if (code !== CloudCode.success) throw new DeviceNotOnlineException(`(${code}, ${desc})`);
  toldFarAway.set(device.code, offset);
}
