import { CloudCode } from '../../cloud/CloudResponse';
import type { HomeApi } from '../../cloud/HomeApi';
import { DeviceNotOnlineException } from '../command/DeviceExceptions';
import { clockRecord } from '../operations/clock';
import type { Device } from '../records/Device';
import { clockOffset } from './correctClock';

/** By how many minutes the phone's clock was ahead of UTC then. */
const told = new WeakMap<Device, number>();

/** Has the cloud tell a light what time it is: once, and again when summer time begins or ends. */
export async function setRemoteClock(
  cloud: Pick<HomeApi, 'setClock'>,
  device: Device,
): Promise<void> {
  const offset = clockOffset();
  if (told.get(device) === offset) return;
  told.set(device, offset);
  const { code, desc } = await cloud.setClock(device.code, clockRecord(new Date()));
  if (code === CloudCode.success) return;
  told.delete(device);
  throw new DeviceNotOnlineException(`(${code}, ${desc})`);
}
