import { CloudCode } from '../../cloud/CloudResponse';
import type { HomeApi } from '../../cloud/HomeApi';
import { DeviceNotOnlineException } from '../command/DeviceExceptions';
import { clockRecord } from '../operations/clock';
import type { Device } from '../records/Device';

const set = new WeakSet<Device>();

/** Has the cloud tell a light what time it is, once while the app runs. */
export async function setRemoteClock(
  cloud: Pick<HomeApi, 'setClock'>,
  device: Device,
): Promise<void> {
  if (set.has(device)) return;
  set.add(device);
  const { code, desc } = await cloud.setClock(device.code, clockRecord(new Date()));
  if (code === CloudCode.success) return;
  set.delete(device);
  throw new DeviceNotOnlineException(`(${code}, ${desc})`);
}
