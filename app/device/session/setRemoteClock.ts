import { CloudCode } from '../../cloud/CloudResponse';
import type { HomeApi } from '../../cloud/HomeApi';
import { DeviceNotOnlineException } from '../command/DeviceExceptions';
import { clockRecord, timeAt } from '../operations/clock';
import type { Device } from '../records/Device';

/** By how many minutes the clock on the light's wall is ahead of UTC. */
export const remoteClockOffset = (device: Device): number =>
  Math.round((timeAt(device).getTime() - Date.now()) / 60_000);

/** Has the cloud tell a light what time it is. */
export async function setRemoteClock(
  cloud: Pick<HomeApi, 'setClock'>,
  device: Device,
): Promise<void> {
  const { code, desc } = await cloud.setClock(device.code, clockRecord(timeAt(device)));
  if (code !== CloudCode.success) throw new DeviceNotOnlineException(`(${code}, ${desc})`);
}
