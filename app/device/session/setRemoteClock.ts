import { CloudCode } from '../../cloud/CloudResponse';
import type { HomeApi } from '../../cloud/HomeApi';
import { DeviceNotOnlineException } from '../command/DeviceExceptions';
import { clockRecord, timeAt } from '../operations/clock';
import type { Device } from '../records/Device';

/** Has the cloud tell a light what time it is. */
export async function setRemoteClock(
  cloud: Pick<HomeApi, 'setClock'>,
  device: Device,
): Promise<void> {
  const { code, desc } = await cloud.setClock(device.code, clockRecord(timeAt(device)));
  if (code !== CloudCode.success) throw new DeviceNotOnlineException(`(${code}, ${desc})`);
}
