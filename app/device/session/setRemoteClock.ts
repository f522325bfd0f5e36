import { CloudCode } from '../../cloud/CloudResponse';
import type { HomeApi } from '../../cloud/HomeApi';
import { DeviceNotOnlineException } from '../command/DeviceExceptions';
import { clockRecord, timeAt } from '../operations/clock';
import type { Device } from '../records/Device';

/** By how many minutes the light's clock was ahead of UTC then. */
const told = new WeakMap<Device, number>();

/** Has the cloud tell a light what time it is: once, and again when summer time begins or ends. */
export async function setRemoteClock(
  cloud: Pick<HomeApi, 'setClock'>,
  device: Device,
): Promise<void> {
  const time = timeAt(device);
  const offset = Math.round((time.getTime() - Date.now()) / 60_000);
  if (told.get(device) === offset) return;
  told.set(device, offset);
  const { code, desc } = await cloud.setClock(device.code, clockRecord(time));
  if (code === CloudCode.success) return;
  told.delete(device);
  throw new DeviceNotOnlineException(`(${code}, ${desc})`);
}
